namespace Quorvel.Game.Social;

/// <summary>The kinds of match that can be watched.</summary>
public static class LiveScoreKind
{
    public const int TYPE_PVP = 0, TYPE_MEGA = 1, TYPE_PVP_2VS2 = 2;

    public static bool Exists(int kind) => kind is >= TYPE_PVP and <= TYPE_PVP_2VS2;
}

/// <summary>Asks for the running matches of a kind, and for their news from then on.</summary>
public sealed class CSLiveScoreJoin(int type) : CSMessage
{
    public int type = type;
    public int version = 1;

    public override string GetEvent() => Net.Events.LIVE_SCORE_JOIN;
}

/// <summary>No more news of those matches.</summary>
public sealed class CSLiveScoreLeave(int type) : CSMessage
{
    public int type = type;

    public override string GetEvent() => Net.Events.LIVE_SCORE_LEAVE;
}

/// <summary>The running matches: duels in one list, those of two against two in the other.</summary>
public sealed class SCLiveScoreJoin : SCMessage
{
    public static readonly News<SCLiveScoreJoin> News = new(nameof(EventName.LiveScore.LoadListRoom));

    public int type;
    public List<RoomInfo>? rooms;
    public List<CoopPvPRoomData>? roomDatas;

    public override string GetEvent() => Net.Events.LIVE_SCORE_JOIN;

    public override void OnData() => Messages.Send(News, this);
}

/// <summary>How one match stands now.</summary>
public sealed class SCLiveScore : SCMessage
{
    public static readonly News<SCLiveScore> News = new(nameof(EventName.LiveScore.LoadedRoomInfo));

    public int type;
    public RoomInfo? room;
    public CoopPvPRoomData? roomData;

    protected override bool IsFrequent => true;

    public override string GetEvent() => Net.Events.LIVE_SCORE;

    public override void OnData()
    {
        if (PopupRegistry.Current?.IsActivePopup<PopupLiveScore>() == true) Messages.Send(News, this);
    }
}
