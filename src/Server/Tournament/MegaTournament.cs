using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;
using Quorvel.Game.Save;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The week's tournament: tickets, wins, and a track of prizes in three lanes. Its matches are duels that pay no gold.</summary>
public sealed class MegaTournament : Feature, ITournamentDesk
{
    internal const string PremiumProduct = "inapp_10usd";

    private const string Closed = ScriptTerms.server_tournament_closed, NoTicket = ScriptTerms.server_no_ticket;

    public override Tables Tables => new("tournament", """
        CREATE TABLE tournament (player INTEGER PRIMARY KEY, entry TEXT NOT NULL);
        CREATE TABLE tournament_purchase (id TEXT PRIMARY KEY)
        """);

    public TournamentSettings Settings => field ??= Server.Content.Read<TournamentSettings>("tournament");

    private long Run => Period.Weekly.RunAt(Server.Now);
    private long SecondsToStart => SecondsTo(Period.Weekly.StartOf(Run).AddDays(Settings.closedDays));
    private long SecondsToEnd => SecondsTo(Period.Weekly.EndOf(Run));
    private bool IsOpen => SecondsToStart == 0;

    public override IEnumerable<Handler> Handlers()
    {
        Server.Get<Arena>().Tournament = this;
        return
        [
            new Reply<Nothing>(Events.MEGA_TOURNAMENT, (player, _) => SummaryOf(player)),
            new Reply<Nothing>(Events.MEGA_TOURNAMENT_INFO, (player, _) => InfoOf(EntryOf(player))),
            new Reply<Asked>(Events.MEGA_TOURNAMENT_BUY_TICKET, (player, asked) => BuyTickets(player, asked.ticket)),
            new Reply<Asked>(Events.MEGA_TOURNAMENT_CLAIM,
                (player, asked) => new SCMegaTournamentClaim { key = asked.key, bonus = asked.bonus, inApp = asked.inApp, status = Claim(player, asked) }),
            new Reply<Asked>(Events.MEGA_TOURNAMENT_UNLOCK_BONUS, (player, asked) => Unlock(player, asked.buyInApp)),
        ];
    }

    /// <summary>A match that ended with its host gives the ticket back.</summary>
    public override void OnLogin(Session session)
    {
        if (EntryOf(session.PlayerId).IsFlying && !Server.Get<Arena>().IsTaken(session.PlayerId))
            Change(session.PlayerId, entry => (entry.Tickets, entry.IsFlying) = (entry.Tickets + 1, false));
    }

    public string? Refusal(long player) => !IsOpen ? Closed : EntryOf(player).Tickets > 0 ? null : NoTicket;

    public void OnStart(long player) => Change(player, entry =>
    {
        // The clock of the next ticket begins with the first that is missing.
        if (entry.Tickets >= Settings.mostTickets) entry.RefilledAt = Server.Now;
        (entry.Tickets, entry.IsFlying) = (Math.Max(0, entry.Tickets - 1), true);
    });

    public void OnEnd(long player, PlayerResult result)
    {
        // A match that was flown over the last midnight belongs to the week in which it began.
        var entry = IsOpen ? EntryOf(player) : StoredOf(player);
        if (entry != null && (IsOpen || entry.Run != Run))
        {
            Count(entry, result.result);
            Keep(player, entry);
        }

        result.playerLevel = Rate(player, result.result);
        result.tournamentInfo = Describe(EntryOf(player));
    }

    private void Count(TournamentEntry entry, int result)
    {
        entry.IsFlying = false;
        if (result == PlayerResult.WIN) entry.Wins++;
        else if (result == PlayerResult.LOSE) entry.Losses++;
        if (Settings.milestones.Exists(milestone => milestone.win == entry.Wins) && entry.Reached(entry.Wins) == null)
            entry.Milestones.Add(new() { win = entry.Wins });
        if (entry.Losses >= Settings.losses) (entry.Wins, entry.Losses) = (0, 0);
    }

