namespace Quorvel.Game.Social;

/// <summary>Asks for the own place on one board.</summary>
public sealed class CSRankMe(int type) : CSMessage
{
    public int type = type;

    public override string GetEvent() => Net.Events.MY_RANK;
}

/// <summary>The own place, for the badge at home.</summary>
public sealed class SCRankMe : SCMessage
{
    public int type, ranking;

    public override string GetEvent() => Net.Events.MY_RANK;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        CachePvp.myRank = this;
        Messages.Send(nameof(EventName.LoadLeaderboard.OnUpdateRank));
    }
}

/// <summary>A stretch of a board.</summary>
public sealed class SCRankings : SCMessage
{
    public int type;
    public List<Player>? players;

    public override string GetEvent() => Net.Events.RANKING;

    public override void OnData() => Log.Info("SCRankings");
}
