/*
 * Opens the anniversary popups on sample data, as if the player were partway through the event.
 * For the newer popup, Start feeds three server messages through OnData before
 * ChristmasExhibits.Open shows it. The 2021 popup gets no message: ShowOlder opens it first and
 * then fills its cells directly.
 */
using Mp.Pvp;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>The anniversary in the middle of a run: PopupAnniversary4th, with its tab after a dash (days, shop), or -album for the pictures.</summary>
public sealed class AnniversaryExhibits : IExhibitFamily
{
    /// <summary>
    /// The position in this list sets the amount: Start gives i + 1 of each kind, so the first gift
    /// is 1 gold and the twelfth is 12 gems. Moving an entry changes its amount as well.
    /// </summary>
    private static readonly ItemTypeEnum[] Gifts = [Gold, Gem, Energy, KeyGolden, AircraftRandomCard, Gold, Gem, TicketLuckyWheel, KeyMystic, DroneRandomCard,
        Gold, Gem, KeyEngine, WingRandomCard, LegendaryEngineBox];

    public bool Show(string name)
    {
        // Matched whole, so the 2021 popup takes no tab after a dash.
        if (name == nameof(PopupAnniversary2021)) return ShowOlder();
        if (!name.StartsWith(nameof(PopupAnniversary4th), StringComparison.Ordinal)) return false;
        Start();
        // The album is a panel and not a tab. Open would look for a page called "albumPage", so it
        // gets the bare name and the panel is switched on afterwards.
        var isAlbum = name.EndsWith("-album", StringComparison.Ordinal);
        var isShown = ChristmasExhibits.Open(isAlbum ? nameof(PopupAnniversary4th) : name);
        if (isAlbum) PopupRegistry.Current!.GetPopup<PopupAnniversary4th>()!.uIAnniversary4ThMain.panelPicture.Active = true;
        return isShown;
    }

    private static bool ShowOlder()
    {
        var isShown = ChristmasExhibits.Open(nameof(PopupAnniversary2021));
        var popup = PopupRegistry.Current!.GetPopup<PopupAnniversary2021>()!;
        popup.lEndIn.Text = ScriptLocalization.end_in.WithTime(ChristmasExhibits.SecondsLeft);
        // Days count from 0 here: 0 and 1 are claimed, 2 can be claimed, and the rest are closed.
        // The amounts run 10, 20, 30 and so on.
        foreach (var (day, cell) in popup.days.Index())
            cell.Init(day < 2 ? ItemAnniversary2021.State.CLAIMED : day == 2 ? ItemAnniversary2021.State.ENABLE : ItemAnniversary2021.State.DISABLE,
                "icon_gem", 10 * (day + 1), () => true);
        return isShown;
    }

    private static void Start()
    {
        // The server clock counts seconds and the messages carry milliseconds. One reading serves
        // all three messages, so they agree on the time.
        var now = TimeServer.totalSeconds * 1000;
        // The collecting part gets half the time of the login part, 450,000 against 900,000
        // seconds, so the two countdowns can be told apart on screen.
        new SCAnniversary4th
        {
            timeServer = now,
            anniversary4ThClient = new()
            {
                forceUpdate = true, numPictures = [2, 1, 0, 1, 3, 0, 1, 0, 0], isPurchased = [0, 0, 0], remainPurchaseNum = [1, 0], rewardShopCache = [],
                loginDayRewarded = 5
            },
            anniversary4ThServer = new()
            {
                tag = 1, timeEventLogin = ChristmasExhibits.SecondsLeft, timeEventAnniCollect = ChristmasExhibits.SecondsLeft / 2, loginDayReward = 7,
                list4Picture = [7, 8],
                loginRewards = [.. Gifts.Select((kind, i) => new RewardInfo(kind, i + 1, kind == LegendaryEngineBox ? "4" : ""))],
                specialRewards = [new(Gem, 240), new(Gold, 50_000), new(AircraftGeneralCard, 20), new(LegendaryEngineBox, 1, "4")],
                gemPackRewards = [new(Gold, 30_000, "40"), new(Energy, 4000, "40"), new(KeyGolden, 3, "45"), new(AircraftRandomCard, 10, "60")],
                gemPackCost = [40, 50, 60],
                iapPackKey = ["inapp_event_5_usd", "inapp_event_10_usd"], iapPackRewards = [new(Gem, 500), new(Gem, 1100)],
            },
        }.OnData();
        new SCAnniversary4thGrateful
        {
            timeServer = now, anniversary4thGrateful = new() { id = 1, rewardInfos = [new(Gem, 100), new(Gold, 40_000)] }
        }.OnData();
        new SCAnniversary4thBack30 { timeServer = now, anniversary4thBack30 = new() { id = 1, isReceived = 1, rewardInfos = [new(Gem, 200)] } }.OnData();
    }
}
