namespace Quorvel.Game.Modes;

/// <summary>Looks for an opponent of a duel or of the tournament.</summary>
public sealed class CSFindOpponent : MatchRequest
{
    /// <summary>Until the search screen closes.</summary>
    public static bool sent;

    public int goldBet, type;

    public CSFindOpponent(int goldBet, int type) : base(type, type, tellsState: true) => (this.goldBet, this.type, sent) = (goldBet, type, true);

    public override string GetEvent() => Net.Events.FIND_OPPONENT;
}

/// <summary>How the search stands; the status is a <see cref="FindState"/>.</summary>
public sealed class SCFindOpponent : SCMessage
{
    public List<Player> players = [];
    public int timeout, winEloPoint, drawEloPoint, loseEloPoint, bet, type;

    public override string GetEvent() => Net.Events.FIND_OPPONENT;

    public override void OnData()
    {
        Log.Info($"SCFindOpponent: {status} {message}");
        if (!LoadingSceneManager.isHomeActive) return;
        if (bet == 0) OrrinCacheGame.SetBettingAmountPvP(0);
        if (status == SUCCESS) (CachePvp.eloWin, CachePvp.eloDraw, CachePvp.eloLose, CachePvp.typePVP) = (winEloPoint, drawEloPoint, loseEloPoint, type);
        if (DuelScreens.Shown<PopupFindPvP>() is { } search) search.SCFindOpponentCallback((FindState)status, timeout, message);
        else if (status == SUCCESS)
        {
            OnlineManagerYarrokm.Current?.opponent_Invite1v1OrTour = players.Find(player => player.code != CachePvp.Code);
            DuelScreens.Shown<PopupMainPvP1v1>()?.SCFindOpponentCallback(FindState.SUCCESS, timeout);
        }
    }
}

public sealed class CSCancelFindOpponent(int type) : CSMessage
{
    public int type = type;

    public override string GetEvent() => Net.Events.CANCEL_FIND_OPPONENT;
}

/// <summary>An answer that the game only notes.</summary>
public abstract class LoggedAnswer : SCMessage
{
    public sealed override void OnData() => Log.Info($"{GetType().Name}: {status} {message}");
}

public sealed class SCCancelFindOpponent : LoggedAnswer
{
    public int type;

    public override string GetEvent() => Net.Events.CANCEL_FIND_OPPONENT;
}

/// <summary>Both players of a duel are found: all that their level is built from.</summary>
public sealed class SCWaitForReady : SCMessage
{
    public string? roomId, waveCacheData;
    public int delayTime, map, playTime, minTier, minPower;
    public int waveCacheIndex = -1;
    public List<Player> players = [];
    public List<float> pLevel = [];

    public override string GetEvent() => Net.Events.WAIT_FOR_READY;

    public override void OnData()
    {
        // The player has flown off meanwhile: the other one must not wait.
        if (PopupRegistry.Current is not (HomeUIManager or PvpUIManager) || LoadingSceneManager.isLoadingScene)
        {
            new CSCancelFindOpponent(CachePvp.typePVP).Send(false);
            return;
        }
        (CachePvp.PlayTime, CachePvp.indexBG) = (playTime, map);
        MatchStake.Announce(roomId);
        PvPDataHelper.Instance.TakeRoom(roomId, MatchKind.Duel, waveCacheIndex, waveCacheData, pLevel, minTier, minPower);
        var hasLobby = WinLosePvP.replayWithOtherPlayer
            || PopupStack.ToArray().Any(popup => popup is PopupMainPvP1v1 or PopupMainPvP2v2 or PopupFindPvP || popup.GetType().Name == "PopupTournament");
        WinLosePvP.replayWithOtherPlayer = false;
        if (DuelScreens.Shown<PopupFindPvP>() is { } search)
        {
            search.StartLoadingGameScene(map, delayTime, players, roomId, CachePvp.typePVP);
            return;
        }
        CachePvp.roomId = roomId;
        CachePvp.delayTime = delayTime;
        CachePvp.map = map;
        CachePvp.players = players;
        PopupManager.Instance.goToPVP = true;
        if (hasLobby) PopupFindPvP.OpenWhenDue();
        else PopupFindPvP.OpenOver<PopupMainPvP1v1>();
    }
}

