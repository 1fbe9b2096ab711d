/*
 * Carries a duel from the ready check to its payment: the CS classes are sent to the server, and
 * the SC classes hold what it tells and act on it in OnData. A start takes the bet through
 * MatchStake and fills CachePvp before the game is told to begin. Scores, deaths and the time left
 * then go to the running InGamePvP, and are dropped when there is none. The end settles the stake
 * first, then stores both results in CachePvp and ends the match. An end that was missed comes
 * after a login as SCMatchOwed, and goes through MatchStake.SettleLate instead.
 */
using System.Globalization;

namespace Quorvel.Game.Modes;

public sealed class SCPlayerReady : SCMessage
{
    public const string NotInRoom = "you are not in room";

    public override string GetEvent() => Net.Events.PLAYER_READY;

    public override void OnData()
    {
        // Goes on for an ERROR, or for another status whose text contains NotInRoom. A null
        // message counts as not containing it.
        if (status != ERROR && message?.Contains(NotInRoom, StringComparison.Ordinal) != true) return;
        InGamePvP.Instance?.DestroyRoom();
        // Set even when no InGamePvP was there to destroy its room.
        CachePvp.isRoomDestroyed = true;
    }
}

/// <summary>Both are ready: the bet is taken, and the waves come.</summary>
public sealed class SCStartGame : SCMessage
{
    public string? roomId;
    public int playTime;
    public RoomInfo? info;

    public override string GetEvent() => Net.Events.START_GAME;

    public override void OnData()
    {
        // The bet is read from the player's own entry, and is 0 when the info or that entry is
        // missing.
        var bet = info?.playerResults.Find(one => one.code == CachePvp.Code)?.goldBet ?? 0;
        // The status is tested first, so a failed start never takes the bet. If Take refuses,
        // CachePvp keeps its old values and nobody is told of a start.
        if (status != SUCCESS || !MatchStake.Take(roomId, bet, Why_SourceSink.Pvp)) return;
        (CachePvp.PlayTime, CachePvp.RoomInfo, CachePvp.LevelBeforeMatch) = (playTime, info, CachePvp.PlayerLevel);
        (CachePvp.MyResult, CachePvp.OpponentResult) = (null, null);
        // Sent last, so that listeners find the new room and play time, and no results of an
        // earlier match.
        Messages.Send(nameof(EventName.PVP.StartGamePVP));
    }
}

/// <summary>The own score. The wave is 0 while no ship has a scratch, and the text counts the squads that are left.</summary>
public sealed class CSScore(int score, int wave, int squads) : CSMessage
{
    public int score = score, scoreBonus, wave = wave;
    /// <summary>
    /// Sent as text in the invariant culture, which SCScore also reads with, so the device's
    /// language cannot change the digits.
    /// </summary>
    public string datas = squads.ToString(CultureInfo.InvariantCulture);

    protected override bool IsFrequent => true;

    public override string GetEvent() => Net.Events.SCORE;
}

/// <summary>The score of either player.</summary>
public sealed partial class SCScore : SCMessage
{
    public string? code, datas;
    public int score, scoreBonus, wave, version;

    protected override bool IsFrequent => true;

    public override string GetEvent() => Net.Events.SCORE;

    public override void OnData()
    {
        // Read as a float and cut to a whole number: "3" and "3.7" both give 3. Null or unreadable
        // text drops the whole message, the score included.
        if (float.TryParse(datas, NumberStyles.Float, CultureInfo.InvariantCulture, out var squads))
            InGamePvP.Instance?.ChangeOpponentScore(score, scoreBonus, (int)squads, code);
    }
}

public sealed class CSPlayerDied : CSMessage
{
    public override string GetEvent() => Net.Events.PLAYER_DIED;
}

public sealed class SCPlayerDied : SCMessage
{
    public string? code;

    public override string GetEvent() => Net.Events.PLAYER_DIED;

    public override void OnData() => InGamePvP.Instance?.PlayerDied(code);
}

/// <summary>The player has left a duel.</summary>
public sealed class CSPlayerOut : CSMessage
{
    public override string GetEvent() => Net.Events.PLAYER_OUT;
}

/// <summary>Somebody has left a room.</summary>
public abstract class LeavingNews : SCMessage
{
    /// <summary>
    /// SCPlayerOut acts on 4 and 5 alone.
    /// </summary>
    public const int NOT_LOGGED_IN = 2, NOT_IN_ROOM = 3, OUT_WAIT_FOR_READY_SUCCESS = 4, OUT_START_SUCCESS = 5, INVALID_GAME_STATE = 6;

