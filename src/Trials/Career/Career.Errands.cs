using Exploration;
using Quorvel.Game.Meta;
using Simple;

namespace Quorvel.Game.Flow;

// What takes a day's patience, or a purse that has run dry.
public sealed partial class Career
{
    private const double SecondsOfHold = 3;

    private static UIExploration_MissionManager Map => Scenes.Find<UIExploration_MissionManager>()!;

    private static IEnumerable<ExplorationMission> Missions => ExplorationCenter.Known?.mission.Values ?? Enumerable.Empty<ExplorationMission>();

    /// <summary>Sends ships to the planets that ask for one, until energy or ships run out. Returns how many have left.</summary>
    public int Explore()
    {
        OpenAtHome<Popup_Exploration_Center>(null);
        _hand.WaitUntil(() => Missions.Any(), LongestWay);
        var sent = 0;
        while (ExplorationCenter.Known?.scEnergy?.energy > 0 && Missions.FirstOrDefault(CanFly) is { id: var planet })
        {
            PressUntil(() => ExplorationCenter.Known.mission[planet].IsUnderWay(), "No ship left for the planet", controls => WayToStart(controls, planet));
            sent++;
        }
        PressUntil(() => RestsAtHome, "The exploration never closed");
        return sent;
    }

    /// <summary>Takes what the ships have brought, and returns how many planets paid.</summary>
    public int ClaimExplorations()
    {
        OpenAtHome<Popup_Exploration_Center>(null);
        var claimed = 0;
        for (; Missions.FirstOrDefault(mission => mission.IsClaimable()) is { id: var planet }; claimed++)
            PressUntil(() => !ExplorationCenter.Known!.mission[planet].IsClaimable(), "A planet never paid", controls => Map.selectedMission?.id == planet
                ? controls.Find(control => control.Calls(nameof(UIExploration_PanelMissionDetail.OnClickClaim))) : MarkOf(controls, planet));
        PressUntil(() => RestsAtHome, "The exploration never closed");
        return claimed;
    }

    /// <summary>Keeps his finger on the button until it has its rank's highest level.</summary>
    public void RaiseToTheTop(HangarType slot, int type)
    {
        OpenHangar(slot, type);
        var shelf = HangarShelf.Of(slot);
        for (var tries = 0; tries < MostPresses && shelf.LevelOf(type) < shelf.HighestLevelOf(type); tries++)
            if (new Glance().Controls.Find(control => control.Calls(nameof(PopupSquad.ClickBtnRightUpgrade))) is { } raise) _hand.Hold(raise, SecondsOfHold);
        PressUntil(() => RestsAtHome, "The hangar never closed");
    }

    /// <summary>Asks the lab for the next rank of what is not ready for it, and follows the way that it names.</summary>
    public void AskForTooMuch(HangarType slot, int type)
    {
        OpenHangar(slot, type);
        PressUntil(() => Glance.Top is PopupEvolve, "The lab never opened", nameof(PopupSquad.ClickBtnLeftUpgrade));
        _hand.WaitForStage();
        if (new Glance().Controls.Find(control => control.Calls(nameof(PopupEvolve.OnClickEvolve))) is { } evolve) _hand.Use(evolve);
        _hand.Wait(SecondsToSettle);
        PressUntil(() => RestsAtHome, "The lab never closed", nameof(PopupNotice.OnOK));
    }

    /// <summary>Asks the lab for a rank without the cards for it, and is offered them.</summary>
    public void AskForRank()
    {
        OpenHangar();
        PressUntil(() => PopupStageManager.isTop(typeof(PopupEvolvePack)), "Nobody offered the cards that he lacks", nameof(PopupEvolve.OnClickEvolve),
            nameof(PopupSquad.ClickBtnLeftUpgrade));
        PressUntil(() => RestsAtHome, "The lab never closed");
    }

    public void RaiseRank()
    {
        OpenHangar();
        var rank = HangarShelf.Ships.RankOf(FlownShip);
        PressUntil(() => HangarShelf.Ships.RankOf(FlownShip) > rank, "The lab raised no rank", nameof(PopupEvolve.OnClickEvolve),
            nameof(PopupSquad.ClickBtnLeftUpgrade));
        PressUntil(() => RestsAtHome, "The lab never closed");
    }

