using System.Text.Json;
using Quorvel.Game.Data;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>What weeks and seasons owe to those who fought, until they claim it. The oldest comes first, and each is handed over once.</summary>
public sealed class WarPrizes : Feature
{
    private const string Week = "week", Season = "season";

    /// <summary>A week in which somebody fought a boss or won a level, and for which clan.</summary>
    private const string Served = """
        SELECT player, clan, max(week) FROM (
            SELECT player, clan, week FROM war_fight WHERE opened > 0
            UNION ALL SELECT player, clan, week FROM war_level JOIN war_roster USING (week, player) WHERE won > 0)
        WHERE week BETWEEN $1 AND $2
        """;

    private WarBook Book => Server.Get<WarBook>();

    public override IEnumerable<Handler> Handlers()
    {
        Server.Get<ClanDirectory>().Dress = Dress;
        Server.Get<Clans>().Left += seat => SendByMail(seat.Player);
        return
        [
            new Reply<Nothing>(Events.CLAN_WAR_CLAIM_WEEK_REWARD, (me, _) => ClaimWeek(me)),
            new Reply<Nothing>(Events.CLAN_WAR_CLAIM_SEASON_REWARD, (me, _) => Take(Season, me) is { } prize
                ? new SCClanWarClaimSeasonReward { seasonReward = Read<SeasonReward>(prize) }
                : new SCClanWarClaimSeasonReward { status = SCMessage.ERROR, message = ScriptTerms.server_claimed }),
        ];
    }

    /// <summary>Of what he had before this store came back from a backup, only the medals were lost with it.</summary>
    public override void OnLogin(Session session)
    {
        foreach (var (kind, owed) in ((string[])[Week, Season]).SelectMany(kind => AllWaiting(kind, session.PlayerId).Select(owed => (kind, owed))))
        {
            if (!Server.Get<BelongingsBook>().HasHadHere(session.PlayerId, $"war {kind}", PeriodOf(kind), owed.Run)) continue;
            Close(kind, session.PlayerId, owed);
            if (kind == Week) Server.Get<Clans>().AddMedals(session.PlayerId, Read<WeekPrize>(owed.Prize).rankBattleReward.medal);
        }
    }

    /// <summary>The season's reward that waits for a player.</summary>
    public SeasonReward? SeasonOf(long player) => Find<SeasonReward>(Season, player);

    /// <summary>The running season will pay that player for this clan.</summary>
    public bool HasEarnedSeason(long player, long clan)
    {
        var (first, last) = WarTime.WeeksOf(Book.Time.Season);
        return Store.Number($"SELECT 1 FROM ({Served} AND player = $3 GROUP BY player) WHERE clan = $0", clan, first, last, player) != null;
    }

    internal void OweWeek(long week, long clan, int place, int trophies)
    {
        var byDamage = Book.FightsOfClan(week, clan).GroupBy(fight => fight.Player).ToDictionary(own => own.Key, own => own.Sum(fight => fight.Damage));
        var fighters = Book.RosterOf(week, clan).Select(seat => seat.Player).Where(player => byDamage.ContainsKey(player) || HasCollected(week, player));
        foreach (var (rank, player) in fighters.OrderByDescending(player => byDamage.GetValueOrDefault(player)).Index())
        {
            if (ComputerPilots.IsOne(player)) continue;
            var (season, index) = (WarTime.SeasonOf(week), WarTime.IndexOf(week));
            var (ofPlace, ofRank) = (ClanWarRankRewardSheetSource.Get(place)!, ClanWarRewards.OfRank(rank + 1));
            Owe(Week, week, player, new WeekPrize
            {
                clan = clan,
                rankBattleReward = new()
                {
                    trophy = trophies, gold = ofPlace.gold, medal = ofPlace.medal, gem = ofPlace.gem, seasonId = season, weekId = week, weekIndex = index
                },
                contributionReward = new()
                {
                    fromRank = ofRank.fromRank, toRank = ofRank.toRank, gold = ofRank.gold, gem = ofRank.gem, seasonId = season, weekId = week,
                    weekIndex = index
                },
            });
        }
    }

    internal void OweSeason(long season, long clan, long firstWeek, long lastWeek, SeasonReward reward)
    {
        // Whoever has changed clans belongs to the one for which they fought last.
        var fighters = Store.All($"SELECT player FROM ({Served} GROUP BY player) WHERE clan = $0", row => row.GetInt64(0), clan, firstWeek, lastWeek);
        foreach (var player in fighters.Where(player => !ComputerPilots.IsOne(player)))
            Owe(Season, season, player, new SeasonReward { seasonId = season, gold = reward.gold, gem = reward.gem, diamondChest = reward.diamondChest });
    }

