using Simple;

namespace Quorvel.Game.Flow;

/// <summary>Which of an event's offers a pack popup is to show: the first active one between two places.</summary>
public sealed record EventPackChoice(string Event, int From, int To);

/// <summary>The panel of each highlight, and where its button leads.</summary>
public sealed class HighlightContentModule : Behaviour
{
    private const int Wing7Pack = 16, StarLightPack = 15;

    public Element[] elements = [];

    /// <summary>Running events say here how they are opened.</summary>
    public static Dictionary<HighlightContentType, Action> PopupEvent { get; } = [];

    public static void OnClick_Event(HighlightContentType type)
    {
        if (PassesEventGate(null)) PopupEvent.GetValueOrDefault(type)?.Invoke();
    }

    public Element? Get(HighlightContentType type) => Array.Find(elements, element => element.Type == type);

    public Action? Action(HighlightContentType type) =>
        Get(type) is { Action.Empty: false } element ? () => element.Action.Invoke() : PopupEvent.ContainsKey(type) ? () => OnClick_Event(type) : null;

    public void OnClick_Xmas() => OpenEvent("WrapperChristmas", "Popup_EventChristmas");

    public void OnClick_NewYear() => OpenEvent("WrapperNewYearExpand", "Popup_EventNewYear_2022");

    public void OnClick_LunarNewYear() => OpenEvent("WrapperLNY", "Popup_Events_LNY");

    public void OnClickBlackFriday() => OpenEvent("WrapperBlackFriday", "PopupEvent_BlackFriday");

    public void OnClickMidAutumn() => OpenEvent("WrapperMidAutumnExpand", "Popup_EventMidAutumn_2022");

    public void OnClickMidAutumn2023() => OpenEvent("WrapperMidAutumn2023", "PopupMidAutumn2023");

    public void OnClickHalloween() => OpenEvent("WrapperHalloween", "Popup_EventHalloween");

    public void OnClickHunting() => OpenEvent("WrapperHuntingSeason", "PopupHuntingSeason");

    public void OnClickEvent7Days() => OpenEvent("WrapperEvent7Days", "PopupEvent7Days");

    public void OnClick_TitanPack() => OpenPack("PopupCardEventPack", new("Christmas", 0, 4));

    public void OnClick_JuggernautPack() => OpenPack("PopupCardEventPack", new("Lunar", 0, 4));

    public void OnClick_Engine() => OpenPack("PopupEngineXmas", new("Christmas", 4, 5));

    public void OnClick_Limited2022() => OpenPack("Popup2022LimitedPack", new("Login7Days", 0, 1));

    public void OnClickX2GemShop() => HomeWays.Replace("PopupGemShop", canBack: false, ResourceType.Gem);

    public void OnClickWing7() => OpenSale("PopupSaleWingPack", Wing7Pack);

    public void OnClickStarLight() => OpenSale("PopupSaleDrone", StarLightPack);

    /// <summary>The card is only shown; nothing sells it.</summary>
    public void OnClickZipZapCard() => _ = CanGo();

    public void OnClick_Gacha()
    {
        if (IsRunning("WrapperChristmasGaCha") && CanGo()) HomeWays.Replace("Popup_EventGaChaChristmas", canBack: false);
    }

    public void OnClickLunar()
    {
        if (HomeWays.IsBusy) return;

        Flight.Choose(Flight.In(TypeEvent.Lunar));
        HomeWays.Replace("PopupEvent2020", canBack: false);
    }

    public void OnClickGrowingUp()
    {
        if (HomeWays.IsBusy) return;

        if (HomeWays.Tabs is { } tabs && (Center.Instance.All<IShopPage>().Any() || PopupStageManager.isTop(typeof(PopupHome)))) tabs.OnClickBtnShop(TabShopType.Hot);
        else HomeWays.Replace("PopupGemShop", canBack: false, ResourceType.None);
    }

    public void OnClickDuckRace()
    {
        if (PassesEventGate("WrapperDuckRace")) LoadingSceneManager.Instance.LoadSceneHomeUI("LevelDuckRace");
    }

    private static bool CanGo() => !HomeWays.IsBusy && HomeWays.IsOnline();

    private static bool IsRunning(string wrapper) => Center.Instance.All<ILiveEvent>().Any(running => running is { Available: true, State: not EventState.ComingSoon } && running.GetType().Name == wrapper);

    private static bool PassesEventGate(string? wrapper) => HomeWays.IsOn(HomeWays.Switches.btnEvent)
        && HomeWays.HasReached(RemoteConfigManager.Config.levelUnlockEvent, HomeWays.BestNormalLevel) && (wrapper == null || IsRunning(wrapper)) && CanGo();

    private static void OpenEvent(string wrapper, string popup)
    {
        if (PassesEventGate(wrapper)) HomeWays.Replace(popup, canBack: false);
    }

    private static void OpenPack(string name, EventPackChoice choice)
    {
        if (!CanGo() || HomeWays.Prepare(name, choice) is not { } popup) return;

        HomeWays.CloseAll();
        popup.ShowPopup();
    }

    private static void OpenSale(string name, int pack)
    {
        if (!HomeWays.IsBusy) HomeWays.Prepare(name, pack)?.ShowPopupReplace(canBack: false);
    }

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
