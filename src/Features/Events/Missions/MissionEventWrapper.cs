namespace Quorvel.Game.Events;

/// <summary>An event with staged missions; the hub's reports reach them by themselves.</summary>
public interface IMission : IMissionReceiver
{
    MissionEventWrapper MissionWrapper { get; }

    void IMissionReceiver.AddMission(MissionReport report) => MissionWrapper.AddMission(report.Key, report.Value);
}

/// <summary>Staged missions over two arrays of an event's record. The event points it at them anew on every access.</summary>
public sealed class MissionEventWrapper
{
    public Action<string>? SetMessage;
    public Action? SaveAndSend, ActionWhenClaimMission;
    public int[] ProgressMission = [], StageMission = [];

    /// <summary>Sent after each change.</summary>
    public string MessageString = "";
    public List<MissionSheetSource> sourceMission = [];

    private Dictionary<string, int>? missionId;

    /// <summary>For each mission 1 when its stage can be claimed.</summary>
    public int[] MissionNotify => [.. Enumerable.Range(0, Count).Select(MissionUpdate)];

    /// <summary>A record that is shorter than the table has no place for the last missions.</summary>
    public int Count => Math.Min(sourceMission.Count, Math.Min(ProgressMission.Length, StageMission.Length));

    public Dictionary<string, int> MissionId() => missionId ??= sourceMission.Index().ToDictionary(row => row.Item.NAME_ID, row => row.Index);

    public int MissionUpdate(int index) => IsOpen(index) && ProgressMission[index] >= sourceMission[index].list_Quantity[StageMission[index]] ? 1 : 0;

    public void AddMission(string key, int amount)
    {
        if (amount > 0 && MissionId().TryGetValue(key, out var i) && IsOpen(i) && ProgressMission[i] < sourceMission[i].list_Quantity.Max())
            AddMissionReplace(key, int.CreateSaturating((long)ProgressMission[i] + amount));
    }

    public void AddMissionReplace(string key, int value)
    {
        if (!MissionId().TryGetValue(key, out var i) || !IsOpen(i) || ProgressMission[i] >= value) return;

        var line = $"[progress mission <{key}>: {ProgressMission[i]} => {value}";
        ProgressMission[i] = value;
        Record(line);
    }

    /// <summary>The caller grants the reward.</summary>
    public void ClaimMission(int index, string name)
    {
        Record($"[stage mission <{name}:{index}>: {StageMission[index]} => {++StageMission[index]}");
        ActionWhenClaimMission?.Invoke();
    }

    /// <summary>A mission with the first two rewards of its row.</summary>
    public EventMissionData DataOf(int index) => new(StageMission.ElementAtOrDefault(index), ProgressMission.ElementAtOrDefault(index),
        [.. sourceMission[index].list_Reward_String.Zip(sourceMission[index].list_Reward_Amount, (type, amount) => new RewardInfo(type, amount)).Take(2)
            .Where(reward => reward.ra > 0)]);

    private bool IsOpen(int index) => index < Count && (uint)StageMission[index] < sourceMission[index].list_Quantity.Length;

    private void Record(string line)
    {
        SetMessage?.Invoke(line);
        SaveAndSend?.Invoke();
        Messages.Send(MessageString);
    }
}

/// <summary>The first reward is the main one, a second the extra.</summary>
public readonly record struct EventMissionData(int stage, int progress, List<RewardInfo> listReward);

/// <summary>A staged achievement of the older lunar event.</summary>
public sealed class MissionAchievement2
{
    public string key = "";
    public int progress, stage;
    public List<List<RewardInfo>> reward = [];
    public List<int> valueColumns = [];
}
