using Simple;

namespace Quorvel.Game.Flow;

/// <summary>The panel of each highlight, and where its button leads.</summary>
public sealed partial class HighlightContentModule : Behaviour
{
    public Element[] elements = [];

    /// <summary>Running events say here how they are opened.</summary>
    public static Dictionary<HighlightContentType, Action> PopupEvent { get; } = [];

    public static void OnClick_Event(HighlightContentType type)
    {
        if (PassesEventGate()) PopupEvent.GetValueOrDefault(type)?.Invoke();
    }

    public Element? Get(HighlightContentType type) => Array.Find(elements, element => element.Type == type);

    public Action? Action(HighlightContentType type) =>
        Get(type) is { Action.Empty: false } element ? () => element.Action.Invoke() : PopupEvent.ContainsKey(type) ? () => OpenIfRunning(type) : null;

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
        && HomeWays.HasReached(RemoteConfigManager.Config.levelUnlockEvent, HomeWays.BestNormalLevel) && (isMeant == null || IsRunning(isMeant)) && CanGo();

    /// <summary>Without an action, the button does what the event has put into <see cref="PopupEvent"/>.</summary>
    [SettingsGroup]
    public sealed class Element
    {
        public HighlightContentType Type;
        public SceneObject Template = null!;
        [TermName] public string Term = "";
        [PictureName] public string Icon = "";
        public EventCalls Action = new();
    }
}
