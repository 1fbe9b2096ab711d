using System.Text.RegularExpressions;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>
/// Presses the buttons of one page after the other, always as the same grown player with a clan and a full purse, whose line to his own server is open. Where a
/// press has changed something, all begins anew before the next.
/// </summary>
internal sealed partial class PressVisits : IDisposable
{
    private const double LongestStart = 60, LongestWay = 15, SecondsToSettle = 1, SecondsBack = 0.7, BetweenLooks = 0.25, LongestClip = 6;
    private const int LooksAfterPress = 5, MostAnswers = 3, MostSteps = 3, MostOfWords = 30, Plenty = 1_000_000;

    private static readonly Dictionary<string, Action<int>> Purses = new()
    {
        ["gold"] = CacheGame.SetTotalCoinRuvoQB, ["gem"] = CacheGame.SetTotalGemRuvoQB, ["energy"] = CacheGame.SetTotalEnergyRuvoQB,
        ["trialcoin"] = coins => AntiCheat.SetInt("NumberResourceModeTrial", coins),
    };

    private readonly PlayerHand _hand = new();
    private readonly WorkFolder _saved = new("presses"), _work = new("presses");
    private readonly TourWatch _watch;

    private long _stored;
    private PressNotes? _notes;
    private string _exhibit = "";
    private bool _isAtHome;
    private IPopup? _top;
    private string[] _paths = [];
    private HashSet<string> _look = [];
    private SortedDictionary<string, string> _save = [];

    public PressVisits()
    {
        SameNoon.Prepare();
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", "all");
        Fonts.Current = new SkiaFont();
        _watch = new TourWatch(_hand);
        var dice = Begin();
        Prefs.Open(_saved.FullName);
        GrownPlayer.Grow();
        FillPurse();
        GrownPlayer.ComeHome(_hand, _watch, _ => { }, dice);
        End();
        FillStore();
    }

    private long StoreLength => new FileInfo(Path.Combine(_work.FullName, "server.db-wal")) is { Exists: true } file ? file.Length : 0;

    public void Dispose()
    {
        End();
        _watch.Dispose();
        _saved.Dispose();
        _work.Dispose();
    }

    /// <summary>For each button, or several in a row that do the same, its lines.</summary>
    /// <param name="moment">The gallery's name for another moment of the page.</param>
    public List<string[]> Press(Type page, string? moment = null)
    {
        (_exhibit, _isAtHome) = (moment ?? TourVisit.ExhibitOf(page.Name) ?? page.Name, false);
        if (!Start(page))
        {
            _isAtHome = true;
            if (moment != null || !page.IsAssignableTo(typeof(IPopup)) || !Start(page)) return [];
        }
        var (paths, told, known, dear) = (_paths, new List<PressedButton>(), new HashSet<string>(), new List<(int Place, string Currency, int Price)>());
        foreach (var (place, path) in paths.Index())
        {
            // Of many that only lead to the same the last is enough.
            var kind = Digits().Replace(path, "");
            if (known.Contains(kind) && paths.Skip(place + 1).Any(other => Digits().Replace(other, "") == kind)) continue;
            if (_notes != null && !Restore(page)) break;
            if (Buttons(page).Find(control => control.Path == path) is not { } control) continue;
            var words = control.Words is { Length: > 0 } text ? " " + PressNotes.Quoted(text, MostOfWords) : "";
            if (Press(control) is not { Length: > 0 } left) continue;
            if (_notes!.OnlyLeads) known.Add(kind);
            if (_notes.Price.FirstOrDefault(price => Purses.ContainsKey(price.Currency)) is { Amount: > 0 } price)
                dear.Add((told.Count, price.Currency, price.Amount));
            told.Add(new PressedButton(path, NameOf(path, paths), words, left));
        }
        foreach (var (place, currency, price) in dear)
            if (AtItsPrice(page, told[place].Path, currency, price) is { Length: > 0 } wrong)
                told[place] = told[place] with { Left = [.. told[place].Left, wrong] };
        return PressedButton.Lines(told);
    }

