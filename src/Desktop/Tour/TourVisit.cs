using System.CommandLine;
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>One start of the game for the tour, in a folder of its own, where it leaves its report and its pictures.</summary>
internal sealed class TourVisit(ParseResult asked)
{
    public const string Gallery = "gallery";
    public const string OwnSave = "own save";
    public const string Report = "findings.json";

    private const float SecondsToAppear = 15;
    private const int StepsBetweenClipLooks = 120;

    /// <summary>Their pages open from everywhere, and would keep a tour of something else for long.</summary>
    private static readonly string[] BigAreas =
        [typeof(PopupGemShop).Namespace!, typeof(PopupShowProfile).Namespace!, typeof(PopupClimbTower).Namespace!, typeof(PopupLevelPrepareInfo).Namespace!];

    private const int HasteOnHost = 8, LevelWithoutStarChests = 21;
    private const double MinutesToEnd = 3, ShareToWalk = 0.9;

    /// <summary>The hour at which a search for gifts begins: its own hours and those that it lets pass end on the same day.</summary>
    private const int Morning = 1, HoursToRipen = 12;

    private readonly string _name = asked.Said(OwnProcess.Visit);
    private readonly string _folder = asked.Said(OwnProcess.Folder);
    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private readonly int _seed = asked.GetValue(PlayOptions.Seed);

    /// <summary>The screens that he tours one after the other, each for its share of the time.</summary>
    private readonly string[] _entrances = asked.GetValue(OwnProcess.Pages)?.Split(',')
        ?? (asked.GetValue(TourCommand.Only) is { Length: > 0 } some ? some : [""]);

    /// <summary>Where a tour can begin.</summary>
    public static IEnumerable<string> AllEntrances =>
        Glance.AllScreens.Select(type => type.Name).Concat(Classes.That<IExhibit>().Select(type => type.Name[..^"Exhibit".Length])).Append(Glance.Home);

    private int _walks;
    private double _minutesOfStart;
    private DirectLink? _link;
    private KilledGame? _killed;
    private TourWatch? _eyes;
    private TimeSpan _leap;

    /// <summary>Those that he has worked, so that others who keep the machine busy take nothing of his time. Who meets others keeps to the clock.</summary>
    private double MinutesSpent =>
        Math.Min(_watch.Elapsed.TotalMinutes, asked.GetValue(TourCommand.Together) ? double.MaxValue : Environment.CpuUsage.TotalTime.TotalMinutes);

    /// <summary>Of the time since the game has come home.</summary>
    private double ShareOver => (MinutesSpent - _minutesOfStart)
        / Math.Max(1, asked.GetValue(TourCommand.Minutes) - MinutesToEnd - _minutesOfStart);

    public int Run()
    {
        Log.On = asked.GetValue(WindowOptions.Log);
        using var window = asked.Has(WindowOptions.ShotsFolder) ? GameWindow.Open(new WindowOptions { Shots = asked.Said(WindowOptions.ShotsFolder) }) : null;
        Fonts.Current = new SkiaFont();
        var hand = new PlayerHand { BeforeStep = asked.GetValue(TourCommand.Together) ? new HostPace(HasteOnHost).Keep + (Action)KeepUp : KeepUp };
        using var watch = new TourWatch(hand) { FirstSight = window == null ? null : name => window.SavePicture(Path.Combine(_folder, name + ".png")) };
        _eyes = watch;
        try
        {
            StartGame(hand, watch);
            _minutesOfStart = MinutesSpent;
            if (_name == Gallery) LookAtExhibits(hand, watch);
            else if (_killed is not { OnlyLooks: true })
            {
                if (asked.Said(TourCommand.FirstFlight) is { Length: > 0 } flight) Fly(flight, hand, watch);
                // Who has pressed everything on a host begins again: by now the others may want something of him.
                do Walk(hand, watch);
                while (asked.GetValue(TourCommand.Together) || asked.GetValue(TourCommand.Again) ? ShareOver < 1 : _walks < _entrances.Length);
            }
        }
        catch (Exception e) { Log.Error(e, "The game fell over"); }
        _killed?.Dispose();
        File.WriteAllText(Path.Combine(_folder, Report), JsonSerializer.Serialize(watch.Findings));
        return 0;
    }

