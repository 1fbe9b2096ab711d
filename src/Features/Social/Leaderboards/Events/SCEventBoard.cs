namespace Quorvel.Game.Social;

/// <summary>One entry of an event's board.</summary>
public sealed class LeaderBoardEventPlayerInfo
{
    public ShortPlayerInfo? info;

    /// <summary>The score.</summary>
    public int medal;

    /// <summary>0 for a player who has none yet.</summary>
    public int rank;
}

/// <summary>What every board of an event or a side mode carries.</summary>
public abstract class SCEventBoard : SCMessage
{
    public List<LeaderBoardEventPlayerInfo>? topRanking;
    public LeaderBoardEventPlayerInfo? player;

    /// <summary>A lower score wins nothing.</summary>
    public long least;

    /// <summary>Seconds until this board closes.</summary>
    public long timeRemain;

    /// <summary>The prizes, laid out as the board's <see cref="PrizeTiers"/> say.</summary>
    public List<List<RewardInfo>>? box;

    /// <summary>How many chests each tier gets, where that varies.</summary>
    public List<int>? containerNum;

    /// <summary>The last one of each message class that has only one board.</summary>
    internal static Dictionary<Type, SCEventBoard> Singles => CachePvp.Heard.Part<Dictionary<Type, SCEventBoard>>();

    /// <summary>The listed top, and after it the own entry unless it is among them.</summary>
    public List<LeaderBoardEventPlayerInfo> Entries() =>
        player != null && (topRanking is not [.., var last] || last.rank < player.rank) ? [.. topRanking ?? [], player] : topRanking ?? [];
}

/// <summary>A board whose message says which one it is; the last of each is kept.</summary>
public class SCLeaderBoardBase : SCEventBoard
{
    public int leaderboardType;

    public static Dictionary<LeaderboardType, SCLeaderBoardBase> Dictionary => CachePvp.Heard.Part<Dictionary<LeaderboardType, SCLeaderBoardBase>>();

    public override string GetEvent() => Net.Events.LEADERBOARD;

    public override void OnData()
    {
        if (status == SUCCESS) Dictionary[(LeaderboardType)leaderboardType] = this;
    }
}

/// <summary>Such a board that is published under its own class, also when it was refused.</summary>
public abstract class SCTypedBoard<T> : SCLeaderBoardBase where T : SCTypedBoard<T>
{
    public override void OnData()
    {
        base.OnData();
        Simple.Messenger.Send((T)this);
    }
}

/// <summary>The only board of its message class.</summary>
public abstract class SCSingleBoard<T> : SCEventBoard where T : SCSingleBoard<T>
{
    /// <summary>The last one that came.</summary>
    public static T? sc => Singles.GetValueOrDefault(typeof(T)) as T;

    public sealed override void OnData()
    {
        if (status != SUCCESS) return;

        Singles[typeof(T)] = this;
        Announce((T)this);
    }

    protected virtual void Announce(T board) => Simple.Messenger.Send(board);
}
