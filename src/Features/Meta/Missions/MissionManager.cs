/*
 * Tracks progress for one list of missions. The owner fills missions and datas and then calls
 * Start, which sets the countdowns, indexes the unfinished missions and rebuilds the red dots.
 * From then on Add and Complete go through Advance, which finds the matching missions in that
 * index, changes their state in place, and passes them to Push for the banner and to Notify for
 * the dot. Start has to run again after the lists or stages change, because the index and the dots
 * are not rebuilt elsewhere.
 */
using Simple;
using static Quorvel.Game.Meta.HBP_UI_Mission_Filter;

namespace Quorvel.Game.Meta;

/// <summary>One owner's list of missions: turns the hub's reports into progress, red dots and banners, and tells the owner of each change.</summary>
public sealed class MissionManager : IMissionReceiver, IInject<IContext>
{
    public const string DailyTag = "daily_mission", WeeklyTag = "weekly_mission", CarnivalTag = "Carnival";

    /// <summary>Sent when the list has changed.</summary>
    public string @event = "";

    /// <summary>Sent with the count of red dots.</summary>
    public News<int>? notifyEvent;

    /// <summary>The owner's own lists, of equal length.</summary>
    public List<HBPMissionReward> missions = [];
    public List<HBPMissionData> datas = [];
    public List<int>? stageChest;

    /// <summary>
    /// Red dots by key. A mission has 1 when ready and 0 once claimed; the chest entry can be
    /// higher, as it counts chests.
    /// </summary>
    private readonly Dictionary<string, int> notifer = [];
    private readonly HashSet<string> _push = [];
    /// <summary>
    /// Null until Start has run, and reports that come before that are ignored.
    /// </summary>
    private ILookup<(int Kind, string Key, int Target), (HBPMissionReward, HBPMissionData)>? _open;

    public static MissionManager? Daily => Of(DailyTag);

    public static MissionManager? Weekly => Of(WeeklyTag);

    public IContext Context { get; set; } = Center.Instance;

    public string Tag { get; set; } = "";

    public Action<string, HBPMissionData>? SendOrNot { get; set; }

    /// <summary>The countdown of each mission.</summary>
    public List<string> tag { get; } = [];

    public int NotifyCount => notifer.Values.Sum();

    public int Order => Tag switch { WeeklyTag => 0, DailyTag => 10, _ => 20 };

    public static MissionManager? Of(string tag)
    {
        Center.Instance.By(tag).Get<MissionManager>(out var manager);
        return manager;
    }

    /// <summary>It can be claimed. A highest value is reached at its target, as the mission's text says, not above it.</summary>
    public static bool IsReady(HBPMissionReward mission, HBPMissionData state) =>
        state.stage < mission.num.Count && mission.type is type_0 or type_1 or type_2
            && state.progress >= (mission.type == type_1 ? 1 : mission.TargetOf(state.stage));

    public string TagBy(string key) => $"prefix_mission_{Tag}_{key}";

    public void Start()
    {
        notifer.Clear();
        StartCountdowns();
        var unfinished = missions.Zip(datas).Where(pair => pair.Second.stage < pair.First.num.Count).ToList();
        // A type_1 mission is filed under its current target as well, because a report must name
        // that exact target. With target 5 it is found by Add(key, 1, 5) but not by Add(key, 1,
        // 4). The other types are filed under 0.
        _open = unfinished.ToLookup(pair => (pair.First.type, pair.First.key, pair.First.type == type_1 ? pair.First.TargetOf(pair.Second.stage) : 0));
        foreach (var (mission, state) in unfinished) Notify(mission, state);

        // Those that are ready were told of as they became so, be it before the last start. The same mission may come again on another day.
        _push.Clear();
        _push.UnionWith(unfinished.Where(pair => IsReady(pair.First, pair.Second)).Select(pair => pair.First.key));
        if (stageChest != null) Notify(ChestStages());
        TellCount();
        Messages.Send(@event);
    }

    public void AddMission(MissionReport report) => Add(report.Key, report.Value);

