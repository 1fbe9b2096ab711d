using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// The Hydra of the clan war: awake from the start, with flames that sweep the screen and crystals that rain while it sways along the top. Felling a head puts
/// its flame out.
/// </summary>
public sealed class BossHydraClanWarAction : ClanWarBoss
{
    public BossHydraAnimController animController = null!;
    public BossHydraLeftHeadClanWarAction bossHydraLeftHeadAction = null!;
    public BossHydraRightHeadClanWarAction bossHydraRightHeadAction = null!;
    public HydraFlame flameLeft = null!, flameRight = null!;
    public EdgeShape edgeCollider2D = null!;

    private const float SecondsToOpenJaws = 1, SecondsOfCrystals = 8, SpeedOfApproach = 2.5f, SpeedOfSway = 1.5f;

    private static readonly Vector2 TopCentre = new(0, 4);
    private static readonly Vector2[] listPoint = [TopCentre, new(3, 4), TopCentre, new(-3, 4), TopCentre];

    /// <summary>Along all of its points.</summary>
    private static readonly float SecondsOfSway = 12 / SpeedOfSway;

    private Tween tweenerAction;

    /// <summary>It stands still and breathes fire, until the right side has ended.</summary>
    public bool isShootFire { get; private set; }

    /// <summary>It is on its way to the top, or sways there.</summary>
    public bool isSpawnCrystalDiamond { get; private set; }

    private BossHydraAnimHead LeftJaws => animController.animHeadLeft;

    private BossHydraAnimHead RightJaws => animController.animHeadRight;

    protected override void OnEnable()
    {
        base.OnEnable();
        (edgeCollider2D.Enabled, isShootFire, isSpawnCrystalDiamond) = (true, false, false);
        animController.ChangeAnimF1toF2_ClanWar();
    }

    [EnemyAction]
    [ReadsEntry("ShootHead", Guns = 1)]
    public void Skill1_ShootHead() => ShootGunInAction("ShootHead");

    [EnemyAction]
    [ReadsEntry("ShootFire", bonuses: 1)]
    public void Skill2_ShootFire()
    {
        if (isSpawnCrystalDiamond) return;
        isShootFire = true;
        Pause();
        flameLeft.Light();
        _ = Delay(Entry("ShootFire").dataExtraBonus[0], () => flameRight.Light());
    }

    /// <summary>Bind both to the ends of the flames' sweeps, or they burn until the phase ends.</summary>
    public void EndShootFireLeft() => flameLeft.PutOut();

    public void EndShootFireRight()
    {
        flameRight.PutOut();
        if (!isShootFire) return;
        _ = Delay(HydraFlame.SecondsToDie * 2, () =>
        {
            isShootFire = false;
            if (!isSpawnCrystalDiamond) SetNextPath();
        });
    }

    [EnemyAction]
    [ReadsEntry("HomingCrystal", bonuses: 1, Guns = 2)]
    public void Skill3_HomingCrystal() => _ = Run(SendCrystals(Entry("HomingCrystal")));

    [EnemyAction]
    [ReadsEntry("SpiralShoot", Guns = 1)]
    public void Skill4_SpiralShoot()
    {
        if (bossHydraRightHeadAction.isDead) return;
        RightJaws.HeadChangeAnimAtk3_Atk1();
        _ = Delay(0.4f, () => ShootGunInAction("SpiralShoot"));
    }

    [EnemyAction]
    [ReadsEntry("SpawnCrystalDiamond", Guns = 1)]
    public void Skill5_SpawnCrystalDiamond()
    {
        isSpawnCrystalDiamond = true;
        tweenerAction.Kill();
        Pause();
        _ = Run(SwayAndRain());
    }

