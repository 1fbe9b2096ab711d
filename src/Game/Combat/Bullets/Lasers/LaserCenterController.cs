/*
 * Fires a beam in timed steps: ShotLaser starts a routine that shows the warning, waits out the
 * charge and opens the beam, then hands its end to a second routine on Chain. Meanwhile OnUpdate
 * moves the width on frame by frame, with _burns as the direction and _opening as the share
 * reached. StopLaserWhenDie cuts through all of this and makes an end that is still waiting void.
 */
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

    private LineDrawer? _light;
    private float _width;
    /// <summary>
    /// Goes up at each forced stop. A waiting end compares it with the number it was given, since
    /// StopAll does not cover what Chain runs.
    /// </summary>
    private int _stops;
    private bool _burns;
    private float _opening;

    protected override void OnWake()
    {
        Object.GetOrAdd<ShownDanger>();
        _light = middleLaser?.Get<LineDrawer>();
        _width = _light?.StartWidth ?? 0;
    }

    protected override void OnEnable()
    {
        SetLaserState(false);
        fxCharge.Show(false);
    }

    protected override void OnUpdate()
    {
        // Keeps running after _burns has gone false until the share is back at 0, which lets the
        // beam close gradually.
        if (_burns || _opening > 0) OpenBeam(WeaponParts.Opening(_opening, _burns));
    }

    /// <summary>Charges and fires once.</summary>
    public void ShotLaser() => Run(StartShotLaser());

    /// <summary>
    /// Sets the width at once: true starts from the least opening and lets OnUpdate widen it, false
    /// shuts the beam without the gradual close. Either way the warning goes.
    /// </summary>
    public void SetLaserState(bool state)
    {
        _burns = state;
        OpenBeam(state ? WeaponParts.LeastOpening : 0);
        sign.Show(false);
    }

    /// <summary>The owner died: the beam ends at once, also one that was still charging.</summary>
    public void StopLaserWhenDie()
    {
        StopAll();
        // If the owner dies during the first beam, this goes from 0 to 1; the waiting end still
        // holds 0 and leaves without calling laserFinish_callback.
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
        _burns = false;
        SoundManager.StopSoundBossAction(soundShoot);
    }

    private void OpenBeam(float share)
    {
        _opening = share;
        _light?.SetWidth(_width * share);
        Open(startLaser, new Vector2(share));
        // Only the width shrinks; the length stays at full scale, while the start piece scales
        // both ways.
        Open(middleLaser, new Vector2(share, 1));
    }

    private static void Open(SceneObject? piece, Vector2 scale)
    {
        if (!piece.Alive()) return;
        (piece.LocalScale, piece.Active) = (scale, scale.X > 0);
    }
}
