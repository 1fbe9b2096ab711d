using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>The charged laser: a warning line, then the beam, then rest.</summary>
public sealed class LaserCenterController : Behaviour, IWeapon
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

    private int _stops;

    protected override void OnWake() => Object.GetOrAdd<ShownDanger>();

    protected override void OnEnable()
    {
        SetLaserState(false);
        fxCharge.Show(false);
    }

    /// <summary>Charges and fires once.</summary>
    public void ShotLaser() => Run(StartShotLaser());

    public void SetLaserState(bool state)
    {
        ShowBeam(state);
        sign.Show(false);
    }

    /// <summary>The owner died: the beam ends at once, also one that was still charging.</summary>
    public void StopLaserWhenDie()
    {
        StopAll();
        _stops++;
        SetLaserState(false);
        fxCharge.Show(false);
        SoundManager.StopSoundBossAction(soundCharge);
        SoundManager.StopSoundBossAction(soundShoot);
    }

    public void CeaseFire() => StopLaserWhenDie();

    private IEnumerator StartShotLaser()
    {
        SoundManager.SoundBossAction(soundCharge);
        fxCharge.Show(true);
        sign.Show(true);
        yield return Wait.Seconds(timeCharge);
        fxCharge.Show(false);
        SetLaserState(true);
        SoundManager.StopSoundBossAction(soundCharge);
        SoundManager.SoundBossAction(soundShoot);
        // Whoever waits for the end hears of it even when the laser is hidden meanwhile.
        _ = Chain.Run(StopShootLaser(_stops));
    }

    private IEnumerator StopShootLaser(int stops)
    {
        yield return Wait.Seconds(timeLaser);
        if (Destroyed || stops != _stops) yield break;
        laserFinish_callback.Invoke();
        // The next shot may be charging already: its warning stays.
        ShowBeam(false);
        SoundManager.StopSoundBossAction(soundShoot);
    }

    private void ShowBeam(bool shown)
    {
        startLaser.Show(shown);
        middleLaser.Show(shown);
    }
}
