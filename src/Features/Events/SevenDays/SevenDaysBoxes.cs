namespace Quorvel.Game.Events;

/// <summary>A bar with rewards along it, under a title that counts the week down.</summary>
public abstract class SevenDaysTrack : SevenDaysView
{
    protected const float SecondsToGrow = 0.2f;

    public Label lTitle = null!;
    public SceneObject sNotice = null!;

    private readonly ScheduleWatch _clock = new();

    protected abstract string Title { get; }

    /// <summary>The message that says that its number has grown.</summary>
    protected abstract string Grown { get; }

    protected override void OnEnable()
    {
        Listen(Grown, SetProcess);
        base.OnEnable();
        if (wrapper?.IsCounting == true) _clock.Follow(WrapperEvent7Days.GetTag("end_in_reward"), OnCountDown);
        else OnCountDown(0);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _clock.Drop();
    }

    public void OnCountDown(long seconds) => lTitle.Text = seconds > 0 ? Title.WithRedTime(seconds) : ScriptLocalization.msg_event_ended_2.MakeColor("FF9E00");

    public void SetProcess(Message message) => LoadUI();

    public override void LoadUI()
    {
        Progress();
        ReLoadUI();
    }

    public abstract void Progress();

    public abstract void ReLoadUI();

    public void SetNotice(bool isShown)
    {
        sNotice.Active = isShown;
        Messages.Send(WrapperEvent7Days.Notice, isShown);
    }
}

/// <summary>A row of boxes that a rising number opens one by one.</summary>
public abstract class SevenDaysBoxes : SevenDaysTrack
{
    private const int FullWidth = 624;

    private static readonly Colour Growing = new(1, 0.5f, 0.3f), Resting = new(0.75f, 0.4f, 0.2f);

    public SceneObject BoxTemplate = null!;
    public Picture sProgress = null!;

    private List<UIChallenge7DaysReward> rewardArr = [];

    protected abstract IReadOnlyList<(RewardInfo Reward, int Needs)> Boxes { get; }

    protected abstract int Value { get; }

    protected abstract int[] Takes { get; }

    protected abstract Label ValueLabel { get; }

    // Side by side, whatever they ask for: by their numbers they would not fit into one row.
    protected override void OnWake()
    {
        rewardArr = [.. Boxes.Select(_ => sProgress.Object.Parent!.AddChildKeepState(BoxTemplate).Need<UIChallenge7DaysReward>())];
        foreach (var (i, box) in rewardArr.Index())
            box.StandAt(sProgress.Object.LocalPosition.X + FullWidth * ShareOf(Boxes[i].Needs));
        InitRewardArray();
    }

    public void InitRewardArray()
    {
        foreach (var (i, box) in Boxes.Index()) rewardArr[i].InitReward($"{box.Needs}", () => ClaimReward(i, box.Reward)).Show(box.Reward);
    }

    public override void Progress()
    {
        ValueLabel.Number = Value;
        Tweens.CompleteAll(sProgress);
        sProgress.Tint = Growing;
        var width = Value < Boxes[^1].Needs ? FullWidth * ShareOf(Value) : FullWidth;
        Tweens.To(() => sProgress.Size.X, x => sProgress.Size = sProgress.Size with { X = x }, width, SecondsToGrow).Real().For(sProgress)
            .WhenDone(() => sProgress.Tint = Resting);
    }

    public override void ReLoadUI()
    {
        foreach (var (i, box) in rewardArr.Index())
        {
            if (Takes[i] >= 1) box.SetClickDoneUI();
            else if (IsReady(i)) box.SetReadyClaimUI();
            else box.SetNormalUI();
        }
        SetNotice(Enumerable.Range(0, Boxes.Count).Any(IsReady));
    }

    public void ClaimReward(int index, RewardInfo reward)
    {
        if (!HasWeek()) return;
        if (IsReady(index)) Prefs.Together(() => Take(index, reward));
        else ShowContents(reward);
    }

    protected abstract void Take(int index, RewardInfo reward);

    protected virtual void ShowContents(RewardInfo reward) => ShowChest(reward);

    protected static void ShowChest(object? content) =>
        PopupRegistry.Current?.GetPopup<Popup_Info_Box>()?.Set(Popup_Info_Box.HalloweenSmallChest).AppendOne(content).ShowPopup();

