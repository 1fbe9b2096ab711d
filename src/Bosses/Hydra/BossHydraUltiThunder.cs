/*
 * Runs the thunder attack against the circles in the walls. ActiveLightning clears any earlier
 * strike and starts Strike, which copies the list of circles, pairs circle i with bolt i, shows
 * the warning and then strikes one circle after another. A bolt grows its own hit area, and its
 * circle is told to burst shortly after. When the bolts have stood for shootingTime, PutOut
 * removes them and the caller's action runs. CeaseFire ends a strike early, and that action is
 * then not called.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A boss whose thunder bursts the crystals that it has left in the walls.</summary>
public interface IThunderBoss
{
    /// <summary>
    /// The crystals read this themselves: while it is true, circles mark their danger and an
    /// EnemyDiamond holds back its burst. Strike does not set it, so the boss has to.
    /// </summary>
    bool isUltiThunder { get; }

    List<BossHydraDiamondCircle> Circles { get; }
}

/// <summary>Strikes each of its boss's circles with a bolt, from the highest down.</summary>
public sealed class BossHydraUltiThunder : Behaviour, IWeapon
{
    /// <summary>How long the bolts stand after the last one.</summary>
    public float shootingTime = 2;
    public BossHydraLightningBoltCollision lightningBoltPrefab = null!;
    public Particles? fxBeforeShoot;
    public SceneObject startPoint = null!;

    /// <summary>Shows where the bolts will stand.</summary>
    public LineDrawer? Warning;

    /// <summary>There and back.</summary>
    private const int PointsOfWarning = 3;

    private readonly List<BossHydraDiamondCircle> _circles = new(16);

    /// <summary>
    /// Grows to the largest number of circles struck so far and is then reused. Bolts beyond the
    /// current number stay inactive.
    /// </summary>
    public List<BossHydraLightningBoltCollision> listLightningBoltCache { get; } = [];

    public void ActiveLightning(Action? afterwards)
    {
        // Two strikes at once would fight over the same bolts and warning points, so the old one
        // is stopped first.
        CeaseFire();
        _ = Run(Strike(afterwards));
    }

    public void PlayParticles() => fxBeforeShoot.ShowAndPlay();

    public void StopParticles() => fxBeforeShoot.StopAndHide();

    public void Pool_LightningBoltFX(SceneObject target)
    {
        if (target.ActiveInTree && EffectList.Instance?.EnemyTriggerBulletLightingBolt is { } effect) Fu.SpawnExplosion(effect, target.Position);
    }

    public void CeaseFire()
    {
        StopAll();
        PutOut();
    }

    private IEnumerator Strike(Action? afterwards)
    {
        var owner = BossField.OwnerOf(Object);
        _circles.Clear();
        // Circles leave the shared list as they burst, so the strike needs a copy. An owner that
        // is no IThunderBoss, or none, falls back to the common list.
        foreach (var circle in (owner as IThunderBoss)?.Circles ?? BossHydraDiamondCircle.listDiamondCircle) _circles.AddFromTop(circle);
        while (listLightningBoltCache.Count < _circles.Count)
            listLightningBoltCache.Add(lightningBoltPrefab.Object.Copy(Object).Need<BossHydraLightningBoltCollision>());
        owner?.Get<EnemyDamageController>()?.Adopt(Object);
        for (var i = 0; i < _circles.Count; i++)
        {
            // The bolt must have both its ends before DrawnCollider reads them, and it stays
            // inactive until its turn.
            var (bolt, circle) = (listLightningBoltCache[i], _circles[i]);
            (bolt.Object.Active, bolt.startPoint, bolt.endPoint) = (false, startPoint, circle.Object);
            // Done for all the circles before the wait, so that none melts or hurts while the
            // warning is up.
            circle.AwaitBolt();
            // Three points per circle, out and back, so the single line returns to the boss before
            // going to the next. The count must match PointsOfWarning.
            Warning?.Points.AddRange(startPoint.Position, circle.Object.Position, startPoint.Position);
        }
        if (_circles.Count > 0) PlayParticles();
        // This wait and the last one also run when there are no circles, so the caller's action
        // still comes.
        yield return Wait.Seconds(1.5f);
        for (var i = 0; i < _circles.Count; i++)
        {
            var (bolt, circle) = (listLightningBoltCache[i], _circles[i]);
            // Drops the first path, which is that of the circle being struck. Three circles start
            // with 9 points, and 6 are left after the first bolt.
            Warning?.Points.RemoveRange(0, PointsOfWarning);
            // Has to come before DrawnCollider: enabling switches the hit area off and would undo
            // what Grow has switched on.
            bolt.Object.Active = true;
            bolt.DrawnCollider();
            SoundManager.Play("SkillThunder");
            yield return Wait.Seconds(0.2f);
            Pool_LightningBoltFX(circle.Object);
            // The circle may have been put away during the 0.2 seconds, and then only the bolt is
            // seen.
            if (circle.InPlay) circle.ExpCircle(shootingTime);
        }
        yield return BossParts.UnslowedSeconds(shootingTime);
        PutOut();
        afterwards?.Invoke();
    }

    private void PutOut()
    {
        StopParticles();
        Warning?.Clear();
        foreach (var bolt in listLightningBoltCache)
        {
            bolt.HideCollider();
            bolt.Object.Active = false;
        }
    }
}

/// <summary>One bolt, whose hit area grows from the boss to its crystal.</summary>
public sealed class BossHydraLightningBoltCollision : Behaviour, IDanger
{
    /// <summary>
    /// Wider than the 0.2 radius of the hit area, so the marked zone leaves some margin.
    /// </summary>
    private const float Reach = 0.3f;

    private readonly List<Vector2> arrpoint = new(5);

    public SceneObject startPoint { get; set; } = null!;

    public SceneObject endPoint { get; set; } = null!;

    private EdgeShape edgeCollider2D => field ??= Object.Need<EdgeShape>();

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable() => edgeCollider2D.Enabled = false;

    public void MarkDanger(List<DangerZone> zones)
    {
        // Covers the whole way to the crystal as soon as the hit area is on, even while that is
        // still growing.
        if (edgeCollider2D.Enabled) zones.Add(new DangerZone(startPoint.Position, endPoint.Position, Reach) { Kills = true });
    }

    public void DrawnCollider()
    {
        Get<Bolt>()?.Strike(startPoint, endPoint);
        _ = Run(Grow());
    }

    public void HideCollider()
    {
        if (InPlay) _ = Delay(2, () => edgeCollider2D.Enabled = false);
    }

    private IEnumerator Grow()
    {
        arrpoint.Clear();
        // A quarter of the way, fixed at the start. From y = 4 to y = 0 it is -1, and the points
        // lie at 4, 3, 2, 1 and 0.
        var step = (endPoint.Position - startPoint.Position) / 4;
        var beat = Wait.Seconds(0);
        for (var i = 0; i <= 4; i++)
        {
            arrpoint.Add(Object.ToLocal(startPoint.Position + step * i));
            edgeCollider2D.Cover(arrpoint);
            (edgeCollider2D.Radius, edgeCollider2D.Enabled) = (0.2f, true);
            yield return beat.Again(0.02f);
        }
    }
}
