/*
 * Draws one season's calendar and its streak gift, and lets the player claim from it. The record
 * lives in WrapperEvent15Login; this component holds only the gifts and the cells, and position i
 * in its list matches position i in the record's reward array. On enabling it draws once and then
 * listens for the wrapper's messages, and a claim ends in such a message, so claims need no
 * repaint of their own. A cell receives its gift through the source's Handle, and its look and
 * press action from Fill.
 */
using System.Collections;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The calendar inside a season's popup. Its template lists the gifts; a ship may follow them as the last.</summary>
public sealed class UIEvent15LoginContent : Behaviour, ICastReward
{
    public define.login_event_type type;
    public SceneObject content = null!, Cell = null!;
    public Label lMessage = null!, lStreak = null!, lStreakInfo = null!;
    public Grid Days = null!;
    public DayLoginUI streak = null!;
    public List<RewardInfoSource> Gifts = [];
    public AircraftSource? Ship;
    public RewardInfoSource streakSource = new();
    public float delay = 0.03f;

    private const int minStreak = WrapperEvent15Login.MinStreak;

    private RewardContainerSource container = null!;
    private List<DayLoginUI> days = [];

    protected override void OnWake()
    {
        // The ship comes last, so its place is the number of Gifts: with fourteen gifts it has
        // index 14 and is day 15. Reordering the list would move gifts under claims that are
        // already recorded.
        container = new() { sources = Ship == null ? [.. Gifts] : [.. Gifts, Ship] };
        days = Days.Cells<DayLoginUI>(Cell, container.sources.Count);
        lStreakInfo.Text = ScriptLocalization.msg_login_streak_to_reward.WithNumber(minStreak);
    }

    protected override void OnEnable()
    {
        var wrapper = WrapperEvent15Login.Of(type);
        wrapper?.InitWrapper(type);
        // Draws by hand, since messages sent while this was disabled were not heard.
        OnEventCallBack(wrapper, type);
        Messenger.Subscribe<WrapperEvent15Login, define.login_event_type>(OnEventCallBack);
        Run(Appear());
    }

    protected override void OnDisable() => Messenger.UnSubscribe<WrapperEvent15Login, define.login_event_type>(OnEventCallBack);

    public void OnEventCallBack(WrapperEvent15Login? wrapper, define.login_event_type kind)
    {
        // The wrappers of the other seasons send the same kind of message.
        if (kind != type) return;
        // The text is set in any case but seen only when content is hidden: no wrapper reads as
        // not available, a wrapper without time left as ended.
        lMessage.Text = wrapper == null ? ScriptLocalization.event_not_available : ScriptLocalization.msg_event_ended;
        lMessage.Object.Active = !(content.Active = wrapper?.IsAvailable == true);
        if (wrapper?.client is not { } record) return;
        lStreak.Text = ScriptLocalization.msg_streak.Replace("%{value}", $"{record.streak}/{minStreak}");
        Fill(streak, streakSource, record.streakClaim, wrapper.Streak > 0 ? () => ClaimStreak(wrapper) : null);
        foreach (var (i, cell) in days.Index())
        {
            // Must precede Fill, whose Handle paints the cell with this number. The streak's cell
            // is never given one and so keeps 0.
            cell.Set(i + 1);
            Fill(cell, container.sources[i], record.reward?.ElementAtOrDefault(i) ?? 0, wrapper.CanClaim(i) ? () => ClaimDay(wrapper, i) : null);
        }
    }

    private static void Fill(DayLoginUI cell, ISource source, int claimedAs, Action? claim)
    {
        // A gift claimed as origin goes on being shown so, even if Origin() answers otherwise by
        // now.
        var isOrigin = claimedAs == WrapperEvent15Login.AsOrigin || source.Origin();
        source.Handle(cell, isOrigin);
        // The action is replaced at each fill, so a cell that was just claimed shows its gift's
        // info at the next press instead of claiming again.
        cell.onClick = claim ?? (() => Popup_Info_Box.ShowInfo(source.To(isOrigin)));
        if (claimedAs != 0) cell.Disable();
        else if (claim != null) cell.Enable();
        else cell.Normal();
    }

    private void ClaimDay(WrapperEvent15Login wrapper, int day) => Prefs.Together(() =>
    {
        var source = container.sources[day];
        // Read before the grant, so that the record keeps what held when the gift was given and
        // not what holds after it.
        var isOrigin = source.Origin();
        this.ClaimOneReward(source.ToClaim(), Why_SourceSink.Event15DayLogin, Where_SourceSink.Unknown);
        wrapper.ClaimDay(day, isOrigin);
    });

    private void ClaimStreak(WrapperEvent15Login wrapper) => Prefs.Together(() =>
    {
        // The record is marked first here, but Origin() is still asked before the grant. The cell
        // passed along ends up only in the text of the report.
        wrapper.ClaimStreak(streakSource.Origin(), streak);
        this.ClaimOneReward(streakSource.ToClaim(), Why_SourceSink.MainProcess, Where_SourceSink.Unknown);
    });

    private IEnumerator Appear()
    {
        // The cells are hidden until the frame ends and then appear one by one, delay apart; at
        // 0.03 the fifteenth follows the first by about 0.42 seconds.
        foreach (var cell in days) cell.Object.Active = false;
        yield return Wait.EndOfFrame;
        foreach (var cell in days)
        {
            cell.Object.Active = true;
            yield return Wait.RealSeconds(delay);
        }
    }
}

/// <summary>A day of a season's calendar. It shows those kinds of source whose <see cref="ISourceHandle{T}"/> it is.</summary>
public class DayLoginUI : Behaviour, ISourceHandle
{
    public Action? onClick { get; set; }

    public void OnClick()
    {
        if (Presses.MayAct()) onClick?.Invoke();
    }

    /// <summary>
    /// This and the three methods below are empty hooks; a look that does not override them simply
    /// ignores that state.
    /// </summary>
    public virtual void Set(int index)
    {
    }

    public virtual void Enable()
    {
    }

    public virtual void Normal()
    {
    }

    public virtual void Disable()
    {
    }
}

/// <summary>Such a day in the look of the other calendars.</summary>
public sealed class CalendarDay : DayLoginUI, ISourceHandle<RewardInfoSource>, ISourceHandle<AircraftSource>
{
    public DLItem7 Cell = null!;

    /// <summary>0 for the streak's gift.</summary>
    private int _day;

    public void Handle(RewardInfoSource source, bool origin) => Show(source.To(origin));

    public void Handle(AircraftSource source, bool origin) => Show(source.To(origin));

    public override void Set(int index) => _day = index;

    public override void Enable() => Cell.Enable();

    public override void Normal() => Cell.Refresh();

    public override void Disable() => Cell.Disable();

    private void Show(IReward gift)
    {
        Cell.Set(gift, _day);
        // Comes after Cell.Set, so that it replaces the title which that call gives for day 0.
        if (_day == 0) Cell.lTitle.Text = ScriptLocalization.reward;
    }
}
