namespace Quorvel.Game.Combat;

/// <summary>A big saw that flies straight at an enemy, and aims anew at each edge of the screen.</summary>
public sealed class Aircraft12SawBladeSawReflect : Behaviour
{
    public BulletPlayerValue bulletPlayerValue = null!;
    public TweenScale tweenScale = null!;
    public float speed = 14;

    private const float Margin = 0.15f;

    private Vector2 _direction;

    public bool waitingEnemy => _direction == Vector2.Zero;

    protected override void OnUpdate()
    {
        if (waitingEnemy)
        {
            if (GetEnemyNearest() is var way && way != Vector2.Zero) _direction = Vector2.Normalize(way);
            return;
        }

        Object.Position += _direction * speed * Time.Delta;
        if (!View.Holds(Object.Position, -Margin)) _direction = Vector2.Zero;
    }

    public void StartAction(float duration, ShipModel ship, GunPower power)
    {
        StopAll();
        _ = ship.MakeRecord(bulletPlayerValue.bulletDataBase, power);
        ship.SetFree(Object, ship.Object.Position);
        (_direction, Object.Active) = (Vector2.Zero, true);
        tweenScale.Restart();
        _ = Delay(duration - tweenScale.Duration, () => tweenScale.PlayReverse());
        _ = Delay(duration, EndAction);
    }

    public void EndAction() => Object.Show(false);

    /// <summary>The way to the enemy that came last; none while the screen is empty.</summary>
    public Vector2 GetEnemyNearest()
    {
        var enemies = EnemyCollisionBase.enemyCollisionBases;
        for (var i = enemies.Count - 1; i >= 0; i--)
            if (!enemies[i].IsUnbreakable && View.Holds(enemies[i].Object.Position)) return enemies[i].Object.Position - Object.Position;

        return Vector2.Zero;
    }
}
