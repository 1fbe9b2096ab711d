/*
 * Runs a boss that attacks mostly through the six orbs of a turning ring. Its skills take their
 * numbers from the action entry of the current phase or override, and most run as coroutines that
 * pause the ring, use the orbs and set it turning again. GatherOrbs is the common reset: it brings
 * the orbs home whole, and runs when a life begins, when the override starts or ends, and before
 * the override's punches. ChangeAnimToOverride puts up the shield and turns the laser orbs off;
 * OnWayBack and OnNormalStart undo this.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The idol in its ring of six orbs, which aim, punch and explode. Behind its shield nothing hurts it.</summary>
public sealed class BossWorld34Action : OrbBoss
{
    public BossWorld34ChangeAnim bossWorld34ChangeAnim = null!;
    public OrbLaserController[] listOrbLaserController = [];
    public OrbPunchController[] listOrbPunchController = [];
    public TweenRotation tweenRotation = null!;
    public BossWorld34LaserRotate bossWorld34LaserRotate1 = null!, bossWorld34LaserRotate2 = null!;
    public SceneObject shield = null!;
    [SoundName] public string soundShoot = "BossAction";

    private const float SecondsToShow = 0.3f;

    /// <summary>
    /// One post for each orb, in the order of listOrbPunchController, which therefore needs at
    /// least six entries.
    /// </summary>
    private static readonly Vector2[] Posts = [new(-4, 7), new(4, 7), new(-4, 0), new(4, 0), new(-4, -7), new(4, -7)];

    /// <summary>
    /// Shuffled in place before use, so that its first few entries name different orbs at random.
    /// </summary>
    private readonly int[] list6Index = [0, 1, 2, 3, 4, 5];
    private OrbExplodingController[] listOrbExplodingController = [];
    private Vector2[] _homes = [];
    private Routine? iEBossVayDan;

    protected override void OnWake()
    {
        base.OnWake();
        // Both arrays made here follow the order of listOrbPunchController, so one index means the
        // same orb in all three.
        listOrbExplodingController = Array.ConvertAll(listOrbPunchController, orb => orb.Object.Need<OrbExplodingController>());
        _homes = Array.ConvertAll(listOrbPunchController, orb => orb.Object.LocalPosition);
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
        shield.Active = false;
        GatherOrbs();
    }

    public override void Die(EnemyKilledBy killedBy)
    {
        // They fall with their idol, wherever they were thrown.
        if (bossFx)
            foreach (var orb in listOrbPunchController) _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, orb.Object.Position);
        base.Die(killedBy);
    }

    /// <summary>
    /// The entry must exist in the current phase. Its first number is how many orbs fire, at most
    /// six, as it runs along list6Index.
    /// </summary>
    public void OrbTargetLaser() => _ = Run(AimOrbs(GetActionInPhase(nameof(OrbTargetLaser))!.dataExtra[0]));

    public void OrbShoot4Tia() => _ = Run(ShootOrbs(GetActionInPhase(nameof(OrbShoot4Tia))!));

    public void OrbPunch() => _ = Run(PunchInTurn(GetActionInPhase(nameof(OrbPunch))!));

    public void BossVayDan()
    {
        // A volley still under way is stopped first, or the two would mix their animations and
        // shots.
        iEBossVayDan?.Stop();
        iEBossVayDan = Run(Scatter(GetActionInPhase(nameof(BossVayDan))!));
    }

    public void BossShootLaserRotate()
    {
        bossWorld34LaserRotate1.ShootLaserStep1();
        bossWorld34LaserRotate2.ShootLaserStep1();
    }

    public void Skill1Override() => _ = Run(PunchFromEdges(GetActionInOverride(nameof(Skill1Override))!.dataExtra[0]));

    public void ShootDanToa() => GetActionInOverride(nameof(ShootDanToa))!.bulletData[0].bulletInfo?.StartIfIdle();

    public void OrbPunchAll()
    {
        GatherOrbs();
        var numbers = GetActionInOverride(nameof(OrbPunchAll))!.dataExtraBonus;
        foreach (var orb in listOrbPunchController) orb.StartAttackPunch3(numbers[0], numbers[1]);
    }

    public static void WarningAtPointSkill1Override(Vector2 point, bool isByScreen, float distance)
    {
        const float fromEnds = 0.9f;
        // The sign of X picks the side, and 0 means the middle. The post (-4, 7) with distance 0.3
        // is shown 0.3 in from the left edge and no higher than 0.9 below the top.
        var x = point.X > 0 ? BossArena.Right - distance : point.X < 0 ? BossArena.Left + distance : 0;
        BossChores.Warn(isByScreen ? new Vector2(x, Math.Clamp(point.Y, BossArena.Bottom + fromEnds, BossArena.Top - fromEnds)) : point);
    }

    protected override void ChangeAnimToOverride()
    {
        GatherOrbs();
        foreach (var orb in listOrbLaserController)
        {
            // The beam is stopped before its orb leaves play.
            orb.StopShootLaserForce();
            orb.Object.Active = false;
        }

        SetCollider(false);
        shield.Active = true;
        bossWorld34ChangeAnim.PlayAnimIdle();
        // Has to follow GatherOrbs, which sets the ring turning.
        tweenRotation.Pause();
        _ = Glide(new Vector2(0, -1.1f), 0.5f);
        SoundManager.SoundDangerous();
    }

    protected override void OnWayBack()
    {
        _ = shield.ScaleTo(0, SecondsToShow);
        this.After(SecondsToShow, idol => idol.shield.Active = false);
    }

    protected override void OnNormalStart()
    {
        base.OnNormalStart();
        GatherOrbs();
        foreach (var orb in listOrbLaserController) orb.Object.Active = true;
    }

    /// <summary>All six are whole and at their places in the turning ring, whatever they were at.</summary>
    private void GatherOrbs()
    {
        tweenRotation.PlayForward();
        for (var i = 0; i < _homes.Length; i++)
        {
            var (orb, blast) = (listOrbPunchController[i], listOrbExplodingController[i]);
            // Read before blast.Show(true) brings the orb back, so that only one whose sprite was
            // off grows in anew.
            var isWhole = blast.spriteRenderer.Enabled;
            // It flies home as it leaves play, so its ways end after that.
            (orb.Object.Active, orb.Object.LocalPosition) = (false, _homes[i]);
            Tweens.KillAll(orb.Object);
            (orb.Object.Active, orb.Object.LocalScale) = (true, Vector2.One);
            blast.Show(true);
            if (!isWhole) Grow(orb, SecondsToShow);
            orb.fx_fire.Show(false);
        }
    }

    /// <summary>It hurts as far as it is seen.</summary>
    private static void Grow(OrbPunchController orb, float seconds)
    {
        orb.Object.LocalScale = default;
        _ = orb.Object.ScaleTo(1, seconds);
    }

    private IEnumerator AimOrbs(int count)
    {
        list6Index.Shuffle();
        // With a count of 3, beams of 3, 2 and 1 seconds start at seconds 0, 1 and 2. The loop is
        // over at second 3, and the ring turns again 1.5 seconds later.
        for (var k = 0; k < count; k++)
        {
            // All beams end together.
            listOrbLaserController[list6Index[k]].timeLaser = count - k;
            listOrbLaserController[list6Index[k]].ShotLaser();
            yield return Wait.Seconds(1);
        }

        yield return TurnOnAfter(1.5f);
    }

    private IEnumerator ShootOrbs(ActionInPhase entry)
    {
        list6Index.Shuffle();
        tweenRotation.Pause();
        yield return Wait.Seconds(1);
        // Any number from 0 to 5 can come up, so bulletData needs six entries even when fewer guns
        // shoot.
        for (var k = 0; k < entry.dataExtra[0]; k++) entry.bulletData[list6Index[k]].bulletInfo?.StartIfIdle();
        PlaySound(soundShoot);
        yield return TurnOnAfter(1.5f);
    }

    private IEnumerator PunchInTurn(ActionInPhase entry)
    {
        tweenRotation.Pause();
        foreach (var orb in listOrbPunchController)
        {
            // Waits before each orb but the first, so six orbs are started over 5 seconds.
            if (orb != listOrbPunchController[0]) yield return Wait.Seconds(1);
            orb.StartAttackPunch1(entry.dataExtra[0], entry.dataExtraBonus[0], entry.dataExtraBonus[1]);
        }

        // Counted from the start of the last orb, and stretched by the same number that was passed
        // to its punch.
        yield return TurnOnAfter(entry.dataExtraBonus[1] + 1.4f);
    }

    private IEnumerator TurnOnAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        tweenRotation.PlayForward();
    }

    private IEnumerator Scatter(ActionInPhase entry)
    {
        bossWorld34ChangeAnim.PlayAnimAttackLeft();
        yield return Wait.Seconds(0.6f);
        entry.bulletData[0].bulletInfo?.StartIfIdle();
        yield return Wait.Seconds(1);
        bossWorld34ChangeAnim.PlayAnimAttackRight();
        yield return Wait.Seconds(0.6f);
        entry.bulletData[1].bulletInfo?.StartIfIdle();
    }

    private IEnumerator PunchFromEdges(float speed)
    {
        GatherOrbs();
        // GatherOrbs has just started the ring; still turning, it would carry the orbs off their
        // posts.
        tweenRotation.Pause();
        for (var i = 0; i < Posts.Length; i++)
        {
            listOrbPunchController[i].Object.Position = Posts[i];
            Grow(listOrbPunchController[i], 0.8f);
        }

        foreach (var orb in listOrbPunchController)
        {
            WarningAtPointSkill1Override(orb.Object.Position, isByScreen: true, 0.3f);
            // Each orb has its warning a second before it leaves, so the sixth starts at second 6.
            yield return Wait.Seconds(1);
            orb.StartAttackPunch2(speed);
        }

        // Leaves the last orb 2.3 seconds of flight. The first has had 5 more by then, and all
        // explode together.
        yield return Wait.Seconds(2.3f);
        foreach (var orb in listOrbPunchController) orb.fx_fire.Show(false);
        foreach (var blast in listOrbExplodingController) blast.Explode();
    }
}
