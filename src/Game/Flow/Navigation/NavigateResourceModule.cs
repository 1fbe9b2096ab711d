/*
 * Looks up where a resource is earned and takes the player there. SourcesOf and PlacesOf join two
 * tables, navigate and detail, while the Open methods and click handlers lead to shops, side
 * modes, quests and other screens. Where a way has conditions, such as HomeWays.IsBusy, being
 * online or a gate, they are asked before a popup is opened. Side modes and the arena also pass
 * through CheckDownload, whose first callback opens the page without a way back and whose second
 * keeps one.
 */
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>Where each resource is earned, and the way to each of those places with its checks.</summary>
public sealed class NavigateResourceModule : Behaviour
{
    public Sources[] navigate = [];
    public Place[] detail = [];

    /// <summary>Into the shop that is in view, else to its tab from home, else by the way that the caller knows.</summary>
    public static void OpenShop(TabShopType tab, Action otherwise)
    {
        if (IShopPage.InFront is { } shop)
        {
            // Any tab other than Card ends at the gems here.
            if (tab == TabShopType.Card) shop.OnClickBtnCard();
            else shop.OnClickBtnGem();
        }
        else if (HomeWays.Tabs is { } tabs && PopupStageManager.isTop(typeof(PopupHome))) tabs.OnClickBtnShop(tab);
        else otherwise();
    }

    /// <summary>
    /// Null if the resource is not listed; of two entries for one resource, the first counts.
    /// </summary>
    public Sources? SourcesOf(ResourceType type) => Array.Find(navigate, sources => sources.Resource == type);

    /// <summary>
    /// The order is that of Places, not of detail. A target without a row in detail adds nothing,
    /// one with two rows adds both, and an unlisted resource gives an empty list.
    /// </summary>
    public List<Place> PlacesOf(ResourceType type) => [.. (SourcesOf(type)?.Places ?? []).SelectMany(to => detail.Where(place => place.To == to))];

    public void OpenCurrencyShop() => OpenShop(TabShopType.Gem, ResourceType.Gem);

    public void OpenCardShop() => OpenShop(TabShopType.Card, ResourceType.Card);

    public void OpenSelectLevel()
    {
        if (!HomeWays.IsOn(HomeWays.Switches.startType)) return;

        // tabButtons is indexed by the enum's value, so its order must follow TabNavigatorType.
        // The click is left out when home's tab is already chosen.
        if (HomeWays.Tabs is { NavigatorType: not TabNavigatorType.Home } tabs) tabs.tabButtons[(int)TabNavigatorType.Home].Need<Button>().Click();
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.Home;
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
    }

    public void OpenEndless() => OpenSideMode(PopupSelectLevelHome.OnHidePopupCase.Endless);

    public void OpenBossAssault() => OpenSideMode(PopupSelectLevelHome.OnHidePopupCase.BossAssault);

    public void OpenTrialShop()
    {
        // The chain stops at the first check that fails, so a busy home asks no gate. Two places
        // of rewards must both be claimable, the campaign's trial and the shop's.
        if (!HomeWays.IsBusy && Gates.Trials.AsksAloud() && CanClaim(RewardConfigManager.Where.reward_campaign_trial_drone)
            && HomeWays.IsOnline() && CanClaim(RewardConfigManager.Where.reward_shop_trial))
            HomeWays.ReplaceAll("PopupShopTrial", canBack: true);
    }

    public void OpenQuest() => OpenAfterQuests("Popup_MissionAchivement_2022");

    public void OnClickBattlePass() => OpenAfterQuests("Popup_HBP_Home");

    public void OpenEventTab()
    {
        // Popups close even when there are no tabs; then nothing else happens.
        HomeWays.CloseAll();
        HomeWays.Tabs?.OnClickBtnEvent();
    }

    public void OnClickClan()
    {
        HomeWays.CloseAll();
        HomeWays.Tabs?.OnClickBtnClan();
    }

    public void OpenExploration()
    {
        if (!HomeWays.IsOnline()) return;

        // A feature not on offer and a missing SCHomeOK each tell the player something; a busy
        // home just ignores the tap.
        if (!HomeOffers.IsOffered("Exploration")) HomeWays.TellNotYet();
        else if (Center.Instance.Get<SCHomeOK>() == null) Notifier.Tell(ScriptLocalization.msg_please_wait_from_server, clickSuccess: true);
        else if (!HomeWays.IsBusy) HomeWays.Replace("Popup_Exploration_Center", canBack: true);
    }

