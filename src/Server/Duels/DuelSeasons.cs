using Quorvel.Game.Core;
using Quorvel.Game.Data;
using Quorvel.Game.Modes;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>Seasons of both kinds of match. Who has flown in one gets its prize, which waits until their lobby claims it.</summary>
public sealed class DuelSeasons : Feature
{
    public override Tables Tables => new("duel_season", """
        CREATE TABLE duel_season (player INTEGER NOT NULL, kind INTEGER NOT NULL, PRIMARY KEY (player, kind));
        CREATE TABLE duel_prize (player INTEGER NOT NULL, kind INTEGER NOT NULL, rewards TEXT NOT NULL);
        CREATE INDEX duel_prize_of ON duel_prize (player, kind)
        """, "ALTER TABLE duel_prize ADD season INTEGER NOT NULL DEFAULT 0", """
        INSERT OR IGNORE INTO debt (player, kind, run, prize)
            SELECT player, 'duel ' || kind, iif(season = 0, -rowid, season), rewards FROM duel_prize;
        DELETE FROM duel_prize
        """);

    private DuelSettings Settings => Server.Get<Arena>().Settings;
    private Period Seasons => field ??= Period.Every(Settings.seasonDays, Settings.firstSeason);
    private long SecondsLeft => (long)(Seasons.EndOf(Seasons.RunAt(Server.Now)) - Server.Now).TotalSeconds;

    public override IEnumerable<Handler> Handlers() =>
    [
        new Reply<Nothing>(Events.CAN_PLAY_PVP, (_, _) => new SCCanPlayPVP { timeEndSession = SecondsLeft }),
        new Reply<Nothing>(Events.PVP_SEASON_REWARD_INFO, (player, _) => DuelSeasonOf(player)),
        new Reply<Nothing>(Events.COOP_PVP_TOURNAMENT_INFO, (player, _) => TeamSeasonOf(player)),
        new Reply<Nothing>(Events.GETMY2V2INFO, (player, _) => StandingOf(player)),
        new Reply<Nothing>(Events.PVP_SESSION_REWARDED_CLAIM,
            (player, _) => Claim(player, MatchKind.Duel, new SCPvPSessionRewardedClaim { rewards = PrizesOf(player, MatchKind.Duel) })),
        new Reply<Nothing>(Events.COOP_PVP_SEASON_REWARD_CLAIM,
            (player, _) => Claim(player, MatchKind.Teams, new SCCoopPvPSeasonRewardedClaim { rewards = PrizesOf(player, MatchKind.Teams) })),
    ];

    public override IEnumerable<Chore> Chores() => [new("duel seasons", Seasons, EndSeason)];

    /// <summary>The best computer pilots come near the last chest by the end of a season, and all begin anew with it.</summary>
    internal PvP2vs2SeasonData TeamSeasonOf(ComputerPilot pilot)
    {
        var (run, last) = (Seasons.RunAt(Server.Now), Settings.teamChests[^1]);
        var score = (int)pilot.Score($"teams {run}", new Rivals(Seats: 0, last.scoreReward, Seasons.StartOf(run), Seasons.EndOf(run)), Server.Now);
        var won = (score + last.scoreWin - 1) / last.scoreWin;
        return new()
        {
            chestName = Server.Get<DuelStandings>().ChestAt(score)?.name, score = score, win = won, lose = (int)(won * (2 - pilot.Skill) / (1 + pilot.Skill))
        };
    }

    internal void Enrol(long player, int kind) => Store.Run("INSERT OR IGNORE INTO duel_season VALUES ($0, $1)", player, kind);

    /// <summary>Only an open lobby listens.</summary>
    internal void TellPrizes(Session line, int scene)
    {
        if (scene == CSSceneLoaded.SCENE_PVP_MAIN && PrizesOf(line.PlayerId, MatchKind.Duel) is { Count: > 0 } rewards)
            Server.Tell(line, new SCPvPSessionRewardedInfo { rewards = rewards });
        if (scene == CSSceneLoaded.SCENE_COOP_PVP_MAIN_2v2 && PrizesOf(line.PlayerId, MatchKind.Teams) is { Count: > 0 } items)
            Server.Tell(line,
                new SCCoopPvPSeasonRewardedInfo { items =
                    items.ConvertAll(item => new PromotionItem { itemIndex = (int)(ItemTypeEnum)item, volume = item.ra }) });
    }

