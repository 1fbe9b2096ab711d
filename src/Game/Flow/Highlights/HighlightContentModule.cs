using System.Reflection;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>How each highlight looks, and where its button leads. The events and offers say both themselves.</summary>
public sealed partial class HighlightContentModule : Behaviour
{
    private static readonly Lazy<HighlightAttribute[]> elements =
        new(() => [.. Classes.Marked<HighlightAttribute>().Select(owner => owner.GetCustomAttribute<HighlightAttribute>()!)]);

    /// <summary>Running events say here how they are opened.</summary>
    public static Dictionary<HighlightContentType, Action> PopupEvent { get; } = [];

    public static void OnClick_Event(HighlightContentType type)
    {
        if (PassesEventGate()) PopupEvent.GetValueOrDefault(type)?.Invoke();
    }

    public HighlightAttribute? Get(HighlightContentType type) => Array.Find(elements.Value, element => element.Type == type);

    public Action? Action(HighlightContentType type) =>
        Classes.MakeAllBelow<IHighlight>().Find(offer => offer.Type == type) is { } offer ? () => offer.Open(this)
        : PopupEvent.ContainsKey(type) ? () => OpenIfRunning(type)
        : null;

    public void OnClickX2GemShop() => HomeWays.Replace("PopupGemShop", canBack: false, ResourceType.Gem);

    public void OnClickGrowingUp()
    {
        if (HomeWays.IsBusy) return;

        if (HomeWays.Tabs is { } tabs && (Center.Instance.All<IShopPage>().Any() || PopupStageManager.isTop(typeof(PopupHome))))
            tabs.OnClickBtnShop(TabShopType.Hot);
        else HomeWays.Replace("PopupGemShop", canBack: false, ResourceType.None);
    }

    // It may have ended while its panel was looked at.
    private static void OpenIfRunning(HighlightContentType type)
    {
        if (IsRunning(live => live.HighlightContentType == type)) OnClick_Event(type);
    }

    private static bool CanGo() => !HomeWays.IsBusy && HomeWays.IsOnline();

    private static bool IsRunning(Func<ILiveEvent, bool> isMeant) =>
        Center.Instance.All<ILiveEvent>().Any(live => live is { Available: true, State: not EventState.ComingSoon } && isMeant(live));

    private static bool PassesEventGate(Func<ILiveEvent, bool>? isMeant = null) => HomeWays.IsOn(HomeWays.Switches.btnEvent)
        && Gates.Events.Asks() && (isMeant == null || IsRunning(isMeant)) && CanGo();
}

public static class LiveEventHighlights
{
    /// <summary>For an event that has a panel among the highlights; others stay without.</summary>
    public static void OpensFromHighlights(this ILiveEvent live, Action open)
    {
        if (live.HighlightContentType is not HighlightContentType.None and var type) HighlightContentModule.PopupEvent[type] = open;
    }
}

/// <summary>Which of an event's offers a pack popup is to show: the first active one between two places.</summary>
public sealed record EventPackChoice(string Event, int From, int To);
