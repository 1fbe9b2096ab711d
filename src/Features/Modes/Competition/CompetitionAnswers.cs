using Simple;

namespace Quorvel.Game.Modes;

/// <summary>An answer of the competition. An error is told in a notice whose OK leads home.</summary>
public abstract class CompetitionAnswer : SCMessage
{
    public sealed override void OnData()
    {
        if (status == SUCCESS) OnSuccess();
        else
        {
            OnRefused();
            // Asked again with a new line, it may come in the middle of a fight, which it does not end.
            if (status == ERROR && MainScene.Instance == null) ShowError();
        }
    }

    protected virtual void OnSuccess() { }

    protected virtual void OnRefused() { }

    private void ShowError() => DuelScreens.WhenFree(() =>
    {
        if (DuelScreens.Get<PopupNotice>() is not { } notice) return;
        notice.ShowPopup2().SetContent("", message ?? "").SetBtnOK(DuelScreens.GoHome, autoClose: true).SetCanBack(false);
    });
}

/// <summary>The season's clock, and what the competition has for the player: an older host says nothing of that.</summary>
public sealed class SCPvpCompetitionInfo : SCMessage
{
    public static readonly News<(long Left, long ToStart)> News = new(nameof(EventName.PvpCompetion.OnUpdateTime));

    private static readonly PerAccount<SCPvpCompetitionInfo> Last = new(() => new());

    public long timeRemain, timeStartIn;

    /// <summary>The round takes bets, and has none of the player yet.</summary>
    public bool canBet;

    /// <summary>Right bets wait to be paid, or the prize of a season.</summary>
    public bool hasWonBets, hasPrize;

    public static SCPvpCompetitionInfo Known => Last.Value;

    public static void Ask() => new CSPvpCompetitionInfo { code = CachePvp.Code }.Send(false);

    public override string GetEvent() => Net.Events.PVP_COMPETITION_INFO;

    public override void OnData()
    {
        if (status == SUCCESS) Last.Value = this;
        Messages.Send(News, (timeRemain, timeStartIn), this);
        LobbyDot.Refresh();
    }
}

/// <summary>All that the competition's screens show. After a press in the hub it opens them.</summary>
public sealed class SCPvpCompetitionHome : SCMessage
{
    public const string EndOfRound = "pvpcompetition_time_EndRound", NextRound = "pvpcompetition_time_NextRound";
    public const string EndOfSeason = "pvpcompetition_time_remain", StartOfSeason = "pvpcompetition_time_startIn";

    /// <summary>Told without data once the new record is there.</summary>
    public const string Heard = "PvpCompetitionHome";

    /// <summary>The countdown of the round, else of the rest after it; null when neither runs.</summary>
    public static string? ClockOfRound => Array.Find([EndOfRound, NextRound], tag => Center.Instance.Get<ScheduleManager>()?.Get(tag) != null);

    public ShortPlayerInfo? old_Champion;
    public int rank, rankCompetition, season, timePlay, canPlay;
    public long timeRemain, timeStartIn;
    public PvpCompetitionInfo? pvpCompetitionInfo;
    public List<RewardInfo>? rewardPreviousSeason;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_HOME;

    public override void OnData()
    {
        // Without its board there is nothing to show.
        if (status != SUCCESS || pvpCompetitionInfo is not { } board)
        {
            PopupExtra.onClickPvpCompetition = false;
            return;
        }
        var data = new PvpCompetitionData
        {
            old_Champion = old_Champion, rank = rank, rankCompetition = rankCompetition, timeRemain = timeRemain, timeStartIn = timeStartIn,
            pvpCompetitionInfo = board, rewardPreviousSeason = rewardPreviousSeason, season = season, canPlay = canPlay,
        };
        Center.Instance.Remove<PvpCompetitionData>().Add(data);

        // Bets that were never confirmed would lie on the next round's matches.
        if (board.round != WexoCacheGame.roundPvpCompetition && PvpCompetitionGuessData.Now is { confirmGuess: not 1 } bets) bets.listGuess = null;
        (WexoCacheGame.roundPvpCompetition, WexoCacheGame.timePlayPvpCompetition) = (board.round, timePlay);
        (WexoCacheGame.seasonPvpCompetition, WexoCacheGame.rankStartpvpCompetition) = (season, rank);
        // In the middle of a play its number stands.
        if (board.round is >= 1 and <= PvpCompetitionInfo.Rounds && !LoadingSceneManager.IsAway)
            data.GetId_TimeMatch(board.MatchesOf(board.round), CachePvp.Code);
        SetClocks(data, board);
        Messages.Send(Heard);
        if (PopupExtra.onClickPvpCompetition)
        {
            Flight.Choose(Flight.In(GameContext.ModeGamePlay.PvpCompetition));
            PopupExtra.onClickPvpCompetition = false;
            DuelScreens.Get<PopupPvpCompetition>()?.ShowPopup();
        }
        Messages.Send(SCPvpCompetitionInfo.News, (timeRemain, timeStartIn), this);
    }

