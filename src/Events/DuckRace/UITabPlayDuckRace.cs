namespace DuckRace;

/// <summary>A milestone of the day's best.</summary>
public sealed record TabPlayData(int index, int point, RewardInfo[] rewardInfo, int stage)
{
    public const int Locked = 0, Claimable = 1, Claimed = 2;
}

/// <summary>One difficulty before the start: the day's best, its milestones, the board and the way into a race.</summary>
public sealed class UITabPlayDuckRace : Behaviour, ICastReward
{
    public ModeDifficult difficult;

    /// <summary>One for each row of the milestones' table.</summary>
    public TabPlayItem[] lsItem = [];

    public Picture sFill = null!;
    public Label lScore = null!;

    private int[] lsScore = [];
    private List<RewardInfo[]> lsRw = [];
    private Tween _fill;

    private static WrapperDuckRace? wrapper => WrapperDuckRace.Running;

    private int Best => wrapper?.Client.scoreDay[(int)difficult] ?? 0;

    protected override void OnWake()
    {
        var (rows, column) = (ScoreDuckRaceSheetSource.GetDictionary().Values, (int)difficult);
        lsScore = [.. rows.Select(row => row.score[column])];
        lsRw = [.. rows.Select(row => (RewardInfo[])[new(row.rewardString[column], row.rewardAmount[column])])];
    }

    protected override void OnEnable()
    {
        Listen(RaceNews.Restart, OnRestart);
        Listen(MessageID.ON_CHANGE_RESOURCE_DUCK_RACE, OnRestart);
        UpdateData();
    }

    public void OnRestart(Message message) => UpdateData();

    public void UpdateData()
    {
        lScore.Number = Best;
        _fill.Kill();
        _fill = Tweens.To(() => sFill.Amount, amount => sFill.Amount = amount, Math.Min(1, (float)Best / lsScore.Max()), 1).For(Object).Real();
        foreach (var (data, item) in Load().Zip(lsItem)) Fill(data, item);
    }

    public List<TabPlayData> Load() => [.. lsScore.Select((point, i) => new TabPlayData(i, point, lsRw[i],
        wrapper?.StageScore[(int)difficult].ElementAtOrDefault(i) == 1 ? TabPlayData.Claimed : Best >= point ? TabPlayData.Claimable : TabPlayData.Locked))];

    public void Fill(TabPlayData data, TabPlayItem item)
    {
        (item.RewardInfos, item.Point) = (data.rewardInfo, data.point);
        item.onClick = data.stage == TabPlayData.Claimable ? () => Claim(data) : () => ShowRewards(item.RewardInfos);
        if (data.stage == TabPlayData.Claimed) item.Claimed();
        else if (data.stage == TabPlayData.Claimable) item.Active();
        else item.NonActive();
    }

    public void ClickPlay()
    {
        // The tab takes a moment to slide away.
        if (!Presses.MayAct() || MainSceneDuckRace.Race.gameState != GameState.NotStart) return;

        if (wrapper is { Available: false }) Notifier.Tell(ScriptLocalization.msg_event_ended, clickSuccess: false);
        else if (wrapper?.ClickPlay() == false) DuckRaceUIManager.Popup<PopupDuckRaceBuy>().ShowPopup();
        else Messages.Send(RaceNews.TapTime, difficult);
    }

    public void ClickLeaderBoard()
    {
        if (Presses.MayAct())
            DuckRaceUIManager.Popup<Popup_Event_DuckRace_Leaderboard>()
                .SetTypeLeaderboard(SCDuckRaceLeaderboard.leaderBTypeDay[(int)difficult], WrapperDuckRace.GetTag("end_in")).ShowPopup();
    }

    private static void ShowRewards(RewardInfo[] rewards) =>
        DuckRaceUIManager.Popup<Popup_Info_Box>().Set(Popup_Info_Box.HalloweenSmallChest).Append(rewards).ShowPopup();

    private void Claim(TabPlayData data)
    {
        if (EventScreens.TellsEnd(wrapper)) return;
        Prefs.Together(() =>
        {
            wrapper!.UpdateChestRace((int)difficult, data.index);
            this.ClaimManyReward(data.rewardInfo, Why_SourceSink.DuckRaceRewardDaily, Where_SourceSink.Event);
        });
        UpdateData();
    }
}

/// <summary>The duck that stands for a milestone; it rocks while it can be claimed.</summary>
public sealed class TabPlayItem : Behaviour
{
    public Label lPoint = null!;
    public Picture sDuck = null!;
    public TweenRotation tween = null!;
    public SceneObject tick = null!;

    public RewardInfo[] RewardInfos { get; set; } = [];

    public Action? onClick { get; set; }

    public int Point { set => lPoint.Number = value; }

    public void NonActive() => Show("UI5_DuckRace_Duck_DeActive", rocks: false, isClaimed: false);

    public void Active() => Show("UI5_DuckRace_Duck_Active", rocks: true, isClaimed: false);

    public void Claimed() => Show("UI5_DuckRace_Duck_Claimed", rocks: false, isClaimed: true);

    public void OnClick()
    {
        if (Presses.MayAct()) onClick?.Invoke();
    }

    private void Show(string sprite, bool rocks, bool isClaimed)
    {
        (sDuck.Sprite, tick.Active, sDuck.Object.LocalRotation) = (sprite, isClaimed, 0);
        if (rocks) tween.PlayForward();
        else tween.Pause();
    }
}
