namespace Quorvel.Game.Modes;

/// <summary>What the player has asked the tournament for: each deal until the server has answered, and a bought lane until it is open.</summary>
public static class TournamentDeals
{
    private const string OwedKey = "tournament_premium_owed";

    /// <summary>The paid lanes among the player's <see cref="Belongings"/>, behind the tournament's word.</summary>
    public const string BonusLaneMark = "bonus lane", PremiumLaneMark = "premium lane";

    private const string Topics = $"{Belongings.Tournament} ", Tickets = $"{Topics}tickets", BonusLane = $"{Topics}{BonusLaneMark}";

    /// <summary>The store has been paid, and the server has not confirmed the premium lane.</summary>
    public static bool OwesPremium => AntiCheat.GetInt(OwedKey) == 1;

    /// <summary>Inside the purchase's own write, so that neither can be saved without the other.</summary>
    public static void OwePremium()
    {
        AntiCheat.SetInt(OwedKey, 1);
        Belongings.Add($"{Topics}{PremiumLaneMark}");
    }

    public static void ClearOwedPremium() => AntiCheat.SetInt(OwedKey, 0);

    /// <summary>For each word of the tournament while a bought lane is still closed.</summary>
    public static void SendOwedPremium()
    {
        if (!OwesPremium || CachePvp.megaTournamentInfo?.info is not { } info) return;
        if (info.unlockInApp) ClearOwedPremium();
        else if (info is { startTimeRemain: 0, endTimeRemain: > 0 }) new CSMegaTournamentUnlockBonus(buyInApp: true).Send(false);
    }

    public static void BuyTickets(Ticket offer) => OpenRequests.Ask(Tickets, new CSMegaTournamentBuyTicket(offer.ticket));

    public static void OpenBonusLane() => OpenRequests.Ask(BonusLane, new CSMegaTournamentUnlockBonus(buyInApp: false), BonusLane);

    public static void Claim(int wins, bool isBonus, bool isPremium) =>
        OpenRequests.Ask(TopicOf(wins, isBonus, isPremium), new CSMegaTournamentClaim(wins, isBonus, isPremium), TopicOf(wins, isBonus, isPremium));

    /// <summary>False when nobody waits for this answer.</summary>
    internal static bool EndClaim(int wins, bool isBonus, bool isPremium, bool isGranted) =>
        OpenRequests.Close(TopicOf(wins, isBonus, isPremium), isGranted) && isGranted;

    /// <summary>A refusal ends the purchase too.</summary>
    internal static void TakeTickets(SCMegaTournamentInfo answer)
    {
        if (answer.ticketBought == null && answer.status == SCMessage.SUCCESS) return;
        Settle(Tickets, answer.status == SCMessage.SUCCESS ? answer.ticketBought!.gem : 0, Where_SourceSink.BuyItem, "Buy Ticket");
    }

    internal static void TakeBonusLane(SCMegaTournamentUnlockBonus answer) =>
        Settle(BonusLane, answer.status == SCMessage.SUCCESS ? CachePvp.megaTournamentInfo?.info?.unlockBonusGem ?? 0 : 0, Where_SourceSink.Unlock, "");

    /// <summary>A claimed prize among the player's <see cref="Belongings"/>.</summary>
    public static string MarkOf(int wins, bool isBonus, bool isPremium) => $"{wins} {(isPremium ? "premium" : isBonus ? "bonus" : "free")}";

    private static string TopicOf(int wins, bool isBonus, bool isPremium) => $"{Topics}{MarkOf(wins, isBonus, isPremium)}";

    private static void Settle(string topic, int gems, Where_SourceSink where, string detail) => Prefs.Together(() =>
    {
        if (OpenRequests.Close(topic, isGranted: gems > 0) && gems > 0) Purse.Gems.PayUpTo(gems, Why_SourceSink.MegaTournament, where, detail);
    });

    public sealed class Matter : IOpenMatter
    {
        public bool IsOpen => OwesPremium || OpenRequests.CountOf(Topics) > 0;

        public CSMessage AskForState() => new CSMegaTournamentInfo();
    }
}