    // It never stays where a cut attack has left it.
    protected override void OnBossActionStart()
    {
        var wasAtTop = isSpawnCrystalDiamond && !isShootFire;
        tweenerAction.Kill();
        isSpawnCrystalDiamond = false;
        base.OnBossActionStart();
        if (wasAtTop) _ = GlideBack(Vector2.Distance(Object.Position, bossPosition) / SpeedOfApproach).WhenDone(SetNextPath);
        if (!isShootFire) return;
        Pause();
        EndShootFireLeft();
        EndShootFireRight();
    }

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        tweenerAction.Kill();
    }

    private IEnumerator SendCrystals(ActionInPhase entry)
    {
        if (!bossHydraLeftHeadAction.isDead)
        {
            LeftJaws.HeadChangeAnimAtk3_Atk1();
            _ = DelayWith(SecondsToOpenJaws, entry.bulletData[0].bulletInfo, ShootBullet);
        }
        yield return Wait.Seconds(entry.dataExtraBonus[0]);
        if (bossHydraRightHeadAction.isDead) yield break;
        RightJaws.HeadChangeAnimAtk3_Atk1();
        _ = DelayWith(SecondsToOpenJaws, entry.bulletData[1].bulletInfo, ShootBullet);
    }

    private IEnumerator SwayAndRain()
    {
        while (isShootFire) yield return null;
        Depart();
        _ = Delay(SecondsOfCrystals, EndCrystals);
        yield return Glide(TopCentre, Vector2.Distance(Object.Position, TopCentre) / SpeedOfApproach);
        if (!isSpawnCrystalDiamond) yield break;
        ShootGunInAction("SpawnCrystalDiamond");
        tweenerAction = Object.MoveThrough(listPoint, SecondsOfSway, PathKind.Straight).Ease(Ease.Linear).Loop(9999, LoopKind.Yoyo);
    }

    private void EndCrystals()
    {
        tweenerAction.Kill();
        isSpawnCrystalDiamond = false;
        BreakOff(); // it does not go back: the next rain has a place of its own
        if (!isShootFire) SetNextPath();
    }
}

public sealed class BossHydraClanWarCollision() : BossClanWarCollision(ClanWarHits.Everywhere);

/// <summary>The flame of one head: a line warns, then it burns, and at last it sweeps.</summary>
public sealed class HydraFlame : Behaviour, IWeapon, IDanger
{
    public const float SecondsToDie = 0.5f;

    public HydraHeadClanWar Head = null!;
    public Particles Fire = null!;

    /// <summary>On the object that the flame hangs under.</summary>
    public TweenRotation Sweep = null!;
    public Shape Area = null!;
    public SceneObject Warning = null!;
    public float RestAngle, Length = 12, Width = 1.4f;

    private bool _burns;

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable() => CeaseFire();

    public void Light()
    {
        StopAll();
        _ = Run(Burn());
    }

    public void PutOut()
    {
        StopAll();
        Warning.Active = false;
        this.After(SecondsToDie, flame =>
        {
            flame.Die();
            flame.Head.Open();
        });
    }

    public void CeaseFire()
    {
        StopAll();
        Warning.Active = false;
        Die();
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        if (_burns || Warning.Active) zones.Add(DangerZone.Beam(Object.Position, -Object.Up, Width, Length) with { Kills = _burns });
    }

    // A head cannot be hit while it breathes fire.
    private IEnumerator Burn()
    {
        Area.Enabled = false;
        while (Head.isDead) yield return null;
        Warning.Active = true;
        SoundManager.Play("BossCharge");
        yield return Wait.Seconds(1);
        Warning.Active = false;
        _burns = true;
        Fire.Play();
        SoundManager.Play("BossFlame");
        Head.circleCollider2D.Enabled = false;
        yield return Wait.Seconds(0.5f);
        Area.Enabled = true;
        yield return Wait.Seconds(1);
        Sweep.Restart();
    }

    private void Die()
    {
        Sweep.Pause();
        Fire.Stop();
        Fire.Clear();
        (_burns, Area.Enabled, Sweep.Object.LocalRotation) = (false, false, RestAngle);
    }
}