    /// <summary>Buys what that row of the shop leads to.</summary>
    public void BuyInShop<T>() where T : Behaviour
    {
        PressUntil(() => RestsAtHome && !PlayerHand.IsKeptWaiting, "Home never came free");
        ShowInShop(ResourceType.None);
        Buy($"{typeof(T).Name} sold nothing", control => control.Widget.Object.GetInParent<T>() != null);
    }

    public void BuyOffer<T>()
    {
        OpenAtHome<T>(null);
        Buy($"{typeof(T).Name} sold nothing", _ => false);
    }

    /// <summary>Lets the gift for a first purchase lead him to the shop.</summary>
    public void LookForFirstPurchase()
    {
        OpenAtHome<PopupFirstPurchase>(null);
        PressUntil(() => Scenes.Find<TabHotShop>() is { InPlay: true }, "No way led to the shop", nameof(PopupFirstPurchase.OnClickShop));
        PressUntil(() => RestsAtHome, "The shop never closed");
    }

    /// <summary>Takes the day's box for his first purchase. False when there is none for him.</summary>
    public bool ClaimFirstPurchase()
    {
        if (Center.Instance.Get<WrapperFirstPurchase>() is not { client.boxIndex: var box } gift || !gift.CanClaim(box)) return false;
        Visit<PopupFirstPurchase>(() => !gift.CanClaim(box), control =>
            control.Calls(nameof(RewardFirstPurchase.OnClickBuy)) && control.Widget.Object.GetInParent<RewardFirstPurchase>()?.indexBox == box);
        return true;
    }

    /// <summary>Lets the lab make that drone of two others, and asks for its next level, whatever he has left.</summary>
    public void MergeDrone(int drone)
    {
        OpenHangar(HangarType.LeftDrone, drone);
        PressUntil(() => HangarShelf.Drones.IsOwned(drone), "The lab made nothing", nameof(PopupLabTier2.OnClickMerge),
            nameof(PopupSquad.ClickBtnRightUpgrade));
        PressUntil(() => Glance.Top is PopupSquad, "The lab never closed");
        PressUntil(() => Glance.Top is not PopupSquad, "A level had no price", nameof(PopupSquad.ClickBtnRightUpgrade));
        PressUntil(() => RestsAtHome, "The hangar never closed");
    }

    /// <summary>Taps the upgrade that he cannot pay until he is led to a pack that has what is missing, and buys it.</summary>
    public void BuyGoldForLevel()
    {
        OpenHangar();
        var gold = CacheGame.GetTotalCoin();
        PressUntil(() => CacheGame.GetTotalCoin() > gold, "The gold never came", nameof(PopupPurchase.Take), nameof(PopupUpgradePack.Buy),
            nameof(PopupNotice.OnOK), nameof(PopupSquad.ClickBtnRightUpgrade));
        PressUntil(() => RestsAtHome, "The hangar never closed");
    }

    /// <summary>Spins the wheel for a box of cards, however many tickets that takes.</summary>
    public void SpinForCards()
    {
        OpenAtHome<PopupLuckyWheel>(null);
        while (GetCardInBox.Result == null)
        {
            PressUntil(() => OrrinCacheGame.GetSpinTickets() > 0, "No tickets were sold", nameof(PopupPurchase.Take),
                nameof(PopupLuckyWheel.OnClickButtonPurchase));
            PressUntil(() => Glance.Top is PopupLuckyWheel { isSpinning: true }, "The wheel stood still", nameof(PopupLuckyWheel.OnclickButtonSpin));
            _hand.WaitUntil(() => Glance.Top is not PopupLuckyWheel { isSpinning: true }, LongestWay);
        }
        PressUntil(() => RestsAtHome, "The wheel never closed");
    }

    /// <summary>Spins the wheel until he has no ticket left.</summary>
    public void SpinAway() =>
        Visit<PopupLuckyWheel>(() => OrrinCacheGame.GetSpinTickets() == 0, control => control.Calls(nameof(PopupLuckyWheel.OnclickButtonSpin)));

    /// <summary>Watches videos for a ship until he has to come back tomorrow.</summary>
    public void WatchForShip(int ship)
    {
        OpenHangar(HangarType.Aircraft, ship);
        PressUntil(() => HangarShelf.Ships.Videos.SecondsToNext(ship) > 0, "The videos never ended", nameof(PopupSquad.ClickBtnRightUpgrade));
        _hand.Wait(SecondsToSettle);
        PressUntil(() => RestsAtHome, "The hangar never closed");
    }

