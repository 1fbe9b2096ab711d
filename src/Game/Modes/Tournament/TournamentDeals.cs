namespace Quorvel.Game.Modes;

/// <summary>What the player has asked the tournament for and not yet heard about. Everything is asked once, and a bought lane until it is open.</summary>
public sealed class TournamentDeals
{
    private const string OwedKey = "tournament_premium_owed";

    private static readonly PerRun<TournamentDeals?> Current = new(() => null);

    private readonly string _line = Handshake.Session;
    private readonly HashSet<(int, bool, bool)> _claims = [];
    private bool _buysTickets;

    /// <summary>What was asked on a line that has broken is never answered.</summary>
    public static TournamentDeals Now => Current.Value is { } known && known._line == Handshake.Session ? known : Current.Value = new TournamentDeals();

    /// <summary>The store has been paid, and the server has not confirmed the premium lane.</summary>
    public static bool OwesPremium => AntiCheat.GetInt(OwedKey) == 1;

    /// <summary>Inside the purchase's own write, so that neither can be saved without the other.</summary>
    public static void OwePremium() => AntiCheat.SetInt(OwedKey, 1);

    public static void ClearOwedPremium() => AntiCheat.SetInt(OwedKey, 0);

    /// <summary>For each word of the tournament while a bought lane is still closed.</summary>
    public static void SendOwedPremium()
    {
        if (!OwesPremium || CachePvp.megaTournamentInfo?.info is not { } info) return;
        if (info.unlockInApp) ClearOwedPremium();
        else if (info is { startTimeRemain: 0, endTimeRemain: > 0 }) new CSMegaTournamentUnlockBonus(buyInApp: true).Send(false);
    }

    public static void Pay(int gems, Where_SourceSink where, string detail) =>
        CachePvp.SetGem(Math.Max(0, CachePvp.GetGem() - gems), Why_SourceSink.MegaTournament, where, detail);

    public void BuyTickets(Ticket offer)
    {
        if (_buysTickets) return;
        _buysTickets = true;
        new CSMegaTournamentBuyTicket(offer.ticket).Send(false);
    }

    public void Claim(int wins, bool isBonus, bool isPremium)
    {
        if (_claims.Add((wins, isBonus, isPremium))) new CSMegaTournamentClaim(wins, isBonus, isPremium).Send(false);
    }

    internal void EndClaim(int wins, bool isBonus, bool isPremium) => _claims.Remove((wins, isBonus, isPremium));

    /// <summary>A refusal ends the purchase too.</summary>
    internal void TakeTickets(SCMegaTournamentInfo answer)
    {
        if (answer.ticketBought == null && answer.status == SCMessage.SUCCESS) return;
        _buysTickets = false;
        if (answer is { status: SCMessage.SUCCESS, ticketBought: { } bought }) Pay(bought.gem, Where_SourceSink.BuyItem, "Buy Ticket");
    }
}
