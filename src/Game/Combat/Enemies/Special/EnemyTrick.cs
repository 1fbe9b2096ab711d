namespace Quorvel.Game.Combat;

/// <summary>
/// What makes an enemy special, beside its common behaviour. Where it has two forms, the older one is the trick itself, started by the
/// enemy's named actions, and the newer one a <see cref="NewTool{TTrick}"/> that offers the same trick to levels.
/// </summary>
public abstract class EnemyTrick : Behaviour
{
    public EnemyAction2017 enemyAction2017 =>
        field ??= Object.GetInParent<EnemyAction2017>() ?? throw new InvalidOperationException($"{Object} belongs to no enemy");

    protected EnemyAction2017 Enemy => enemyAction2017;
}

/// <summary>An enemy whose trick levels can bind to its events by name.</summary>
public abstract class NewTool<TTrick> : EnemyAction2017 where TTrick : Behaviour
{
    public TTrick Trick => field ??= Object.Need<TTrick>();
}

/// <summary>The hit side of a special enemy: neither immunity nor frost and fire reach it, and a connector takes half of each hit.</summary>
public abstract class SpecialCollision : EnemyCollision
{
    protected SpecialCollision(int connectedDivisor = 2, int connectorShares = 1) => (ConnectedDivisor, ConnectorShares) = (connectedDivisor, connectorShares);

    // A last trick may keep it in play after its health is gone.
    protected override bool IsSpared => enemyObj.fxDie;

    protected static EnemyKilledBy KilledBy(bool fromServer) => fromServer ? EnemyKilledBy.Server : EnemyKilledBy.Player;

    protected override void TakeSpecialDamage(BulletDataBase damage) { }
}

/// <summary>One that shares nothing with a connector, and takes its hits without a sound.</summary>
public abstract class SilentCollision() : SpecialCollision(connectedDivisor: 1, connectorShares: 0)
{
    protected override void ShowHit() => enemyObj.Body?.Flash();
}