    private List<RewardInfo> PrizesOf(long player, int kind) =>
        [.. Server.Get<Debts>().Of(player, DebtOf(kind)).SelectMany(debt => debt.Read<RewardInfo[]>())];

    private DebtKind DebtOf(int kind) => new($"duel {kind}", Seasons);

    private SCMessage Claim(long player, int kind, SCMessage answer)
    {
        if (Server.Get<Debts>().Pay(player, DebtOf(kind)).Count == 0) (answer.status, answer.message) = (SCMessage.ERROR, ScriptTerms.server_claimed);
        return answer;
    }

    private SCPvpSeasonRewardInfo DuelSeasonOf(long player)
    {
        var place = Server.Get<PlayerBoards>().PlaceOf(LeaderboardMode.pvp, player);
        return new()
        {
            rank = place ?? 0, topRewards = FrameFor(place), timeEndSession = SecondsLeft, hasPrize = PrizesOf(player, MatchKind.Duel).Count > 0,
            rewardInfos = [.. Enumerable.Range(0, DuelLadder.Divisions).SelectMany(RewardsAt)]
        };
    }

    private SCCoopPvPTournamentInfo TeamSeasonOf(long player)
    {
        var chest = ChestOf(Account.Find(Store, player)!);
        return new()
        {
            hasPrize = PrizesOf(player, MatchKind.Teams).Count > 0,
            info = new()
            {
                id = Seasons.RunAt(Server.Now), state = PvP2vs2TournamentInfo.START, endTimeRemain = SecondsLeft, rewards = Settings.teamChests,
                chestName = chest?.name ?? "", gold = chest?.gold ?? 0, gem = chest?.gem ?? 0, wingGeneral = chest?.wing ?? 0,
            },
        };
    }

    private SCGetMy2v2Info StandingOf(long player)
    {
        var season = Account.Find(Store, player)!.Record.pvP2vs2SeasonData;
        return new()
        {
            score2v2 = season?.score ?? 0, rankName2v2 = season?.chestName ?? "",
            rank2v2 = $"{Server.Get<PlayerBoards>().PlaceOf(LeaderboardMode._2v2, player)}"
        };
    }

    private IEnumerable<RewardInfo> RewardsAt(int position) => Settings.seasonRewards.Select(reward => reward.At(position));

    private List<RewardInfo> FrameFor(int? place) =>
        Array.FindIndex(Settings.framePlaces, last => place <= last) is >= 0 and var frame
            ? [new(ItemTypeEnum.Frame, frame + 1, $"{Settings.seasonDays}")] : [];

    private PvP2vs2SeasonRewardData? ChestOf(Account account) => Server.Get<DuelStandings>().ChestAt(account.Record.pvP2vs2SeasonData?.score ?? 0);

    /// <summary>Ratings last; the scores of two against two begin anew.</summary>
    private void EndSeason()
    {
        foreach (var (player, kind) in Store.All("SELECT player, kind FROM duel_season", row => (row.GetInt64(0), row.GetInt32(1))))
        {
            if (Account.Find(Store, player) is not { } account) continue;
            var prize = kind == MatchKind.Duel ? DuelPrizeOf(account) : TeamPrizeOf(account);
            if (prize.Count > 0) Server.Get<Debts>().Owe(player, DebtOf(kind), Seasons.RunAt(Server.Now) - 1, prize);
            if (kind == MatchKind.Duel) continue;
            (account.Record.pvP2vs2SeasonData, account.Record.pvp2vs2PlayerLevel) = (new(), DuelStandings.TeamLevel(null));
            account.Save(Store);
            Server.Get<PlayerBoards>().Note(account);
        }
        Store.Run("DELETE FROM duel_season");
    }

    private List<RewardInfo> DuelPrizeOf(Account account)
    {
        var level = account.Record.playerLevel ?? new();
        return [.. FrameFor(Server.Get<PlayerBoards>().PlaceOf(LeaderboardMode.pvp, account.Id)), .. RewardsAt(DuelLadder.PositionOf(level.code, level.name))];
    }

    private List<RewardInfo> TeamPrizeOf(Account account) =>
        ChestOf(account) is { } chest
            ? [new(ItemTypeEnum.Gold, chest.gold), new(ItemTypeEnum.Gem, chest.gem), new(ItemTypeEnum.WingGeneralCard, chest.wing)] : [];
}
