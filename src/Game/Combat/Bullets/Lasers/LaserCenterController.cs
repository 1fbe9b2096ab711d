using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>The charged laser: a warning line, then the beam, then rest.</summary>
public sealed class LaserCenterController : Behaviour
{
    public float timeCharge = 1;
    public float timeLaser = 1.5f;
    public SceneObject? fxCharge;
    public SceneObject? startLaser;
    public SceneObject? middleLaser;
    public SceneObject? sign;
    public string soundCharge = "";
    public string soundShoot = "";
    public EventCalls laserFinish_callback = new();

    protected override void OnEnable()
    {
        SetLaserState(false);
        Show(fxCharge, false);
    }

    /// <summary>Charges and fires once.</summary>
    public void ShotLaser() => Run(StartShotLaser());

    public void SetLaserState(bool state)
    {
        Show(startLaser, state);
        Show(middleLaser, state);
        Show(sign, false);
    }

    /// <summary>The owner died: the beam ends at once, also one that was still charging.</summary>
    public void StopLaserWhenDie()
    {
        StopAll();
        SetLaserState(false);
        Show(fxCharge, false);
        Sound.Stop("General");
    }

    private IEnumerator StartShotLaser()
    {
        if (soundCharge.Length > 0) Sound.PlayOn("General", soundCharge);
        Show(fxCharge, true);
        Show(sign, true);
        yield return Wait.Seconds(timeCharge);
        Show(fxCharge, false);
        SetLaserState(true);
        if (soundShoot.Length > 0) Sound.PlayOn("General", soundShoot);
        yield return Wait.Seconds(timeLaser);
        laserFinish_callback.Invoke();
        SetLaserState(false);
        if (soundShoot.Length > 0) Sound.Stop("General");
    }

    private static void Show(SceneObject? part, bool shown)
    {
        if (part.Alive()) part.Active = shown;
    }
}
