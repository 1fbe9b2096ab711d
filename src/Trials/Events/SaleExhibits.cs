/*
 * Shows what events sell, with sample records in place of running events. Show checks the name,
 * opens the room, sets the gems and adds the sample stall, then starts the week or a login sale if
 * the name asks for it. Only after that does it open the ticket popup or spawn the shop into the
 * body of a sample page, so the shop finds its records when it appears.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>What events sell, on sample records: "EventPacks", "PopupSampleTickets", "WeeklyPacks", "LogInSaleNewYear" and "LogInSaleMidAutumn".</summary>
public sealed class SaleExhibits : IExhibitFamily
{
    private const int Gems = 300, Days = 7, PacksADay = 5;

    public bool Show(string name)
    {
        if (name is not ("EventPacks" or nameof(PopupSampleTickets) or "WeeklyPacks" or "LogInSaleNewYear" or "LogInSaleMidAutumn")) return false;
        var room = PopupRoom.Open();
        Purse.Gems.Become(Gems);
        Center.Instance.Add(new SampleStall());
        if (name == "WeeklyPacks") Center.Instance.Add(new SampleWeek());
        if (name == "LogInSaleNewYear") BeginSale(define.login_event_type.module_of_new_year);
        if (name == "LogInSaleMidAutumn") BeginSale(define.login_event_type.module_of_mid_autumn);

        // The login sale names are template names themselves, so they pass through the switch
        // unchanged.
        if (name == nameof(PopupSampleTickets)) room.GetPopup<PopupSampleTickets>()!.ShowPopup();
        else Templates.Spawn(name switch { "EventPacks" => "SampleStall", "WeeklyPacks" => nameof(UIEWeeklyShop), _ => name },
            Templates.Spawn("SampleSalePage", room.Object).Find("body"));
        return true;
    }

    /// <summary>
    /// Today is the sale's third day. Purchases are on the second day alone (index 1), and the
    /// other days get five zeros.
    /// </summary>
    private static void BeginSale(define.login_event_type type) => new SCEventLogInSale2022
    {
        type = (int)type, timeServer = TimeServer.totalSeconds * 1000,
        client = new LogInSale
        {
            foreUpdate = true, remainTime = 4 * TimeServer.SecondsPerDay, dayStart = TimeServer.ToDay - 2, idEngine = [1, 2, 3, 4, 5, 6],
            packTime = [.. Enumerable.Range(0, Days).Select(day => day == 1 ? [1, 1, 3, 2, 1] : new int[PacksADay])],
        },
    }.OnData();

    /// <summary>
    /// Stands in for the weekly event: a purchase only writes to the log, so no medal total
    /// changes.
    /// </summary>
    private sealed class SampleWeek : IWeeklyPacks
    {
        /// <summary>
        /// Products and medals match by index: the first product gives 200 medals.
        /// </summary>
        public IReadOnlyList<string> listKeyIAP => ["inapp_event_2_usd", "inapp_event_10_usd", "inapp_event_20_usd"];

        public IReadOnlyList<int> listNumberIAP => [200, 1100, 2400];

        public void Add(int medals, Why_SourceSink why, Where_SourceSink where, string detail) => Log.Info($"The sample week gets {medals} medals");
    }
}
