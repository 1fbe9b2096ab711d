/*
 * Reads and stores the ticket count, with 1 as the default. AddSpinTickets stores the sum, always
 * logs the gain and, if asked, sends the new total as player data; SetSpinTickets does none of
 * this telling.
 */
namespace Quorvel.Game.Save;

/// <summary>Tickets for the lucky wheel. A new player has one.</summary>
public static partial class OrrinCacheGame
{
    private const string SpinTicketKey = "Ve_Choi_Vong_Quay_May_Man";
    private const string OldSpinTicketKey = "SpinTicketsM";

    public static int GetSpinTickets() => AntiCheat.GetIntConverted(OldSpinTicketKey, SpinTicketKey, 1);

    public static void SetSpinTickets(int amount) => AntiCheat.SetIntConverted(SpinTicketKey, amount);

    public static void AddSpinTickets(int value, Why_SourceSink why, Where_SourceSink where, bool sendUpdate, string detail = "")
    {
        // Only gains pass: zero or less changes and logs nothing.
        if (value < 1) return;
        var before = GetSpinTickets();
        SetSpinTickets(before + value);
        new CSLogResource
        {
            flow = $"{FlowType_SourceSink.Source}", why = $"{why}", where = $"{where}", currency = "LuckyWheel",
            amount = value, detail = detail.Length > 0 ? detail : "ChangeLuckyWheel", before = before, after = before + value,
        }.Send(false);
        // The total is sent, not the gain: 1 ticket and 3 more send 4.
        if (sendUpdate) UpdateDataHandler.Instance.Add(PlayerDataKey.SPIN_TICKETS, $"{before + value}").Send();
    }
}
