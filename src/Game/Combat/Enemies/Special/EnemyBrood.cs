namespace Quorvel.Game.Combat;

/// <summary>Brings young into the fight: of its own accord, or when it is shot open.</summary>
public sealed class EnemyBrood : Behaviour
{
    public SceneObject Young = null!;
    public int HatchesAtDeath;

    /// <summary>No more at once, however long it lives.</summary>
    public int Most = 6;

    private readonly List<Held> _young = [];

    protected override void OnStart()
    {
        if (HatchesAtDeath > 0) Object.Need<EnemyCollision>().actionWhenDie += () => Hatch(HatchesAtDeath);
    }

    public void Hatch(int count)
    {
        _young.RemoveAll(young => young.Object == null);
        Object.GetInChildren<EnemyBody>()?.WindUp(0.4f);
        for (var i = 0; i < count && _young.Count < Most; i++)
        {
            var side = (i - (count - 1) / 2f) * 0.7f;
            var young = BattlePools.EnemyPool.Spawn(Young, Object.Position + new Vector2(side, -0.5f));
            young.Need<BaseEnemy>().Restart();
            _young.Add(new Held(young));
        }
    }
}