    /// <summary>
    /// The sum is made as a long and held within int, so 2147483647 plus 5 stays 2147483647 and
    /// does not wrap to a negative number.
    /// </summary>
    public void Add(string key, int value) => Advance(type_0, key, 0, progress => int.CreateSaturating((long)progress + value));

    public void Add(string key, int value, int expandInfo) => Advance(type_1, key, expandInfo, progress => progress + value);

    /// <summary>
    /// A report lower than the best so far leaves the progress as it is.
    /// </summary>
    public void Complete(string key, int highestValue) => Advance(type_2, key, 0, progress => Math.Max(progress, highestValue));

    /// <summary>The mission was claimed.</summary>
    public void Notify(string key)
    {
        // The entry is set to 0 and not removed. Its key then makes TryAdd fail, so the claimed
        // mission cannot light its dot again before Start clears the entries.
        if (notifer.ContainsKey(key)) notifer[key] = 0;
        TellCount();
    }

    public void Notify(List<int> chestStages)
    {
        notifer[UIDailyMission.KEY_CHEST_DAILY] = chestStages.Count(stage => stage == (int)StateReward.Active);
        TellCount();
    }

    /// <summary>For each daily chest: 0 locked, 1 ready, 2 claimed.</summary>
    public List<int> ChestStages() =>
        [.. UIDailyMission.MARK.Select((mark, i) => stageChest?.ElementAtOrDefault(i) == 1 ? 2 : datas.Count(state => state.stage > 0) >= mark ? 1 : 0)];

    private void StartCountdowns()
    {
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        // The old countdowns are removed by their tags, so this has to come before the tags are
        // cleared.
        tag.ForEach(schedules!.Remove);
        tag.Clear();
        foreach (var mission in missions)
        {
            // tag.Count is the mission's index here, so two missions with the same key still get
            // different tags. A mission without a wait gets a tag too, which keeps this list in
            // step with missions.
            tag.Add(TagBy($"{mission.key}_{tag.Count}"));
            if (mission.remain > 0) schedules.AddOverride(tag[^1], mission.remain, left => left < 1, left =>
            {
                // The time left is written back to the mission, and Advance reads it there. At 0
                // the mission starts to take reports without a new Start.
                if ((mission.remain = left) < 1) Messages.Send(@event);
            });
        }
    }

    private void Advance(int kind, string key, int target, Func<int, int> next)
    {
        foreach (var (mission, state) in _open?[(kind, key, target)] ?? [])
        {
            var before = state.progress;
            // Skips a locked mission, and one whose progress is already above its last target.
            // With a last target of 10, a progress of 10 still takes a report and 11 does not. For
            // type_1 the limit is 1, as its target is matched and not counted up to.
            if (mission.remain > 0 || before > (kind == type_1 ? 1 : mission.num[^1])) continue;

            state.progress = next(before);
            Push(mission, state);
            Notify(mission, state);
            // A type_2 report that changes nothing is not passed on; the other types are passed on
            // even when the value is the same.
            if (kind != type_2 || state.progress != before) SendOrNot?.Invoke($"[ {Tag} {key}: ({before}->{state.progress}) ]", state);
        }
    }

    private void Push(HBPMissionReward mission, HBPMissionData state)
    {
        // The key is added only once the mission is ready, so early progress does not use up its
        // one banner.
        if (!IsReady(mission, state) || !_push.Add(mission.key)) return;

        Context.GetOrCreate<QueueMissionNotification>(out var queue).Get<MissionNotification>(out var banner);
        // A level of -1 hides the badge of a mission with a single stage. The row waits in the
        // queue if no banner is present to show it.
        queue!.Push(new()
        {
            key = mission.key, type = mission.type, level = mission.num.Count > 1 ? state.stage : -1,
            progress = state.progress, value = mission.TargetOf(state.stage), reward = mission.reward,
        });
        banner.OrNull()?.Show(null);
    }

    private void Notify(HBPMissionReward mission, HBPMissionData state)
    {
        if (IsReady(mission, state) && notifer.TryAdd(mission.key, 1)) TellCount();
    }

    private void TellCount()
    {
        if (notifyEvent != null) Messages.Send(notifyEvent, NotifyCount);
    }
}
