/*
 * Keeps the lucky wheel's state in stored values: the days on which the video spin and the free
 * spin were used, and a count of tickets. Both day setters go through SetSpinDay, and the day
 * getters read back through DayStamp what it wrote. Adding and removing tickets meet in
 * ChangeSpinTickets, which stores the new count, logs it, passes it to UpdateDataHandler if asked
 * and then tells listeners.
 */
namespace Quorvel.Game.Save;

/// <summary>The lucky wheel: on which days its free spins were used, and the tickets for more. A new player has one.</summary>
public static partial class OrrinCacheGame
{
    private const string SpinTicketKey = "Ve_Choi_Vong_Quay_May_Man";
    private const string VideoSpinKey = "NgayUseVideoQuayMayMan";
    private const string FreeSpinKey = "NgayUseFreeQuayMayMan";

    /// <summary>The day of the month; never that of today unless it was today.</summary>
    public static int GetDayUseVideoLuckyWheel() => DayStamp.Read(VideoSpinKey, AntiCheat.GetIntConverted("NgayUseVideoQuayMayManOld", VideoSpinKey));

    public static void SetDayUseVideoLuckyWheel(int day, bool sendUpdate) => SetSpinDay(VideoSpinKey, PlayerDataKey.LAST_DAY_USE_VIDEO_SPIN, day, sendUpdate);

    public static int GetDayUseFreeLuckyWheel() => DayStamp.Read(FreeSpinKey, AntiCheat.GetIntConverted("NgayUseFreeQuayMayManOlds", FreeSpinKey));

    public static void SetDayUseFreeLuckyWheel(int day, bool sendUpdate) => SetSpinDay(FreeSpinKey, PlayerDataKey.LAST_DAY_USE_FREE_SPIN, day, sendUpdate);

    public static int GetSpinTickets() => AntiCheat.GetIntConverted("SpinTicketsM", SpinTicketKey, 1);

    /// <summary>
    /// Stores the count alone; the floor at 0, the log and the message belong to ChangeSpinTickets.
    /// </summary>
    public static void SetSpinTickets(int amount) => AntiCheat.SetIntConverted(SpinTicketKey, amount);

    public static void AddSpinTickets(int value, Why_SourceSink why, Where_SourceSink where, bool sendUpdate, string? detail = "")
    {
        // Zero and negative values are dropped without a log or a message.
        if (value >= 1) ChangeSpinTickets(FlowType_SourceSink.Source, value, why, where, sendUpdate, detail);
    }

    /// <summary>Never below 0.</summary>
    public static void RemoveSpinTickets(int amount, bool sendUpdate) =>
        ChangeSpinTickets(FlowType_SourceSink.Sink, amount, Why_SourceSink.LuckyWheel, Where_SourceSink.LuckyWheel, sendUpdate, "");

    private static void ChangeSpinTickets(FlowType_SourceSink flow, int amount, Why_SourceSink why, Where_SourceSink where, bool sendUpdate, string? detail)
    {
        var before = GetSpinTickets();
        // With 2 tickets, a sink of 5 gives max(0, -3) = 0; the log below still carries the amount
        // 5, beside 2 before and 0 after.
        var after = Math.Max(0, flow == FlowType_SourceSink.Source ? before + amount : before - amount);
        SetSpinTickets(after);
        // Tickets are worth a word whatever the reason, where other logs leave tests out.
        new CSResourceLog($"{flow}", $"{why}", $"{where}", $"{Currency_SourceSink.LuckyWheel}", amount,
            string.IsNullOrEmpty(detail) ? nameof(Detail_Log.ChangeLuckyWheel) : detail, before, after).Send(true);
        if (sendUpdate) UpdateDataHandler.Instance.Add(PlayerDataKey.SPIN_TICKETS, $"{after}").Send();
        // Goes out after the count is stored, so a listener that calls GetSpinTickets reads the
        // new one.
        Messages.Send(MessageID.ON_CHANGE_DATA_OF_LUCKY_WHEEL);
    }

    private static void SetSpinDay(string key, string dataKey, int day, bool sendUpdate)
    {
        AntiCheat.SetIntConverted(key, day);
        // The stamp needs the same key as the day, for the getters hand that key to DayStamp.Read.
        DayStamp.Note(key, day);
        if (sendUpdate) UpdateDataHandler.Instance.Add(dataKey, $"{day}").Send();
    }
}
