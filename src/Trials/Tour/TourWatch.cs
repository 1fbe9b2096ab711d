namespace Quorvel.Game.Flow;

/// <summary>
/// The tour's eyes and ears: notes the screens that come and all that is wrong with them. Keeps the game from ending or leaving its window meanwhile.
/// </summary>
public sealed class TourWatch : IDisposable
{
    private const int LinesOfError = 4;
    private const float LongestEmptiness = 10;

    /// <summary>A new screen gets the time to count its numbers up and let its stars fall.</summary>
    private const float SecondsOfEntrance = 3;

    private readonly PlayerHand _hand;
    private readonly DrawList _picture = new();
    private readonly HashSet<string> _met = [];
    private readonly HashSet<string> _told = [];
    private readonly Action<string> _usualBrowser = SCNewNotify.Browser;
    private int _callsOutside;

    public TourWatch(PlayerHand hand)
    {
        _hand = hand;
        Log.Written += OnLine;
        Sprites.Missed += OnMissedPicture;
        Terms.Missed += OnMissedTerm;
        World.InsteadOfQuitting = () => _callsOutside++;
        SCNewNotify.Browser = _ => _callsOutside++;
    }

    public TourFindings Findings { get; } = new();

    /// <summary>Of the last step. Whoever wants to know lets it hear what leaves for the server.</summary>
    public List<TourGain> Gains { get; } = [];

    /// <summary>Told the name of each screen when it first stands there.</summary>
    public Action<string>? FirstSight { get; init; }

    /// <summary>What was asked for is no popup: it stands in the gallery itself.</summary>
    public bool IsAboutGallery { get; set; }

    /// <summary>Goes up with all that happens and cannot be seen.</summary>
    public long UnseenChanges => Prefs.Changes + _callsOutside;

    public void Dispose()
    {
        Log.Written -= OnLine;
        Sprites.Missed -= OnMissedPicture;
        Terms.Missed -= OnMissedTerm;
        World.InsteadOfQuitting = null;
        SCNewNotify.Browser = _usualBrowser;
    }

    /// <summary>The stand-ins show their windows, but no thread is started and the clipboard stays untouched. Call it once the save is open.</summary>
    public void ShowStandIns()
    {
        Outside.HasWindow = true;
        QuorvelThreadUtils.StayInline();
        // It wants to see what lies behind every purchase.
        if (Outside.Services.Store is HouseStore store) store.IsFree = true;
        if (Outside.Services.Ads is HouseAds ads) ads.IsFree = true;
        Outside.Services.Copy = _ => _callsOutside++;
        Outside.Services.Paste = () => $"pasted{_callsOutside++}";
    }

    /// <summary>Lets the screen come to rest and checks it. None when a player would be stuck here.</summary>
    public Glance? Look()
    {
        if (!_hand.WaitForStage()) return Stuck($"The stage stays locked at {new Glance().Screen}");
        var glance = AtRest();
        if (NamesOf(glance).Any(name => !_met.Contains(name)))
        {
            _hand.Wait(SecondsOfEntrance);
            glance = AtRest();
        }
        DrawAll();
        CheckPurse();
        // The gallery shows cut texts on purpose behind its popups.
        if (glance.Screen != Glance.Gallery || IsAboutGallery)
        {
            CheckLabels(glance);
            foreach (var fault in ButtonColours.FaultsOf(glance).Concat(WaysBack.FaultsOf(glance)).Concat(LitDots.FaultsOf(glance))) Findings.NoteFault(fault);
        }
        Note(glance);
        if (glance.Screen == Glance.Home && !HasHomeButtons(glance)) return Stuck("Home is without its buttons");
        return glance;
    }

    /// <summary>Pictures are looked up only when they are drawn.</summary>
    public void DrawAll() => _picture.Build();

    private Glance AtRest()
    {
        var glance = new Glance();
        for (var since = Time.RealNow; !Glance.IsInFight && Time.RealNow - since < LongestEmptiness;)
        {
            var before = glance;
            var count = before.Controls.Count;
            _hand.Wait(0.4);
            if (PlayerHand.IsKeptWaiting && !_hand.WaitForStage()) break;
            glance = new Glance();
            var isFilled = glance.Screen == Glance.Home ? HasHomeButtons(glance) : count > 0;
            if (isFilled && glance.Screen == before.Screen && glance.Controls.Count == count) break;
        }
        return glance;
    }

    private void Note(Glance glance)
    {
        Findings.Seen.UnionWith(glance.Pages);
        foreach (var name in NamesOf(glance))
            if (_met.Add(name)) FirstSight?.Invoke(name);
    }

    private static IEnumerable<string> NamesOf(Glance glance) => glance.Pages.Append(glance.Screen);

    private void CheckLabels(Glance glance)
    {
        var suspects = LabelFaults.Of(glance).Where(fault => !_told.Contains(fault.What)).ToArray();
        if (suspects.Length == 0) return;
        _hand.Wait(0.3);
        foreach (var (what, where) in LabelFaults.Of(new Glance()))
            if (suspects.Any(suspect => suspect.What == what && Vector2.Distance(suspect.Where.Centre, where.Centre) < 0.1f) && _told.Add(what))
                Findings.NoteFault(what);
    }

    private void CheckPurse()
    {
        foreach (var (name, amount) in new[] { ("gold", CacheGame.GetTotalCoin()), ("gems", CacheGame.GetTotalGem()), ("energy", CacheGame.GetTotalEnergy()) })
            if (amount < 0) Findings.NoteFault($"The purse is below zero: {name}");
    }

    private static bool HasHomeButtons(Glance glance) => glance.Controls.Exists(control => control.Widget.Object.GetInParent<PopupHome>() != null);

    private Glance? Stuck(string why)
    {
        Findings.NoteFault(why);
        return null;
    }

    private void OnLine(LogKind kind, string text)
    {
        if (kind == LogKind.Error) Findings.NoteFault($"An error was logged: {string.Join("\n    ", text.Split('\n').Take(LinesOfError))}");
    }

    private void OnMissedPicture(string name) => Findings.NoteFault($"A picture is missing: {name}");

    private void OnMissedTerm(string term) => Findings.NoteFault($"A term is missing: {term}");
}
