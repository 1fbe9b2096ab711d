/*
 * Opens reward screens in a chosen state, with made-up prizes in place of drawn ones. A name picks
 * an action from a table; Show first prepares the saved game, then opens a popup room and hands it
 * to that action, or enters the home screen for the loot centre tab. Most chest entries go through
 * one helper that opens the lucky box and acts on it a little later. A separate behaviour supplies
 * a wheel with prizes and lays out its slots.
 */
namespace Quorvel.Game.Meta;

/// <summary>
/// Chests, boxes and wheels: "gallery PopupLuckyBox2024", "ChestOpening", "ChestOne", "ChestTen", "ChestLegend", "ChestOdds", "ChestEngines", "TabLootCenter"
/// and the names below.
/// </summary>
public sealed class ChestExhibits : IExhibitFamily
{
    /// <summary>
    /// The entries below pick from this list by position, so its order matters: [1..4] is the
    /// aircraft cards, gems and engine keys, and [4] is the piece that the picture box shows.
    /// </summary>
    private static readonly IReward[] Gifts =
    [
        new RewardInfo(ItemTypeEnum.Gold, 10), new RewardInfo(ItemTypeEnum.Aircraft11Card, 10), new RewardInfo(ItemTypeEnum.Gem, 10),
        new RewardInfo(ItemTypeEnum.KeyEngine, 10), new PieceReward("Halloween", 1, 1), new RewardInfo(ItemTypeEnum.AircraftRandomCard, 10),
    ];

    /// <summary>
    /// The actions run only when their name is asked for, after the saved game has been prepared.
    /// </summary>
    private static readonly Dictionary<string, Action<PopupRoom>> Named = new()
    {
        [nameof(PopupLuckyBox2024)] = room => Chests(room, _ => { }),
        ["ChestEngines"] = room => Chests(room, screen => screen.panelScrollView.DragAmount = Vector2.One),
        ["ChestOdds"] = room => Chests(room, screen => screen.panelRewardsInfo.ShowEngineRewardsInfo()),
        ["ChestPerks"] = room =>
        {
            // The event is started and the wing's perk level set before the screen opens, so that
            // it is shown with both in place.
            RegularEventExhibits.StartUpgrades(isOpenShop: true);
            CacheGame.SetWingLevelRuvoQB(WrapperUpgrade.PerkTypeOf(SCUpgradeEvent.WING), 60);
            Chests(room, _ => { });
        },
        ["WheelPrize"] = room => room.GetPopup<PopupLuckyWheel>()!.ShowPopup2().DoSpin(1, () => { }),
        ["ChestOpening"] = room => Chests(room,
            screen => screen.panelReward.InitReward(Gifts[1..4]).ShowAnimOpenChest(LuckyChestManager.ChestType.GemChest, null, 0)),
        ["ChestOne"] = room => Chests(room, screen => screen.panelReward.InitReward([new RewardInfo(ItemTypeEnum.AircraftGeneralCard, 1)])
            .ShowAnimOpenChest(LuckyChestManager.ChestType.GemChest, null, 0)),
        ["ChestTen"] = room => Chests(room,
            screen => screen.panelReward.InitReward([.. Gifts, .. Gifts, .. Gifts, .. Gifts])
                .ShowAnimOpenChest(LuckyChestManager.ChestType.GemChest1, null, 1)),
        ["ChestLegend"] = room => Chests(room,
            screen => screen.panelReward.InitReward([.. Enumerable.Range(1, 10).Select(number => new BaseEngine($"{number}", 1 + number % 4,
                number == 4 ? EngineRarity.Legendary : (EngineRarity)(1 + number % 4), EngineTypeEnum.MainGunDamage))])
                .ShowAnimOpenChest(LuckyChestManager.ChestType.EngineChest, null, 0)),
        ["RewardBoxPicture"] = room => Box(room).SetOneReward(Gifts[4]).SetDataOpen(null, isPicture: true).ShowPopup(),
        [nameof(PopupRewardBox)] = room => Box(room).SetRewards(Gifts).SetDataOpen(Gifts, isPicture: false).ShowPopup(),
        [nameof(Popup_Info_Box)] = room => room.GetPopup<Popup_Info_Box>()!.Set(Popup_Info_Box.MidAutumn).Append(Gifts[..3]).AppendOne(Gifts[3]).ShowPopup(),
        ["ChestPieces"] = room => ShowPieces(Templates.Spawn("ChestPiecesShow", room.Object)),
    };