    private static void SetClocks(PvpCompetitionData data, PvpCompetitionInfo board)
    {
        var clocks = Center.Instance.GetOrCreate<ScheduleManager>()!;

        // Of the two a screen follows the first that it finds.
        if (!board.IsRoundClosed) Set(EndOfRound, board.timeEndRound, left => board.timeEndRound = left);
        else
        {
            clocks.Remove(EndOfRound);
            Set(NextRound, board.timeNextRound, left => board.timeNextRound = left);
        }
        Set(EndOfSeason, data.timeRemain, left => data.timeRemain = left);
        Set(StartOfSeason, data.timeStartIn, left => data.timeStartIn = left);

        void Set(string tag, long seconds, Action<long> keep)
        {
            if (seconds > 0) clocks.AddOverride(tag, seconds, left => left < 1, keep);
        }
    }
}

/// <summary>The three maps of the own match. Without any the game proposes some.</summary>
public sealed class SCPvpCompetitionMapInfo : SCMessage
{
    public int idMatch, round;
    public List<string>? dataMaps;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_MAP_INFO;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        if (dataMaps is [{ Length: > 0 }, ..])
        {
            WexoCacheGame.listDataMapsPvpCompetition = dataMaps;
            return;
        }
        var maps = WexoCacheGame.listDataMapsPvpCompetition = [.. Enumerable.Range(0, PvpCompetitionPlayer.Plays)
            .Select(_ => PvPDataHelper.Instance.GetDataMapPvpCompetition())];
        new CSPvpCompetitionMapInfo(1, WexoCacheGame.idMatchPvpCompetition, maps).Send(false);
    }
}

/// <summary>The play counts from now on, so its level is loaded.</summary>
public sealed class SCPvpCompetitionStartLevel : CompetitionAnswer
{
    public override string GetEvent() => Net.Events.PVP_COMPETITION_START_LEVEL;

    protected override void OnSuccess()
    {
        // Asked for again, the server lets this play begin once more.
        if (LoadingSceneManager.IsAway) return;
        WexoCacheGame.timeMatchPvpCompetition = Math.Min(PvpCompetitionPlayer.Plays, WexoCacheGame.timeMatchPvpCompetition + 1);
        Log.Info($"update Score : {WexoCacheGame.timeMatchPvpCompetition}");
        WexoCacheGame.timeSendScorePvpCompetition = 0;
        PopupStackReload.HeadStackReload = ReloadPopupEnum.PvpCompetiton;
        LoadingSceneManager.Instance.LoadSceneBaseLevel("PVPCompetition", Flight.In(GameContext.ModeGamePlay.PvpCompetition));
    }
}

/// <summary>The server has heard that score.</summary>
public sealed class SCPvpCompetitionUpdateScore : SCMessage
{
    public long score;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_SCORE;

    public override void OnData() => _ = OpenClaims.Settle(this, $"{score}", () => { });
}

public sealed class SCPvpCompetitionUpdateInfo : CompetitionAnswer
{
    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_INFO;
}

/// <summary>The player's bets: what they have won comes first, else the board.</summary>
public sealed class SCPvpCompetitionGuessInfo : CompetitionAnswer
{
    public List<int>? listGuess;
    public int round, confirmGuess, season, newRound;
    public List<RewardInfo>? rewardPreviousGuess;

