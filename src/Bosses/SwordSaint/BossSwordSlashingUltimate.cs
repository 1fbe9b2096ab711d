/*
 * Plans volleys of cuts, shows their warning lines and then flies the blades along them. Plan
 * fills listPoint and hands over to SlashingActionStep1 for the lines and SlashingActionStep2 for
 * the cuts; both walk the list in strides of _cuts. The same elements serve every volley, cut i of
 * each going to element i. MarkDanger reads the progress of both steps to tell which cuts are
 * still to be feared.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Volleys of cuts across the screen, two of each through the ship: all are shown one after the other, and then come in the same order.</summary>
public sealed class BossSwordSlashingUltimate : Behaviour, IWeapon, IDanger
{
    public float timeDelay = 0.6f;

    /// <summary>Cuts of a volley, and volleys of a use.</summary>
    public int numberSlashing = 4, numberAction = 1;
    public BossSwordSlashingElement[] enemySlashingElements = [];

    private const float MaxX = 4.5f, SecondsBetweenVolleys = 0.5f;

    /// <summary>The cuts of all volleys, one volley after the other.</summary>
    private readonly List<Point> listPoint = new(32);
    /// <summary>
    /// The cut planned last, which Aimed repeats when there is no ship.
    /// </summary>
    private Point _last;
    /// <summary>
    /// count runs on over all uses, while _shown and _done count volleys of the current one.
    /// </summary>
    private int count, _cuts, _shown, _done;

    public readonly record struct Point(Vector2 startPoint, Vector2 endPoint);

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable() => CeaseFire();

    /// <summary>It takes the place of a use that still runs.</summary>
    public void StartAction(AnimBigEyeController? bigEye = null)
    {
        // Empties the plan and the progress first, since the steps index the list from its start.
        CeaseFire();
        _ = Run(Plan(bigEye, numberAction));
    }

    public IEnumerator SlashingActionStep1()
    {
        for (var first = 0; first < listPoint.Count; first += _cuts)
        {
            for (var i = 0; i < _cuts; i++) enemySlashingElements[i].sign.Show(listPoint[first + i].startPoint, listPoint[first + i].endPoint);
            _shown++;
            SoundManager.Play("LaserCharge");
            yield return Wait.Seconds(SecondsBetweenVolleys);
        }
        yield return SlashingActionStep2();
    }

    public IEnumerator SlashingActionStep2()
    {
        for (var first = 0; first < listPoint.Count; first += _cuts)
        {
            for (var i = 0; i < _cuts; i++)
            {
                // The plan holds world places, but the blade flies in local ones, so the slashes'
                // place is taken off.
                var blade = enemySlashingElements[i];
                (blade.startPoint, blade.endPoint) = (listPoint[first + i].startPoint - Object.Position, listPoint[first + i].endPoint - Object.Position);
                blade.SlashingBlade();
            }
            SoundManager.SoundBossHadesBlade();
            ShakeCamera.Small();
            yield return Wait.Seconds(SecondsBetweenVolleys);
            // Counted only after the wait, so a volley still marks danger while it cuts.
            _done++;
        }
    }

    public void CeaseFire()
    {
        StopAll();
        listPoint.Clear();
        (_shown, _done) = (0, 0);
        foreach (var blade in enemySlashingElements) blade.Sheathe();
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        // With four cuts a volley, two volleys shown and one done, entries 4 to 7 are marked.
        for (var i = _done * _cuts; i < _shown * _cuts; i++) zones.Add(new DangerZone(listPoint[i].startPoint, listPoint[i].endPoint, 0.2f));
    }

    private IEnumerator Plan(AnimBigEyeController? bigEye, int volleys)
    {
        // Fixed for the whole use, so a change of numberSlashing cannot shift the strides. It
        // never exceeds the elements there are to index.
        var cuts = _cuts = Math.Min(numberSlashing, enemySlashingElements.Length);
        // This cut and its neighbour are the aimed ones, in all volleys of the use: a 1 aims cuts
        // 1 and 2.
        var firstAimed = cuts > 1 ? Rng.Play.Range(0, cuts - 1) : 0;
        for (var v = 0; v < volleys; v++)
        {
            bigEye?.Attack_Step1();
            yield return Wait.Seconds(timeDelay);
            for (var i = 0; i < cuts; i++)
            {
                count++;
                listPoint.Add(_last = i - firstAimed is 0 or 1 ? Aimed(isFirst: i == firstAimed) : Loose());
            }
        }
        yield return Wait.Seconds(0.1f);
        yield return SlashingActionStep1();
    }

    /// <summary>The ship is its middle.</summary>
    private Point Aimed(bool isFirst)
    {
        if (BossAim.Ship is not { } ship) return _last;
        var (maxY, half) = (BossArena.Top, ship.Y > 0 ? 1 : -1);
        // The first cut starts at the bottom or top edge if the ship is right of the middle, and
        // otherwise at the left edge. The second starts at the left edge for a ship on the right,
        // and at the right edge otherwise.
        var start = isFirst && ship.X > 0 ? new Vector2(-half * Rng.Play.Range(0, MaxX), -maxY)
            : new Vector2(isFirst || ship.X > 0 ? -MaxX : MaxX, half * Rng.Play.Range(0, maxY));
        // Mirrors the start through the ship: from (-4.5, 3) past a ship at (2, 1) the end is
        // (8.5, -1).
        return new Point(start, 2 * ship - start);
    }

    private Point Loose()
    {
        var maxY = BossArena.Top;
        // Odd counts cut from top to bottom, even ones from left to right. Aimed cuts count too:
        // if cuts 1 and 2 of the first four are aimed, cut 0 falls and cut 3 crosses.
        return count % 2 == 1
            ? new Point(new(Rng.Play.Range(-MaxX, MaxX), maxY), new(Rng.Play.Range(-MaxX, MaxX), -maxY))
            : new Point(new(-MaxX, Rng.Play.Range(-maxY, maxY)), new(MaxX, Rng.Play.Range(-maxY, maxY)));
    }
}

/// <summary>One blade of the slashes. Its warning and its hit line stay at the slashes' own place while it flies.</summary>
public sealed class BossSwordSlashingElement : Behaviour
{
    public LineDrawer sign = null!;
    public EdgeShape edgeCollider = null!;
    public Trail trail = null!;

    private readonly Vector2[] _ends = new Vector2[2];
    private Tween? _flight;

    public Vector2 startPoint { get; set; }

    public Vector2 endPoint { get; set; }

    /// <summary>The two ends as a shape's points; the next call writes over them.</summary>
    public Vector2[] ConvertArray(Vector2 start, Vector2 end)
    {
        (_ends[0], _ends[1]) = (start, end);
        return _ends;
    }

    public void SlashingBlade()
    {
        // Ends the last cut and takes the warning line away before the new one starts.
        Sheathe();
        _ = Run(Cut(endPoint - startPoint));
    }

    public void Sheathe()
    {
        // Also drops the delayed step that would switch the edge on after the blade is sheathed.
        StopAll();
        _flight?.Kill();
        (sign.Enabled, edgeCollider.Enabled, trail.Enabled) = (false, false, false);
    }

    private IEnumerator Cut(Vector2 way)
    {
        (Object.LocalPosition, trail.Enabled) = (startPoint - way, true);
        // The jump to the start must not leave a streak.
        trail.Clear();
        _ = Delay(0.1f, () => (edgeCollider.Points, edgeCollider.Enabled) = (ConvertArray(startPoint, endPoint), true));
        // The flight overshoots both ends: for a cut from (0, 0) to (2, 0) it goes from (-2, 0) to
        // (3, 0). The edge covers only the cut itself.
        yield return _flight = Object.MoveLocalTo(startPoint + 1.5f * way, 0.3f);
        yield return BossParts.UnslowedSeconds(0.2f);
        edgeCollider.Enabled = false;
    }
}