    public Player? player;
}

public sealed class SCPlayerOut : LeavingNews
{
    public override string GetEvent() => Net.Events.PLAYER_OUT;

    public override void OnData()
    {
        // The player's own leaving needs no answer here. Without a player the message counts as
        // the opponent's, as long as the own code is set.
        if (player?.code == CachePvp.Code) return;
        if (status == OUT_START_SUCCESS) InGamePvP.Instance?.OpponentOut(hasLeft: message == ScriptTerms.msg_opponent_left);
        if (status != OUT_WAIT_FOR_READY_SUCCESS) return;
        // Forgotten even when the search screen is not shown.
        PopupFindPvP.ForgetMatch();
        DuelScreens.Shown<PopupFindPvP>()?.OpponentOut();
    }
}

/// <summary>The duel is decided. It is paid now, whatever the player does next.</summary>
public sealed class SCEndGame : SCMessage
{
    public const int TYPE_PVP = MatchKind.Duel, TYPE_MEGA = MatchKind.Tournament;

    public string? roomId;
    public List<PlayerResult> infos = [];
    public int type;

    public override string GetEvent() => Net.Events.END_GAME;

    public override void OnData()
    {
        // A failed end touches neither the stake nor the results, and is shown only while messages
        // are logged.
        if (status != SUCCESS)
        {
            if (NetManager.LogsMessages) Notifier.Tell($"SCEndGame ----- status : {status} - {message}", clickSuccess: false);
            return;
        }
        var own = infos.Find(one => one.code == CachePvp.Code);
        // When this refuses, the results stay as they were and the match is not ended from here.
        // The opponent is then the last entry that is not the own one.
        if (!MatchStake.SettleDuel(roomId, type, own)) return;
        (CachePvp.typePVP, CachePvp.MyResult, CachePvp.OpponentResult) = (type, own, infos.FindLast(one => one != own));
        // Without an own entry the match ends as drawn.
        InGamePvP.End(own?.result ?? PlayerResult.DRAWN);
    }
}

/// <summary>Follows a login: the last match was won, gives its bet back, or was lost with the line. News only to a game that has missed its end.</summary>
public sealed class SCMatchOwed : SCMessage
{
    public string? roomId;
    public int type, result;

    /// <summary>What a duel has added to the rating, or taken from it.</summary>
    public int ratingChange;

    public override string GetEvent() => Net.Events.MATCH_OWED;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        // Empty for a change of 0, so that no bare caption is added. Only the texts of a loss use
        // it.
        var rating = ratingChange == 0 ? "" : $"\n{ScriptLocalization.elo_key.Caption()}{GameContext.FormatNumber(ratingChange)}";
        if (result == PlayerResult.LOSE && MatchStake.HasMissed(roomId)) NewsAtHome.Tell(ScriptLocalization.msg_match_missed + rating);
        // Null ends it without further news. A stake of 0 is not null and goes on.
        if (MatchStake.SettleLate(roomId, type, result) is not { } stake) return;
        // A result that is neither WIN nor LOSE counts as a returned bet.
        NewsAtHome.Tell(result switch
        {
            PlayerResult.WIN => ScriptLocalization.msg_match_won_meanwhile,
            PlayerResult.LOSE => ScriptLocalization.msg_match_lost_with_line.Replace("%{gold}", GameContext.FormatNumber(stake)) + rating,
            _ => ScriptLocalization.msg_bet_returned,
        });
        PvpUtil.SendUpdatePlayer("", "");
    }
}

public sealed class SCRoomDestroy : SCMessage
{
    public string? roomId;

    public override string GetEvent() => Net.Events.ROOM_DESTROY;

    public override void OnData()
    {
        PopupFindPvP.ForgetMatch();
        // The search screen goes first: while it is shown, it stops its loading and InGamePvP is
        // left alone.
        if (DuelScreens.Shown<PopupFindPvP>() is { } search) search.StopLoadingGameScene(roomId);
        else InGamePvP.Instance?.DestroyRoom();
        CachePvp.isRoomDestroyed = true;
    }
}

public sealed class SCPvpTimeRemaining : SCMessage
{
    public int amount;

    public override string GetEvent() => Net.Events.PVP_TIME_REMAINING;

    public override void OnData() => InGamePvP.Instance?.SetTimeRemaining(amount);
}