    public void OpenInventory()
    {
        if (Gates.Inventory.AsksAloud()) Inventories_SubFeature.ShowEngineArchive(canBack: true);
    }

    public void OpenPVP()
    {
        if (!HomeWays.IsOn(HomeWays.Switches.extra) || HomeWays.IsBusy || !Gates.Arena.Asks()) return;

        // The sound comes after the checks, so a refused tap does not play it here.
        SoundManager.PlayClickButton();
        DownloadAddressableManager.Instance.CheckDownload(ContentLabels.PvP, () => OpenArena(canBack: false), () => OpenArena(canBack: true));
    }

    public void OpenRecruit()
    {
        if (HomeOffers.IsOffered("RecruitPilot")) HomeWays.Replace("PopupRecruitPilot", canBack: true);
        else HomeWays.TellNotYet(seconds: 1);
    }

    public void OpenDiamondChest()
    {
        if (!HomeWays.IsBusy && HomeWays.IsOnline() && HomeWays.IsOn(HomeWays.Switches.popupLuckyBox) && Gates.Chests.Asks())
            HomeWays.Show("PopupLuckyBox2024");
    }

    /// <summary>
    /// Both kinds of chest share one popup, and so its checks.
    /// </summary>
    public void OpenEngineChest() => OpenDiamondChest();

    public void OpenDailyLogin()
    {
        if (!HomeWays.IsBusy && HomeWays.IsOn(HomeWays.Switches.popupDailyLogin30)) HomeWays.Replace("Popup30DaysLogin", canBack: true);
    }

    private static bool CanClaim(RewardConfigManager.Where place) => CachePvp.rewardConfigManager.isClaimEnable(place);

    private static void OpenShop(TabShopType tab, ResourceType resource)
    {
        // IsBusy is asked here because the public overload leaves that to its caller. The resource
        // matters only to the popup; a shop in view or home's tab is told just the tab.
        if (!HomeWays.IsBusy) OpenShop(tab, () => HomeWays.Replace("PopupGemShop", canBack: true, resource));
    }

    private static void OpenSideMode(PopupSelectLevelHome.OnHidePopupCase leaving)
    {
        var way = SideMode.To(leaving);
        // AsksAloud stands last, so the gate is not asked while home is busy or the mode is held
        // back.
        if (!HomeWays.IsBusy && !way.IsHeldBack && way.Gate.AsksAloud())
            DownloadAddressableManager.Instance.CheckDownload(ContentLabels.Extra, () => Show(replaces: true), () => Show(replaces: false));

        void Show(bool replaces)
        {
            // The mode is chosen only when the download check calls back, and before the page
            // opens, so a tap that gets no further leaves the flight as it was.
            Flight.Choose(Flight.In(way.Mode));
            if (replaces) HomeWays.Replace(way.Popup, canBack: false, way.Mode);
            else HomeWays.Show(way.Popup, way.Mode);
        }
    }

    private static void OpenAfterQuests(string popup)
    {
        if (HomeWays.IsBusy || !HomeWays.IsOnline()) return;

        // Missions and the battle pass both hang on this one gate.
        if (Gates.Missions.IsOpen) HomeWays.Replace(popup, canBack: true);
        else HomeWays.TellNotYet();
    }

    private static void OpenArena(bool canBack)
    {
        // Home's tab is brought forward before the arena's popup replaces the others.
        HomeWays.Tabs?.OnClickBtnHome();
        HomeWays.ReplaceAll("PopupExtra", canBack);
        HomeWays.FetchAvatar();
    }

    /// <summary>A resource as the panel presents it, and its places in their order.</summary>
    [SettingsGroup]
    public sealed class Sources
    {
        public ResourceType Resource;
        [TermName] public string Name = "";
        [TermName] public string Description = "";
        public Colour Colour = Colour.White;
        [PictureName] public string Icon = "";
        public NavigateTo[] Places = [];
    }

    /// <summary>A row: its words, and what a tap does.</summary>
    [SettingsGroup]
    public sealed class Place
    {
        public NavigateTo To;
        [TermName] public string Term = "";
        [PictureName] public string Picture = "menu_info";
        public EventCalls Action = new();

        /// <summary>Off where what it opens is heard instead.</summary>
        public bool Clicks = true;
    }
}
