namespace Quorvel.Desktop;

/// <summary>A command that does what players do, so that what it runs is met by them.</summary>
internal sealed record AlivePlay(string Name, string Words)
{
    private const string AllEvents = "all";

    /// <summary>Whoever tours everything has no time for all that they sell.</summary>
    private static readonly string[] SeasonPages =
    [
        nameof(Popup_EventSummer_2022), nameof(Popup_EventHalloween), nameof(Popup_EventZeziRuvuzed), nameof(Popup_EventChristmas), nameof(Popup_Events_LNY),
        nameof(PopupClimbTower), nameof(PopupThanksgiving2023), nameof(PopupHuntingSeason), nameof(PopupMidAutumn2023), nameof(PopupAnniversary4th),
        nameof(Popup_Event_Rio_2022), nameof(DuckRace.Popup_Event_DuckRace), nameof(Popup_EventGaChaChristmas), nameof(PopupEvent_BlackFriday),
        nameof(PopupBlackFriday2023), nameof(Popup_Event_Upgrade), nameof(PopupEvent7Days), nameof(Popup_EventNewYear_2022), nameof(Popup_Event_Weekly),
    ];

    /// <summary>They heal, or get away, when a player has not done their task in time.</summary>
    private static readonly string[] WithSetPieces =
    [
        "BossArtemis", "BossCyberpunkGorilla", "BossDeath", "BossHades", "BossLightKeeper", "BossLion", "BossLionDashing", "BossRhea", "BossRubik",
        "BossSaturn", "BossValkyrie",
    ];

    /// <summary>What they show comes from the server, and changes with the day.</summary>
    private static readonly string[] PagesLeftOpen =
    [
        nameof(PopupChatWorld), nameof(PopupShowProfile), nameof(PopupHuntingLeaderboard), nameof(PopupLeaderboardClanWar), nameof(InviteTeamPopup),
        nameof(RequestTeamPopup), nameof(AidTeamPopup), nameof(PopupShopClan), nameof(ShopResetPopup),
    ];

    public static readonly AlivePlay[] All =
    [
        new("career", "career 60") { KeepsSave = true },
        new("late", "career 301") { KeepsSave = true },
        new("buyer", "career 18 --credit"),
        new("players", "tour --no-gallery --minutes 40") { Events = AllEvents },
        new("company", "tour --together --minutes 15") { DaysLater = DaysTo(DayOfWeek.Sunday), Time = "23:53", Events = "lunar_new_year" },
        new("tour", "tour --minutes 40") { After = "career", Events = AllEvents },
        new("late-tour", "tour --minutes 40") { After = "late", Events = AllEvents, Zone = "Asia/Tokyo" },
        new("older", "tour --only PopupEvent2020 --near") { Events = "slot_machine,surprise_login,new_year_login,lunar_2021" },
        new("tournament", "tour --only PopupTournament") { DaysLater = DaysTo(DayOfWeek.Thursday) },
        new("sales", "tour --only PopupGemShop --near") { DaysLater = DaysToChristmas },
        new("passes", "tour --minutes 25 --collected --near --again --only " + string.Join(',', SeasonPages)) { Events = AllEvents },
        new("errands", "errands"), new("first-save", "tour --save tests/Saves/first --lost --only PopupPilot"),
        new("modes", "modes") { KeepsSave = true }, new("prizes", "tour --minutes 40") { After = "modes", DaysLater = 70 },
        new("guardian", "modes tower fall --guardian 400 --level 200 --difficulty 3"),
        new("bets", "modes bets"), new("set-pieces", "play " + string.Join(' ', WithSetPieces) + " --hide"),
        new("war", "war"), new("week", "week"), new("feast", "feast"),
        new("left-open", $"reopen {string.Join(' ', PagesLeftOpen)} --after connection,midnight"),
        new("friends", "match --players 2 --invited --seconds 30") { Events = "lunar_new_year" }, new("teams", "match --players 4"),
        new("cut", "match --players 4 --seconds 60 --cut"), new("machines", "match --machines"),
        new("travel", "travel"),
        new("partners", "match --players 2 --partners"), new("championship", "match --championship"), new("bad-line", "match --players 2 --loss 30"),
        new("fickle", "match --players 2 --fickle"), new("cut-duel", "match --players 2 --cut"),
        new("clumsy", "modes rescue hole halloween --clumsy --level 30"),
        new("bruised", "play Helpers Level61..Level80 --clumsy"), new("heard", "listen artifacts/heard"),
        new("hard", "play Level120..Level301 --hard --pilot"), new("bosses", "play Bosses"),
        new("ships", "play Ships --pilot"), new("helpers", "play Helpers --pilot"), new("crew", "play Crew"),
        new("offline", "tour --offline --minutes 40") { After = "late", Events = AllEvents },
        .. from season in (string[])["christmas", "lunar", "zezi", "summer", "mid-autumn", "carnival"]
           select new AlivePlay(season, "season " + season),
    ];

    /// <summary>The play whose save it goes on with.</summary>
    public string? After { get; init; }

    public bool KeepsSave { get; init; }

    /// <summary>Those that run whatever the date, as a host may set it.</summary>
    public string Events { get; init; } = "";

    /// <summary>Some pages open only on some days, and prizes come when a season has ended.</summary>
    public int DaysLater { get; init; }

    /// <summary>Where the machine is now; a player may have moved since his last start.</summary>
    public string Zone { get; init; } = "";

    /// <summary>Shortly before midnight a player meets two days, and at the week's end two weeks.</summary>
    public string Time { get; init; } = "";

    /// <summary>The shop sells more then than on any other day.</summary>
    private static int DaysToChristmas =>
        Enumerable.Range(0, 366).First(days => WallClock.UtcNow.AddDays(days) is { Month: 12, Day: 24 });

    private static int DaysTo(DayOfWeek day) => (day - WallClock.UtcNow.DayOfWeek + 7) % 7;
}
