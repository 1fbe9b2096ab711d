namespace MidAutumn2023;

/// <summary>The missions of the day. Each has steps, and every step pays.</summary>
public sealed partial class WrapperMidAutumn2023 : IMissionReceiver
{
    private Dictionary<string, int>? missionId;

    public List<MidAutumnMissionSheetSource> sourceMission { get; } = [.. MidAutumnMissionSheetSource.GetDictionary().Values];

    public int Order => 110;

    /// <summary>For each mission 1 when a step waits to be claimed.</summary>
    public int[] MissionNotify => [.. Enumerable.Range(0, sourceMission.Count).Select(MissionUpdate)];

    /// <summary>For red dots.</summary>
    public int Mission => MissionNotify.Sum();

    private Dictionary<string, int> MissionId => missionId ??= sourceMission.Index().ToDictionary(row => row.Item.NAME_ID, row => row.Index);

    public int MissionUpdate(int index) =>
        client.stageMission[index] is var stage && stage < sourceMission[index].list_Quantity.Length
            && client.progressMission[index] >= sourceMission[index].list_Quantity[stage] ? 1 : 0;

    public void AddMission(MissionReport report) => AddMission(report.Key, report.Value);

    public void AddMission(string key, int value)
    {
        if (client == null || value < 1 || !MissionId.TryGetValue(key, out var index) || index >= client.progressMission.Length) return;
        var before = client.progressMission[index];
        Changed($"[progress mission <{key}>: {before} => {client.progressMission[index] = int.CreateSaturating((long)before + value)}");
    }

    /// <summary>The caller has looked whether the step is reached, and grants what it pays.</summary>
    public void ClaimMission(int index, string nameID) =>
        Changed($"[stage mission <{nameID}:{index}>: {client.stageMission[index]} => {++client.stageMission[index]}");

    private void Changed(string line)
    {
        SetMessage(line);
        SaveAndSend(send: true);
        Messages.Send(MessageID.ON_UPDATE_MISSION_MID_AUTUMN);
        Announce();
    }
}
