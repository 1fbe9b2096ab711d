/*
 * Switches between the daily, weekly and achievement tabs and shows when the season ends. OnEnable
 * offers the tabs whose managers exist, selects the first of them and starts following the
 * season's countdown. Select shows one body at a time, and all bodies share the rows of one pool.
 */
namespace Quorvel.Game.Meta;

/// <summary>The daily and weekly missions of the pass, and the achievements.</summary>
public sealed class Popup_MissionAchivement_2022 : SimplePopup<Popup_MissionAchivement_2022>
{
    public SceneObject btnGroup = null!, passGroup = null!, weeklyGroup = null!, dailyGroup = null!, achievementGroup = null!;
    public Button achievementBtn = null!, dailyBtn = null!, weeklyBtn = null!;
    public Label lEndIn = null!;
    public HBP_UI_Mission_Creator pool = null!;

    private readonly ScheduleWatch _end = new();
    private SceneObject? _selected;

    private (SceneObject Body, Button Tab)[] Tabs => [(dailyGroup, dailyBtn), (weeklyGroup, weeklyBtn), (achievementGroup, achievementBtn)];

    protected override void OnEnable()
    {
        var (hasDaily, hasWeekly) = (MissionManager.Daily != null, MissionManager.Weekly != null);
        (btnGroup.Active, dailyBtn.Object.Active, weeklyBtn.Object.Active) = (hasDaily || hasWeekly, hasDaily, hasWeekly);
        // Daily comes first, then weekly; with neither, the achievements open and the tab buttons
        // stay hidden.
        Select(hasDaily ? dailyGroup : hasWeekly ? weeklyGroup : achievementGroup);
        FollowSeason(null);
        Listen(PassNews.Arrived, FollowSeason);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Forgotten on closing, since Select returns early for the current tab and would not fill
        // the list at the next opening.
        _selected = null;
        _end.Drop();
    }

    public void Select(SceneObject body)
    {
        if (body == _selected) return;

        // The old list lets go of its rows before the new one takes them.
        foreach (var tab in Tabs) (tab.Body.Active, tab.Tab.Selected) = (false, tab.Body == body);
        pool.Refresh();
        pool.Call();
        (_selected, body.Active, passGroup.Active) = (body, true, body != achievementGroup);
    }

    public void OnClickDaily() => Select(dailyGroup);

    public void OnClickWeekly() => Select(weeklyGroup);

    public void OnClickAchievement() => Select(achievementGroup);

    public void OnCountDown(long seconds) => lEndIn.Text = PassProgress.SeasonEnd(seconds);

    /// <summary>
    /// Called directly on opening and again when pass news arrives, so the tag is looked up afresh
    /// each time. The message itself is not read, and may be null.
    /// </summary>
    private void FollowSeason(Message? message) => _end.Follow(HomeBattlePass.GetTag("end_in"), OnCountDown);
}
