using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>Opens one page after the other, each at the same noon and with the same dice, whatever was opened before it.</summary>
/// <param name="look">Told each page that stands there, and a name for what it shows.</param>
internal sealed class PageVisits(string language, Action<Type, string, PlayerHand> look)
{
    private const double SecondsToSettle = 2, SecondsOfResult = 4, MostSecondsToSettle = 12;

    /// <summary>A level's result comes after its end, and a war's page after the server's answer.</summary>
    private const int MostSecondsToCome = 15;

    private readonly PlayerHand _hand = new();
    private readonly HashSet<Type> _shown = [];

    /// <summary>As an exhibit shows it, who knows what belongs on it; else as a grown player has it at home, or bare. Answers those that stood there.</summary>
    public HashSet<Type> Make(Type[] pages)
    {
        Prepare();
        foreach (var page in pages)
        {
            _ = BeginAnew();
            if (Try(page, () => GalleryRoom.Enter(TourVisit.ExhibitOf(page.Name) ?? page.Name, alsoBare: false))) continue;
            if (page.IsAssignableTo(typeof(IPopup)) && TryAtHome(page)) continue;
            _ = BeginAnew();
            _ = Try(page, () => GalleryRoom.Enter(page.Name));
        }
        return _shown;
    }

    /// <summary>The same pages at their other moments. Answers those that no exhibit shows.</summary>
    public List<string> MakeMoments(Type[] pages)
    {
        Prepare();
        var missing = new List<string>();
        foreach (var (page, exhibits) in PageMoments.All.Where(known => pages.Contains(known.Page)))
            foreach (var exhibit in exhibits)
            {
                _ = BeginAnew();
                var name = exhibit.StartsWith(page.Name, StringComparison.Ordinal) ? exhibit : $"{page.Name}-{exhibit}";
                if (!Try(page, () => GalleryRoom.Enter(exhibit, alsoBare: false), name)) missing.Add(name);
            }
        return missing;
    }

    private static void Prepare()
    {
        SameNoon.Prepare();
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", "all");
        Fonts.Current = new SkiaFont();
    }

    private Rng BeginAnew()
    {
        var dice = SameNoon.Begin(language);
        // Else a service's window would not come, or come at its own time.
        Outside.HasWindow = true;
        QuorvelThreadUtils.StayInline();
        return dice;
    }

    private bool TryAtHome(Type page)
    {
        var dice = BeginAnew();
        using var watch = new TourWatch(_hand);
        using var save = new WorkFolder("pages");
        Prefs.Open(save.FullName);
        GrownPlayer.Grow();
        GrownPlayer.ComeHome(_hand, watch, _ => { }, dice);
        _hand.GoHome();
        var isShown = Try(page, () => PopupRegistry.Current?.GetPopup(page) is { } popup && Show(popup));
        NetManager.Instance.Stop();
        return isShown;
    }

    private bool Try(Type page, Func<bool> open, string? name = null)
    {
        // A service's window outlives its scene and would cover all that come after it.
        ServiceWindow.Asking?.Close();
        var isKnown = true;
        try { isKnown = open(); }
        catch (Exception e) { Log.Error(e, $"Opening {page.Name}"); }
        if (!isKnown) return false;
        for (var waited = 0; waited < MostSecondsToCome && !IsThere(page); waited++) _hand.Wait(1);
        WaitForLastButton();
        if (!IsThere(page)) return false;
        look(page, name ?? page.Name, _hand);
        _shown.Add(page);
        return true;
    }

    /// <summary>What is won comes piece by piece, and the way on after it.</summary>
    private void WaitForLastButton()
    {
        var until = Time.RealNow + MostSecondsToSettle;
        for (var (before, now) = (-1, Buttons); (before != now || now == 0) && Time.RealNow < until; (before, now) = (now, Buttons))
            _hand.Wait(Glance.Top is IConfirm ? SecondsOfResult : SecondsToSettle);
    }

    private static int Buttons => new Glance().Controls.Count;

    internal static bool IsThere(Type page) => ServiceWindow.Asking is { } above
        ? above.GetType() == page : Glance.Top?.GetType() == page || new Glance().Pages.Contains(page.Name);

    private static bool Show(IPopup popup)
    {
        popup.ShowPopup();
        return true;
    }
}