    /// <summary>Who has just the price pays it, and who has one less does not; else that is a line.</summary>
    private string AtItsPrice(Type page, string path, string currency, int price)
    {
        foreach (var held in new[] { price, price - 1 })
        {
            if (!Restore(page) || Buttons(page).Find(control => control.Path == path) is not { } control) return "";
            Purses[currency](held);
            Press(control);
            // Who hands something over and only then asks for the price gets none, and an error.
            var isPaid = _notes!.Price.Contains((currency, price)) || _notes.HasFailed;
            FillPurse();
            if (isPaid != (held == price)) return $"  {(isPaid ? "even" : "not")} with {held} {currency}";
        }
        return "";
    }

    /// <summary>As much of its path as no other has.</summary>
    private static string NameOf(string path, string[] all)
    {
        var parts = path.Split('/');
        for (var from = parts.Length - 1; from > 0; from--)
            if (string.Join('/', parts[from..]) is var name && all.Count(other => other.EndsWith("/" + name, StringComparison.Ordinal)) == 1) return name;
        return path;
    }

    private static Rng Begin()
    {
        var dice = SameNoon.Begin(Language.English.Name);
        Outside.HasWindow = true;
        QuorvelThreadUtils.StayInline();
        return dice;
    }

    private static void End()
    {
        ServiceWindow.Asking?.Close();
        NetManager.Instance.Stop();
        World.Reset();
    }

    /// <summary>False when the page does not open there.</summary>
    private bool Start(Type page)
    {
        End();
        // An exhibit brings its event along, which the server's own would replace.
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", _isAtHome ? "all" : null);
        var dice = Begin();
        foreach (var file in Directory.EnumerateFiles(_saved.FullName))
            File.Copy(file, Path.Combine(_work.FullName, Path.GetFileName(file)), overwrite: true);
        Prefs.Open(_work.FullName);
        if (_isAtHome) Program.StartGame(Overhear, dice);
        else
        {
            Scenes.Open("Gallery");
            Program.OpenLine(Overhear, dice);
            // Home alone would ask for this word, and with it for every event.
            Simple.Center.Instance.GetOrCreate<SCHomeOK>();
        }
        if (!_hand.WaitUntil(() => NetManager.Instance.IsOnline && (Career.IsAtHome || !_isAtHome), LongestStart))
            throw new TimeoutException("The game never came home");
        if (Outside.Services.Store is HouseStore store) store.IsFree = false;
        _hand.Wait(SecondsToSettle);
        // It answers, but does nothing of its own accord.
        Scenes.FindObject("Seconds of the server")?.Destroy();
        _save = Prefs.Export(_ => true);
        return Open(page);
    }

    private void Overhear(DirectLink link) => link.Sending = (name, body) => _notes?.Hear(name, body);

    /// <summary>As it was before the last press: a step back, the page opened once more, or all anew where it still looks otherwise.</summary>
    private bool Restore(Type page)
    {
        if (StoreLength != _stored) return Start(page);
        var look = _look;
        if (!_notes!.HasLeftTraces && GoBack() && look.IsSubsetOf(Look(page))) return true;
        if (_notes!.HasLeftTraces) Prefs.Import(_save, _ => true);
        if (Open(page) && look.IsSubsetOf(Look(page))) return true;
        return Start(page);
    }

    private bool GoBack()
    {
        for (var steps = 0; steps < MostSteps && Glance.Top != _top; steps++)
        {
            _hand.PressBack();
            _hand.Wait(SecondsBack);
        }
        return Glance.Top == _top;
    }

    /// <summary>Its buttons, and all that is written on it; no times.</summary>
    private static HashSet<string> Look(Type page) =>
    [
        .. Buttons(page).Select(control => control.Path),
        .. new Glance().Front.Where(shown => shown.Widget is Label or Button && Lies(shown.Widget.Object, page))
            .Select(shown => $"{ScreenControl.PathOf(shown.Widget.Object)} {Glance.ContentOf(shown.Widget)}"),
    ];

