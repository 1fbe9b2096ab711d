namespace Quorvel.Game.Flow;

/// <summary>
/// The strip at the top of a level: what was collected, how far the level is, and the pause button. The mode's rules say which of it is shown.
/// </summary>
public sealed partial class PanelUITop : Behaviour
{
    private static PanelUITop? _instance;

    public UIIngameTopInfo topInfoCampaign = null!;
    public ChangeTextWaveInGame changeTextWaveInGame = null!;
    public Label lnumScore = null!, lnumCoin = null!, lnumGem = null!, lnumWeeklyEvent = null!, lNumEventResources = null!;
    public Label lTextWave = null!, lpercentPassLevelRequirement = null!;
    public SceneObject objectUICampaign = null!, objectButtonPause = null!;
    public SceneObject scoreGroup = null!, coinGroup = null!, gemGroup = null!, weeklyGroup = null!, eventGroup = null!, waveGroup = null!, passGroup = null!;
    public SceneObject coinIcon = null!;

    /// <summary>Room for a counter that a mode brings along.</summary>
    public SceneObject panelReSourceNewModeExtra = null!;

    /// <summary>What the player had of the event's resource before this level.</summary>
    public int numberResourceEventOrigi;

    /// <summary>Told with the new score.</summary>
    public Action<long>? onScoreChange;

    private float _shownCoins;
    private int _gone;

    public static PanelUITop? Instance => _instance.OrNull();

    /// <summary>A duel's display puts its own in place of the campaign's.</summary>
    public UIIngameTopInfo uIIngameTopInfoCached { get => field.OrNull() ?? topInfoCampaign; set; }

    public long curScore => Loot.Score;

    public int curCoin => Loot[ItemTypeEnum.Gold];

    /// <summary>Where coins fly.</summary>
    public Vector2 PlaceOfPurse => coinIcon.Position;

    public int curGem => Loot[ItemTypeEnum.Gem];

    public int numResourcesBonusEventWeekly => Loot[ItemTypeEnum.WeeklyMedal];

    public int numWaveEndlessPassed => Loot.WavesPassed;

    private static BattleLoot Loot => BattleLoot.Current;

    protected override void OnWake()
    {
        if (Instance == null) _instance = this;
        foreach (var group in (SceneObject[])[scoreGroup, coinGroup, gemGroup, weeklyGroup, eventGroup, waveGroup, passGroup, panelReSourceNewModeExtra])
            group.Active = false;
    }

    protected override void OnUpdate()
    {
        // Coins count up, the faster the more there are to come.
        if (_shownCoins < curCoin) lnumCoin.Number = (long)(_shownCoins = MathF.Min(curCoin, _shownCoins + MathF.Max(1, (curCoin - _shownCoins) * 0.18f)));
        if (MainScene.Instance is not { } session) return;

        var gone = LevelResult.GoneOf(session.NumEnemyKilledToPassLevel, session.totalEnemy, session.EnemiesMissed);
        if (gone == _gone) return;
        _gone = gone;
        lpercentPassLevelRequirement.Text = PassText(_gone, session.totalEnemy);
    }

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }

    /// <summary>The level begins.</summary>
    public void SetUp(MainScene session)
    {
        Loot.Taken += OnTaken;
        Loot.EngineTaken += engine => SetUiAddEngineItem(engine.ID, engine.Rarity, engine.StarLevel);
        Loot.EventItemsTaken += count => lNumEventResources.Number = numberResourceEventOrigi + count;
        lnumCoin.Number = 0;
        lnumGem.Number = 0;
        lnumScore.Number = 0;
        lnumWeeklyEvent.Number = 0;
        // The purse rings as the level begins.
        SoundManager.SoundGetCoinSmall();
        lNumEventResources.Number = numberResourceEventOrigi;
        lpercentPassLevelRequirement.Text = PercentText.Of(0);
        objectButtonPause.Active = !GameContext.inSceneTutorial;
        topInfoCampaign.SetMode(GameContext.modeGamePlay);
        topInfoCampaign.FollowSide();
        ShowPilot(Squad.current?.PilotItem as PilotItem);
        session.Rules.SetUpTopPanel(this);
    }

    /// <summary>Coins and gems, and medals in a week that has them.</summary>
    public void ShowPurse()
    {
        (coinGroup.Active, gemGroup.Active) = (true, true);
        ShowMedals();
    }

    public void ShowMedals() => weeklyGroup.Active = IWeeklyMedals.Running != null;

    /// <summary>The handler writes the wave's label.</summary>
    public void ShowWaves(MainScene session, Action<int> handler)
    {
        waveGroup.Active = true;
        session.NextWave += handler;
    }

    /// <summary>Moves the pause button and the boosts down, out of the way of a match's players.</summary>
    public void MakeRoom(float down)
    {
        objectButtonPause.LocalPosition -= new Vector2(0, down);
        gridPowerup.Object.LocalPosition -= new Vector2(0, down - 30);
    }

    /// <summary>Never 100% before the last enemy.</summary>
    public static string PassText(int killed, int enemies) =>
        killed >= enemies ? ScriptLocalization.completed : PercentText.Of(Math.Min(99, (int)MathF.Ceiling(killed * 100f / enemies)));

    public void ShowScore()
    {
        lnumScore.Number = curScore;
        onScoreChange?.Invoke(curScore);
    }

    public void SetTextWave(int current, int max) => lTextWave.Text = $"{current}/{max}";

    /// <summary>A piece has arrived. What it is worth is counted with the coins.</summary>
    public void TakeTreasure() => Pop(coinIcon);

    private void OnTaken(ItemTypeEnum item, int amount, Vector2 place)
    {
        switch (item)
        {
            case ItemTypeEnum.Gold:
                CurrencyBarInGame.PlayCoins(amount);
                Pop(coinIcon);
                break;
            case ItemTypeEnum.Gem: Count(lnumGem, curGem); break;
            case ItemTypeEnum.WeeklyMedal: Count(lnumWeeklyEvent, numResourcesBonusEventWeekly); break;
            case ItemTypeEnum.Energy: ShowEnergy(amount); break;
            default: ShowCard(item); break;
        }
    }

    private static void Count(Label label, int amount)
    {
        label.Number = amount;
        Pop(label.Object);
    }

    private static void Pop(SceneObject thing)
    {
        Tweens.KillAll(thing);
        thing.LocalScale = new Vector2(1.25f);
        _ = thing.ScaleTo(1, 0.2f).Real();
    }
}
