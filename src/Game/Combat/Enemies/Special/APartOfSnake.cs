/*
 * Parts are linked through beforeMe and afterMe, and each records its recent places in a ring that
 * the part behind replays with a delay. UpdateTransform does both: it follows the leader's track,
 * then adds to its own. OpenEye turns a part into a head, which flies random paths through Lead.
 * Die unlinks a part, so the one behind becomes a head and the one before a tail. Restart clears
 * the links, so they have to be set after it.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>One part of a snake. The first leads, the others follow its track; a snake that is cut in two goes on as two.</summary>
public sealed class APartOfSnake : EnemyAction2017, ISnakePart
{
    /// <summary>The field that a head keeps to.</summary>
    public Vector2 bottomLeft = new(-3.8f, -1.5f);
    public Vector2 topRight = new(3.8f, 7);
    public Sprite bodySprite = null!;

    [EnemyField] public float speed = 4.2f;

    /// <summary>How long after the part before it this one comes to the same place.</summary>
    [EnemyField] public float timeBetween2Part = 0.17f;

    private const int Remembered = 60;
    private const int StepsOfPath = 6;
    private const float StepLength = 2;
    private const float SharpestTurn = 60;

    /// <summary>
    /// A ring: _newest is the entry written last, _known the number that are valid. At 60 entries a
    /// second it reaches back about one second; a longer timeBetween2Part would find no entry old
    /// enough, and the follower would stay put.
    /// </summary>
    private readonly (Vector2 Place, float Turn, double Time)[] _track = new (Vector2, float, double)[Remembered];
    private int _newest;
    private int _known;
    private bool _isHead;

    public ISnakePart? beforeMe { get; set; }

    public ISnakePart? afterMe { get; set; }

    /// <summary>Nothing hurts a snake that is still coming out.</summary>
    public bool canTakeDamage
    {
        get => isTakeDamage;
        set => isTakeDamage = value;
    }

    public override void Restart()
    {
        (_known, _isHead, beforeMe, afterMe) = (0, false, null, null);
        bodySprite.Name = "enemy_snake_body";
        bodySprite.Order = 20 - Math.Min(Index, 15);
        base.Restart();
        canTakeDamage = false;
    }

    public void OpenEye()
    {
        bodySprite.Name = "enemy_snake_head";
        _isHead = true;
        if (State == EnemyState.Started) _ = Run(Lead());
    }

    public void GrowTail()
    {
        if (!_isHead) bodySprite.Name = "enemy_snake_tail";
    }

    public void UpdateTransform()
    {
        if (beforeMe is APartOfSnake leader) Follow(leader);
        if (_known > 0 && Vector2.Distance(_track[_newest].Place, Object.Position) < 0.001f) return;
        _newest = (_newest + 1) % Remembered;
        _track[_newest] = (Object.Position, Object.Rotation, Time.Now);
        _known = Math.Min(_known + 1, Remembered);
    }

    public override void Die(EnemyKilledBy killedBy)
    {
        var (before, after) = (beforeMe, afterMe);
        (beforeMe, afterMe) = (null, null);
        if (before != null)
        {
            before.afterMe = null;
            before.GrowTail();
        }
        if (after != null)
        {
            after.beforeMe = null;
            after.OpenEye();
        }
        base.Die(killedBy);
    }

    private void Follow(APartOfSnake leader)
    {
        var due = Time.Now - timeBetween2Part;
        for (var i = 1; i < leader._known; i++)
        {
            var older = leader._track[(leader._newest - i + Remembered) % Remembered];
            if (older.Time > due) continue;
            var newer = leader._track[(leader._newest - i + 1 + Remembered) % Remembered];
            // With a delay of 0.17 at time 10.00, due is 9.83; between entries of 9.82 and 9.84
            // the share is 0.5. When the leader rests, due passes its newest entry and the clamp
            // stops the follower there.
            var share = (float)Math.Clamp((due - older.Time) / (newer.Time - older.Time), 0, 1);
            Object.Position = Vector2.Lerp(older.Place, newer.Place, share);
            Object.Rotation = older.Turn + Angles.Difference(older.Turn, newer.Turn) * share;
            return;
        }
    }

    private IEnumerator Lead()
    {
        // A new head turns away from the way it had.
        var way = _known > 2 ? Angles.Turn(Angles.Direction(Object.Rotation - 90), Rng.Play.Chance(0.5f) ? 45 : -45) : -Vector2.UnitY;
        while (State == EnemyState.Started)
        {
            var points = NextPath(way);
            // The last step gives the first one of the next path, so the snake flies on without a
            // kink where they meet.
            way = points[^1] - points[^2];
            yield return FlyThrough(points, speed, isSpeed: true, PathKind.CatmullRom, facesWay: true).Ease(Ease.Linear);
        }
    }

    private Vector2[] NextPath(Vector2 way)
    {
        var points = new Vector2[StepsOfPath];
        points[0] = Object.Position;
        var step = Vector2.Normalize(way) * StepLength;
        for (var i = 1; i < StepsOfPath; i++)
        {
            // The first step keeps the given way; later ones bend by up to 60 degrees, or by a
            // right angle where going straight on would leave the field.
            if (i > 1) step = Fu.Outside(points[i - 1] + step, bottomLeft, topRight) ? TurnInwards(points[i - 1], step) : Angles.Turn(step, Rng.Play.Range(-SharpestTurn, SharpestTurn));
            points[i] = points[i - 1] + step;
        }
        return points;
    }

    private Vector2 TurnInwards(Vector2 place, Vector2 step)
    {
        var middle = (bottomLeft + topRight) / 2;
        var (left, right) = (Angles.Turn(step, 90), Angles.Turn(step, -90));
        // From (3, 2) a step of (2, 0) would reach x = 5, past 3.8. The two turns end at (3, 4)
        // and (3, 0); the first is nearer to the middle (0, 2.75) and wins.
        return Vector2.Distance(place + left, middle) < Vector2.Distance(place + right, middle) ? left : right;
    }
}