    private void KeepUp()
    {
        MatchPlayer.KeepUp(_link);
        _killed?.Look();

        // A clip is over before the tour looks at the screen again.
        if (Time.Frame % StepsBetweenClipLooks == 0 && ServiceWindow.IsPlaying) _eyes?.DrawAll();

        // Who shares a picture waits for its file.
        if (Screenshots.TakeRequest() is { } file) File.WriteAllBytes(file, []);
    }

    private void StartGame(PlayerHand hand, TourWatch watch)
    {
        // The tour spends all it finds: it gets a copy.
        if (_name == OwnSave)
            foreach (var file in Directory.EnumerateFiles(asked.Said(TourCommand.Save), asked.GetValue(TourCommand.Lost) ? "server*" : "*"))
                File.Copy(file, Path.Combine(_folder, Path.GetFileName(file)));
        if (asked.GetValue(TourCommand.Untranslated)) TextFile.Disguise = ForeignLetters.Write;
        Prefs.Open(_folder);
        LocalizationManager.CurrentLanguage = asked.GetValue(WindowOptions.LanguageOfTexts) ?? Language.English.Name;
        var isNew = _name != OwnSave && SaveJournal.Reached == 0;
        if (isNew)
        {
            var player = TourSave.All.FirstOrDefault(save => save.Name == _name) ?? TourSave.All[0];
            player.Grow();
            player.Spoil();
            if (asked.GetValue(TourCommand.Gifts) && player.Level == LevelWithoutStarChests) EmptyStarChests();
        }
        if (asked.GetValue(TourCommand.Offline)) QVNetMain.uri = NetSettings.Server = NetSettings.None;
        Rng.Play.Seed((ulong)_seed);
        var began = asked.Has(TourCommand.From) ? new DateTime(asked.GetValue(TourCommand.From), DateTimeKind.Utc) : WallClock.UtcNow;
        if (asked.GetValue(TourCommand.Gifts)) began = began.Date.AddHours(Morning);
        if (!asked.GetValue(TourCommand.Together)) WallClock.Set(() => began.AddSeconds(Time.RealNow) + _leap);
        if (asked.Said(TourCommand.Killed) is { Length: > 0 } plan) _killed = new KilledGame(_folder, plan, () => watch.Findings.LastTaps().LastOrDefault());
        watch.ShowStandIns();
        // What is free cannot be cut in two.
        if (_killed != null && Outside.Services.Store is HouseStore store) store.IsFree = false;
        Program.StartGame(link =>
        {
            _link = link;
            _killed?.Overhear(link);
            if (asked.GetValue(TourCommand.Gifts)) link.Sending = (name, body) => Hear(watch, name, body);
        });
        hand.WaitUntil(() => PopupRegistry.Current != null, 30);
        _killed?.Compare(hand);
        if (!isNew || !asked.GetValue(TourCommand.Collected) || _name.EndsWith("plenty", StringComparison.Ordinal)) return;
        hand.WaitForStage();
        TourSave.Collect();
    }

    /// <summary>They share the map's dot with others: with him it has to shine for those alone.</summary>
    private static void EmptyStarChests()
    {
        foreach (var road in (string[])[GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_HARD, GameContext.DIFFICULT_HELL])
            for (var world = 1; world <= GameContext.GetMaxWorldByDifficult(road); world++)
                for (var chest = 1; chest <= StarChests.Extra; chest++) _ = StarChests.Open(world, road, chest);
    }

    private static void Hear(TourWatch watch, string eventName, byte[] body)
    {
        if (TourGain.Read(eventName, body) is { } gain) watch.Gains.Add(gain);
    }

