/*
 * Holds the shared state of the races: the server's lists in server, the player's scores and
 * claims in client, and each race's mission key. A home answer calls OnCreated and then SetClient;
 * the order matters, as the first loads the saved record and the second settles it against the
 * server's. Mission reports enter through AddMission, are scored in Count and leave through
 * SendOrNot, which saves and sends. Announce tells listeners such as the race views about changed
 * state. Between answers, two schedules count the server's waiting times down.
 */
using System.Text;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The day's three races: signs the player up, counts his score while one runs, and remembers which chests he has taken.</summary>
public sealed class DailyEventCenter : IInject<IContext>, IInitialize, IReConnect, IMissionReceiver, IDailyRaces
{
    public const string Registered = MessageID.ON_REGISTER_DAILY_EVENT;

    private const string Prefix = "[daily event] ";
    /// <summary>
    /// The length given to both schedules. The times that matter stand in the server's lists, which
    /// CountDown lowers.
    /// </summary>
    private const long Endless = 1_000_000;
    private const float SecondsToTellOfGoal = 4;

    private readonly OwnedRecord<DailyClient> _saved = new("DailyEvent.DailyClient");
    private readonly StringBuilder _builder = new();

    public IContext Context { get; set; } = Center.Instance;

    public ObscuredDailyClient? client { get; private set; }

    public DailyServer server { get; private set; } = new();

    /// <summary>What each race is about, as its board has told.</summary>
    public SortedDictionary<int, string> mission { get; } = [];

    public bool isSendHome { get; private set; }

    public int Order => 90;

    public static string GetTag(string label) => "DailyEventCenter_" + label;

    public void OnInitialize()
    {
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        // The race views follow these same tags and then read the lists lowered here.
        schedules!.AddOverride(GetTag("next_in"), Endless, null, CountdownNext);
        schedules.AddOverride(GetTag("start_in"), Endless, null, CountdownRemain);
    }

    public void OnReConnect() => SendHome(force: true);

    public void OnCreated(DailyServer? told)
    {
        // The working copy is replaced by the saved one on each home answer, so a change to client
        // that was not saved is lost here.
        client = _saved.Read() is { } saved ? Twin.Of<ObscuredDailyClient>(saved) : null;
        // An answer without server data leaves the last known state standing.
        server = told ?? server;
        for (var type = 0; type < DailyEventType.Count; type++)
        {
            if (server.isEnable[type] == 1) HomeOffers.Offer($"DailyEvent{type}", data: type);
            else HomeOffers.Withdraw($"DailyEvent{type}");
            // The states are ordered numbers, so both playing and done count as started.
            var (hasStarted, isDone) = (server.statePlayer[type] >= DailyStatePlayer.playing, server.statePlayer[type] == DailyStatePlayer.done);
            // The board of an earlier race would pass for the next one's, and one from before the end for the final one.
            if (!hasStarted || (isDone && SCDailyEventLeaderBoard.sc[type]?.missionData?.timeRemain > 0)) SCDailyEventLeaderBoard.sc[type] = null;
            if (!hasStarted) _ = mission.Remove(type);
        }
        // On a home answer this runs before SetClient, so listeners see the new server state
        // beside the saved client.
        Announce();
    }

    public void SetClient(DailyClient told)
    {
        // The answer is here, so the next unforced SendHome may go out.
        isSendHome = false;
        // Season and sequence of both records are weighed, along with the server's forceUpdate.
        // When the local record is kept, it is sent up so that the server can catch up.
        if (MergeRule.WhenAhead.KeepsLocal(client == null ? null : new(client.season, client.sequence), new(told.season, told.sequence), told.forceUpdate))
        {
            SendOrNot(Prefix + "sync_data", send: true);
            return;
        }
        // What was claimed as its day ended, or on a dying line, the server takes for unpaid, and has sent by mail.
        if (client?.season < told.season && client.claimed.Contains(1))
            new CSDailyUpdate { client = Twin.Of<DailyClient>(client), action = Prefix + "claimed" }.Send(false);
        client = Twin.Of<ObscuredDailyClient>(told);
        // Lists that are missing or not three long would break the indexing by race. They are made
        // anew, and the scores go back to 0 with them.
        if (client is not { claimed.Length: DailyEventType.Count, dataExtra.Length: DailyEventType.Count }) ResetScore();
        Save();
    }

    public void GetMission(int type, string key) => mission[type] = key;

    /// <summary>A race's board has come: it names the mission, and may light the race's red dot.</summary>
    public void TakeBoard(SCDailyEventLeaderBoard board)
    {
        if (board.missionData?.key is { } key) GetMission(board.eventType, key);
        // LastStanding reads SCDailyEventLeaderBoard.sc, not the argument, so the board must be
        // stored there before this call.
        if (server.statePlayer[board.eventType] == DailyStatePlayer.done) Messenger.Send(LastStanding(board.eventType)!);
    }

    public void AddMission(MissionReport report)
    {
        // Races that run at the same time can share a key; the report then counts in each of them.
        foreach (var (type, key) in mission)
            if (key == report.Key && client != null && server.statePlayer[type] == DailyStatePlayer.playing) Count(client, type, report);
    }

    public void RegisterPlay(int type) => Register(type, CSDailyEventRegister.Start);

    /// <summary>Leaves a group that has not started yet.</summary>
    public void Withdraw(int type) => Register(type, CSDailyEventRegister.Cancel);

