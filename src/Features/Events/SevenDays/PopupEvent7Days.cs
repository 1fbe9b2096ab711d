using Simple;

namespace Quorvel.Game.Events;

/// <summary>The first week: its missions, boxes, checkpoints, packs and boards.</summary>
public sealed class PopupEvent7Days : BasePopup<PopupEvent7Days>, ITakesData
{
    public Label lCountDown = null!;

    private readonly ScheduleWatch _clock = new();

    protected override void OnEnable() => _clock.Follow(WrapperEvent7Days.GetTag("end_in"), OnCountDown);

    protected override void OnDisable()
    {
        base.OnDisable();
        _clock.Drop();
        // Each tab has spoken only for itself.
        Messages.Send(WrapperEvent7Days.Notice, Center.Instance.Get<WrapperEvent7Days>()?.Notices > 0);
    }

    public bool Take(object? data) => Center.Instance.Get<WrapperEvent7Days>()?.Available == true;

    public void OnCountDown(long seconds) =>
        lCountDown.Text = seconds > 0 ? ScriptLocalization.end_in.WithRedTime(seconds) : ScriptLocalization.msg_event_ended;
}

public sealed class UIE7Days : UIEBase
{
    protected override void OnWake() => tagCount = WrapperEvent7Days.GetTag("end_in");
}

public sealed class SevenDaysNotify : Notify<WrapperEvent7Days>;

/// <summary>A part of the first week's popup: it shows the record, and again after each change.</summary>
public abstract class SevenDaysView : SimpleBehaviour, ICastReward
{
    /// <summary>The week that it last showed; a purchase or a video still counts for it after the popup has gone.</summary>
    protected WrapperEvent7Days wrapper { get; private set; } = null!;

    protected ObscureEvent7DaysClient Record => wrapper.client;

    protected override void OnEnable()
    {
        Messenger.Subscribe<WrapperEvent7Days>(OnEventCallBack);
        if (Center.Instance.Get<WrapperEvent7Days>() is { client: not null } running) OnEventCallBack(running);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<WrapperEvent7Days>(OnEventCallBack);

    public void OnEventCallBack(WrapperEvent7Days changed)
    {
        wrapper = changed;
        LoadUI();
    }

    public abstract void LoadUI();

    /// <summary>After the week a page has nothing to give, and says so: what was earned comes by mail.</summary>
    protected static bool HasWeek() => !EventScreens.TellsEnd(Center.Instance.Get<WrapperEvent7Days>());
}

/// <summary>The missions of one day, those that are ready first.</summary>
public sealed class UIChallenge7Days : SevenDaysView
{
    public SceneObject RowTemplate = null!, DayTemplate = null!;
    public Grid grid = null!, Days = null!;
    public ScrollView scrollView = null!;

    private List<DaysMissionItem> items = [];
    private List<ButtonDailyMission> btn7Days = [];
    private int _dayCurrent;

    protected override void OnWake()
    {
        items = grid.Cells<DaysMissionItem>(RowTemplate, Mission7DaysSheetSource.GetDictionary().Count);
        grid.Sorting = (x, y) => OnCustomSort(x.Need<DaysMissionItem>(), y.Need<DaysMissionItem>());
        btn7Days = Days.Cells<ButtonDailyMission>(DayTemplate, WrapperEvent7Days.LastDay + 1);
        foreach (var (day, button) in btn7Days.Index()) button.InitButton(day);
    }

    protected override void OnEnable()
    {
        _dayCurrent = WrapperEvent7Days.Today;
        Listen(ButtonDailyMission.Chosen, ReLoad);
        base.OnEnable();
        scrollView.ResetPosition();
    }

    public static int OnCustomSort(DaysMissionItem x, DaysMissionItem y) =>
        x.isClaimed || y.isClaimed ? x.isClaimed.CompareTo(y.isClaimed) : y.ratio.CompareTo(x.ratio);

    public void ReLoad(Message<int> message) => ActiveTodayMission(message.Data);

    public void ActiveTodayMission(int day)
    {
        _dayCurrent = day;
        LoadUI();
        scrollView.ResetPosition();
    }

