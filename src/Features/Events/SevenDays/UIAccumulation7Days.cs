/*
 * Shows how far the gems gained in the week have come along a bar of checkpoints, and claims the
 * rewards of those that are reached. Progress sizes the bar from Record.checkpointGem, while
 * ReLoadUI puts each row into its claimed, ready or normal state. The rows, the table of points
 * and Record.checkPointReward share one index. UpdateListReward refills lIndexRw, which the rows,
 * the button and ClaimAllReward then read, so it has to run before them.
 */
namespace Quorvel.Game.Events;

/// <summary>The checkpoints that gained gems reach; one button claims all that are ready.</summary>
public sealed class UIAccumulation7Days : SevenDaysTrack
{
    private const int HeightOfFirst = 154, HeightOfPart = 95, Foot = 10, FullHeight = 740;

    public SceneObject RowTemplate = null!, btnClaimAll = null!;
    public Grid Rows = null!;
    public Picture sEnergy = null!;
    public Label lTotalAccum = null!, lClaimAll = null!;

    private List<DaysAccumulationItem> accumArr = [];
    private List<int> lIndexRw = [];

    protected override string Title => ScriptLocalization.m_title_accummulation_7_day;

    protected override string Grown => WrapperEvent7Days.GemsGained;

    private static IReadOnlyList<(RewardInfo[] Rewards, int Gems)> Points => WrapperEvent7Days.ACCUMULATION_PACK;

    protected override void OnWake() => accumArr = Rows.Cells<DaysAccumulationItem>(RowTemplate, Points.Count);

    protected override void OnEnable()
    {
        InitReward();
        base.OnEnable();
    }

    /// <summary>
    /// Below the first point the bar grows in proportion, starting from Foot: 80 gems of 160 give
    /// 80 * 154 / 160 + 10 = 87. Between two points ProgressByPart takes over, and from the last
    /// point on the height is fixed at 740.
    /// </summary>
    public static int HeightAt(int gems)
    {
        // The index of the last point reached, or -1 for none. Counting finds it only because the
        // points ascend.
        var part = Points.Count(point => gems >= point.Gems) - 1;
        if (part < 0) return gems * HeightOfFirst / Points[0].Gems + Foot;
        return part == Points.Count - 1 ? FullHeight : ProgressByPart(Points[part].Gems, Points[part + 1].Gems, gems, part);
    }

    /// <summary>
    /// Each part is 95 high, however many gems it spans. 730 gems lie in part 1, from 460 to 1000:
    /// 270 * 95 / 540 = 47 in whole numbers, plus 95 and 154 makes 296.
    /// </summary>
    public static int ProgressByPart(int start, int end, int gems, int part) =>
        (gems - start) * HeightOfPart / (end - start) + part * HeightOfPart + HeightOfFirst;

    public void InitReward()
    {
        foreach (var (i, row) in accumArr.Index()) row.InitReward(i);
    }

    public override void Progress()
    {
        var height = HeightAt(Record.checkpointGem);
        lTotalAccum.Text = CalculatePower.FormatNumber(Record.checkpointGem);
        // A growth still running is finished first, so that two tweens do not pull at the same
        // size.
        Tweens.CompleteAll(sEnergy);
        if (height == FullHeight) sEnergy.Size = sEnergy.Size with { Y = height };
        else Tweens.To(() => sEnergy.Size.Y, y => sEnergy.Size = sEnergy.Size with { Y = y }, (float)height, SecondsToGrow).Real().For(sEnergy);
    }

    public override void ReLoadUI()
    {
        UpdateListReward();
        foreach (var (i, row) in accumArr.Index())
        {
            if (Record.checkPointReward![i] >= 1) row.SetClickDoneUI();
            else if (lIndexRw.Contains(i)) row.SetReadyClaimUI();
            else row.SetNormalUI();
        }
        (btnClaimAll.Active, lClaimAll.Text) = (lIndexRw.Count > 0, $"{ScriptLocalization.title_claim_all}({ListRewardCanClaim().Count})");
        SetNotice(lIndexRw.Count > 0);
    }

    public void UpdateListReward() => lIndexRw = wrapper.ReadyCheckPoints();

    /// <summary>
    /// Flattens the rewards of the ready checkpoints, so the number on the button counts rewards:
    /// the first two checkpoints give 3 + 3 = 6.
    /// </summary>
    public List<RewardInfo> ListRewardCanClaim() => [.. lIndexRw.SelectMany(index => Points[index].Rewards)];

    // The gems among the rewards may reach the next checkpoint, which is left for the next tap.
    public void ClaimAllReward()
    {
        if (!HasWeek()) return;
        // Both are taken before anything is counted. A redraw in between gives lIndexRw a new
        // list, while the loop below keeps walking the old one.
        var (ready, rewards) = (lIndexRw, ListRewardCanClaim());
        if (ready.Count == 0) EventScreens.Refuse(ScriptLocalization.notifi_comeback_tomorrow);
        else Prefs.Together(() =>
        {
            foreach (var index in ready) wrapper.CountTake(Record.checkPointReward!, index, "check point reward ");
            this.ClaimManyReward(rewards, Why_SourceSink.Event7DayAccretion, Where_SourceSink.Event);
        });
    }
}

/// <summary>One checkpoint and what it gives.</summary>
public sealed class DaysAccumulationItem : Behaviour
{
    private const string uiNormal = "UI5_7days_BGCollect1", uiReady = "UI5_7days_BGCollect2";

    public UIItemAdapter[] itemList = [];
    public Label lTitle = null!;
    public Picture sBg = null!;
    public SceneObject gridTickItem = null!, fadeTitle = null!, fadeItem = null!;

    public void InitReward(int index)
    {
        var (rewards, gems) = WrapperEvent7Days.ACCUMULATION_PACK[index];
        lTitle.Text = CalculatePower.FormatNumber(gems, "0");
        itemList.Show(rewards);
    }

    public void SetNormalUI() => Show(uiNormal, isClaimed: false);

    public void SetReadyClaimUI() => Show(uiReady, isClaimed: false);

    public void SetClickDoneUI() => Show(uiNormal, isClaimed: true);

    /// <summary>
    /// Sets all four parts each time, so a row can go from any state to any other without
    /// leftovers.
    /// </summary>
    private void Show(string background, bool isClaimed)
    {
        sBg.Sprite = background;
        gridTickItem.Active = isClaimed;
        fadeTitle.Active = isClaimed;
        fadeItem.Active = isClaimed;
    }
}