    /// <summary>Those weeks and seasons have not ended after all.</summary>
    internal void TakeBack(long firstWeek, long firstSeason) =>
        Store.Run("DELETE FROM war_prize WHERE claimed = 0 AND run >= CASE kind WHEN $0 THEN $1 ELSE $2 END", Week, firstWeek, firstSeason);

    private void Dress(long player, SCMyClan answer)
    {
        if (Find<WeekPrize>(Week, player) is not { } prize) return;
        (answer.rankBattleReward, answer.contributionReward) = (prize.rankBattleReward, prize.contributionReward);
        answer.history = Server.Get<WarDesk>().HistoryOf(prize.rankBattleReward.weekId, prize.clan);
    }

    private SCClanWarClaimWeekReward ClaimWeek(long player)
    {
        if (Take(Week, player) is not { } claimed) return new() { status = SCMessage.ERROR, message = ScriptTerms.server_claimed };
        var prize = Read<WeekPrize>(claimed);
        Server.Get<Clans>().AddMedals(player, prize.rankBattleReward.medal);
        return new() { rankBattleReward = prize.rankBattleReward, contributionReward = prize.contributionReward };
    }

    private bool HasCollected(long week, long player) =>
        Store.Number("SELECT 1 FROM war_level WHERE week = $0 AND player = $1 AND won > 0", week, player) != null;

    private void Owe(string kind, long run, long player, object prize)
    {
        Store.Run("INSERT OR IGNORE INTO war_prize (kind, run, player, prize) VALUES ($0, $1, $2, $3)", kind, run, player,
            JsonSerializer.Serialize(prize, Wire.Options));
        if (Server.Get<Clans>().SeatOf(player) == null) SendByMail(player);
    }

    /// <summary>The war's screens are for members: whoever has left gets there no more.</summary>
    private void SendByMail(long player)
    {
        var (items, prize) = (new List<KeyValueItem>(), "war");
        while (Claim(Week, player) is { } week) Add(Week, week, Read<WeekPrize>(week.Prize).Items());
        while (Claim(Season, player) is { } season) Add(Season, season, ClanWarPrizes.ItemsOf(Read<SeasonReward>(season.Prize)));
        if (items.Count == 0) return;
        items = [.. items.GroupBy(item => item.key).Select(same => new KeyValueItem(same.Key, same.Sum(item => item.value)))];
        var message = Server.Get<Words>().For(player, ScriptTerms.server_mail_clan_war);
        Server.Get<MailBox>().Send(player, new QuorvelMail { message = message, items = items, prize = prize });

        void Add(string kind, Owed owed, IEnumerable<KeyValueItem> own)
        {
            items.AddRange(own);
            prize += $" {kind} {owed.Run}";
        }
    }

    private T? Find<T>(string kind, long player) where T : class => AllWaiting(kind, player) is [var next, ..] ? Read<T>(next.Prize) : null;

    /// <summary>By the player's own hand: his game hears of it, should this store come back from a backup.</summary>
    private string? Take(string kind, long player) =>
        Claim(kind, player) is { } taken && Server.Get<BelongingsBook>().TakeHere(player, $"war {kind}", PeriodOf(kind), taken.Run) ? taken.Prize : null;

    private Owed? Claim(string kind, long player)
    {
        if (AllWaiting(kind, player) is not [var next, ..]) return null;
        Close(kind, player, next);
        return next;
    }

    private void Close(string kind, long player, Owed prize) =>
        Store.Run("UPDATE war_prize SET claimed = $3 WHERE kind = $0 AND run = $1 AND player = $2", kind, prize.Run, player, Server.Milliseconds);

    private List<Owed> AllWaiting(string kind, long player) =>
        Store.All("SELECT run, prize FROM war_prize WHERE kind = $0 AND player = $1 AND claimed = 0 ORDER BY run",
            row => new Owed(row.GetInt64(0), row.GetString(1)), kind, player);

    private static Period PeriodOf(string kind) => kind == Week ? Period.Weekly : WarTime.Seasons;

    private static T Read<T>(string prize) => JsonSerializer.Deserialize<T>(prize, Wire.Options)!;

    private sealed record Owed(long Run, string Prize);

    private sealed class WeekPrize
    {
        public long clan;
        public RankBattleReward rankBattleReward = new();
        public ContributionReward contributionReward = new();

        public IEnumerable<KeyValueItem> Items() => ClanWarPrizes.ItemsOf(rankBattleReward, contributionReward);
    }
}
