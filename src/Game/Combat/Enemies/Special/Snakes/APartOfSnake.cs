using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>One part of a snake. The first leads, the others follow its track; a snake that is cut in two goes on as two.</summary>
public sealed class APartOfSnake : EnemyAction2017, ISnakePart, INeverLinked
{
    /// <summary>The field that a head keeps to.</summary>
    public Vector2 bottomLeft = new(-3.8f, -1.5f), topRight = new(3.8f, 7);
    public Sprite bodySprite = null!;
    public SnakeTail tail = null!;

    /// <summary>Burns behind a head.</summary>
    public SceneObject flame = null!;
    [EnemyField] public float speed = 4.2f;

    /// <summary>How long after the part before it this one comes to the same place.</summary>
    [EnemyField] public float timeBetween2Part = 0.17f;

    public const int CACHE_NUMBER = 60, path_length = 6, sortingOrderMax = 100;
    public const float part_length = 2, maxAngle = 60;

    private readonly TransformData[] _track = new TransformData[CACHE_NUMBER];
    private int _newest;
    private int _known;

    /// <summary>Where a part was, how it was turned, and when.</summary>
    public readonly record struct TransformData(Vector2 P, float R, double T);

    public ISnakePart? beforeMe { get; set; }
    public ISnakePart? afterMe { get; set; }

    /// <summary>Nothing hurts a snake that is still coming out.</summary>
    public bool canTakeDamage
    {
        get => isTakeDamage;
        set => isTakeDamage = value;
    }

    public override long CurrentHP
    {
        get => currentHP;
        set => currentHP = canTakeDamage ? value : Math.Max(value, currentHP);
    }

    private Vector2? LastDirection => _known > 2 ? Record(0).P - Record(1).P : null;

    public override void Restart()
    {
        _known = 0;
        beforeMe = null;
        afterMe = null;
        flame.Active = false;
        tail.Object.Active = false;
        bodySprite.Name = "enemy_snake_body";
        bodySprite.Order = sortingOrderMax - Index;
        base.Restart();
        canTakeDamage = false;
    }

    public override void Die(EnemyKilledBy killedBy)
    {
        var (before, after) = (beforeMe, afterMe);
        (beforeMe, afterMe) = (null, null);
        before?.afterMe = null;
        before?.GrowTail();
        after?.beforeMe = null;
        after?.OpenEye();
        base.Die(killedBy);
    }

    // Neither frost nor fire takes hold of it: a part that froze would still keep its place in the row.
    public override void SlowSpeed(float timeSlow, float newSpeed) { }

    public override void BurnEnemy(float timeBurn, float percentHPBurnInOneSecond) { }

    public void OpenEye()
    {
        (bodySprite.Name, flame.Active) = ("enemy_snake_head", true);
        Pose("isHead", true);
        if (State == EnemyState.Started) _ = Run(CreatePathAndMove());
    }

    public void GrowTail() => tail.Grow();

    public void UpdateTransform()
    {
        if (beforeMe is APartOfSnake leader) RestoreTransform(leader);
        CacheTransform();
    }

    /// <summary>Short steps that stray a little, and turn sharply inwards where they would leave the field.</summary>
    public Vector2[] CreatePath(Vector2 start, Vector2 direction)
    {
        var points = new Vector2[path_length];
        var step = Vector2.Normalize(direction) * part_length;
        (points[0], points[1]) = (start, start + step);
        for (var i = 2; i < path_length; i++)
        {
            var (from, ahead) = (points[i - 1], Vector2.Normalize(step) * part_length);
            var aside = Angles.Turn(2 * ahead, -90);
            if (Fu.Outside(from + step, bottomLeft, topRight)) step = (from + aside).Length() < (from - aside).Length() ? aside : -aside;
            else step = Angles.Turn(ahead, Rng.Play.Range(-maxAngle, maxAngle));
            points[i] = from + step;
        }

        return points;
    }

    public Vector2[] CreatePath(bool changeDirection, Vector2 lastDirection) =>
        CreatePath(Object.Position, changeDirection ? Angles.Turn(lastDirection, Rng.Play.Chance(0.5f) ? -45 : 45) : lastDirection);

    private IEnumerator CreatePathAndMove()
    {
        // A new head turns away from the way it had.
        var (way, turnsAway) = (-Vector2.UnitY, LastDirection != null);
        for (; State == EnemyState.Started; turnsAway = false)
        {
            way = LastDirection ?? way;
            yield return FlyThrough(CreatePath(turnsAway, way), speed, isSpeed: true, PathKind.CatmullRom, facesWay: true).Ease(Ease.Linear);
        }
    }

    private TransformData Record(int age) => _track[(_newest - age + CACHE_NUMBER) % CACHE_NUMBER];

    private void CacheTransform()
    {
        if (_known > 0 && Vector2.Distance(Record(0).P, Object.Position) < 0.001f) return;
        _newest = (_newest + 1) % CACHE_NUMBER;
        _track[_newest] = new TransformData(Object.Position, Object.Rotation, Time.Now);
        _known = Math.Min(_known + 1, CACHE_NUMBER);
    }

    private void RestoreTransform(APartOfSnake leader)
    {
        var due = Time.Now - timeBetween2Part;
        for (var age = 1; age < leader._known; age++)
        {
            var (newer, older) = (leader.Record(age - 1), leader.Record(age));
            if (older.T >= due) continue;
            var share = (float)Math.Clamp((due - older.T) / (newer.T - older.T), 0, 1);
            Object.Position = Maths.Lerp(older.P, newer.P, share);
            Object.Rotation = older.R + Angles.Difference(older.R, newer.R) * share;
            return;
        }
    }
}

/// <summary>The hit side of a snake's part. Its head always turns back inwards, so the edges of the field don't end it.</summary>
public sealed class SnakePartCollision : EnemyCollision
{
    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag != BattleTags.DeadZone || enemyObj.State != EnemyState.Started) base.OnTriggerEnter(contact);
    }
}

/// <summary>The tip that grows out of a snake's last part, and wags once it is out.</summary>
public sealed class SnakeTail : Behaviour
{
    public TweenRotation tailAnim = null!;

    private const float SecondsToGrow = 0.5f;

    public void Grow()
    {
        (Object.LocalPosition, Object.Active) = (Vector2.Zero, true);
        tailAnim.Pause();
        StopAll();
        _ = Run(GrowOut());
    }

    private IEnumerator GrowOut()
    {
        for (var grown = 0f; grown < 1;)
        {
            grown = MathF.Min(1, grown + Time.Delta / SecondsToGrow);
            Object.LocalPosition = new Vector2(0, grown);
            yield return null;
        }

        tailAnim.Restart();
    }
}
