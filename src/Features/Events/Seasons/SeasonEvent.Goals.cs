namespace Quorvel.Game.Events;

public abstract partial class SeasonEvent
{
    public abstract List<SeasonGoal> sourceMission { get; }
    public abstract List<SeasonGoal> sourceAchievement { get; }

    /// <summary>For each row 1 when its stage can be claimed.</summary>
    public int[] MissionNotify => [.. Enumerable.Range(0, Record == null ? 0 : sourceMission.Count).Select(MissionUpdate)];

    public int[] AchievementNotify => [.. Enumerable.Range(0, Record == null ? 0 : sourceAchievement.Count).Select(AchievementUpdate)];

    /// <summary>For red dots.</summary>
    public int Mission => MissionNotify.Sum();

    public int Achievement => AchievementNotify.Sum();

    public Dictionary<string, int> MissionId => field ??= SeasonGoal.IdsOf(sourceMission);
    public Dictionary<string, int> AchievementId => field ??= SeasonGoal.IdsOf(sourceAchievement);

    /// <summary>What the log of changes calls the progress of an achievement.</summary>
    protected virtual string AchievementWord => "mission";

    /// <summary>Progress goes on beyond a row's last target, and rows that wait to be claimed show it.</summary>
    protected virtual bool CountsBeyondLast => false;

    public void AddMission(MissionReport report)
    {
        // The server still takes a late record, and would pay for what is done after the end.
        if (!Available) return;
        AddMission(report.Key, report.Value);
        AddAchievement(report.Key, report.Value, send: true);
    }

    public void AddMission(string key, int value)
    {
        if (Advance(sourceMission, MissionId, Record.progressMission!, Record.stageMission!, key, value, "mission")) Commit();
    }

    /// <summary>Unless it sends, the change is saved with the next one.</summary>
    public void AddAchievement(string key, int value, bool send)
    {
        if (!Advance(sourceAchievement, AchievementId, Record.progressAchievement!, Record.stageAchievement!, key, value, AchievementWord)) return;
        if (send) Commit();
        else Announce();
    }

    public int MissionUpdate(int index) => StateOf(sourceMission, Record.progressMission!, Record.stageMission!, index);

    public int AchievementUpdate(int index) => StateOf(sourceAchievement, Record.progressAchievement!, Record.stageAchievement!, index);

    /// <summary>The list grants the reward.</summary>
    public void ClaimMission(int index, string nameID) =>
        Changed($"[ stage mission <{nameID}:{index}>: {Record.stageMission![index]} => {++Record.stageMission[index]}");

    public virtual void ClaimAchievement(int index, string nameID) =>
        Changed($"[ stage achievement <{nameID}:{index}>: {Record.stageAchievement![index]} => {++Record.stageAchievement[index]}");

    protected void ResetMissions()
    {
        Array.Clear(Record.progressMission!);
        Array.Clear(Record.stageMission!);
    }

    private static int StateOf(List<SeasonGoal> goals, int[] progress, int[] stages, int index) =>
        index < Math.Min(progress.Length, stages.Length) && goals[index].IsReady(stages[index], progress[index]) ? 1 : 0;

    private bool Advance(List<SeasonGoal> goals, Dictionary<string, int> ids, int[] progress, int[] stages, string key, int value, string word)
    {
        if (value < 1 || !ids.TryGetValue(key, out var i) || i >= Math.Min(progress.Length, stages.Length)) return false;
        if (!CountsBeyondLast && (!goals[i].IsOpen(stages[i]) || progress[i] >= goals[i].list_Quantity.Max())) return false;

        Record.sequence++;
        SetMessage($"[ progress {word} <{key}>: {progress[i]} => {progress[i] = int.CreateSaturating((long)progress[i] + value)}");
        return true;
    }
}