    public override void LoadUI()
    {
        foreach (var (day, button) in btn7Days.Index())
        {
            button.ReDeActiveFocus();
            if (day > WrapperEvent7Days.Today) button.SetLockButton();
            else if (day == _dayCurrent) button.SetActiveButton();
            else
            {
                button.SetDeActiveButton();
                button.ActiveNotice(Enumerable.Range(0, items.Count).Any(row => wrapper.StageOf(row, day).IsReady));
            }
        }
        for (var row = 0; row < items.Count; row++) Fill(row);
        grid.Arrange();
    }

    private void Fill(int row)
    {
        var (mission, stage, item) = (wrapper.sourceMission[row], wrapper.StageOf(row, _dayCurrent), items[row]);
        if (!(item.Object.Active = stage.Runs && MissionReach.IsOpen(mission.name_id))) return;
        var score = new RewardInfo(ItemTypeEnum._7DaysScore, mission.score);
        var progress = stage.IsCompleted ? ScriptLocalization.completed : AmountText.OutOf(stage.Progress, stage.Target);
        // A finished mission still says what it asked for.
        var target = mission.list_Quantity[_dayCurrent];
        if (row == 0)
            item.SetDailyLogin(score, mission.key_translation, mission.sprite_key + (_dayCurrent + 1), stage.IsCompleted, progress, () => Claim(row), target,
                stage.Ratio);
        else item.Set(score, mission.key_translation, mission.sprite_key, stage.IsCompleted, progress, () => Claim(row), stage.Mark, target, stage.Ratio);
        item.SetReward2(mission.gem > 0 ? new RewardInfo(ItemTypeEnum.Gem, mission.gem) : null);
    }

    private void Claim(int row)
    {
        if (!Presses.MayAct() || !wrapper.StageOf(row, _dayCurrent).IsReady || !HasWeek()) return;
        var mission = wrapper.sourceMission[row];
        RewardInfo[] rewards = [new(ItemTypeEnum._7DaysScore, mission.score), new(ItemTypeEnum.Gem, mission.gem)];
        Prefs.Together(() =>
        {
            wrapper.ClaimMission(row, mission.key_translation);
            this.ClaimManyReward(rewards.Where(reward => reward.ra > 0).ToList(), Why_SourceSink.Event7DayMission, Where_SourceSink.Event);
            wrapper.AddScore(mission.score);
        });
        scrollView.ResetPosition();
    }
}

/// <summary>The tab of one day's missions.</summary>
public sealed class ButtonDailyMission : Behaviour
{
    public static readonly News<int> Chosen = MessageID.ONCLICK_BTN_DAILY_MISSION;

    public SceneObject sLock = null!, sFocus = null!, sNotice = null!;
    public Label lDay = null!;

    private int indexDay;
    private Button col = null!;

    public void InitButton(int day) => (indexDay, col) = (day, Object.Need<Button>());

    public void SetLockButton() => Show(isLocked: true, isChosen: false, "9A9A9A");

    public void SetDeActiveButton() => Show(isLocked: false, isChosen: false, "FFFFFF");

    public void SetActiveButton() => Show(isLocked: false, isChosen: true, "FFFFFF");

    public void ActiveNotice(bool isShown) => sNotice.Active = isShown;

    public void ReDeActiveFocus()
    {
        if (sFocus.Active) SetDeActiveButton();
    }

    public void OnClick()
    {
        if (!EventScreens.MayActIn<PopupEvent7Days>()) return;
        if (indexDay > WrapperEvent7Days.dayEventCurrent) EventScreens.Refuse(ScriptLocalization.m_login_to_unlock);
        else Messages.Send(Chosen, indexDay);
    }

    private void Show(bool isLocked, bool isChosen, string colour)
    {
        (sLock.Active, sFocus.Active, col.TakesTaps, lDay.Text) = (isLocked, isChosen, !isChosen, DayText.Of(indexDay + 1).MakeColor(colour));
        if (isLocked || isChosen) ActiveNotice(false);
    }
}
