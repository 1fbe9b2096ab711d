namespace Quorvel.Game.Combat;

/// <summary>Ties itself to the nearest enemy and takes two thirds of what hits that one: cut the tie first, or shoot through it.</summary>
public sealed class EnemyConectorController : Behaviour
{
    public float Reach = 4;
    public Bolt link = null!;

    private readonly BulletDataBase _shared = new();

    private EnemyCollisionBase _own = null!;
    private EnemyAction2017? _friend;

    private bool IsTied => InPlay && _friend is { Destroyed: false, InPlay: true } && _friend.enemyConnector == this
        && Vector2.Distance(_friend.Object.Position, Object.Position) < Reach * 1.5f;

    protected override void OnWake() => _own = Object.Need<EnemyCollisionBase>();

    protected override void OnEnable()
    {
        _friend = null;
        _ = Repeat(0.5f, Choose);
    }

    protected override void OnUpdate()
    {
        link.Enabled = IsTied;
        if (IsTied) link.To = _friend!.Object;
    }

    public bool Holds(EnemyAction2017 enemy) => enemy == _friend && IsTied;

    /// <summary>Its share of a hit on its friend.</summary>
    public void TakeShareDamage(long amount) => _own.TakeDamage(_shared.Fill(amount, amount));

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
            if (other.Object.Get<EnemyAction2017>() is { isConnect: false } free) (_friend, nearest) = (free, away);
        }
        _friend?.enemyConnector = this;
    }
}
