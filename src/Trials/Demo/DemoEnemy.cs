namespace Tarnwell.Demo;

/// <summary>What the kit's sample enemies share: the moments that their level binds, and a death that is seen.</summary>
public abstract class DemoEnemy : BaseEnemy
{
    public override void Restart()
    {
        base.Restart();
        started?.Invoke();
        foreach (var call in afterSecond) _ = Delay(call.param, call.Invoke);
    }

    public override void Die(EnemyKilledBy killedBy)
    {
        if (killedBy == EnemyKilledBy.Player && State != EnemyState.InPool) Pool_EffectDie();
        base.Die(killedBy);
    }

    /// <summary>Calls in a free turn at its own place.</summary>
    protected void StartFreeTurnHere(string name) => FreeWave.Instance.StartTurn(name, Object);
}

/// <summary>Lets a sample enemy be hit.</summary>
public sealed class DemoCollision : EnemyCollisionBase
{
    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (baseEnemy.State != EnemyState.InPool) baseEnemy.OnTakeDamage((int)Math.Min(int.MaxValue, BeforeTakeDamage(damage)));
    }
}