    private long SecondsTo(DateTime time) => Math.Max(0, (long)Math.Ceiling((time - Server.Now).TotalSeconds));

    private TournamentEntry? StoredOf(long player) =>
        Store.First("SELECT entry FROM tournament WHERE player = $0", row => row.GetString(0), player) is { } stored
            ? WithBelongings(player, JsonSerializer.Deserialize<TournamentEntry>(stored, Wire.Options)!) : null;

    private TournamentEntry WithBelongings(long player, TournamentEntry entry)
    {
        foreach (var mark in Server.Get<BelongingsBook>().Of(player, Belongings.Tournament, Period.Weekly.StartOf(entry.Run), LastOf(entry)))
            entry.Take(mark);
        return entry;
    }

    /// <summary>False for a lane or a prize that he has had in that week, on whichever server.</summary>
    private bool Take(long player, TournamentEntry entry, string mark, bool isMailed = false) => Server.Get<BelongingsBook>()
        .Take(player, Belongings.Tournament, mark, Period.Weekly.StartOf(entry.Run), LastOf(entry), isMailed);

    private DateTime? LastOf(TournamentEntry entry) => entry.Run == Run ? null : Period.Weekly.EndOf(entry.Run).AddTicks(-1);

    /// <summary>A new run begins with full tickets; tickets that have come since are counted now.</summary>
    private TournamentEntry EntryOf(long player)
    {
        var entry = StoredOf(player);
        if (entry?.Run != Run)
        {
            var fresh = WithBelongings(player, new TournamentEntry { Run = Run, Tickets = Settings.mostTickets, RefilledAt = Server.Now });
            if (entry == null) return fresh;
            Keep(player, fresh);
            SendUnclaimed(player, entry);
            return fresh;
        }
        if (entry.Tickets >= Settings.mostTickets) return entry;
        var come = (int)Math.Clamp((Server.Now - entry.RefilledAt).TotalSeconds / Settings.secondsPerTicket, 0, Settings.mostTickets - entry.Tickets);
        (entry.Tickets, entry.RefilledAt) = (entry.Tickets + come, entry.RefilledAt.AddSeconds((long)come * Settings.secondsPerTicket));
        return entry;
    }

    private TournamentEntry Change(long player, Action<TournamentEntry> change)
    {
        var entry = EntryOf(player);
        change(entry);
        Keep(player, entry);
        return entry;
    }

    private void Keep(long player, TournamentEntry entry) =>
        Store.Run("INSERT OR REPLACE INTO tournament VALUES ($0, $1)", player, JsonSerializer.Serialize(entry, Wire.Options));

    private IEnumerable<(string Mark, Item Prize)> Unclaimed(TournamentEntry entry) =>
        from row in Settings.milestones
        from lane in entry.OpenLanes
        let prize = row.In(lane.IsBonus, lane.IsPremium)
        where prize != null && entry.Reached(row.win)?.IsClaimed(lane.IsBonus, lane.IsPremium) == false
        select (TournamentDeals.MarkOf(row.win, lane.IsBonus, lane.IsPremium), prize);

    /// <summary>Reached prizes of a tournament that is over come by mail, which counts the cards in a box.</summary>
    private void SendUnclaimed(long player, TournamentEntry entry)
    {
        var prizes = Unclaimed(entry).Where(left => Take(player, entry, left.Mark, isMailed: true)).Select(left => left.Prize)
            .GroupBy(prize => prize.key, (key, same) => new KeyValueItem(key, same.Sum(prize => prize.value) * GetCardInBox.MostCards($"{(ItemTypeEnum)key}")))
            .ToList();
        if (prizes.Count == 0) return;
        var message = Server.Get<Words>().For(player, ScriptTerms.server_mail_tournament);
        Server.Get<MailBox>().Send(player, new QuorvelMail { message = message, items = prizes, prize = $"tournament {entry.Run}" });
    }

