namespace Quorvel.Game.Combat;

/// <summary>A frog that was shot swells up and takes its neighbours with it: good players aim at it first.</summary>
public sealed class EnemyExplodingFrogCollision : EnemyCollision
{
    public float radiusExplode = 1.6f;
    public float secondsToExplode = 0.65f;

    private const float ShareOfHealth = 1.1f;

    private static readonly List<Shape> Near = [];

    private readonly BulletDataBase _blast = new();

    protected override void Kill(bool fromServer)
    {
        if (enemyObj.fxDie) return;
        enemyObj.fxDie = true;
        actionWhenDie?.Invoke();
        enemyObj.M_SplineMove.Pause();
        enemyObj.Body?.WindUp(secondsToExplode);
        _ = Delay(secondsToExplode, () => Explode(fromServer));
    }

    /// <summary>Hurts every other enemy near it.</summary>
    public void Explode(bool fromServer)
    {
        var amount = (long)(enemyObj.maxHP * ShareOfHealth);
        Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBulletBurstShot, Object.Position);
        CameraShake.Small();
        Near.Clear();
        Contacts.Circle(Object.Position, radiusExplode, Near, 1u << BattleLayers.Enemy);
        // A blast may set off the next frog, which asks for its own neighbours.
        foreach (var shape in Near.ToArray())
            if (shape.Object != Object && shape.Object.Get<EnemyCollisionBase>() is { } other) other.TakeDamage(_blast.Fill(amount, amount));
        enemyObj.Die(fromServer ? EnemyKilledBy.Server : EnemyKilledBy.Player);
    }
}