    private bool Open(Type page)
    {
        _notes = null;
        ServiceWindow.Asking?.Close();
        Rng.Play.Seed(1);
        var isKnown = false;
        try { isKnown = _isAtHome ? OpenAtHome(page) : GalleryRoom.Enter(_exhibit, alsoBare: false); }
        catch (Exception e) { Log.Error(e, $"Opening {page.Name}"); }
        if (!isKnown || !_hand.WaitUntil(() => PageVisits.IsThere(page), LongestWay)) return false;
        FillPurse();
        _hand.Wait(SecondsToSettle);
        (_stored, _top, _paths, _look) = (StoreLength, Glance.Top, [.. Buttons(page).Select(control => control.Path)], Look(page));
        // What moves by itself says nothing.
        _hand.Wait(BetweenLooks);
        _look.IntersectWith(Look(page));
        return true;
    }

    /// <summary>Exhibits show purses of their own. No mission may count it.</summary>
    private static void FillPurse()
    {
        foreach (var fill in Purses.Values) fill(Plenty);
        Prefs.SetSecureInt(HouseCredit.BalanceKey, Plenty);
    }

    /// <summary>What only the server counts.</summary>
    private void FillStore()
    {
        using var store = PlayerStore.Open(Path.Combine(_saved.FullName, "server.db"));
        store.Run("UPDATE player SET record = json_set(record, '$.medal', $0)", Plenty);
        store.Run("INSERT OR REPLACE INTO explorer SELECT id, json_object('points', $0) FROM player", Plenty);
    }

    private bool OpenAtHome(Type page)
    {
        _hand.GoHome();
        if (PopupRegistry.Current?.GetPopup(page) is not { } popup) return false;
        popup.ShowPopup();
        return true;
    }

    /// <summary>Of like rows the first, the next that looks otherwise, and the last: what can be claimed lies between claimed and locked ones.</summary>
    private static List<ScreenControl> Buttons(Type page)
    {
        var all = new Glance().Controls.FindAll(control => control.Widget is Button and not CloseButton && Lies(control.Widget.Object, page));
        var some = all.GroupBy(control => RowNumber().Replace(control.Path, ""))
            .SelectMany(same => same.DistinctBy(LookOf).Take(2).Append(same.Last())).ToHashSet();
        return all.FindAll(some.Contains);
    }

    /// <summary>Its own picture, and which signs lie on it; not what it offers.</summary>
    private static string LookOf(ScreenControl control) => Glance.ContentOf(control.Widget) + string.Concat(control.Widget.Object.GetAll<Picture>()
        .Where(sign => sign.InPlay).Select(sign => sign.Object.Name).Distinct().Select(name => $" {name}"));

    private static bool Lies(SceneObject? thing, Type page)
    {
        while (thing != null && !thing.Behaviours.Any(page.IsInstanceOfType)) thing = thing.Parent;
        return thing != null;
    }

    private string[] Press(ScreenControl control)
    {
        Rng.Play.Seed(1);
        Rng.Looks.Seed(1);
        // Another one would be dropped.
        Notifier.Instance?.ResetShowing();
        using var notes = _notes = new PressNotes(_watch);
        if (control.Place != null) _hand.Use(control);
        else ((Button)control.Widget).Click();
        for (var answers = 0; answers <= MostAnswers; answers++)
        {
            for (var look = 0; look < LooksAfterPress; look++)
            {
                _hand.Wait(BetweenLooks);
                notes.Look();
            }
            if (ServiceWindow.IsPlaying)
            {
                notes.Add("clip");
                _hand.WaitUntil(() => !ServiceWindow.IsPlaying, LongestClip);
                continue;
            }
            if (Glance.Top == _top || YesOf(Glance.Top) is not { InPlay: true } yes) break;
            notes.Add("yes");
            yes.Click();
        }
        if (Popup_Waiting.Instance is { fadeObject.Active: true }) notes.Add("waits");
        return notes.Told();
    }

    /// <summary>Of a question to which the press has led.</summary>
    private static Button? YesOf(IPopup? top) => top switch
    {
        PopupNotice { AsksNothing: false } notice => notice.bOK.GetAll<Button>().FirstOrDefault(),
        PopupPurchase store => store.TakeButton.GetAll<Button>().FirstOrDefault(),
        _ => null,
    };

    [GeneratedRegex(@"#\d+|(?<=/item)\d+")]
    private static partial Regex RowNumber();

    [GeneratedRegex(@"#?\d+")]
    private static partial Regex Digits();
}