/// <summary>Looks for three others.</summary>
public sealed class CSCoopPvPMatching : MatchRequest
{
    /// <summary>Until it is answered, or the lobby closes.</summary>
    public static bool sent;

    /// <summary>The line on which the answer to a search that was given up is still to come.</summary>
    private static readonly PerRun<string?> GivenUpOn = new(() => null);

    public int goldBet;

    public CSCoopPvPMatching(int goldBet) : base(MatchKind.Teams, MatchKind.Teams, tellsState: true) =>
        (this.goldBet, sent, GivenUpOn.Value) = (goldBet, true, null);

    /// <summary>Whoever leaves before the answer has come wants no match any more.</summary>
    public static void GiveUp()
    {
        if (!sent) return;
        (sent, GivenUpOn.Value) = (false, Handshake.Session);
        new CSCoopPvPStopMatching().Send(false);
    }

    /// <summary>The answer is that one. No other follows it.</summary>
    internal static bool WasGivenUp()
    {
        var isGivenUp = GivenUpOn.Value == Handshake.Session;
        GivenUpOn.Value = null;
        return isGivenUp;
    }

    public override string GetEvent() => Net.Events.COOP_PVP_MATCHING;
}

/// <summary>The player has a place in a room; also told unasked, to an inviter and to a pair that stays together.</summary>
public sealed class SCCoopPvPMatching : SCMessage
{
    public const int STATUS_DUPLICATE_REQUEST = 2;

    public override string GetEvent() => Net.Events.COOP_PVP_MATCHING;

    public override void OnData()
    {
        if (CSCoopPvPMatching.WasGivenUp() || !LoadingSceneManager.isHomeActive) return;
        CSCoopPvPMatching.sent = false;
        if (status != SUCCESS)
        {
            DuelScreens.Refuse(message);
            return;
        }
        PopupFindPvP.ExpectTeams();
        DuelScreens.WhenFree(
            () => DuelScreens.OnTop<PopupInviteFriends2v2>()?.OnClickBtnBack(),
            () => DuelScreens.OnTop<WinLosePvP>()?.OnClickBtnBack(),
            PopupFindPvP.OpenWhenDue);
    }
}

public sealed class CSCoopPvPStopMatching : CSMessage
{
    public override string GetEvent() => Net.Events.COOP_PVP_STOP_MATCHING;
}

public sealed class SCCoopPvPStopMatching : SCMessage
{
    public override string GetEvent() => Net.Events.COOP_PVP_STOP_MATCHING;

    public override void OnData()
    {
        CachePvp.coopPvPRoomInfo = null;

        // Whatever leads into a match from now on was asked for later.
        _ = CSCoopPvPMatching.WasGivenUp();
    }
}

/// <summary>The server's time, for each report of where the player is.</summary>
public sealed class SCSceneLoaded : SCMessage
{
    private static readonly PerRun<(DateTime Told, DateTime At)?> Last = new(() => null);

    /// <summary>As last told, and run on since by this machine's clock.</summary>
    public static DateTime timeServer2 => Last.Value is var (told, at) ? told + (WallClock.UtcNow - at) : CachePvp.dateTime;

    public override string GetEvent() => Net.Events.SCENE_LOADED;

    public override void OnData()
    {
        Last.Value = (DateTime.UnixEpoch.AddMilliseconds(timeServer), WallClock.UtcNow);
        Messages.Send(nameof(EventName.PVP.SCSceneLoad));
    }
}

/// <summary>Asks whether duels are open to this version.</summary>
public sealed class CSCanPlayPVP : CSMessage
{
    public int version = PvpUtil.PVP_VERSION;

    public override string GetEvent() => Net.Events.CAN_PLAY_PVP;
}

public sealed class SCCanPlayPVP : SCMessage
{
    public long timeEndSession;

    public override string GetEvent() => Net.Events.CAN_PLAY_PVP;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        CachePvp.timeEndSession = timeEndSession;
        Messages.Send(nameof(EventName.PopupExtra.GoToPVP));
    }
}