    /// <summary>Watches the video for the day's free chest.</summary>
    public void TakeFreeChest() => Visit<PopupLuckyBox2024>(() => !OrrinCacheGame.IsLuckyBoxFreeVideoDue(CachePvp.dateTime),
        control => control.Calls(nameof(UIGoldenChest2024.BuyWithAds)));

    /// <summary>Cannot wait for a chest to open. False when he could not pay it.</summary>
    public bool OpenInHaste(string button)
    {
        OpenAtHome<PopupLuckyBox2024>(null);
        ScreenControl? skip = null;
        if (new Glance().Controls.Find(control => control.Calls(button)) is { } chest && _hand.Use(chest)
            && _hand.WaitUntil(() => (skip = new Glance().Controls.Find(control => control.Calls(nameof(PanelReward.OnClickSkip)))) != null, SecondsToSettle))
            _hand.Use(skip!);
        PressUntil(() => RestsAtHome, "The chests never closed");
        return skip != null;
    }

    /// <summary>Leaves a page open until he presses something else.</summary>
    public void LeaveOpen<T>(object? data = null) => OpenAtHome<T>(data);

    public void OpenHangar(HangarType slot = HangarType.Aircraft, int chosen = 0)
    {
        PressUntil(() => RestsAtHome && !PlayerHand.IsKeptWaiting, "Home never came free");
        HangarPage.Open(slot, CacheGame.GetStartSquad(), chosen: chosen);
        _hand.WaitForStage();
    }

    private void Buy(string otherwise, Predicate<ScreenControl> isWay)
    {
        var before = HouseCredit.Balance;
        PressUntil(() => HouseCredit.Balance < before, otherwise, controls => controls.Find(control => control.Calls(nameof(PopupPurchase.Take)))
            ?? controls.Find(control => Glance.Top is not (PopupGemShop or PopupGeoPack) && control.Widget.Object.Name is "buy" or "trial")
            ?? controls.Find(isWay));
        PressUntil(() => RestsAtHome, "The shop never closed");
    }

    /// <summary>A level's result offers them to whoever has none left.</summary>
    private void BuyTickets() => PressUntil(() => OrrinCacheGame.GetSpinTickets() > 0, "No tickets were sold", controls =>
        controls.Find(control => control.Calls(nameof(PopupPurchase.Take)) || control.Calls(nameof(PopupPushTicket.Btn_InApp_Ticket)))
            ?? controls.Find(control => control.Calls(nameof(TicketOffer.OnClick)) && control.Widget.Object.GetInParent<TicketOffer>() != null));

    private static bool CanFly(ExplorationMission mission) =>
        mission.IsReady() && mission.aircraft.Length == 1 && HangarShelf.Ships.Types.Any(ship => HangarShelf.Ships.IsOwned(ship)
            && HangarShelf.Ships.RankOf(ship).ToStar() >= mission.starRequire[0] && !Missions.Any(other => other.aircraft.Contains(ship)));

    private static ScreenControl? MarkOf(List<ScreenControl> controls, int planet) =>
        controls.Find(control => control.Widget.Object.Get<UIExploration_MissionDetail>() is { } mark && mark == Map.mObjects.GetValueOrDefault(planet));

    private static ScreenControl? WayToStart(List<ScreenControl> controls, int planet)
    {
        if (Glance.Top is Popup_Exploration_SelectAircraft)
        {
            var ships = controls.FindAll(control => control.Widget.Object.Get<ItemAircraft>() != null);
            return ships.Exists(ship => ship.Widget.Object.Need<ItemAircraft>().sSelected.Active)
                ? controls.Find(control => control.Calls(nameof(UIExporation_SelectAircraft.OnClose))) : ships.FirstOrDefault();
        }
        if (Map.selectedMission is not { } chosen || chosen.id != planet) return MarkOf(controls, planet);
        return chosen.aircraft.Contains(0) ? controls.Find(control => control.Widget == Map.panelMission.uiAircraft[0].btn)
            : controls.Find(control => control.Calls(nameof(UIExploration_PanelMissionDetail.StartMission)));
    }
}
