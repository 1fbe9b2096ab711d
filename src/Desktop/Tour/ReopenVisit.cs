using System.CommandLine;
using System.Text.Json;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>How many pages one start of the game has compared, and how many of them had changed.</summary>
internal sealed record ReopenFindings(int Pages, int Faults);

/// <summary>A grown player with a clan, at home with every event open, who leaves pages open while something happens.</summary>
internal sealed class ReopenVisit(ParseResult asked)
{
    public const string Report = "reopen.json";

    private const int TimesOpenedAnew = 2, TimesOpenedToBeSure = 5, RoundsToBeSure = 2, DeepestTab = 2;
    private const int MostTold = 12, MostPopupsOfGifts = 10;
    private const double SecondsToSettle = 3;

    private const string OtherPlayers = "what other players have done meanwhile is told when it opens";
    private const string FormerClanPage = "nothing leads to the clan's older page";

    private static readonly TimeSpan BeforeMidnight = TimeSpan.FromSeconds(5);

    /// <summary>What may well show something else when it is opened anew, after what (nothing named is anything), and why.</summary>
    private static readonly (string Page, string[] After, string Why)[] Excused =
    [
        (nameof(PopupPvpCompetitionLeaderBoard), ["midnight", "sleep"], OtherPlayers),
        (nameof(Popup_Event_Upgrade_Leaderboard), ["sleep"], OtherPlayers),
        (nameof(SearchTeamPopup), ["sleep"], OtherPlayers),
        (nameof(PopupEvent7Days), ["midnight", "sleep"], "it opens at the new day's tab; who stands at another one stays there"),
        (nameof(Popup_EventMidAutumn_2022), ["midnight", "sleep"], "it opens at the new day's tab"),
        (nameof(PopupEndGameVideo), ["midnight", "sleep"], "it keeps the gifts that it has offered"),
        (nameof(PopupClimbRoomReward), [], "it draws its prizes at each opening"),
        (nameof(PopupRevival), ["purse"], "a fight opens it, with its price"),
        (nameof(PopupCompleteClanWar), ["midnight", "sleep"], "it tells of the fight before it, and here there was none"),
        (nameof(DuckRace.Popup_Event_DuckRace_Leaderboard), ["midnight"], "it is opened at the race, which has chosen a board"),
        (nameof(PopupStarterPack), ["gifts"], "nobody gets its drones while he looks at them"),
        (nameof(PopupClan), ["connection", "gifts"], FormerClanPage),
    ];

    private readonly string _happening = asked.Said(OwnProcess.Visit);
    private readonly HashSet<string> _tabs = [];
    private PlayerHand _hand = null!;
    private DirectLink _link = null!;
    private TimeSpan _leap;
    private int _pages, _faults;

    /// <summary>What may happen while a page is open: what is so before it opens, and what comes then.</summary>
    private static Dictionary<string, (Action<ReopenVisit> Before, Action<ReopenVisit> Meanwhile)> Happenings { get; } = new()
    {
        ["midnight"] = (visit => visit._leap += TimeSpan.FromDays(1) - BeforeMidnight - WallClock.UtcNow.TimeOfDay,
            visit => visit._hand.Wait(2 * BeforeMidnight.TotalSeconds)),
        ["break"] = (_ => { }, visit =>
        {
            visit._link.Break();
            visit._hand.Wait(SecondsToSettle);
            visit.Connect();
        }),
        ["connection"] = (visit => visit._link.Break(), visit => visit.Connect()),
        ["purse"] = (_ => FillPurse(0), _ => FillPurse(1_000_000)),
        ["gifts"] = (_ => { }, visit => visit.TakeGifts()),
        ["sleep"] = (_ => { }, visit => visit._leap += TimeSpan.FromHours(77)),
    };

    public static IEnumerable<string> AllHappenings => Happenings.Keys;

    public int Run()
    {
        Log.On = asked.GetValue(WindowOptions.Log);
        _hand = new PlayerHand { BeforeStep = KeepUp };
        using var watch = new TourWatch(_hand);
        Start(watch);
        foreach (var name in asked.Said(OwnProcess.Pages).Split(',')) Visit(Glance.AllScreens.First(type => type.Name == name), []);
        File.WriteAllText(Path.Combine(asked.Said(OwnProcess.Folder), Report), JsonSerializer.Serialize(new ReopenFindings(_pages, _faults)));
        return 0;
    }

    private static void FillPurse(int amount)
    {
        Purse.Gems.Become(amount);
        Purse.Gold.Become(amount);
        Purse.Energy.Become(amount);
    }

