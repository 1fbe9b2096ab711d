namespace Quorvel.Game.Flow;

/// <summary>The red dots in view, and what each of them calls to. A dot promises that a tap brings something.</summary>
public static class LitDots
{
    private const float LeastAlpha = 0.3f;

    private static readonly string[] Pictures = ["dot", "dot_plain"];

    /// <summary>What some pages say in the colour of good news.</summary>
    private static readonly string[] Refusals =
    [
        "notify_internet_connection_required", "notifi_failed_to_connect", "notifi_pvp_disconnect_server", "notifi_comeback_tomorrow", "sold_out", "claimed",
        "limit_reached", "notifi_claimed_reward", "msg_you_claimed", "msg_cant_claim", "msg_event_ended", "msg_event_ended_mail", "msg_event_coming_soon",
        "label_coming_soon", "not_enough_currency", "notifi_not_enough_coin", "notifi_pvp_more_gold", "msg_chest_warning_endless",
        "msg_complete_this_level_to_claim_your_rewards", "msg_not_started_yet", "m_iap_first_purchase",
    ];

    /// <summary>The words on screen, when they only tell a player that he gets nothing.</summary>
    public static string? Refusal => Notifier.Instance is { Showing: true } toast
        && (toast.IsRefusal || Refusals.Any(term => IsFrom(toast.lNotification.Text, LocalizationManager.GetTranslation(term)))) ? toast.lNotification.Text
        : Glance.Top is PopupNotice { AsksNothing: true } notice ? notice.oldContent : null;

    public static IEnumerable<string> FaultsOf(Glance glance)
    {
        foreach (var button in ButtonsIn(glance.Front))
            if (button.Dull || button is { Usable: false, Selected: false } || ButtonColours.ColourOf(button) == ButtonColours.Grey)
                yield return $"A red dot hangs on a grey button: {ScreenControl.PathOf(button.Object)}";
    }

    public static HashSet<Widget> ButtonsOf(Glance glance) => [.. ButtonsIn(glance.Widgets)];

    public static bool CanBearOne(Widget button) =>
        button.Object.GetAll<Picture>(alsoInactive: true).Exists(picture => Pictures.Contains(picture.Sprite));

    private static IEnumerable<Button> ButtonsIn(IEnumerable<ShownWidget> shown) =>
        shown.Where(one => one.Widget is Picture dot && one.Alpha > LeastAlpha && Pictures.Contains(dot.Sprite)).Select(one => ButtonOf(one.Widget))
            .OfType<Button>();

    /// <summary>The button that it hangs under, or the one beside it that it covers.</summary>
    private static Button? ButtonOf(Widget dot) => dot.Object.GetInParent<Button>() ?? dot.Object.Parent?.GetAll<Button>()
        .Find(button => button.InPlay && !button.WorldBounds.And(dot.WorldBounds).IsEmpty);

    /// <summary>A number may have been filled in.</summary>
    private static bool IsFrom(string shown, string text) => text.IndexOf("%{", StringComparison.Ordinal) is var gap and >= 0
        ? shown.StartsWith(text[..gap], StringComparison.Ordinal) && shown.EndsWith(text[(text.LastIndexOf('}') + 1)..], StringComparison.Ordinal)
        : shown == text;
}
