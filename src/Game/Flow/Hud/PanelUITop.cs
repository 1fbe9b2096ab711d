namespace Quorvel.Game.Flow;

/// <summary>The strip at the top of a level: what was collected, how far the level is, and the pause button.</summary>
public sealed class PanelUITop : Behaviour, IJoinsLevel
{
    private static PanelUITop? _instance;

    public Label lnumCoin = null!;
    public Label lnumGem = null!;
    public Label lTextWave = null!;
    public Label lpercentPassLevelRequirement = null!;
    public SceneObject gemGroup = null!;
    public SceneObject coinIcon = null!;

    private float _shownCoins;
    private int _gone;

    public static PanelUITop? Instance => _instance.OrNull();

    public int curCoin => BattleLoot.Current[ItemTypeEnum.Gold];

    public int curGem => BattleLoot.Current[ItemTypeEnum.Gem];

    public long curScore { get; private set; }

    public void JoinLevel(LevelManager level)
    {
        curScore = 0;
        level.OnScoreChange += change => curScore += change;
        level.onNextWave += wave => SetTextWave(wave + 1, level.listSequenceWave.Count);
        BattleLoot.Current.Taken += OnTaken;
        SetTextWave(1, Math.Max(1, level.listSequenceWave.Count));
    }

    public void SetTextWave(int current, int max) => lTextWave.Text = $"{current}/{max}";

    protected override void OnWake()
    {
        _instance = this;
        gemGroup.Active = false;
    }

    protected override void OnUpdate()
    {
        // Coins count up, the faster the more there are to come.
        if (_shownCoins < curCoin) _shownCoins = MathF.Min(curCoin, _shownCoins + MathF.Max(1, (curCoin - _shownCoins) * 0.18f));
        lnumCoin.Number = (long)_shownCoins;
        ShowPassed();
    }

    private void ShowPassed()
    {
        if (MainScene.Instance is not { } session || session.NumEnemyKilledToPassLevel == _gone) return;
        _gone = session.NumEnemyKilledToPassLevel;
        lpercentPassLevelRequirement.Text = _gone >= session.totalEnemy
            ? "100%"
            : $"{Math.Min(99, (int)MathF.Ceiling(_gone * 100f / session.totalEnemy))}%";
    }

    private void OnTaken(ItemTypeEnum item, int amount, Vector2 place)
    {
        if (item == ItemTypeEnum.Gold) Pop(coinIcon);
        if (item != ItemTypeEnum.Gem) return;
        gemGroup.Active = true;
        lnumGem.Number = curGem;
        Pop(gemGroup);
    }

    private static void Pop(SceneObject thing)
    {
        Tweens.KillAll(thing);
        thing.LocalScale = new Vector2(1.25f);
        _ = thing.ScaleTo(1, 0.2f).Real();
    }
}
