namespace Quorvel.Game.Flow;

/// <summary>Life of the boss in play; slides in with him and leaves with him.</summary>
public sealed class BossBar : Behaviour
{
    private const float SecondsBetweenLooks = 0.25f;

    public ProgressBar Life = null!;
    public ProgressBar Trail = null!;

    /// <summary>What is seen of it; switched off while there is no boss.</summary>
    public Panel Body = null!;

    private BaseEnemy? _boss;
    private float _nextLook;

    protected override void OnWake() => Body.Object.Active = false;

    protected override void OnUpdate()
    {
        _nextLook -= Time.Delta;
        if (_nextLook <= 0) Look();
        if (_boss == null) return;
        var share = _boss.maxHP > 0 ? Math.Clamp(_boss.CurrentHP / (float)_boss.maxHP, 0, 1) : 0;
        if (share == Life.Value) return;
        Life.Value = share;
        if (Trail.Value - share > 0.02f || share == 0) _ = Trail.RunTo(share, 0.4f);
    }

    private void Look()
    {
        _nextLook = SecondsBetweenLooks;
        var boss = LevelManager.Instance?.AliveEnemy.Find(IsBoss);
        if (boss == _boss) return;
        _boss = boss;
        Body.Object.Active = boss != null;
        if (boss == null) return;
        (Life.Value, Trail.Value, Body.Alpha) = (0, 0, 0);
        _ = Life.RunTo(1, 0.8f);
        _ = Body.FadeTo(1, 0.3f);
    }

    private static readonly Predicate<BaseEnemy> IsBoss =
        enemy => enemy.Alive() && enemy.Object.ActiveInTree && enemy.typeEnemyDropResource == TypeEnemyDropResource.Boss && enemy.maxHP > 0;
}