    public bool Show(string name)
    {
        // Unknown names are turned away before the saved game is touched.
        if (name != nameof(TabLootCenter) && !Named.ContainsKey(name)) return false;
        // Progress and keys are set before either way of opening, as both screens are to show
        // them.
        HomeExhibits.PlayUpTo(24);
        WexoCacheGame.SetKeyOpenLuckyBox(KeyOpenLuckyBox.mysticChest, 3);
        if (name == nameof(TabLootCenter)) HomeExhibits.Enter(home => home.PopupHome.tabNavigator.OnClickBtnChest());
        else Named[name](RewardPopupExhibit.OpenRoom());
        return true;
    }

    /// <summary>
    /// Fills two places of the wish list, opens the lucky box, and calls the given step half a
    /// second later, so that the step works on a screen already shown. Entries with nothing to add
    /// pass an empty step.
    /// </summary>
    private static void Chests(PopupRoom room, Action<PopupLuckyBox2024> then)
    {
        WexoCacheGame.SetItemWishList(0, 0, (int)ItemTypeEnum.Aircraft9Card);
        WexoCacheGame.SetItemWishList(1, 0, (int)ItemTypeEnum.Drone4Card);
        var screen = room.GetPopup<PopupLuckyBox2024>()!.ShowPopup2();
        Chain.Start().Wait(0.5f).Call(() => then(screen));
    }

    private static PopupRewardBox Box(PopupRoom room)
    {
        var box = room.GetPopup<PopupRewardBox>()!;
        // Claiming does the same as the back button, so the box closes by its own way out.
        return box.SetActionOnClaim(box.OnClickBtnBack);
    }

    /// <summary>
    /// Shows the same kinds of cell with different settings. The board's template needs a lucky box
    /// item, a spinner and at least two element cells, as they are used without a check.
    /// </summary>
    private static void ShowPieces(SceneObject board)
    {
        board.GetInChildren<LuckyBoxItem>()!.CreateItem(nameof(ItemTypeEnum.Gem), 50, isValuable: true);
        var elements = board.GetAll<ElementItemInfo>();
        elements[0].CreateItem(nameof(ItemTypeEnum.Gold), 12_000, isValuable: true, changesIcon: true, hasEventTag: true);
        elements[1].CreateItem(1, isValuable: false, EngineRarity.Epic, 4, "7");
        board.GetInChildren<Spinner>()!.Spin(2);
    }
}

/// <summary>Stands in for an event that brings the prizes of its wheel.</summary>
public sealed class SampleWheelPrizes : Behaviour, ILoader<List<RewardInfo>>, ICreator<ItemSpin>, IFilter<RewardInfo, ItemSpin>
{
    private const int Slots = 8;
    private const float Radius = 160;

    /// <summary>
    /// Odd slots hold gold and even ones gems, in amounts that tell the slot: slot 3 has 900 gold,
    /// slot 4 has 4 gems.
    /// </summary>
    public List<RewardInfo> Load() =>
        [.. Enumerable.Range(1, Slots).Select(slot => slot % 2 == 0 ? new RewardInfo(ItemTypeEnum.Gem, slot) : new RewardInfo(ItemTypeEnum.Gold, 300 * slot))];

    public ItemSpin Get()
    {
        var (slots, slot) = (Object.Need<Spinner>().items, Templates.Spawn(nameof(ItemSpin), Object));
        // The count of slots already on the wheel gives the turn, 45 degrees for each. The third
        // prize finds two before it and is turned to -90; the added 90 below puts the first,
        // unturned slot at direction 90.
        slot.LocalRotation = -360f * slots.Count / Slots;
        slot.LocalPosition = Radius * Angles.Direction(slot.LocalRotation + 90);
        // Has to come after the angle is worked out, since the next call counts this slot to find
        // its own place.
        slots.Add(slot);
        return slot.Need<ItemSpin>();
    }

    /// <summary>
    /// Called with a slot that Get has made; the amount is also written out as plain text.
    /// </summary>
    public void Fill(RewardInfo data, ItemSpin item)
    {
        item.Set(data, data.rewardAmount);
        item.Set($"{data.rewardAmount}");
    }
}
