/*
 * Burns a path through the waiting diamonds and sets them off in turn. StartLaserAction copies the
 * diamonds still waiting into _row, then StartDrawnLine runs two routines for each stretch:
 * DrawnLine, which grows the line and sets off the diamond at its end, and StartHideLine, which
 * takes the line back and puts spent diamonds away. The boss is told through EndBombCrystal when
 * the laser is over. CeaseFire breaks all of this off and also runs on enabling. The W16 version
 * differs only in the lists it reads.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The laser that runs from the right head down the row of diamonds, and sets each off as it gets there.</summary>
public class BossHydraBombLaserController : Behaviour, IWeapon
{
    public LineDrawer lineFirst = null!;
    public EdgeShape edgeColliderFirst = null!;
    public BossHydraAction bossHydraAction = null!;
    public BossHydraBombLaserElement bossHydraBombLaserElementPrefab = null!;

    /// <summary>Shows the way that the laser is going to take while the diamonds wait for it.</summary>
    public LineDrawer? Warning;

    /// <summary>
    /// Sets the pace from diamond to diamond, and the clean-up delays are multiples of it, so they
    /// stretch with the row.
    /// </summary>
    private const float SecondsPerDiamond = 0.5f;

    private readonly List<BossHydraBombLaserElement> bossHydraBombLaserElementCache = [];
    private readonly List<Vector2> arrpoint = new(5);
    /// <summary>
    /// Diamonds leave the shared list as they are put away, so the laser walks its own copy. It is
    /// kept after the laser ends, until the next start or CeaseFire.
    /// </summary>
    private readonly List<BossHydraDiamon> _row = new(8);

    protected virtual List<BossHydraDiamon> Diamonds => BossHydraDiamon.listDiamond;

    protected virtual List<SceneObject> DiamondObjects => BossHydraDiamon.listDiamondObj;

    private BossHydraRightHeadAction Head => bossHydraAction.bossHydraRightHeadAction;

    protected override void OnEnable() => CeaseFire();

    protected override void OnLateUpdate()
    {
        if (Warning == null) return;
        Warning.Clear();
        // While a diamond of the row is burning, the laser has already left the head, so the path
        // starts at the first waiting diamond. Two waiting diamonds then give two points; with
        // none burning the head end is added, which makes three.
        var burns = _row.Exists(static laid => laid.IsSetOff && laid.InPlay);
        // A head that is down begins no laser.
        if (Head.IsDown && !burns) return;
        foreach (var diamond in Diamonds)
        {
            if (diamond.IsSetOff) continue;
            if (Warning.Points.Count == 0 && !burns) Warning.Points.Add(Object.Position);
            Warning.Points.Add(diamond.Object.Position);
        }
    }

    public void StartLaserAction(BossHydraAnimHead head)
    {
        _row.Clear();
        foreach (var diamond in Diamonds)
            if (!diamond.IsSetOff) _row.AddFromTop(diamond);
        // With nothing to burn, End is called at once, so the boss still hears that the attack is
        // over.
        if (_row.Count > 0) _ = Run(StartDrawnLine(head, _row));
        else End(head);
    }

    public void CeaseFire()
    {
        // The routines stop first, or they would go on adding points to the lines erased below.
        StopAll();
        // An empty row means that no laser has run, so Head is not asked for, as when this is
        // first enabled.
        if (_row.Count > 0) Head.fx_RightHead?.Stop();
        foreach (var diamond in _row) diamond.OrNull()?.Crumble();
        _row.Clear();
        Erase(lineFirst, edgeColliderFirst);
        foreach (var leg in bossHydraBombLaserElementCache) Erase(leg.lineRenderer, leg.edgeCollider);
    }

    private static void Erase(LineDrawer line, EdgeShape edge)
    {
        line.Clear();
        edge.Enabled = false;
    }

    private IEnumerator StartDrawnLine(BossHydraAnimHead head, List<BossHydraDiamon> row)
    {
        // The cache only grows. lineFirst covers the stretch to the first diamond, so a row of 3
        // uses just legs 0 and 1.
        while (bossHydraBombLaserElementCache.Count < row.Count)
        {
            var leg = bossHydraBombLaserElementPrefab.Object.Copy(Object);
            bossHydraBombLaserElementCache.Add(leg.Need<BossHydraBombLaserElement>());
        }
        bossHydraAction.Get<EnemyDamageController>()?.Adopt(Object);
        Head.fx_RightHead?.Play();
        SoundManager.SoundLaser();
        _ = Run(DrawnLine(lineFirst, Object.Position, row[0], edgeColliderFirst));
        _ = Run(StartHideLine(lineFirst, edgeColliderFirst, row[0]));
        // DrawnLine needs about 0.1 seconds for its five points, so the first diamond is set off
        // before the next leg leaves it.
        yield return Wait.Seconds(0.15f);
        for (var i = 0; i < row.Count - 1; i++)
        {
            var leg = bossHydraBombLaserElementCache[i];
            _ = Run(DrawnLine(leg.lineRenderer, row[i].Object.Position, row[i + 1], leg.edgeCollider));
            _ = Run(StartHideLine(leg.lineRenderer, leg.edgeCollider, row[i]));
            yield return Wait.Seconds(SecondsPerDiamond);
        }
        // StartHideLine is given the diamond where a leg begins, so in a longer row no line puts
        // the last one away. For a row of 3 this comes 2 seconds after the loop. A single diamond
        // is covered by lineFirst.
        if (row.Count > 1) _ = DelayWith((row.Count + 1) * SecondsPerDiamond, row[^1], HideIfSpent);
        _ = Delay((row.Count + 2) * SecondsPerDiamond, () => DiamondObjects.Clear());
        yield return Wait.Seconds(SecondsPerDiamond);
        Head.fx_RightHead?.Stop();
        head.Show("HeadAtk1_Atk3");
        if (bossHydraAction.isForm2) yield return Wait.Seconds(1.5f);
        End(head);
    }

    private void End(BossHydraAnimHead head)
    {
        // Outside the second form the head keeps its last attack pose, unless there was nothing to
        // shoot.
        if (bossHydraAction.isForm2 || _row.Count == 0) head.Rest();
        bossHydraAction.EndBombCrystal();
    }

    private IEnumerator DrawnLine(LineDrawer line, Vector2 start, BossHydraDiamon diamond, EdgeShape edge)
    {
        line.Clear();
        edge.Radius = 0.2f;
        var beat = Wait.Seconds(0);
        for (var point = 0; point <= 4; point++)
        {
            // Five points, at 0, 1/4, 1/2, 3/4 and 1: from x = 0 to a diamond at x = 8 they are 0,
            // 2, 4, 6 and 8. The diamond's place is read anew for each, while the start stays
            // fixed.
            line.Points.Add(Maths.Lerp(start, diamond.Object.Position, point / 4f));
            Cover(edge, line);
            yield return beat.Again(0.02f);
        }
        diamond.Shoot_Step1();
    }

    private IEnumerator StartHideLine(LineDrawer line, EdgeShape edge, BossHydraDiamon diamond)
    {
        for (var left = 0.75f; left > 0; left -= Time.Delta)
        {
            // The line stands in the field, but its hit area hangs under a boss that may fly on.
            Cover(edge, line);
            yield return null;
        }
        while (line.Points.Count > 0)
        {
            // Points go from the start of the line, one per frame, so its tail follows the laser
            // towards the diamond.
            line.Points.RemoveAt(0);
            Cover(edge, line);
            yield return null;
        }
        yield return Wait.Seconds(1);
        HideIfSpent(diamond);
    }

    // It may have been laid anew meanwhile.
    private static void HideIfSpent(BossHydraDiamon diamond)
    {
        // Being shown again clears IsSetOff, which is how a diamond laid anew is told from a spent
        // one.
        if (diamond.IsSetOff) diamond.DeActive();
    }

    private void Cover(EdgeShape edge, LineDrawer line)
    {
        // One scratch list serves all the lines. It is refilled on each call and there is no yield
        // in between, so the routines don't mix their points.
        arrpoint.Clear();
        foreach (var point in line.Points) arrpoint.Add(edge.Object.ToLocal(point));
        edge.Cover(arrpoint);
        // A single point makes no edge, so the hit area is on only from the second point and goes
        // off again as the line runs out.
        edge.Enabled = arrpoint.Count > 1;
    }
}

/// <summary>One leg of that laser, from a diamond to the next.</summary>
public sealed class BossHydraBombLaserElement : Behaviour
{
    public LineDrawer lineRenderer => field ??= Object.Need<LineDrawer>();

    public EdgeShape edgeCollider => field ??= Object.Need<EdgeShape>();

    protected override void OnEnable() => edgeCollider.Enabled = false;
}

public sealed class BossW16BombLaserController : BossHydraBombLaserController
{
    /// <summary>
    /// Both overrides must name the lists that BossW16DiamondNew registers in, or the laser would
    /// look for its diamonds in the wrong place.
    /// </summary>
    protected override List<BossHydraDiamon> Diamonds => BossW16DiamondNew.listDiamond;

    protected override List<SceneObject> DiamondObjects => BossW16DiamondNew.listDiamondObj;
}
