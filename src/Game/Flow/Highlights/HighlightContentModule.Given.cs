namespace Quorvel.Game.Flow;

/// <summary>More ways that a panel's button could lead. None of today's panels needs one: a running event says itself how it is opened.</summary>
public partial class HighlightContentModule
{
    private const int Wing7Pack = 16, StarLightPack = 15;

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

    public void OnClickWing7() => OpenSale("PopupSaleWingPack", Wing7Pack);

    public void OnClickStarLight() => OpenSale("PopupSaleDrone", StarLightPack);

    /// <summary>The card is only shown; nothing sells it.</summary>
    public void OnClickZipZapCard() => _ = CanGo();

    public void OnClick_Gacha()
    {
        if (IsRunning(Is("WrapperChristmasGaCha")) && CanGo()) HomeWays.Replace("Popup_EventGaChaChristmas", canBack: false);
    }

    public void OnClickLunar()
    {
        if (HomeWays.IsBusy) return;

        Flight.Choose(Flight.In(TypeEvent.Lunar));
        HomeWays.Replace("PopupEvent2020", canBack: false);
    }

    public void OnClickDuckRace()
    {
        if (PassesEventGate(Is("WrapperDuckRace"))) LoadingSceneManager.Instance.LoadSceneHomeUI("LevelDuckRace");
    }

    private static Func<ILiveEvent, bool> Is(string wrapper) => live => live.GetType().Name == wrapper;

    private static void OpenEvent(string wrapper, string popup)
    {
        if (PassesEventGate(Is(wrapper))) HomeWays.Replace(popup, canBack: false);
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
}
