/*
 * Times a carrier's flight by its age on the skill clock: it sets the shard count, halts, then
 * fires its guns. With the default delay these steps fall at 0.1, 0.7 and 1.2 seconds. Melting
 * shrinks it to nothing before it despawns.
 */
namespace Quorvel.Game.Combat;

/// <summary>A carrier that flies, stops, and then throws shards six ways for the skill's time; only a ship with engines can lengthen it.</summary>
public sealed class BulletActiveSkillPlaneIceShard : CarrierBullet
{
    public SceneObject explosiveFx = null!;
    public float timeBeforeShoot = 0.6f;

    private const float SecondsToWake = 0.1f, SecondsToAim = 0.5f, SecondsToMelt = 0.25f;
    private const int Ways = 6;

    private int numberBulletOrigi;
    private bool _melts;

    protected override Clock AgesOn => BattleClock.Skills;

    private BrxBaseShot Shards => listGunCtrlUse[0].m_shotList[0].m_shotObj!;

    protected override void OnWake()
    {
        base.OnWake();
        // Keeps the starting count, since each launch overwrites the gun's own.
        numberBulletOrigi = Shards.m_bulletNum;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        _melts = false;
        explosiveFx.Show(false);
    }

    public override void FinishTweenShootMainWeapon()
    {
        // Later calls are ignored while it melts, so only one shrink leads to a despawn; enabling
        // clears the flag.
        if (_melts) return;

        _melts = true;
        _ = Object.ScaleTo(0, SecondsToMelt).WhenDone(Despawn);
    }

    protected override void Step()
    {
        Object.KeepInRange();
        if (Reaches(SecondsToWake)) StartShoot();
        if (Reaches(SecondsToWake + timeBeforeShoot)) brxBulletIns.StopMoving();
        if (!Reaches(SecondsToWake + timeBeforeShoot + SecondsToAim)) return;
        FireGuns();
        Log.Info("Shoot Ice Shark");
    }

    private void StartShoot()
    {
        explosiveFx.Show(true);
        // Written on both branches, so a lengthened count does not linger into a launch without
        // engines.
        Shards.m_bulletNum = Shooter is { Squad.engineItem: not null } ship ? ship.NumberBulletBonusTime(numberBulletOrigi, Ways) : numberBulletOrigi;
    }
}
