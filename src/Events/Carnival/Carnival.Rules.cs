using Simple;

namespace Quorvel.Game.Events;

// Its stones, points, board, marks and missions.
public sealed partial class Carnival
{
    public const int MarkLocked = 0, MarkReady = 1, MarkClaimed = 2;

    private const string PicksKey = KEY + "_picks";
    private const int LastSlots = 6;
    private const float EndOfTrack = 25;

    /// <summary>What the next roll costs; nothing when all rolls of the list are made, which nobody can pay.</summary>
    public int? CurrentStone => client.time < server.homeValues.Count ? server.homeValues[client.time] : null;

    public bool IsEnoughStone => client.stone >= CurrentStone;

    /// <summary>The board is played until its last six slots are won.</summary>
    public bool IsRoll => Enumerable.Range(server.homeRewards.Count - LastSlots, LastSlots).Any(IsOnBoard);

    /// <summary>No box on the board waits for its card.</summary>
    public bool HomeRewardAvailable => !realRewards.Where((reward, slot) => IsOnBoard(slot) && CardBoxes.IsBox(reward)).Any();

    /// <summary>How far today's points have come: whole marks, and the share of the next.</summary>
    public float Ratio
    {
        get
        {
            for (var k = 1; k < server.mPoints.Count; k++)
                if (client.mark < server.mPoints[k]) return k + (client.mark - server.mPoints[k - 1]) / (float)(server.mPoints[k] - server.mPoints[k - 1]);
            return EndOfTrack;
        }
    }

    public bool IsOnBoard(int slot) => client.rHomeStage![slot] != 1;

    public int MarkStage(int mark) => client.rStoneStage![mark] == 1 ? MarkClaimed : client.mark >= server.mPoints[mark] ? MarkReady : MarkLocked;

    public void AddStone(int value, bool send, Why_SourceSink why, Where_SourceSink where, string detail)
    {
        var before = client.stone;
        client.stone += value;
        SendOrNot($"event rio : origin {before} :add stone {value}", send);
        LogServerManager.LogResource(FlowType_SourceSink.Source, why, where, Currency_SourceSink.EventStone, value, detail, before, client.stone);
        Messages.Send(nameof(EventName.Rio.RioStone));
    }

    public void AddPoint(int value, bool send, Why_SourceSink why, Where_SourceSink where, string detail)
    {
        var before = client.mark;
        client.mark += value;
        SendOrNot($"event rio : origin {before} : add mark {value}", send);
        LogServerManager.LogResource(FlowType_SourceSink.Source, why, where, Currency_SourceSink.EventMark, value, detail, before, client.mark);
        Messages.Send(nameof(EventName.Rio.RioMark));
    }

    /// <summary>Whoever calls it has asked <see cref="IsEnoughStone"/>.</summary>
    public void SubtractStone(int cost, string why, Where_SourceSink where, string detail)
    {
        var before = client.stone;
        client.stone -= cost;
        SendOrNot($"event rio : origin {before} : substract stone {cost}", send: true);
        LogServerManager.LogResource(FlowType_SourceSink.Sink, why, where, Currency_SourceSink.EventStone, cost, detail, before, client.stone);
        Messages.Send(nameof(EventName.Rio.RioStone));
    }

    /// <summary>The slot that the next roll wins: within the roll's window, or any other that is left when the window is empty.</summary>
    public int GetItem()
    {
        var roll = Math.Min(client.time, server.homeRewards.Count - 1);
        var left = Enumerable.Range(0, server.homeWeight.Count).Where(IsOnBoard).ToList();
        var inWindow = left.FindAll(slot => slot >= server.listMin[roll] && slot <= server.listMax[roll]);
        var candidates = inWindow.Count > 0 ? inWindow : left;
        foreach (var slot in candidates) Log.Info($"{slot}");
        return candidates.GetRandomByWeight(candidates.Select(slot => (float)server.homeWeight[slot]), out _);
    }

    /// <summary>The card that the player wants in place of a box. It is kept: nobody picks anew after a start.</summary>
    public void Pick(int slot, ItemTypeEnum card)
    {
        realRewards[slot].rewardString = $"{card}";
        var picks = server.homeRewards.Index().Where(box => CardBoxes.IsBox(box.Item) && !CardBoxes.IsBox(realRewards[box.Index]));
        AntiCheat.SetString(PicksKey, string.Join(' ', picks.Select(box => $"{box.Index}:{realRewards[box.Index].rewardString}").Prepend($"{client.id}")));
    }

    public void SetClaimHome(int slot)
    {
        client.time = Math.Min(client.time + 1, server.homeValues.Count);
        client.rHomeStage![slot] = 1;
        SendOrNot($"event rio reward home stage({slot}) : 0 -> 1 \n time -> {client.time}", send: true);
    }

    /// <summary>All slots are back. The cards that were picked for boxes stay.</summary>
    public void ResetReward()
    {
        client.time = 0;
        for (var slot = 0; slot < client.rHomeStage!.Count; slot++) client.rHomeStage[slot] = 0;
        _builder.Clear();
        SendOrNot("Reset Reward", send: true);
        Messages.Send(nameof(EventName.Event.OnUpdateData));
    }

    /// <summary>The server has put other rewards on the board.</summary>
    public void ResetReward(List<RewardInfo> board)
    {
        if (server == null) return;
        server.homeRewards = board;
        realRewards = CopyOf(board);
    }

    public void SetClaimMark(int mark)
    {
        client.rStoneStage![mark] = 1;
        SendOrNot($"event rio : reward stone stage({mark}) : 0 -> 1  ", send: true);
    }

    /// <summary>Saved at once: the next message of the server would bring the old state back.</summary>
    public void UpdateDailyMission(string text, HBPMissionData mission)
    {
        client.sequence++;
        new CSUpdateRioMission(client.sequence, text, mission).Send(false);
        _cacheSequence = client.sequence;
        Save();
        Messages.Send(nameof(EventName.Rio.RioMission));
    }

    /// <summary>Those of another run's board mean nothing here.</summary>
    private void RecallPicks()
    {
        if (AntiCheat.GetString(PicksKey).Split(' ') is not [var run, .. var picks] || run != $"{client.id}") return;
        foreach (var pick in picks)
            if (pick.Split(':') is [var place, var card] && int.TryParse(place, out var slot) && realRewards.ElementAtOrDefault(slot) is { } reward
                && CardBoxes.IsBox(reward) && Enum.TryParse<ItemTypeEnum>(card, out _)) reward.rewardString = card;
    }

    private void StartMissions()
    {
        Context.By(MissionManager.CarnivalTag).GetOrCreate<MissionManager>(out var manager);
        (manager!.Tag, manager.@event, manager.SendOrNot) = (MissionManager.CarnivalTag, nameof(EventName.Rio.RioMission), UpdateDailyMission);

        // Before the carnival and after it nobody could claim what a banner told him of.
        (manager.missions, manager.datas) = (State == EventState.InEvent ? server.dailyMissions.ConvertAll(mission => (HBPMissionReward)mission) : [],
            client.mData!);
        manager.Start();
    }
}