    /// <summary>How far along the bar a number lies: the boxes stand in the middle of equal parts.</summary>
    private float ShareOf(int value)
    {
        var passed = Boxes.Count(box => box.Needs <= value);
        if (passed == Boxes.Count) return (passed - 0.5f) / Boxes.Count;
        var next = Boxes[passed].Needs;
        if (passed == 0) return 0.5f * value / next / Boxes.Count;
        var last = Boxes[passed - 1].Needs;
        return (passed - 0.5f + (value - last) / (float)(next - last)) / Boxes.Count;
    }

    private bool IsReady(int index) => Value >= Boxes[index].Needs && Takes[index] < 1;
}

/// <summary>The boxes that the missions' score opens.</summary>
public sealed class UIChallengeBox7Days : SevenDaysBoxes
{
    public Label lScore = null!;

    protected override string Title => ScriptLocalization.m_title_challenge_7_day;

    protected override string Grown => WrapperEvent7Days.ScoreChanged;

    protected override IReadOnlyList<(RewardInfo Reward, int Needs)> Boxes => WrapperEvent7Days.CHALLENGE_BOX;

    protected override int Value => Record.score;

    protected override int[] Takes => Record.timeChallenge!;

    protected override Label ValueLabel => lScore;

    // A mission's score comes with its rewards, and is seen to grow once they have gone.
    public override void LoadUI()
    {
        if (PopupRewardItem.IsTelling) SeasonPopups.AfterRewards(LoadInLight);
        else base.LoadUI();
    }

    protected override void Take(int index, RewardInfo reward)
    {
        wrapper.CountTake(Takes, index, "box challenge ");
        this.ClaimOneReward(reward, Why_SourceSink.Event7DayChallengerBox, Where_SourceSink.Event);
    }

    protected override void ShowContents(RewardInfo reward)
    {
        if (HangarUnit.IsKind(reward)) UIItemReward.ShowInfo(new HangarUnit(reward, reward.ra).Type, reward.data);
        else ShowChest(this.CastToDisplay(reward));
    }

    private void LoadInLight() => SeasonPopups.WhenFree(LoadUI);
}

/// <summary>The boxes that purchases open.</summary>
public sealed class UISupplyBox7Days : SevenDaysBoxes
{
    public Label lPackage = null!;

    protected override string Title => ScriptLocalization.m_title_supply_7_day;

    protected override string Grown => WrapperEvent7Days.Bought;

    protected override IReadOnlyList<(RewardInfo Reward, int Needs)> Boxes { get; } = [.. WrapperEvent7Days.SUPPLY_BOX.Zip(WrapperEvent7Days.PACKAGE_POINT)];

    protected override int Value => Record.purchase;

    protected override int[] Takes => Record.timeBox!;

    protected override Label ValueLabel => lPackage;

    protected override void Take(int index, RewardInfo reward)
    {
        wrapper.CountTake(Takes, index, "box supply ");
        this.ClaimManyReward(new[] { reward }, Why_SourceSink.Event7DaySupplyBox, Where_SourceSink.Event);
    }
}

/// <summary>One box beside a bar.</summary>
public sealed class UIChallenge7DaysReward : Behaviour
{
    private const float DistanceFromBar = 88;

    public Label lTitle = null!;
    public SceneObject tickDone = null!, fxBox = null!;
    public TweenRotation tweenRotation = null!;
    public UIItemReward Content = null!;

    private Action? onClaim;

    public UIChallenge7DaysReward InitReward(string title, Action claim)
    {
        (lTitle.Text, onClaim) = (title, claim);
        return this;
    }

    public void Show(RewardInfo reward) => Content.Show(reward);

    public void StandAt(float x) => Object.LocalPosition = new(x, DistanceFromBar);

    public void SetNormalUI() => Show(isReady: false, isDone: false);

    public void SetReadyClaimUI() => Show(isReady: true, isDone: false);

    public void SetClickDoneUI() => Show(isReady: false, isDone: true);

    public void OnClaimReward()
    {
        if (EventScreens.MayActIn<PopupEvent7Days>()) onClaim?.Invoke();
    }

    private void Show(bool isReady, bool isDone)
    {
        (fxBox.Active, tweenRotation.Enabled, tickDone.Active) = (isReady, isReady, isDone);
        if (!isReady) tweenRotation.Object.LocalRotation = 0;
    }
}
