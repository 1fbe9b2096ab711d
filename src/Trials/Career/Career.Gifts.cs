namespace Quorvel.Game.Flow;

// What a person finds who goes wherever a red dot calls him.
public sealed partial class Career
{
    /// <summary>Some dots stay: they call to what costs something. What he leaves on a page calls again when he next comes home.</summary>
    private const int MostTapsOfOne = 8, MostTapsOfVisit = 40;

    /// <summary>What home shows by itself, then all that dots lead to and that costs nothing.</summary>
    public void TakeAllThatIsFree()
    {
        _ = TakeGifts();
        var seen = new HashSet<string>();
        while (CallAtHome(seen) is { } way)
        {
            var taps = new Dictionary<string, int>();
            _hand.Use(way);
            // A tab of home's is no popup: what calls on it comes a moment later.
            _hand.Wait(SecondsToSettle);
            PressUntil(() => RestsAtHome, $"No way back from what calls at {way.Path}", controls => Gift(controls, taps));
        }
    }

    private ScreenControl? CallAtHome(HashSet<string> seen)
    {
        PressUntil(() => RestsAtHome, "Home never came free");
        var glance = new Glance();
        var called = LitDots.ButtonsOf(glance);
        return glance.Controls.Find(control => called.Contains(control.Widget) && IsFree(control) && seen.Add(control.Path));
    }

    /// <summary>What calls on a page, or hands something over there; its other tabs last, or they would cost him all his taps.</summary>
    private static ScreenControl? Gift(List<ScreenControl> controls, Dictionary<string, int> taps)
    {
        if (taps.Values.Sum() >= MostTapsOfVisit) return null;
        var glance = new Glance();
        var (called, tabs) = (LitDots.ButtonsOf(glance), glance.Tabs.Select(tab => tab.Path).ToHashSet());
        var gift = controls
            .Where(control => IsFree(control) && (called.Contains(control.Widget) || ButtonColours.HandsOver((Button)control.Widget))
                && taps.GetValueOrDefault(control.Path) < MostTapsOfOne)
            .MinBy(control => tabs.Contains(control.Path));
        if (gift != null) taps[gift.Path] = taps.GetValueOrDefault(gift.Path) + 1;
        return gift;
    }

    private static bool IsFree(ScreenControl control) =>
        control.Widget is Button { Usable: true, Selected: false, IsAtStake: false } button && !ButtonColours.AsksForSomething(button)
            && ButtonColours.ColourOf(button) != ButtonColours.Grey;
}
