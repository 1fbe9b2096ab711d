namespace Quorvel.Game.Meta;

/// <summary>A red dot that starts from its sources' counts and then follows their messages. Without a server nothing can be taken.</summary>
public abstract class MissionDot : Behaviour
{
    public SceneObject sNotice = null!;

    private int[] noti = [];

    protected static (News<int> News, int Count) Daily => (PassNews.DailyCount, MissionManager.Daily?.NotifyCount ?? 0);

    protected static (News<int> News, int Count) Weekly => (PassNews.WeeklyCount, MissionManager.Weekly?.NotifyCount ?? 0);

    protected static (News<int> News, int Count) Achievements => (PassNews.AchievementCount, AchievementManager.Instance.NotifyCount);

    protected abstract (News<int> News, int Count)[] Sources { get; }

    protected override void OnEnable()
    {
        var sources = Sources;
        noti = Array.ConvertAll(sources, source => source.Count);
        foreach (var (i, source) in sources.Index()) Listen(source.News, message =>
        {
            noti[i] = message.Data;
            Show();
        });
        foreach (var news in NetworkUtil.ServerNews) Listen(news, _ => Show());
        Show();
    }

    private void Show() => sNotice.Active = NetworkUtil.HasServer && noti.Sum() > 0;
}

public sealed class UIDailyNotify : MissionDot
{
    protected override (News<int>, int)[] Sources => [Daily];
}

public sealed class UIWeeklyNotify : MissionDot
{
    protected override (News<int>, int)[] Sources => [Weekly];
}

public sealed class UIAchievementNotify : MissionDot
{
    protected override (News<int>, int)[] Sources => [Achievements];
}

/// <summary>A button that leads to the missions, with one dot for all three tabs. At home its entry shows it from the level of the pass.</summary>
public sealed class H_BtnMission_Behaviour : MissionDot
{
    protected override (News<int>, int)[] Sources => [Daily, Weekly, Achievements];

    public void OnClick()
    {
        if (Presses.MayAct()) HomeWays.Show(nameof(Popup_MissionAchivement_2022));
    }
}