    private SCMegaTournament SummaryOf(long player)
    {
        var entry = EntryOf(player);
        return new()
        {
            hasPrize = Unclaimed(entry).Any(),
            tournament = new EventInfo
            {
                id = Run, code = "mega", ticket = entry.Tickets, startTimeRemain = SecondsToStart, endTimeRemain = SecondsToEnd,
                countRewarded =
                    entry.Milestones.Sum(
                        milestone => new[] { milestone.rewarded, milestone.bonusRewarded, milestone.inAppRewarded }.Count(isClaimed => isClaimed)),
                totalReward =
                    Settings.milestones.Sum(milestone => new[] { milestone.free, milestone.bonus, milestone.inApp10USD }.Count(reward => reward != null)),
                startDate = DayOf(Period.Weekly.StartOf(Run).AddDays(Settings.closedDays)), endDate = DayOf(Period.Weekly.EndOf(Run)),
            },
        };
    }

    // The players' calendar may count other years.
    private static string DayOf(DateTime time) => time.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    private SCMegaTournamentInfo InfoOf(TournamentEntry entry, Ticket? bought = null) =>
        new() { info = Describe(entry), ticketBought = bought, ticketSales = Settings.ticketSales, configRewards = Settings.milestones };

    private MegaTournamentInfo Describe(TournamentEntry entry) => new()
    {
        id = Run, code = "mega", ticket = entry.Tickets, maxTicket = Settings.mostTickets, win = entry.Wins, lose = entry.Losses,
        unlocked = entry.IsBonusOpen, unlockInApp = entry.IsPremiumOpen, unlockBonusGem = Settings.unlockBonusGems, rewards = entry.Milestones,
        nextRewardIn = Settings.milestones.Find(milestone => milestone.win > entry.Wins && entry.Reached(milestone.win) == null) is { } next
            ? next.win - entry.Wins : 0,
        gainDuration = Settings.secondsPerTicket, startTimeRemain = SecondsToStart, endTimeRemain = SecondsToEnd,
        refillRemain = entry.Tickets >= Settings.mostTickets ? 0 : Math.Max(1, SecondsTo(entry.RefilledAt.AddSeconds(Settings.secondsPerTicket))),
    };

    /// <summary>The game pays when it hears of the tickets.</summary>
    private SCMegaTournamentInfo BuyTickets(long player, int tickets)
    {
        var offer = Settings.ticketSales.Find(sale => sale.ticket == tickets);
        if (offer == null || !IsOpen) return new() { status = SCMessage.ERROR, message = offer == null ? ScriptTerms.server_no_such_offer : Closed };
        if (GemsOf(player) < offer.gem) return new() { status = SCMessage.ERROR, message = ScriptTerms.server_not_enough_gems };
        return InfoOf(Change(player, entry => entry.Tickets += offer.ticket), offer);
    }

    private int GemsOf(long player) => Account.Find(Store, player)!.Record.diamond;

    private int Claim(long player, Asked asked)
    {
        var entry = EntryOf(player);
        var isLocked = asked.inApp ? !entry.IsPremiumOpen : asked.bonus && !entry.IsBonusOpen;
        if (isLocked || entry.Reached(asked.key) is not { } milestone
            || Settings.milestones.Find(row => row.win == asked.key)?.In(asked.bonus, asked.inApp) == null)
            return SCMegaTournamentClaim.TOURNAMENT_REWARD_NOT_EXIST;
        return !milestone.IsClaimed(asked.bonus, asked.inApp) && Take(player, entry, TournamentDeals.MarkOf(asked.key, asked.bonus, asked.inApp))
            ? SCMessage.SUCCESS : SCMegaTournamentClaim.TOURNAMENT_REWARD_RECEIVED;
    }

