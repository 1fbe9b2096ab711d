using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// The Light Keeper of the clan war: lasers that bounce off the walls, pillars of light, and a jump into the middle with a ring of beams. In its third phase
/// it burns red.
/// </summary>
public sealed class BossLightKeeperClanWarAction : ClanWarBoss, IGlitchingBoss, IIllusionOwner
{
    public BossLightKeeperAnimController bossLightKeeperAnimController = null!;
    public BossLightKeeperClanWarSurpriseAttackController bossLightKeeperSurpriseAttackController = null!;
    public BossLightKeeperIllusionBallController bossLightKeeperIllusionBallController = null!;
    public BossLightKeeperLaserCanon bossLightKeeperLaserCanonPrefab = null!;

    private const int CannonsInStock = 5, RedPhase = 2;
    private const float SecondsToRaiseHands = 0.9f, SecondsToReappear = 0.7f;

    private readonly List<BossLightKeeperLaserCanon> bossLightKeeperLaserCanon = [];

    private BossLightKeeperAnimController Front => bossLightKeeperAnimController;

    [ReadsEntry("HolyParticleShoot", 1, Guns = 1)]
    public void HolyParticleShoot()
    {
        if (Front.isGlitch) return;
        var entry = Entry("HolyParticleShoot");
        if (entry.bulletData[0].bulletInfo?.m_shotList[0].m_shotObj is BrxEnemySetData motes) motes.m_timeBounce = entry.dataExtra[0];
        // Only the one that fits its colour answers.
        Front.HandYChangeAttack1();
        Front.HandRChangeAttack1();
        _ = Delay(SecondsToRaiseHands, () => ShootGunInAction("HolyParticleShoot"));
    }

    [ReadsEntry("HolyParticle", Guns = 1)]
    public void HolyParticle()
    {
        Pause();
        ShootGunInAction("HolyParticle");
    }

    /// <summary>Bind it to the end of that barrage, or it never moves on.</summary>
    public void EndShootHolyParticles() => FlyOn();

    [ReadsEntry("SurpriseAttack", bonuses: 1)]
    public void SurpriseAttack()
    {
        Depart();
        Front.AnimGlitchUp();
        _ = Run(Jump(Entry("SurpriseAttack").dataExtraBonus[0]));
    }

    /// <summary>Each beam of the ring asks for it. After a new phase it is on its way already.</summary>
    public void ReturnFromSurprise()
    {
        if (IsAway) _ = GlideBack(2).WhenDone(FlyOn);
    }

    public void HeatShockSummon()
    {
        for (var i = 0; i < 2; i++) FreeWave.StartTurn("SpawnHeatShock");
    }

    [ReadsEntry("IllusionBall", 1)]
    public void IllusionBall() => bossLightKeeperIllusionBallController.StartAction_Step1(Entry("IllusionBall").dataExtra[0]);

    [ReadsEntry("LaserCannon", 1, 1)]
    public void LaserCannon()
    {
        var entry = Entry("LaserCannon");
        _ = Run(StartLaserCanon(entry.dataExtra[0], entry.dataExtraBonus[0]));
    }

    [ReadsEntry("Elimination", 1, 3)]
    public void Elimination()
    {
        var (salvos, times) = (Entry("Elimination").dataExtra[0], Entry("Elimination").dataExtraBonus);
        _ = Run(StartElimition(salvos, times[0], times[1], times[2]));
    }

    public void ChangeAnimToRed() => Front.Run(Front.ChangeAnimToOverride());

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
        Front.Rest();
        bossLightKeeperLaserCanon.Clear();
        for (var i = 0; i < CannonsInStock; i++) bossLightKeeperLaserCanon.Add(Make(bossLightKeeperLaserCanonPrefab));
    }

    protected override void OnBossActionStart()
    {
        base.OnBossActionStart();
        if (phase != RedPhase) return;
        // In the middle of a jump it first has to be seen again.
        if (Front.isGlitch) _ = Front.Delay(SecondsToReappear, ChangeAnimToRed);
        else ChangeAnimToRed();
    }

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        bossLightKeeperIllusionBallController.EndAction();
    }

    // A jump that is cut short would leave it unseen, and the ring does not fire from a boss that flies off.
    protected override void BreakOff()
    {
        if (IsAway) bossLightKeeperSurpriseAttackController.BreakOffRing();
        base.BreakOff();
        if (Front.isGlitch) Front.AnimGlitchDown();
    }

    private IEnumerator Jump(float secondsToFire)
    {
        yield return Wait.Seconds(1);
        AppearAt(Vector2.Zero);
        Front.AnimGlitchDown();
        yield return Wait.Seconds(secondsToFire);
        bossLightKeeperSurpriseAttackController.StartShootLaserSurpriseAttack();
    }

    private IEnumerator StartLaserCanon(int number, float timeDelay)
    {
        for (var i = 0; i < number; i++)
        {
            if (i == bossLightKeeperLaserCanon.Count) bossLightKeeperLaserCanon.Add(Make(bossLightKeeperLaserCanonPrefab));
            var cannon = bossLightKeeperLaserCanon[i];
            cannon.Object.Active = false;
            (cannon.Object.Position, cannon.Object.Active) = (new Vector2(BossAim.Ship?.X ?? 0, 0), true);
            _ = cannon.Run(cannon.StartLaser_Step1());
            yield return Wait.Seconds(timeDelay);
        }
    }

    private IEnumerator StartElimition(int number, float timeWarning, float timeActiveLaser, float timeBetween)
    {
        for (var i = 0; i < number; i++)
        {
            bossLightKeeperSurpriseAttackController.StartShootLaserElimination(timeWarning, timeActiveLaser);
            yield return Wait.Seconds(timeBetween);
        }
    }
}

public sealed class BossLightKeeperClanWarCollision() : BossClanWarCollision(ClanWarHits.Everywhere);

/// <summary>The ring of the clan war's Light Keeper.</summary>
public sealed class BossLightKeeperClanWarSurpriseAttackController : BossLightKeeperSurpriseAttackController;

public sealed class BossLightKeeperClanWarSurpriseAttackElement : BossLightKeeperSurpriseAttackElement
{
    protected override long DamageWithoutCarrier => 1000;
}

public sealed class BossLightKeeperClanWarElimination : BossLightKeeperElimination
{
    protected override void OnHit(RayHit hit) => BossParts.HurtShip(hit.Object, Get<EnemyDamage>(), 1500);
}