    private void Start(TourWatch watch)
    {
        Prefs.Open(asked.Said(OwnProcess.Folder));
        GrownPlayer.Grow();
        // From the morning on, so that no day ends but at its time.
        var began = WallClock.UtcNow.Date.AddHours(1);
        WallClock.Set(() => began.AddSeconds(Time.RealNow) + _leap);
        GrownPlayer.ComeHome(_hand, watch, link => _link = link);
    }

    private void KeepUp()
    {
        const int StepsASecond = 60;
        if (Time.Frame % StepsASecond == 0) _link?.Tick();
        MatchPlayer.KeepUp(_link);
    }

    /// <summary>The page as it opens, then each of its tabs, and theirs.</summary>
    private void Visit(Type type, string[] way)
    {
        var name = $"{string.Join(" > ", way.Prepend(type.Name))} after {_happening}";
        if (!Excused.Any(excuse => excuse.Page == type.Name && (excuse.After.Length == 0 || excuse.After.Contains(_happening)))) Judge(name, type, way);
        if (!asked.GetValue(ReopenCommand.Tabs) || way.Length == DeepestTab) return;
        _hand.GoHome();
        if (Open(type, way) == null) return;
        foreach (var tab in new Glance().Tabs.Select(tab => tab.Path).Where(_tabs.Add).ToArray()) Visit(type, [.. way, tab]);
    }

    private void Judge(string name, Type type, string[] way)
    {
        if (Differences(type, way, TimesOpenedAnew) is not { } found) return;
        _pages++;
        // What chance brings differs now and then, or between many openings.
        for (var round = 0; round < RoundsToBeSure && found.Count > 0; round++)
            if (Differences(type, way, TimesOpenedToBeSure) is { } again) found = found.Where(one => again.ContainsKey(one.Key)).ToDictionary();
        if (found.Count > 0) Tell($"{name}:\n    {string.Join("\n    ", found.Values.Take(MostTold))}");
    }

    /// <summary>None for what does not open by itself, and for what closes meanwhile.</summary>
    private Dictionary<string, string>? Differences(Type type, string[] way, int timesOpenedAnew)
    {
        _hand.GoHome();
        Happenings[_happening].Before(this);
        _hand.Wait(SecondsToSettle);
        _hand.GoHome();
        if (Open(type, way) is not { } page) return null;
        Happenings[_happening].Meanwhile(this);
        _hand.Wait(SecondsToSettle);
        var isThere = page.GetGameObject().ActiveInTree;
        var left = new PageLook(_hand, page);
        var anew = new PageLook[timesOpenedAnew];
        for (var i = 0; i < timesOpenedAnew; i++)
        {
            _hand.GoHome();
            if (Open(type, way) is not { } next) return null;
            anew[i] = new PageLook(_hand, next);
        }
        return isThere && !left.IsEmpty ? left.DifferencesFrom(anew) : null;
    }

    private IPopup? Open(Type type, string[] way)
    {
        var popup = PopupRegistry.Current!.GetPopup(type);
        popup?.ShowPopup();
        _hand.Wait(SecondsToSettle);
        foreach (var step in way)
        {
            if (new Glance().Controls.Find(control => control.Path == step) is not { } tab) return null;
            _hand.Use(tab);
            _hand.Wait(SecondsToSettle);
            // Some do not open without a connection.
            if (tab.Widget is Button { InPlay: true, Selected: false }) return null;
        }
        return popup;
    }

    private void Connect()
    {
        _link.Open(NetManager.Instance);
        if (!_hand.WaitUntil(() => NetManager.Instance.IsOnline, 20)) Tell("The game is not let in again");
    }

    private void Tell(string fault)
    {
        _faults++;
        Console.WriteLine($"FAULT {fault}");
    }

    /// <summary>Two of everything, over the page.</summary>
    private void TakeGifts()
    {
        var page = Glance.Top;
        PopupRegistry.Current!.GetPopup<PopupNotice>()?.ShowPopup();
        _hand.Wait(1);
        new BaseCollector().Claim(Enum.GetValues<ItemTypeEnum>().Select(type => new RewardInfo(type, 2)).ToList(), typeof(PopupHome), default, default,
            "reopen");
        _hand.Wait(2);
        for (var presses = 0; Glance.Top != page && presses < MostPopupsOfGifts; presses++)
        {
            _hand.PressBack();
            _hand.Wait(2);
        }
    }
}