    /// <summary>For each right bet, by round.</summary>
    public List<RewardInfo>[]? betRewards;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_GUESS_INFO;

    protected override void OnSuccess()
    {
        Center.Instance.Remove<PvpCompetitionGuessData>().Add(new PvpCompetitionGuessData
        {
            listGuess = listGuess, round = round, rewardPreviousGuess = rewardPreviousGuess, confirmGuess = confirmGuess, season = season, newRound = newRound,
            betRewards = betRewards,
        });
        if (PvpCompetitionData.Now is not { pvpCompetitionInfo: { } board } home) return;
        if (round < board.round && rewardPreviousGuess != null) PopupPvpCompetition.OpenAbove<PopupPvpCompetitionGuess>();
        else if (home.canPlay != 1 && round <= PvpCompetitionInfo.Rounds) PopupPvpCompetition.OpenAbove<PopupPvpCompetitionBoard>();
    }
}

/// <summary>Confirmed bets are told until this has come.</summary>
public sealed class SCPvpCompetitionUpdateGuess : CompetitionAnswer
{
    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_GUESS;

    protected override void OnSuccess()
    {
        OpenClaims.Settle(this, "", () => { });
        SCPvpCompetitionInfo.Ask();
    }

    protected override void OnRefused()
    {
        OpenClaims.Settle(this, "", () => { });
        if (status == ERROR) DuelScreens.Refuse(message);
    }
}

public sealed class SCPvpCompetitionUpdateRewardGuess : CompetitionAnswer
{
    /// <summary>What was paid.</summary>
    public List<RewardInfo>? rewards;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_REWARD_GUESS;

    protected override void OnSuccess()
    {
        if (CompetitionClaims.TakeBets(this)) Messages.Send(nameof(EventName.PvpCompetion.OnResetGuessClaim));
        Messages.Send(nameof(EventName.PvpCompetion.OnUpdateRewardGuess));
    }

    /// <summary>Other than an error it means that another copy of the game was first.</summary>
    protected override void OnRefused()
    {
        _ = CompetitionClaims.TakeBets(this);
        if (status != ERROR) Messages.Send(nameof(EventName.PvpCompetion.OnUpdateRewardGuess));
    }
}

public sealed class SCPvpCompetitionUpdateReward : CompetitionAnswer
{
    public static readonly News<int> News = new(nameof(EventName.PvpCompetion.OnUpdateReward)) { IsAlsoPlain = true };

    public int type;

    /// <summary>What was paid.</summary>
    public List<RewardInfo>? rewards;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_REWARD;

    protected override void OnSuccess()
    {
        Log.Info("----------- update reward season");
        OnRefused();
    }

    protected override void OnRefused()
    {
        CompetitionClaims.TakeSeason(this);
        if (status != ERROR) Messages.Send(News, type, this);
    }
}

/// <summary>What each place wins.</summary>
public sealed class SCPvpCompetitionRewardSeason : SCMessage
{
    public List<RewardInfo>? rewardTop1, rewardTop2, rewardTop3_4, rewardTop5_8, rewardTop9_64;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_REWARD_SEASON;

    public override void OnData()
    {
        var popup = DuelScreens.Get<PopupPvpCompetitionRewardInfo>();
        foreach (var (tier, rewards) in ((List<RewardInfo>?[])[rewardTop1, rewardTop2, rewardTop3_4, rewardTop5_8, rewardTop9_64]).Index())
            popup?.SetDataRewardTop(tier, rewards ?? []);
        PopupPvpCompetition.OpenAbove<PopupPvpCompetitionRewardInfo>();
    }
}

public sealed class SCLeaderBoardPvpCompetition : SCMessage
{
    public static readonly News<SCLeaderBoardPvpCompetition> News = new(nameof(EventName.PvpCompetion.OnUpdateLeaderBoard));

    public List<Player>? listPlayers;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_LEADERBOARD;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        SCLeaderboard.leaderboardMode = LeaderboardMode.pvpCompetition;
        Messages.Send(News, this, this);
    }
}
