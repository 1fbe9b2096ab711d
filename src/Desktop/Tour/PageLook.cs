namespace Quorvel.Desktop;

/// <summary>What a page shows at each of its places while somebody watches it: several things where something blinks, runs or is drawn by chance.</summary>
internal sealed class PageLook
{
    private const int Glances = 6;

    /// <summary>In step with nothing that blinks.</summary>
    private const double SecondsBetween = 0.37;
    private const float LeastAlpha = 0.05f;
    private const string Nothing = "nothing";

    private readonly Dictionary<string, HashSet<string>> _shown = [];

    public PageLook(PlayerHand hand, IPopup page)
    {
        for (var glance = 0; glance < Glances; glance++)
        {
            hand.Wait(SecondsBetween);
            var now = Canvas.Shown().Where(shown => shown.Alpha > LeastAlpha && IsOn(page, shown.Widget))
                .GroupBy(shown => ScreenControl.PathOf(shown.Widget.Object), shown => Glance.ContentOf(shown.Widget))
                .ToDictionary(same => same.Key, same => string.Join(' ', same));
            foreach (var place in now.Keys.Except(_shown.Keys)) _shown[place] = glance > 0 ? [Nothing] : [];
            foreach (var (place, contents) in _shown) contents.Add(now.GetValueOrDefault(place, Nothing));
        }
    }

    public bool IsEmpty => _shown.Count == 0;

    /// <summary>What never changed while it was watched.</summary>
    public Dictionary<string, string> Steady => _shown.Where(place => place.Value.Count == 1).ToDictionary(place => place.Key, place => place.Value.Single());

    /// <summary>The places at which it never shows what all of the others always show.</summary>
    public Dictionary<string, string> DifferencesFrom(PageLook[] others) =>
        (from place in others.SelectMany(other => other._shown.Keys).Union(_shown.Keys)
         let usual = others.SelectMany(other => other.At(place)).Distinct().ToArray()
         where usual.Length == 1 && !At(place).Contains(usual[0])
         select (place, usual[0])).ToDictionary(found => found.place,
             found => $"{found.place} shows {string.Join(" or ", At(found.place))}, opened anew {found.Item2}");

    private IEnumerable<string> At(string place) => _shown.GetValueOrDefault(place) ?? [Nothing];

    /// <summary>Home's tabs and their pages are no popups of their own.</summary>
    private static bool IsOn(IPopup page, Widget widget) =>
        widget.Object.GetInParent<IPopup>() is var holder && (holder == page || page is PopupHome && holder is null or ITabNavigator);
}