    private SCMegaTournamentUnlockBonus Unlock(long player, bool isPremium)
    {
        var (entry, answer) = (EntryOf(player), new SCMegaTournamentUnlockBonus { buyInApp = isPremium });
        if (!IsOpen) answer.status = SCMegaTournamentUnlockBonus.TOURNAMENT_WAS_END;
        else if (isPremium ? entry.IsPremiumOpen : entry.IsBonusOpen) Refuse(ScriptTerms.server_lane_open);
        else if (!isPremium && GemsOf(player) < Settings.unlockBonusGems) Refuse(ScriptTerms.server_not_enough_gems);
        else if (isPremium && !UsePurchase(player)) Refuse(ScriptTerms.server_purchase_missing);
        else _ = Take(player, entry, isPremium ? TournamentDeals.PremiumLaneMark : TournamentDeals.BonusLaneMark);
        return answer;

        void Refuse(string why) => (answer.status, answer.message) = (SCMessage.ERROR, why);
    }

    /// <summary>Each purchase opens the lane of one tournament.</summary>
    private bool UsePurchase(long player) =>
        Store.First("SELECT id FROM purchase WHERE player = $0 AND item = $1 AND id NOT IN (SELECT id FROM tournament_purchase) LIMIT 1",
            row => row.GetString(0), player, PremiumProduct) is { } purchase
        && Store.Run("INSERT INTO tournament_purchase VALUES ($0)", purchase) == 1;

    private PlayerLevel Rate(long player, int result)
    {
        var account = Account.Find(Store, player)!;
        var change = result switch { PlayerResult.WIN => Settings.ratingWin, PlayerResult.LOSE => -Settings.ratingLoss, _ => 0 };
        account.Record.megaPlayerLevel = DuelLadder.At(Math.Max(0, (account.Record.megaPlayerLevel?.elo ?? DuelLadder.FirstRating) + change));
        account.Save(Store);
        Server.Get<PlayerBoards>().Note(account);
        return account.Record.megaPlayerLevel;
    }

    private sealed class Asked
    {
        public int ticket { get; set; }
        public int key { get; set; }
        public bool bonus { get; set; }
        public bool inApp { get; set; }
        public bool buyInApp { get; set; }
    }
}

/// <summary>How one player stands in a run of the tournament.</summary>
public sealed class TournamentEntry
{
    private static readonly (bool IsBonus, bool IsPremium)[] AllLanes = [(false, false), (true, false), (false, true)];

    public long Run { get; set; }
    public int Tickets { get; set; }
    public int Wins { get; set; }
    public int Losses { get; set; }

    /// <summary>A ticket is out, for a match that has no result yet.</summary>
    public bool IsFlying { get; set; }

    /// <summary>When the last ticket has come by itself.</summary>
    public DateTime RefilledAt { get; set; }

    public bool IsBonusOpen { get; set; }
    public bool IsPremiumOpen { get; set; }
    public List<MegaTournamentReward> Milestones { get; set; } = [];

    [JsonIgnore]
    public IEnumerable<(bool IsBonus, bool IsPremium)> OpenLanes
    {
        get
        {
            yield return (false, false);
            if (IsBonusOpen) yield return (true, false);
            if (IsPremiumOpen) yield return (false, true);
        }
    }

    /// <param name="mark">Of a paid lane or a claimed prize, as the player's <see cref="Belongings"/> call it.</param>
    public void Take(string mark)
    {
        IsBonusOpen |= mark == TournamentDeals.BonusLaneMark;
        IsPremiumOpen |= mark == TournamentDeals.PremiumLaneMark;
        foreach (var milestone in Milestones)
            foreach (var (isBonus, isPremium) in AllLanes)
                if (mark == TournamentDeals.MarkOf(milestone.win, isBonus, isPremium)) milestone.Claim(isBonus, isPremium);
    }

    public MegaTournamentReward? Reached(int wins) => Milestones.Find(milestone => milestone.win == wins);
}

/// <summary>The numbers of the tournament; content/server/tournament.json says what each does.</summary>
public sealed class TournamentSettings
{
    public int closedDays, mostTickets, secondsPerTicket, losses, unlockBonusGems, ratingWin, ratingLoss;
    public List<Ticket> ticketSales = [];
    public List<MegaTournamentReward> milestones = [];
}
