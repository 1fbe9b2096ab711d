using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>What matches leave behind: ratings, the day's trophies and their chests, season scores, and each player's usual pace.</summary>
public sealed class DuelStandings : Feature
{
    /// <summary>How much the latest match counts in the usual pace.</summary>
    private const double WeightOfLatest = 0.4;

    public override Tables Tables => new("duel", """
        CREATE TABLE duel_trophy (player INTEGER PRIMARY KEY);
        CREATE TABLE duel_pace (player INTEGER NOT NULL, kind INTEGER NOT NULL, pace REAL NOT NULL, PRIMARY KEY (player, kind))
        """);

    private DuelSettings Settings => Server.Get<Arena>().Settings;

    private Answer Chests => field ??= Answer.ForMany(new SCPvPRewardInfoEvent { info = Settings.daily });

    public override IEnumerable<Handler> Handlers() => [new Reply<Claim>(Events.PVP_CLAIM_DAILY_REWARD, (player, claim) => OpenChest(player, claim.index))];

    public override IEnumerable<Chore> Chores() => [new("duel trophies", Period.Daily, BeginDay)];

    public override void OnLogin(Session session) => Server.Tell(session, Chests);

    /// <summary>Writes the new standing into the result. Who has left gets no trophies.</summary>
    public void TakeDuel(long player, PlayerResult own, int ratingChange)
    {
        var account = Account.Find(Store, player)!;
        var (record, before) = (account.Record, account.Record.playerLevel ?? new PlayerLevel());
        var isPerfect = own is { result: PlayerResult.WIN, wave: 0 };
        own.trophy = own.state == PlayerResult.OUT ? 0 : Settings.daily.winloseScore[isPerfect ? 0 : 2 - own.result];
        var after = own.playerLevel = record.playerLevel = DuelLadder.At(Math.Max(0, before.elo + ratingChange));
        (own.exp, after.exp, after.trophy, after.claimReward) = (ratingChange, ratingChange, before.trophy + own.trophy, before.claimReward);
        (record.win, record.lose) = (record.win + (own.result == PlayerResult.WIN ? 1 : 0), record.lose + (own.result == PlayerResult.LOSE ? 1 : 0));
        Store.Run("INSERT OR IGNORE INTO duel_trophy VALUES ($0)", player);
        Server.Get<RankGifts>().Note(player, before.code, after.code);
        Keep(account, MatchKind.Duel);
    }

    /// <summary>Answers what the season score has changed by, and writes the new season into the view. Leaving never earns points.</summary>
    public int TakeTeamMatch(long player, int result, bool hasLeft, Player view)
    {
        var account = Account.Find(Store, player)!;
        var season = view.pvP2vs2SeasonData = account.Record.pvP2vs2SeasonData ??= new();
        var chest = ChestAt(season.score) ?? Settings.teamChests[0];
        var change = result switch { PlayerResult.WIN => chest.scoreWin, PlayerResult.LOSE => chest.scoreLose, _ => Math.Max(0, chest.scoreLose) };
        change = Math.Max(-season.score, hasLeft ? Math.Min(0, change) : change);
        (season.score, season.win, season.lose) = (season.score + change, season.win + (result == PlayerResult.WIN ? 1 : 0),
            season.lose + (result == PlayerResult.LOSE ? 1 : 0));
        season.chestName = ChestAt(season.score)?.name;
        account.Record.pvp2vs2PlayerLevel = TeamLevel(season.chestName);
        Keep(account, MatchKind.Teams);
        return change;
    }

    /// <summary>None below the first.</summary>
    public PvP2vs2SeasonRewardData? ChestAt(int score) => Settings.teamChests.FindLast(chest => chest.scoreReward <= score);

    /// <summary>The rank that goes with a chest: two against two has no divisions.</summary>
    public static PlayerLevel TeamLevel(string? chest) => new() { code = chest ?? "BRONZE", name = "I" };

    /// <summary>Points a second against enemies of strength 1.</summary>
    public double PaceOf(long player, int kind) =>
        Store.All("SELECT pace FROM duel_pace WHERE player = $0 AND kind = $1", row => row.GetDouble(0), player, kind) is [var pace] ? pace
        : kind == MatchKind.Teams ? Settings.firstTeamPace : Settings.firstPace;

    /// <summary>Standing idle makes computer pilots only a little slower.</summary>
    public void NotePace(long player, int kind, double pace)
    {
        var usual = PaceOf(player, kind);
        Store.Run("INSERT OR REPLACE INTO duel_pace VALUES ($0, $1, $2)", player, kind, Maths.Lerp(usual, Math.Max(pace, usual / 2), WeightOfLatest));
    }

    private void Keep(Account account, int kind)
    {
        account.Save(Store);
        Server.Get<PlayerBoards>().Note(account);
        Server.Get<DuelSeasons>().Enrol(account.Id, kind);
    }

    private SCClaimPvpDailyReward OpenChest(long player, int index)
    {
        var account = Account.Find(Store, player)!;
        var (level, stages) = (account.Record.playerLevel, Settings.daily.rewardStage);
        if (level == null || index < 0 || index >= stages.Length || level.trophy < stages[index])
            return new() { index = index, status = SCMessage.ERROR, message = ScriptTerms.server_not_yet_claimable };
        if (level.claimReward.Contains(index)) return new() { index = index, status = SCMessage.ERROR, message = ScriptTerms.server_claimed };
        level.claimReward.Add(index);
        account.Save(Store);
        return new() { index = index };
    }

    private void BeginDay()
    {
        foreach (var account in Store.All("SELECT player FROM duel_trophy", row => row.GetInt64(0)).Select(player => Account.Find(Store, player)))
        {
            if (account?.Record.playerLevel is not { } level) continue;
            (level.trophy, level.claimReward) = (0, []);
            account.Save(Store);
        }
        Store.Run("DELETE FROM duel_trophy");
        Server.TellEach(player => Server.Push(player, new SCCheckPvpNewDay { playerLevel = Account.Find(Store, player)?.Record.playerLevel ?? new() }));
    }

    private sealed class Claim
    {
        public int index { get; set; }
    }
}
