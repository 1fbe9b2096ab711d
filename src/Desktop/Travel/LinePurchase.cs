using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>Something that is bought in the store and that a server has a say in afterwards.</summary>
/// <param name="Open">Shows the page that sells it.</param>
/// <param name="Button">What its button calls.</param>
/// <param name="Tab">What lies on the tab that has it, where the page opens on another one.</param>
/// <param name="Claim">Asks for what only a buyer gets; none where the purchase itself hands everything over.</param>
internal sealed record LinePurchase(string Name, Action Open, string Button, Action? Claim = null, Type? Tab = null)
{
    private const int PaidLane = 2;

    /// <summary>The player's own, wherever he plays.</summary>
    public static IReadOnlyList<LinePurchase> Lanes { get; } =
    [
        new("festival's lane", Page<Popup_Event_Upgrade>, nameof(UpgradeQuestTab.OnClickBuy50),
            () => new CSUpdateUpgradeQuestState { indexPack = PaidLane }.Ask()),
        new("Boss Slayer's lane", Page<PopupBossSlayerPack>, nameof(PopupBossSlayerPackTab.OnClickBuy50),
            () => BossSlayerTracks.Ask(nameof(ItemTypeEnum.Gold), PaidLane, 0)),
        new("tower's lane", Page<PopupClimbTower>, nameof(TabAchievementClimb.OnClickBuyActivePack),
            () => new CSClaimRewardAchievementClimb { indexPack = PaidLane - 1 }.Ask(), typeof(TabAchievementClimb)),
        new("tournament's lane", () => PopupRegistry.Current!.GetPopup<PopupBonusReward>()!.ShowPopup2().SetDataInapp(), nameof(PopupBonusReward.BuyInApp),
            () => TournamentDeals.Claim(1, isBonus: false, isPremium: true)),
    ];

    public static IReadOnlyList<LinePurchase> All { get; } =
    [
        .. Lanes,
        new("slot machine's tickets", () => HomeWays.Show(nameof(PopupEvent2020), EData.Type.slot_machine), nameof(EventCardPack.OnClickBtnBuyPack),
            () => OpenClaims.Ask(new CSArtemisSlotMachineSpin { type = BoughtTicket }, $"{BoughtTicket}")),
        new("membership", Page<PopupRoyalty>, nameof(PopupRoyalty.OnClickBtn7DaysTrial)),
        new("day's pack", Page<PopupDailyPack>, nameof(ElementPopupDailyPack.OnClickBuy)),
    ];

    private const int BoughtTicket = (int)WrapperSlotMachine.DataType.ticket_buy;

    /// <summary>Every spin wins as much.</summary>
    public static void TakeChanceOut(string rules) => File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(rules, "events")).FullName,
        "slot_machine.json"), """{ "settings": { "cards": [1, 1, 1, 1, 1, 1, 1] } }""");

    /// <summary>All that a lane asks for before it pays.</summary>
    public static void Prepare(TravelPlace place)
    {
        OwedAnswer.Prepare(place);
        place.Do(server => server.Get<MegaTournament>().OnEnd(TravelPlace.Player, new PlayerResult { result = PlayerResult.WIN }));
        new CSMegaTournamentInfo().Send(false);
        place.Settle();
    }

    public void Show(TravelPlace place)
    {
        Open();
        place.Settle();
        if (Tab == null) return;
        var tabs = PopupStack.Peek()!.GetGameObject().Need<TabSelector>();
        tabs.Open(tabs.Object.GetAll<TabBehaviour>(alsoInactive: true)
            .First(tab => tab.Object.GetAll<Behaviour>(alsoInactive: true).Any(Tab.IsInstanceOfType)));
        place.Settle();
    }

    /// <summary>As far as the store's question.</summary>
    public void Order(TravelPlace place, Career career)
    {
        Show(place);
        career.PressUntil(() => PopupStageManager.isTop(typeof(PopupPurchase)), $"The {Name} is not on sale", Button);
    }

    public void Pay(TravelPlace place, Career career)
    {
        career.PressUntil(() => !Outside.Services.Store.IsBusy, $"The {Name} was never handed over", nameof(PopupPurchase.Take));
        place.Settle();
    }

    /// <summary>From home, over which prizes may lie.</summary>
    public static void GoHome(TravelPlace place)
    {
        place.Hand.WaitForStage();
        place.Hand.GoHome();
        place.Settle();
    }

    internal static void Page<T>() where T : class, IPopup => HomeWays.Show(typeof(T).Name);
}
