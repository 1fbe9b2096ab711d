/*
 * Turns a name from the gallery into a screen of rewards. Show tries the two numbered forms, then
 * the Named table, and opens a room only when it has something to put there. The samples in Some
 * serve much of it: numbered popups take them from the front, named ones pick them by position.
 * The popups from Rewards have AutoClaim off, while a tap in ShowRow does claim through
 * RewardDesk.
 */
namespace Quorvel.Game.Ui;

/// <summary>
/// The popups of rewards: "gallery Reward1", "Reward4", "Reward20", the names below, and "RewardKinds1" to "RewardKinds4" for all kinds of item.
/// </summary>
public sealed class RewardExhibits : IExhibitFamily
{
    /// <summary>
    /// Nine lines of the six cells that ShowKinds puts on a line.
    /// </summary>
    private const int KindsOnPage = 54;

    /// <summary>
    /// Positions matter: Named reaches for 0, 12, 13, 14, 16 and 17, ShowRow repeats the first six,
    /// and "Reward4" takes the first four. New samples belong at the end, so that those stay in
    /// place.
    /// </summary>
    private static readonly IReward[] Some =
    [
        new RewardInfo(ItemTypeEnum.Gold, 12_500), new RewardInfo(ItemTypeEnum.Gem, 80), new RewardInfo(ItemTypeEnum.Aircraft1Card, 20),
        new RewardInfo(ItemTypeEnum.Energy, 100),
        new RewardInfo(ItemTypeEnum.Drone2Card, 10), new RewardInfo(ItemTypeEnum.Wing1Card, 5), new RewardInfo(ItemTypeEnum.KeyMystic, 1),
        new RewardInfo(ItemTypeEnum.EpicEngineBox, 1),
        new RewardInfo(ItemTypeEnum.AircraftGeneralCard, 15), new RewardInfo(ItemTypeEnum.TicketLuckyWheel, 3), new RewardInfo(ItemTypeEnum.Life, 2),
        new RewardInfo(ItemTypeEnum.CardX2Gold, 7200),
        new BaseEngine("7", 3, EngineRarity.Epic, EngineTypeEnum.MainGunDamage), new PilotReward(PilotTypeEnum.Amelia, 1),
        new AvatarReward { id = 12, day = 7 }, new FrameReward { id = 2, day = -1 },
        new AircraftReward { type = AircraftTypeEnum.IceShard, numCardIfHad = 30 },
        new WingReward { type = (WingTypeEnum)3 }, new EggReward { indexLevel = 2, amount = 4 }, new PieceReward("Halloween", 6, 1),
    ];

    /// <summary>
    /// Show opens a room for these entries even where they ignore it, since the static calls among
    /// them take no room of their own.
    /// </summary>
    private static readonly Dictionary<string, Action<PopupRoom>> Named = new()
    {
        ["RewardShip"] = room => Rewards(room).SetOneReward(HangarUnit.Of(AircraftTypeEnum.IceShard)).ShowPopup(),
        ["RewardUnits"] = room => Rewards(room).SetRewards([HangarUnit.Of(AircraftTypeEnum.IceShard), HangarUnit.Of((WingTypeEnum)3), Some[0]]).SetUnitsApart()
            .ShowPopup(),
        ["RewardWing"] = room => Rewards(room).SetOneReward(Some[17]).ShowPopup(),
        ["RewardLegend"] = room => Rewards(room).SetOneReward(new BaseEngine("7", 3, EngineRarity.Legendary, EngineTypeEnum.MainGunDamage)).ShowPopup(),
        ["RewardCards"] = room => Rewards(room).SetOneReward(new RewardInfo(ItemTypeEnum.Aircraft9Card, 120)).ShowPopup(),
        ["RewardPortrait"] = room =>
        {
            // The title is static, so it is set before the popup shows, and nothing here clears it
            // afterwards.
            PopupRewardItem.titleBonus = "Day 7";
            Rewards(room).SetOneReward(Some[14]).ShowPopup();
        },
        ["ItemInfoEngine"] = _ => UIItemReward.ShowInfo(Some[12]),
        ["ItemInfoPilot"] = _ => UIItemReward.ShowInfo(Some[13]),
        ["ItemInfoShip"] = _ => UIItemReward.ShowInfo(Some[16]),
        ["ItemInfoBox"] = _ => UIItemReward.ShowInfo(new RewardInfo(ItemTypeEnum.ItemSelectBoxWingCard, 1),
            new SelectiveBoxInfo<WingTypeEnum> { number = 20, no = [(WingTypeEnum)3, (WingTypeEnum)7] }),
        ["ItemInfoSurprise"] = _ => UIItemReward.ShowInfo(new RewardInfo(ItemTypeEnum.WhatIf, 1)),
        ["RewardsInRow"] = ShowRow,
        ["RewardPlus"] = room => Templates.Spawn("ShowReceiveItemsFX", room.Object).Need<ShowReceiveItemsFX>().PlayFX(500),
        ["RewardGreyed"] = ShowGreyed,
        ["NotEnoughGold"] = _ => ReuseFunctions.NotEnoughGold(),
        ["NotEnoughEnergy"] = _ => ReuseFunctions.NotEnoughEnergy(),
        ["NotEnoughGoldNoShop"] = _ => ReuseFunctions.NotEnoughGoldNoShop(),
        ["NotEnoughGemNoShop"] = _ => ReuseFunctions.NotEnoughGemNoShop(),
    };

