/*
 * Plays a bomb's life as a timetable of ages, checked in each step with Reaches. It bursts at
 * timeDelay, sends its first wave in that same step and more at every timeBetween, then clears and
 * goes back through Despawn. With the defaults and no bonus, waves come at 0.7 and 2.7 seconds,
 * clearing at 4.7 and release at 4.8.
 */
namespace Quorvel.Game.Combat;

/// <summary>A bomb that flies, stops, bursts, and then sends out wave after wave.</summary>
public sealed class BulletPlane16ActiveSkill : SkillBullet
{
    public float timeDelay = 0.7f;
    public float timeExist = 4;
    public float timeBetween = 2;
    public float endValue = 15;
    public float timeDuration = 2;
    public SceneObject fx_Bullet = null!;
    public SceneObject fx_explore = null!;
    public CircleShape circleCollider_Exp = null!;
    public ShockWave circleCollider_SockWave = null!;
    [SoundName] public string soundskill = "";

    private const float SecondsToClear = 0.1f;

    protected override void OnEnable()
    {
        // Sets the age back to its start; without it a bullet used again would have passed its
        // steps already.
        base.OnEnable();
        (fx_Bullet.Active, fx_explore.Active, circleCollider_Exp.Enabled) = (true, false, false);
    }

    protected override void Step()
    {
        Object.KeepInRange();
        // Only whole intervals add a wave: one bonus second gives (int)(5 / 2) = 2 waves, two give
        // 3.
        var lasts = timeExist + (Shooter?.BonusSeconds ?? 0);
        // Stays ahead of the loop, because the first wave is due at the same age and Burst fills
        // the record it carries.
        if (Reaches(timeDelay)) Burst();
        for (var wave = 0; wave < (int)(lasts / timeBetween); wave++)
            if (Reaches(timeDelay + wave * timeBetween)) PlaySockWave();

        if (Reaches(timeDelay + lasts)) Clear();
        if (Reaches(timeDelay + lasts + SecondsToClear)) Despawn();
    }

    // The burst's area hangs under the bomb, and so carries the bomb's own record.
    private void Burst()
    {
        brxBulletIns.StopMoving();
        (fx_Bullet.Active, fx_explore.Active, circleCollider_Exp.Enabled) = (false, true, true);
        if (Shooter is MergedShip ship)
            _ = ship.MakeRecord(circleCollider_SockWave.Record, ship.powerGunActiveSkill1 with { Base = ship.powerGunActiveSkill1.Total });
    }

    private void PlaySockWave()
    {
        SoundManager.SoundAirCraftSkill(soundskill);
        // A wave that lasts longer than timeBetween is cut off by the next, as both use the one
        // ShockWave.
        circleCollider_SockWave.ScaleCollider(0, endValue, timeDuration);
    }

    private void Clear()
    {
        circleCollider_Exp.Enabled = false;
        circleCollider_SockWave.StopWave();
        _ = Object.ScaleTo(0, SecondsToClear);
    }
}
