namespace Quorvel.Game.Combat;

/// <summary>Ties itself to the nearest enemy and takes two thirds of what hits that one: cut the tie first, or shoot through it.</summary>
public sealed class EnemyConectorController : Behaviour
{
    public float Reach = 4;
    public Bolt link = null!;

    private const int Part = 3;

    private static readonly List<EnemyConectorController> All = [];
    private static readonly BulletDataBase Shared = new();

    private EnemyCollisionBase _own = null!;
    private EnemyCollisionBase? _friend;

    protected override void OnWake() => _own = Object.Need<EnemyCollisionBase>();

    protected override void OnEnable()
    {
        _friend = null;
        All.Add(this);
        _ = Repeat(0.5f, Choose);
    }

    protected override void OnDisable() => All.Remove(this);

    protected override void OnUpdate()
    {
        link.Enabled = IsTied;
        if (IsTied) link.To = _friend!.Object;
    }

    /// <summary>What is left of a hit after a friend took its share.</summary>
    public static long TakeShareDamage(EnemyCollisionBase hit, long damage)
    {
        foreach (var friend in All)
        {
            if (friend._friend != hit || !friend.IsTied) continue;
            friend._own.TakeDamage(Shared.Fill(damage * (Part - 1) / Part, 0));
            return damage / Part;
        }
        return damage;
    }

    private bool IsTied => _friend is { Destroyed: false, InPlay: true } && Vector2.Distance(_friend.Object.Position, Object.Position) < Reach * 1.5f;

    private void Choose()
    {
        if (IsTied) return;
        _friend = null;
        var nearest = Reach;
        foreach (var other in EnemyCollisionBase.enemyCollisionBases)
        {
            var away = Vector2.Distance(other.Object.Position, Object.Position);
            // Two that tie themselves to each other would pass a hit on for ever.
            if (other == _own || away >= nearest || other.Object.Get<EnemyConectorController>() != null) continue;
            (_friend, nearest) = (other, away);
        }
    }
}
