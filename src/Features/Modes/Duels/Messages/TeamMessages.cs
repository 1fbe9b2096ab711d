namespace Quorvel.Game.Modes;

/// <summary>How the player's room of two against two stands. Its end is paid now, whatever the player does next.</summary>
public sealed class SCCoopPvPRoomInfo : SCMessage
{
    public static readonly News<SCCoopPvPRoomInfo> News = new(nameof(EventName.PVP.CoopRoomInfo));

    private const float SecondsForScreenToOpen = 1;

    public CoopPvPRoomData? data;
    public int relayPort;

    /// <summary>Told to this player alone: sixteen hexadecimal digits that claim the seat at the relay.</summary>
    public string? relayToken;

    public override string GetEvent() => Net.Events.COOP_PVP_ROOM_INFO;

    public override void OnData()
    {
        CachePvp.coopPvPRoomInfo = this;
        if (data?.state is CoopPvPRoomData.WAIT_FOR_READY or CoopPvPRoomData.START) ConnectManager.Instance.ConnectedToServer();
        var isOver = status == SUCCESS && data?.state == CoopPvPRoomData.END && MatchStake.SettleTeams(data);
        if (isOver && InGamePvP.Instance == null)
        {
            // The line broke in the middle of it; a lobby or another start may have changed the kind since.
            CachePvp.typePVP = CachePvp.cachedTypePvp = MatchKind.Teams;
            InGamePvP.End(PlayerResult.DRAWN);
        }
        else if (HomeUIManager.Instance is { } home) home.Delay(SecondsForScreenToOpen, Announce, Clock.Real);
        else Announce();
    }

    // What a later word of the server has overtaken is no news.
    private void Announce()
    {
        if (CachePvp.coopPvPRoomInfo == this) Messages.Send(News, this);
    }
}

public sealed class SCCoopPvPPlayerReady : SCMessage
{
    private const float SecondsToRead = 3;

    public override string GetEvent() => Net.Events.COOP_PVP_READY;

    public override void OnData()
    {
        if (status == SUCCESS) return;
        Notifier.Tell(message ?? "", clickSuccess: false, SecondsToRead);
        InGamePvP.Instance?.Delay(SecondsToRead, DuelScreens.GoHome, Clock.Real);
    }
}

public sealed class CSCoopPvPPlayerDied : CSMessage
{
    public override string GetEvent() => Net.Events.COOP_PVP_DIED;
}

public sealed class SCCoopPvPDied : SCMessage
{
    public static readonly News<SCCoopPvPDied> News = new(nameof(EventName.PVP.SCCoopPvPDied));

    public string? code;

    public override string GetEvent() => Net.Events.COOP_PVP_DIED;

    public override void OnData() => Messages.Send(News, this);
}

/// <summary>The player has left a match of two against two.</summary>
public sealed class CSCoopPvPPlayerOut : CSMessage
{
    public override string GetEvent() => Net.Events.COOP_PVP_OUT;
}

public sealed class SCCoopPvPOut : LeavingNews
{
    public static readonly News<SCCoopPvPOut> News = new(nameof(EventName.PVP.SCCoopPvPOut));

    public override string GetEvent() => Net.Events.COOP_PVP_OUT;

    public override void OnData() => Messages.Send(News, this);
}

/// <summary>The teammate's kill once more, on the line that loses nothing.</summary>
public sealed class SCCoopPvPEnemyDie : SCMessage
{
    public static readonly News<int> News = new(nameof(EventName.PVP.CoopPvPEnemyDie));

    public int id;

    protected override bool IsFrequent => true;

    public override string GetEvent() => Net.Events.COOP_PVP_ENEMY_DIE;

    public override void OnData()
    {
        if (status == SUCCESS) Messages.Send(News, id);
    }
}

public sealed class CSCoopPvPRematch(int type) : CSMessage
{
    public const int TYPE_NOT_REMATCH = 0, TYPE_REMATCH = 1;

    public int type = type;

    public override string GetEvent() => Net.Events.COOP_PVP_REMATCH;
}

/// <summary>One of the pair wants to fly again, or has left.</summary>
public sealed class SCCoopPvPRematch : SCMessage
{
    public static readonly News<SCCoopPvPRematch> News = new(nameof(EventName.PVP.SCCoopPvPRematch));

    public string? code;
    public int type;

    public override string GetEvent() => Net.Events.COOP_PVP_REMATCH;

    public override void OnData() => Messages.Send(News, this);
}

public sealed class SCCoopPvPTournamentInfo : SCMessage
{
    public static readonly News<SCCoopPvPTournamentInfo> News = new(nameof(EventName.PVP.CoopPvPTournamentInfo));

    public PvP2vs2TournamentInfo? info;

    /// <summary>A season that is over has left a prize, which the lobby hands over.</summary>
    public bool hasPrize;

    public override string GetEvent() => Net.Events.COOP_PVP_TOURNAMENT_INFO;

    public override void OnData()
    {
        CachePvp.coopPvPTournamentInfo = this;
        Messages.Send(News, this);
        LobbyDot.Refresh();
    }
}

public sealed class CSGetMy2v2Info : CSMessage
{
    public override string GetEvent() => Net.Events.GETMY2V2INFO;
}

public sealed class SCGetMy2v2Info : SCMessage
{
    public static readonly News<SCGetMy2v2Info> News = new(nameof(EventName.PVP.SCGetMy2v2Info));

    public string? rank2v2, rankName2v2;
    public int score2v2;

    public override string GetEvent() => Net.Events.GETMY2V2INFO;

    public override void OnData()
    {
        if (status == SUCCESS) Messages.Send(News, this);
    }
}
