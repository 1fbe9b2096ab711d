/*
 * Drives Death's attacks in the clan war and times their shots. The boss class takes numbers from
 * the phase's entries to set up the spheres, choose the pattern of the cannons and give the
 * crystals their hits. Cannons and head laser are routines that wait between steps, so a skill
 * returns long before its last shot. A crystal keeps its own count: the skill or a restart of the
 * boss fills it, each hit lowers it, and at zero the crystal breaks, fires back and is refilled
 * after thirty seconds.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Death in the clan war: a laser from his head that warns twice, and crystals that count hits and fire back when they break.</summary>
public sealed class BossDeathClanWarAction : ClanWarBoss
{
    public BossDeathAnimController bossDeathAnimController = null!;
    public BossDeathCrystalShieldClanWarCollision[] bossDeathCrystalShieldCollisions = [];
    public BossDeathClanWarLaserBulletHead bossDeathClanWarLaserBulletHead = null!;

    /// <summary>The left one and the right one.</summary>
    public BossDeathGunLaser[] gunLaserSuperCanon = [];

    /// <summary>
    /// The values of the entry's first extra number that fire the cannons; with another number the
    /// skill does nothing.
    /// </summary>
    private const int InTurn = 1, InTurnAndTogether = 3;

    [ReadsEntry("CrossSphere", bonuses: 1, Guns = 1)]
    public void Skill1_CrossSphere()
    {
        var entry = Entry("CrossSphere");
        // The number goes into the launcher before the spheres are thrown, and only where the
        // first shot of a gun is such a launcher; other guns are passed over.
        foreach (var shot in entry.bulletData.Each())
            if (shot.bulletInfo?.m_shotList[0].m_shotObj is BossDeathCrossSphereController launcher) launcher.timeLoopShootLaser = entry.dataExtraBonus[0];
        bossDeathAnimController.ThrowSpheres(this);
    }

    [ReadsEntry("ShootBulletReflect", Guns = 1)]
    public void Skill2_ShootBulletReflect() => ShootGunInAction("ShootBulletReflect");

    [ReadsEntry("ChainSaw", Guns = 1)]
    public void ChainSaw() => bossDeathAnimController.ThrowSaws(this);

    [ReadsEntry("SuperCanon", 1)]
    public void Skill3_SuperCanon()
    {
        var pattern = Entry("SuperCanon").dataExtra[0];
        if (pattern is InTurn or InTurnAndTogether) _ = Run(Cannonade(pattern == InTurnAndTogether));
    }

    public void Skill4_HeadShoot()
    {
        bossDeathAnimController.CamChangeAnimToAttack1();
        bossDeathClanWarLaserBulletHead.StartLaser();
    }

    [ReadsEntry("CrystalShieldShoot", 1)]
    public void Skill5_CrystalShieldShoot()
    {
        var hits = Entry("CrystalShieldShoot").dataExtra[0];
        // A 0 from the entry becomes a thousand hits in SetData. Broken crystals come back at once
        // as well, without waiting out their thirty seconds.
        foreach (var shield in bossDeathCrystalShieldCollisions) shield.SetData(hits);
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
    }

    /// <summary>
    /// Chance picks the side that begins. If first is 1, the right gun fires at 0 seconds and the
    /// left at 1; with endsTogether both fire once more at 3.
    /// </summary>
    private IEnumerator Cannonade(bool endsTogether)
    {
        var first = Rng.Play.Range(0, 10) % 2;
        gunLaserSuperCanon[first].StartLaser();
        yield return Wait.Seconds(1);
        gunLaserSuperCanon[1 - first].StartLaser();
        if (!endsTogether) yield break;
        yield return Wait.Seconds(2);
        gunLaserSuperCanon[0].StartLaser();
        gunLaserSuperCanon[1].StartLaser();
    }
}

public sealed class BossDeathClanWarCollision() : BossClanWarCollision(ClanWarHits.Everywhere);

/// <summary>Aims at where the ship was when it began, shows two pairs of lines closing in on that, and fires between them.</summary>
public sealed class BossDeathClanWarLaserBulletHead : Behaviour, IWeapon
{
    /// <summary>One for each of the two warnings; they sweep the lines beside them.</summary>
    public TweenRotation[] tweenRotationLeft = [], tweenRotationRight = [];
    /// <summary>
    /// Index 0 belongs to the first warning and 1 to the second, here and in the tween arrays, so
    /// all four need an element for both.
    /// </summary>
    public LineDrawer[] lineSignLeft = [], lineSignRight = [];

    /// <summary>His eyes light up, one with each warning. What they hang under turns to the ship.</summary>
    public SceneObject sign1 = null!, sign2 = null!;
    public BrxShotCtrl gun = null!;

    private const float SecondsOfWarning = 1.1f, SecondsToSecond = 0.5f, WidestAngle = 60, SpeedOfTurn = 500;

    /// <summary>
    /// Holds the routine that begins the warnings, not the warnings themselves, which is why
    /// stopping it leaves a shown one running.
    /// </summary>
    private Routine iEStartLaser;
    private Vector2 playerTran_cache;
    private bool isFollowPlayer;

    protected override void OnEnable() => CeaseFire();

    protected override void OnUpdate()
    {
        // The target is the point cached when the attack began, so a ship that moves during the
        // warnings is not followed.
        if (isFollowPlayer) HelperWexo.LookAtToDirection(playerTran_cache - sign1.Parent!.Position, sign1.Parent!, SpeedOfTurn);
    }

    /// <summary>A warning that has not begun yet is dropped for the new one; one that shows runs on.</summary>
    public void StartLaser()
    {
        iEStartLaser.Stop();
        iEStartLaser = Run(Warn());
    }

    public void CeaseFire()
    {
        // The routines end before the lines are hidden: a second warning left running would still
        // fire the gun when its time was up.
        StopAll();
        isFollowPlayer = false;
        for (var i = 0; i < lineSignLeft.Length; i++) Show(i, false);
    }

    /// <summary>
    /// The warnings overlap: the first shows from 0 to 1.1 seconds, the second from 0.5 to 1.6, and
    /// the shot comes at 1.6. If there is no ship, the point of the last attack is used again.
    /// </summary>
    private IEnumerator Warn()
    {
        playerTran_cache = BossAim.Ship ?? playerTran_cache;
        isFollowPlayer = true;
        SoundManager.Play("LaserCharge");
        _ = Run(Warning(0));
        yield return Wait.Seconds(SecondsToSecond);
        _ = Run(Warning(1));
    }

    private IEnumerator Warning(int number)
    {
        Show(number, true);
        yield return Wait.Seconds(SecondsOfWarning);
        Show(number, false);
        // The first warning only warns. The shot, the end of the turning and the return of the
        // lines to 60 degrees on either side belong to the second.
        if (number == 0) yield break;
        SoundManager.SoundLaser();
        gun.StartIfIdle();
        isFollowPlayer = false;
        foreach (var line in lineSignLeft) line.Object.Rotation = -WidestAngle;
        foreach (var line in lineSignRight) line.Object.Rotation = WidestAngle;
    }

    private void Show(int number, bool isShown)
    {
        lineSignLeft[number].Enabled = lineSignRight[number].Enabled = (number == 0 ? sign1 : sign2).Active = isShown;
        if (isShown)
        {
            tweenRotationLeft[number].Restart();
            tweenRotationRight[number].Restart();
        }
        else
        {
            tweenRotationLeft[number].Pause();
            tweenRotationRight[number].Pause();
        }
    }
}

/// <summary>A crystal that breaks after so many hits, whatever their power, fires back, and grows again.</summary>
public sealed class BossDeathCrystalShieldClanWarCollision : EnemyCollisionBase, IBossPart
{
    /// <summary>Its shine: red when few hits are left.</summary>
    public Sprite spr = null!;
    public Poses anim = null!;
    public int maxHit;
    public BrxShotCtrl? gun;

    private const int HitsWithoutNumber = 1000;
    private const float SecondsToGrow = 30;

    private static readonly Colour Worn = new(224 / 255f, 58 / 255f, 23 / 255f);

    private Shape circleCollider = null!;
    private Colour _whole;

    public int currentHit { get; private set; }

    public bool isDie { get; private set; }

    protected override void OnWake()
    {
        // The tint is kept before any hit can redden it, so that Restore has a colour to go back
        // to.
        base.OnWake();
        (circleCollider, _whole) = (Object.Need<Shape>(), spr.Tint);
    }

    public void OnBossRestart()
    {
        // Cleared before SetData, which then resets the pose instead of playing the return from
        // the dead.
        isDie = false;
        SetData(maxHit);
    }

    /// <summary>Whole at once; 0 stands for a thousand hits.</summary>
    public void SetData(int hits)
    {
        // Drops a regrowth that is still pending; it would otherwise refill the crystal in the
        // midst of its new count. Below, isDie has to be read before Restore clears it.
        StopAll();
        maxHit = hits == 0 ? HitsWithoutNumber : hits;
        if (isDie) anim.Trigger("isDeadToIdle");
        else anim.Reset();
        Restore();
    }

    public void ResetData()
    {
        anim.Trigger("isDeadToIdle");
        Restore();
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        // One call is one hit, whatever the damage holds. Of 1000 hits the red comes when 250 are
        // left, and the hit that brings the count to 0 breaks the crystal. A broken one shows the
        // effect but does not break again.
        currentHit--;
        if (!isDie && currentHit * 4 == maxHit) spr.Tint = Worn;
        if (currentHit > 0 || isDie) Pool_EffectTriggerBullet(Object.Position);
        else Break();
        AfterTakeDamage(damage, fromServer);
    }

    // Beams pass it.
    public override void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase laserPower) { }

    public void ShootGun()
    {
        // The regrowth is booked below, together with the shot, so a crystal that turns back here
        // stays broken until something else restores it.
        if (!InPlay || gun == null) return;
        gun.StartIfIdle();
        this.After(SecondsToGrow, shield => shield.ResetData());
    }

    private void Restore()
    {
        isDie = false;
        currentHit = maxHit;
        spr.Tint = _whole;
        spr.IsHidden = false;
        circleCollider.Enabled = true;
    }

    /// <summary>
    /// Sets everything that Restore undoes, before the gun fires: broken, plain tint, hidden, and
    /// no collider left to take hits.
    /// </summary>
    private void Break()
    {
        (isDie, spr.Tint, spr.IsHidden, circleCollider.Enabled) = (true, _whole, true, false);
        anim.Trigger("isDead");
        SoundManager.SoundBreakShield();
        ShootGun();
    }
}