    public void NotifyRegister(int[] states)
    {
        // Replaces the states of all races at once; SCDailyEventRegister has checked the length
        // before calling.
        server.statePlayer = states;
        Notifier.Tell(ScriptLocalization.success, clickSuccess: true);
        Messages.Send(Registered);
        Announce();
    }

    public void ClaimReward(int type)
    {
        // Marked without waiting for an answer, so IsClaimed turns true at once. Without a client
        // nothing is marked or sent.
        client?.claimed[type] = 1;
        SendOrNot(Prefix + $"claim reward leaderboard - type_event {type} ", send: true);
        Announce();
    }

    /// <summary>Unless forced, only while no such request is out.</summary>
    public void SendHome(bool force)
    {
        if (!force && isSendHome) return;
        // An unforced request sets the flag and SetClient clears it. A forced one neither heeds it
        // nor sets it.
        isSendHome |= !force;
        new CSDailyEventHome().Send(false);
    }

    public void CountdownNext(long tick) => CountDown(server.timeNextRegister);

    public void CountdownRemain(long tick) => CountDown(server.timeRemainRegister);

    public void ResetScore()
    {
        if (client == null) return;
        (client.score30m, client.score1h, client.score2h) = (0, 0, 0);
        (client.dataExtra, client.claimed) = (new int[DailyEventType.Count], new int[DailyEventType.Count]);
    }

    public void Save()
    {
        if (client != null) _saved.Write(Twin.Of<DailyClient>(client));
    }

    /// <summary>
    /// Text given with send false waits in the builder, a line for each call, and goes out ahead of
    /// the next text that is sent.
    /// </summary>
    public void SendOrNot(string text, bool send)
    {
        if (client == null) return;
        // Raised before saving and sending, so the saved record and the message carry the same
        // number, which SetClient later compares.
        client.sequence++;
        _builder.Append(text);
        Save();
        if (send) new CSDailyUpdate { client = Twin.Of<DailyClient>(client), action = _builder.ToString() }.Send(false);
        _ = send ? _builder.Clear() : _builder.Append('\n');
    }

    public int StatePlayer(int slot) => server.statePlayer[slot];

    public long TimeRemainRegister(int slot) => server.timeRemainRegister[slot];

    public bool IsClaimed(int slot) => client?.claimed[slot] == 1;

    /// <summary>
    /// Null as long as no board is held for the slot; a board without the player gives rank 0.
    /// </summary>
    public DailyRaceStanding? LastStanding(int slot) => SCDailyEventLeaderBoard.sc[slot] is { } board
        ? new(slot, board.player?.rank ?? 0, PrizeTiers.Of(LeaderboardType.daily_event_half_hour).For(board.player?.rank ?? 0, board).Chest != null)
        : null;

    private static void CountDown(long[] seconds)
    {
        // Stops at 0, so the times do not turn negative while an answer is awaited.
        for (var i = 0; i < seconds.Length; i++) seconds[i] = Math.Max(0, seconds[i] - 1);
    }

    private void Count(ObscuredDailyClient record, int type, MissionReport report)
    {
        var (key, value) = (report.Key, report.Value);
        if (key is "kill_enemies_fastest" or "kill_most_enemies")
            LogServerManager.LogResource(FlowType_SourceSink.Source, report.Why, report.Where, Currency_SourceSink.KillEnemies, value, report.Detail, 0,
                value);
        // A reference into the record: assigning to score changes the client's own field.
        ref var score = ref record.ScoreOf(type);
        var before = score;
        // dataExtra holds the current streak and score the best one. With streak 3 and score 5, a
        // value of 1 makes the streak 4 and leaves the score at 5; a value of 0 ends the streak
        // and keeps the score.
        if (key is "pvp_winning_streak_fastest" or "pvp_most_winning_streak")
            score = Math.Max(score, record.dataExtra[type] = value == 0 ? 0 : record.dataExtra[type] + value);
        else score += value;
        // Holds just for the report that crosses the goal: with a goal of 10, going from 9 to 11
        // tells the player, and going from 11 to 12 does not.
        if (SCDailyEventLeaderBoard.sc[type]?.missionData is { value: > 0 and var goal } && before < goal && score >= goal)
            Notifier.Tell(ScriptLocalization.race_goal_reached, clickSuccess: true, SecondsToTellOfGoal);
        _builder.Append(Prefix + $"[<{type}> progress mission <{key}>: {score - value} => {score}\n");
        // The line is already in the builder, so an empty text is enough to save and send it.
        SendOrNot("", send: true);
    }

    private void Register(int type, int startOrCancel)
    {
        // Signing up and leaving are both closed once the race is playing or done. The state is
        // not changed here; NotifyRegister sets it when the answer comes.
        if (client == null || server.statePlayer[type] > DailyStatePlayer.registering) return;
        client.sequence++;
        Save();
        new CSDailyEventRegister { eventType = type, startOrCancel = startOrCancel }.Send(false);
    }

    private void Announce()
    {
        // Sent under both types, because listeners subscribe by type: the race views to
        // DailyEventCenter, others through the interface.
        Messenger.Send(this);
        Messenger.Send<IDailyRaces>(this);
        for (var type = 0; type < DailyEventType.Count; type++)
            if (server.statePlayer[type] == DailyStatePlayer.done && LastStanding(type) is { } standing) Messenger.Send(standing);
    }
}