    public bool Show(string name)
    {
        if (name == nameof(PopupRewardItem)) name = "Reward6";
        // A page of kinds opens its own room, without the sky from OpenRoom, and so returns before
        // the common path.
        if (Numbered(name, "RewardKinds") is { } page)
        {
            ShowKinds(page);
            return true;
        }
        // "Reward4" gives 4 and shows four samples; "RewardShip" has no number after "Reward" and
        // is looked up in Named. A count above 20 shows the twenty there are.
        var show = Numbered(name, "Reward") is { } count ? room => Rewards(room).SetRewards(Some.Take(count)).ShowPopup() : Named.GetValueOrDefault(name);
        if (show == null) return false;
        show(RewardPopupExhibit.OpenRoom());
        return true;
    }

    /// <summary>
    /// Null means that the name is not of this form. "RewardKinds2" gives 2 for the start
    /// "RewardKinds", but null for "Reward", as "Kinds2" is no number.
    /// </summary>
    private static int? Numbered(string name, string start) =>
        name.StartsWith(start, StringComparison.Ordinal) && int.TryParse(name[start.Length..], out var number) ? number : null;

    /// <summary>
    /// The entries fetch their PopupRewardItem here, so that AutoClaim is off before it shows.
    /// </summary>
    private static PopupRewardItem Rewards(PopupRoom room) => room.GetPopup<PopupRewardItem>()!.AutoClaim(false);

    /// <summary>A page full of things to take, one after the other.</summary>
    private static void ShowRow(PopupRoom room)
    {
        var grid = room.Object.AddChild().Add<Grid>();
        (grid.Cell, grid.PerLine) = (new Vector2(140, 160), 5);
        for (var i = 0; i < 30; i++)
        {
            // The first six samples come round five times: at i = 7 the remainder is 1, the gems.
            var reward = Some[i % 6];
            var gift = Templates.Spawn("RewardSlot", grid.Object);
            gift.Need<UIItemReward>().Show(reward);
            // The fresh EventCalls drop the taps the slot came with and leave the claim below as
            // the one action.
            var button = gift.Need<Button>();
            (button.OnlyTakes, button.Clicked) = (true, new EventCalls());
            // The button stops taking taps before the claim, so that a gift is claimed once. Each
            // turn of the loop has its own reward and button for this closure to keep.
            button.Clicked.Add(() =>
            {
                (button.TakesTaps, button.Tint) = (false, new Colour(0.4f, 0.4f, 0.45f));
                RewardDesk.ClaimOne(reward, Why_SourceSink.Mail, Where_SourceSink.Mail);
            });
        }
        // Arranged once, when the thirty gifts are in.
        grid.Arrange();
    }

    private static void ShowGreyed(PopupRoom room)
    {
        var (row, looks) = (room.Object.AddChild().Add<Grid>(), MaterialManager.Instance);
        (row.Cell, row.PerLine) = (new Vector2(150), 0);
        // The first picture gets no material, for comparison with the three that follow. They show
        // the same item, so the look is the one difference.
        foreach (var look in (Material?[])[null, looks.GrayScale, looks.BlackCovered, looks.GrayCovered])
        {
            var picture = UIHandleCache.Shared.Get<UIItemRewardPicture>();
            picture.PutUnder(row.Object);
            picture.SetDataUI(0, 3);
            picture.blender?.Blend(look);
        }
    }

    private static void ShowKinds(int page)
    {
        var grid = PopupRoom.Open().Object.AddChild().Add<Grid>();
        (grid.Cell, grid.PerLine) = (new Vector2(118, 140), 6);
        // Pages count from 1: page 2 skips 54 kinds and starts at the 55th. None is dropped before
        // the counting, so it takes up no cell, and a page past the end stays empty.
        foreach (var type in Enum.GetValues<ItemTypeEnum>().Where(type => type != ItemTypeEnum.None).Skip((page - 1) * KindsOnPage).Take(KindsOnPage))
        {
            var cell = Templates.Spawn("NamedItem", grid.Object);
            cell.GetInChildren<UIItemAdapter>()!.Create(new RewardInfo(type, 1));
            cell.Find("name")!.Need<Label>().Text = RewardKinds.Of(type).Name;
        }
    }
}
