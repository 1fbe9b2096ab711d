using Quorvel.Game.Data;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>What weeks and seasons owe to those who fought, until they claim it. The oldest comes first, and each is handed over once.</summary>
public sealed class WarPrizes : Feature
{
    private static readonly DebtKind _week = new("war week", Period.Weekly), _season = new("war season", WarTime.Seasons);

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
        Server.Get<Clans>().Left += seat => MailIfAlone(seat.Player);
        return
        [
            new Reply<Nothing>(Events.CLAN_WAR_CLAIM_WEEK_REWARD, (me, _) => ClaimWeek(me)),
            new Reply<Nothing>(Events.CLAN_WAR_CLAIM_SEASON_REWARD, (me, _) => Server.Get<Debts>().Pay(me, _season, most: 1) is [var owed]
                ? new SCClanWarClaimSeasonReward { seasonReward = owed.Read<SeasonReward>() }
                : new SCClanWarClaimSeasonReward { status = SCMessage.ERROR, message = ScriptTerms.server_claimed }),
        ];
    }

    /// <summary>Of what he had before this store came back from a backup, only the medals were lost with it.</summary>
    public override void OnLogin(Session session)
    {
        AddMedals(session.PlayerId);
        MailIfAlone(session.PlayerId);
    }

    /// <summary>The season's reward that waits for a player.</summary>
    public SeasonReward? SeasonOf(long player) => Find<SeasonReward>(_season, player);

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
            Owe(_week, week, player, new WeekPrize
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
            Owe(_season, season, player, new SeasonReward { seasonId = season, gold = reward.gold, gem = reward.gem, diamondChest = reward.diamondChest });
    }

    /// <summary>Those weeks and seasons have not ended after all.</summary>
    internal void TakeBack(long firstWeek, long firstSeason)
    {
        Server.Get<Debts>().TakeBack(_week, firstWeek);
        Server.Get<Debts>().TakeBack(_season, firstSeason);
    }

    private void Dress(long player, SCMyClan answer)
    {
        if (Find<WeekPrize>(_week, player) is not { } prize) return;
        (answer.rankBattleReward, answer.contributionReward) = (prize.rankBattleReward, prize.contributionReward);
        answer.history = Server.Get<WarDesk>().HistoryOf(prize.rankBattleReward.weekId, prize.clan);
    }

    private SCClanWarClaimWeekReward ClaimWeek(long player)
    {
        if (Server.Get<Debts>().Pay(player, _week, most: 1) is not [var claimed])
            return new() { status = SCMessage.ERROR, message = ScriptTerms.server_claimed };
        AddMedals(player);
        var prize = claimed.Read<WeekPrize>();
        return new() { rankBattleReward = prize.rankBattleReward, contributionReward = prize.contributionReward };
    }

    private bool HasCollected(long week, long player) =>
        Store.Number("SELECT 1 FROM war_level WHERE week = $0 AND player = $1 AND won > 0", week, player) != null;

    /// <summary>They lie here, whichever save of his goes on.</summary>
    private void AddMedals(long player)
    {
        foreach (var paid in Server.Get<Debts>().Count(player, _week)) Server.Get<Clans>().AddMedals(player, paid.Read<WeekPrize>().rankBattleReward.medal);
    }

    private void Owe(DebtKind kind, long run, long player, object prize)
    {
        Server.Get<Debts>().Owe(player, kind, run, prize);
        MailIfAlone(player);
    }

    /// <summary>
    /// The war's screens are for members: whoever has left gets there no more. Should this store have come back from a backup, nobody can say before his login
    /// what he has had.
    /// </summary>
    private void MailIfAlone(long player)
    {
        if (!Server.Online.Players.Contains(player) || Server.Get<Clans>().SeatOf(player) != null) return;
        var (items, prize) = (new List<KeyValueItem>(), "war");
        foreach (var week in Server.Get<Debts>().Mail(player, _week)) Add("week", week, week.Read<WeekPrize>().Items());
        foreach (var season in Server.Get<Debts>().Mail(player, _season)) Add("season", season, ClanWarPrizes.ItemsOf(season.Read<SeasonReward>()));
        if (items.Count == 0) return;
        items = [.. items.GroupBy(item => item.key).Select(same => new KeyValueItem(same.Key, same.Sum(item => item.value)))];
        var message = Server.Get<Words>().For(player, ScriptTerms.server_mail_clan_war);
        Server.Get<MailBox>().Send(player, new QuorvelMail { message = message, items = items, prize = prize });

        void Add(string kind, Debt owed, IEnumerable<KeyValueItem> own)
        {
            items.AddRange(own);
            prize += $" {kind} {owed.Run}";
        }
    }

    private T? Find<T>(DebtKind kind, long player) where T : class => Server.Get<Debts>().Of(player, kind).FirstOrDefault()?.Read<T>();

    private sealed class WeekPrize
    {
        public long clan;
        public RankBattleReward rankBattleReward = new();
        public ContributionReward contributionReward = new();

        public IEnumerable<KeyValueItem> Items() => ClanWarPrizes.ItemsOf(rankBattleReward, contributionReward);
    }
}
