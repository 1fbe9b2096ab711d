namespace Quorvel.Game.Kit;

/// <summary>Takes enemies out that the player cannot reach: those that stay out of sight, and hazards that are stuck.</summary>
public sealed class CheckEnemyInScene : Behaviour
{
    private const float SecondsOutOfSight = 6;

    /// <summary>More for those who have never been seen: they may still be coming.</summary>
    private const float SecondsToCome = 8;
    private const float SecondsStuck = 5;

    private BaseEnemy _enemy = null!;
    private Life _life;

    public bool enemyInScreen => _life.IsSeen;

    /// <summary>Weapons reach it. A limb or a bullet with health never begins a life of the level's, so it is not watched.</summary>
    public bool IsInReach => _enemy.State == EnemyState.InPool ? IsInView : _life.IsSeen;

    private bool IsInView => View.Holds(Object.Position, 0.5f);

    protected override void OnWake() => _enemy = Object.Need<BaseEnemy>();

    protected override void OnEnable() => _life = new Life { Patience = SecondsToCome };

    protected override void OnUpdate()
    {
        if (_enemy.State == EnemyState.InPool) return;
        var seen = IsInView;
        if (seen != _life.IsSeen) Change(seen);
        // A boss may stay away as long as it likes.
        if (seen || _enemy is IBoss || Object.Tag.Contains(BattleTags.Boss, StringComparison.Ordinal)) return;
        _life.Patience -= Time.Delta;
        if (_life.Patience <= 0) _enemy.Die(ModeRules.Now.LostEnemies);
    }

    private void Change(bool seen)
    {
        (_life.IsSeen, _life.Patience) = (seen, SecondsOutOfSight);
        _life.Place = Object.Position;
        if (seen && Object.Tag == BattleTags.Hazard) Delay(SecondsStuck, RemoveStuck, Clock.Real);
    }

    private void RemoveStuck()
    {
        if (Object.Position == _life.Place) _enemy.Die(EnemyKilledBy.Player);
    }

    private struct Life
    {
        public bool IsSeen;
        public float Patience;
        public Vector2 Place;
    }
}
