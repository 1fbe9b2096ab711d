namespace Quorvel.Game.Kit;

/// <summary>Brings enemies out of a boss.</summary>
public class SpawnByBoss : TurnManager
{
    public float timeToNextEnemy;
    public int number = 1;
    public SceneObject? boss;
    public Vector2 offset;

    public override int GetTotalEnemy() => Math.Max(0, number);

    public override void Aim(SceneObject? caller) => boss = caller ?? boss;

    protected override int Spawn() => SpawnOneByOne(timeToNextEnemy, GetTotalEnemy());

    protected override bool BeforeSetFieldAndAction(BaseEnemy one)
    {
        if (boss.Alive()) one.Object.Position = boss.Position + offset;
        return base.BeforeSetFieldAndAction(one);
    }
}

/// <summary>The same, and they stay with the boss as it moves.</summary>
public sealed class SpawnAndMoveWithBoss : SpawnByBoss
{
    /// <summary>Halves the distance in each step instead of jumping.</summary>
    public bool lerp = true;

    protected override int Spawn()
    {
        // First, or catching up would carry its enemies past the boss.
        if (boss.Alive()) Object.Position = boss.Position + offset;
        return base.Spawn();
    }

    protected override void OnUpdate()
    {
        if (!boss.Alive() || !boss.ActiveInTree) return;
        var target = boss.Position + offset;
        Object.Position = lerp ? Maths.Lerp(Object.Position, target, 0.5f) : target;
    }
}
