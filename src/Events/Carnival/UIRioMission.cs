/*
 * Lists the carnival's missions while it runs, and shows noMission in their place otherwise.
 * UpdateMission decides between the two, on enabling and on the RioMission and EndEvent events.
 * Load pairs each mission with its state, and RowOf gives the row a NextState action that leads to
 * Claim.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The carnival's missions of the day.</summary>
public sealed class UIRioMission : GeneratorBehaviour<HBP_UI_Mission_Data, HBP_UI_Mission_Item>, ILoader<List<HBP_UI_Mission_Data>>, ICastReward
{
    /// <summary>Stands in their place once the carnival is over.</summary>
    public SceneObject noMission = null!;

    private Carnival? _carnival;
    private MissionManager? _missionManager;

    protected override void OnEnable()
    {
        (_carnival, _missionManager) = (Center.Instance.Get<Carnival>(), MissionManager.Of(MissionManager.CarnivalTag));
        Listen(nameof(EventName.Rio.RioMission), _ => UpdateMission());
        Listen(nameof(EventName.Rio.EndEvent), _ => UpdateMission());
        UpdateMission();
    }

    public void UpdateMission()
    {
        // Without a carnival the comparison with null is false, so a missing carnival counts as
        // over.
        var isRunning = _carnival?.server.remainTimeEndEvent > 0 && _missionManager != null;
        if (isRunning) LoadData();
        // Needs the data loaded just above: with 3 missions and 5 rows, rows 3 and 4 are hidden.
        // When the carnival is over, all rows are.
        foreach (var (i, row) in items.Index()) row.Object.Active = isRunning && i < data.Count;
        noMission.Active = !isRunning;
        if (isRunning) Generate();
    }

    /// <summary>
    /// Pairs by position, so missions and datas must be in the same order. The manager may not be
    /// null here, which UpdateMission checks before it loads.
    /// </summary>
    public List<HBP_UI_Mission_Data> Load() =>
        [.. _missionManager!.missions.Zip(_missionManager.datas).Take(items.Count).Select(pair => RowOf(pair.First, pair.Second))];

    private HBP_UI_Mission_Data RowOf(HBPMissionReward mission, HBPMissionData state) => new()
    {
        key = mission.key, type = mission.type, value = mission.num[0], level = -1, progress = state.progress, reward = mission.reward,
        isClaimed = state.stage > 0,
        NextState = () => Claim(mission, state),
    };

    private void Claim(HBPMissionReward mission, HBPMissionData state)
    {
        // A stage above 0 means claimed. Progress is not compared here, so NextState is meant for
        // a mission that is complete.
        if (state.stage > 0) return;
        // They end before the board does.
        if (Center.Instance.Get<Carnival>() is not { State: EventState.InEvent })
        {
            EventScreens.Refuse(ScriptLocalization.msg_event_ended);
            return;
        }
        // Serves both the message sent and the reward's record, so that the two can be matched.
        var detail = $"[rio mission ({mission.key}): state 0 -> 1]";
        Prefs.Together(() =>
        {
            state.stage = 1;
            _missionManager!.SendOrNot?.Invoke(detail, state);
            this.ClaimManyReward(mission.reward.ConvertAll(HBP_UI_Generator.GetReward), Why_SourceSink.EventMission, Where_SourceSink.EventRio, detail);
        });
        _missionManager!.Notify(mission.key);
    }
}