    private void Walk(PlayerHand hand, TourWatch watch)
    {
        // Only an equal purse gets the same answers, and only in different orders can work be shared.
        var saves = TourSave.All.ToList();
        var place = Math.Max(0, saves.FindIndex(save => save.Name == _name));
        var only = saves[place].Only.Length > 0 ? saves[place].Only : _entrances[_walks % _entrances.Length];
        var area = Glance.AllScreens.FirstOrDefault(screen => screen.Name == only)?.Namespace;
        _walks++;
        new Tour(hand, watch, _seed * saves.Count + place + watch.Findings.Moves)
        {
            Entrance = only switch { "" or Glance.Home => null, TabNavigator.ClanPage => () => OpenClan(founds: saves[place].HasPlenty),
                _ => () => Open(only) },
            Ledger = asked.GetValue(TourCommand.Together) || asked.GetValue(TourCommand.Gifts) ? null
                : new TourLedger(Path.Combine(_folder, "..", saves[place].HasPlenty ? "pressed with plenty" : "pressed with nothing"), _name),
            IsElsewhere = page => asked.GetValue(TourCommand.Near) && BigAreas.Contains(page.Namespace) && page.Namespace != area,
            FollowsDots = asked.GetValue(TourCommand.Dots),
            SeeksGifts = asked.GetValue(TourCommand.Gifts),
            LetHoursPass = () => _leap += TimeSpan.FromHours(HoursToRipen),
            IsLate = () => MinutesSpent > ShareToWalk * asked.GetValue(TourCommand.Minutes),
            IsTimeUp = () => (asked.GetValue(TourCommand.Together) || asked.GetValue(TourCommand.Again) || _entrances.Length > 1)
                && ShareOver >= Math.Min(1, (double)_walks / _entrances.Length),
            Haste = asked.GetValue(TourCommand.Together) ? HasteOnHost : 1,
            MovesAlone = asked.GetValue(TourCommand.Alone),
        }.Walk();
    }

    /// <summary>A side mode or an event's game, before the tour.</summary>
    private static void Fly(string flight, PlayerHand hand, TourWatch watch)
    {
        const int Level = 60;
        watch.Findings.NoteMove($"{flight} level: the pilot flies");
        _ = new ModeFlights(hand, new ModePlayer(Level, Guardian: Level, Difficulty: 0, Boss: 0)).All[flight]();
    }

    private void LookAtExhibits(PlayerHand hand, TourWatch watch)
    {
        hand.WaitForStage();
        foreach (var name in asked.Said(TourCommand.Exhibits).Split(','))
        {
            watch.Findings.NoteMove($"gallery {ExhibitOf(name) ?? name}");
            try { GalleryRoom.Enter(ExhibitOf(name) ?? name); }
            catch (Exception e) { Log.Error(e, $"The exhibit of {name}"); }
            // A look would miss a search that soon goes on by itself, and a page without buttons.
            if (hand.WaitUntil(() => StandsThere(name), SecondsToAppear)) watch.Findings.Seen.Add(name);
            watch.Look();
            ServiceWindow.Asking?.Close();
        }
    }

    private static bool StandsThere(string name) =>
        Glance.Top?.GetType().Name == name || ServiceWindow.Asking?.GetType().Name == name
        || Glance.Top?.GetGameObject().GetAll<ITabNavigator>().Exists(page => page.GetType().Name == name) == true;

    /// <summary>A popup without an exhibit of its own is opened at home as it is; so are all of a game that is killed, which needs its own save.</summary>
    private void Open(string name)
    {
        var popup = Glance.AllScreens.FirstOrDefault(type => type.Name == name && type.IsAssignableTo(typeof(IPopup)));
        if (popup != null && (_killed != null || ExhibitOf(name) == null)) PopupRegistry.Current!.GetPopup(popup)?.ShowPopup();
        else if (!GalleryRoom.Enter(ExhibitOf(name) ?? name)) throw new ArgumentException($"There is no popup or exhibit called {name}");
    }

    /// <summary>Who founds a clan sees a master's screens; who does not, the ways into one.</summary>
    private static void OpenClan(bool founds)
    {
        if (CachePvp.Name.Length == 0) CachePvp.Name = "Ada";
        if (founds && CachePvp.clanInfo == null) ClanFounding.Ask(new CSClanCreate("Night Owls", 0, ClanInfo.Closed, 0));
        PopupManager.Instance.ShowClanPopup();
    }

    /// <summary>PopupGift is shown by PopupGiftExhibit or by GiftExhibit.</summary>
    internal static string? ExhibitOf(string popup) =>
        new[] { popup,
            popup.Replace("Popup_", "").Replace("Popup", "") }.FirstOrDefault(name => Classes.That<IExhibit>().Any(type => type.Name == name + "Exhibit"));
}
