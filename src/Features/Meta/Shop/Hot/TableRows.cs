/*
 * Rows for the packs of the table, which hand their PackInfo to a popup on a tap. CreateElement
 * stores the pack and shows its price and rewards before it calls OnCreate, so the overrides only
 * replace or add to that, often by product ID. The membership row differs: it fetches its popup
 * from the registry and looks at its dot again when that popup closes.
 */
namespace Quorvel.Game.Meta;

/// <summary>One ship's cards with gems, in three sizes.</summary>
public sealed class ElementCardOfferPack : ElementTabHotShop
{
    /// <summary>
    /// The rank in which a ship is pictured. A ship missing here, such as 4 or 5, gets the plain
    /// card picture.
    /// </summary>
    private static readonly Dictionary<int, Rank> RankOfShip = new()
    {
        [1] = Rank.C, [2] = Rank.B, [3] = Rank.A, [6] = Rank.A, [7] = Rank.S, [8] = Rank.A, [9] = Rank.A, [10] = Rank.B, [11] = Rank.A, [12] = Rank.SS,
    };

    public Picture sBgPriceSale = null!;

    public void OnClickBtnCardOfferPack() => Open<PopupCardPack>(PackInfo);

    protected override void OnCreate()
    {
        // Any ID not named falls to the last arm and shows as the largest size, with 20 points.
        // The null percent of card_great_offer_5 hides the badge and picks the black price
        // background.
        var (title, points, percent) = PackInfo.ProductID switch
        {
            "card_great_offer_5" => (ScriptLocalization.iap_pack_name_card_offer, 5, (int?)null),
            "card_great_offer_10" => (ScriptLocalization.iap_pack_name_card_great_offer, 10, 50),
            _ => (ScriptLocalization.iap_pack_name_card_excellent_offer, 20, 75),
        };
        View.Price.Show(PackInfo.ProductID, points: points);
        View.ShowBadge(percent);
        (View.lTitle.Text, sBgPriceSale.Sprite) = (title, percent == null ? "UI5_Shop_Pack_Price_Black_BG" : "UI5_Shop_Pack_Price_Red_BG");
        // Gems may lie beside the cards, so the last reward that is not gems counts as the cards.
        // If there is none, the picture stays as it is.
        if (Rewards.FindLast(reward => reward != ItemTypeEnum.Gem) is not { } cards) return;
        View.Art.Sprite = HangarUnit.OfCard(cards) is { Kind: ItemTypeEnum.Aircraft, Number: var ship } && RankOfShip.TryGetValue(ship, out var rank)
            ? HangarShelf.Ships.PictureOf(ship, (Rank)rank)
            : "UI5_Shop_Card_A";
    }
}

/// <summary>General cards of all three kinds.</summary>
public sealed class ElementCardSupplyPack : ElementTabHotShop
{
    /// <summary>
    /// The last two sizes share picture 4 and differ by title and badge, 150 against 125.
    /// </summary>
    private static readonly Dictionary<string, (int Picture, string Term, int Percent)> Sizes = new()
    {
        ["inapp_event_5_usd"] = (1, "title_small_card_supply_pack", 300), ["inapp_event_10_usd"] = (2, "title_general_card_supply_pack", 225),
        ["inapp_event_20_usd_2"] = (3, "title_general_card_supply_pack", 150), ["inapp_event_50_usd_2"] = (4, "title_general_card_supply_pack", 150),
        ["inapp_event_100_usd"] = (4, "title_ultimate_card_supply_pack", 125),
    };

    public void OnClickPack() => Open<PopupCardSupplyPack>(PackInfo);

    protected override void OnCreate()
    {
        // Replaces the goods that CreateElement has just shown, so that only general cards remain
        // in view.
        View.ShowGoods(Rewards.Where(reward => CardManager.AllCardGeneral.Contains(reward)));
        // A product without an entry keeps the picture, title and badge that the row has.
        if (!Sizes.TryGetValue(PackInfo.ProductID, out var size)) return;
        (View.Art.Sprite, View.lTitle.Text) = ($"UI5_Shop_Pack_CardSupply_{size.Picture}", LocalizationManager.GetTranslation(size.Term));
        View.ShowBadge(size.Percent);
    }
}

/// <summary>The drone Starlight with gold and gems.</summary>
public sealed class ElementDronePack : ElementTabHotShop
{
    public void OnClickBtnPack() => Open<PopupSaleDrone>(PackInfo);
}

/// <summary>Engines, in three tiers.</summary>
public sealed class ElementEnginePack : ElementTabHotShop
{
    public void OnClickBtnPack() => Open<PopupEngine3Pack>(PackInfo);

    protected override void OnCreate()
    {
        // The tier also names the picture: engine_3_pack_25_dollars gives UI5_Shop_Pack_Engine2
        // and a badge of 20. An ID not named here counts as tier 3.
        var (tier, percent, title) = PackInfo.ProductID switch
        {
            "engine_3_pack_10_dollars" => (1, 10, ScriptLocalization.iap_pack_name_rare_engine_pack),
            "engine_3_pack_25_dollars" => (2, 20, ScriptLocalization.iap_pack_name_epic_engine_pack),
            _ => (3, 50, ScriptLocalization.iap_pack_name_legend_engine_pack),
        };
        (View.Art.Sprite, View.lTitle.Text) = ($"UI5_Shop_Pack_Engine{tier}", title);
        View.ShowBadge(percent);
    }
}

/// <summary>Energy, in four sizes.</summary>
public sealed class ElementPackEnergy : ElementTabHotShop
{
    public void OnClickBtnPack() => Open<PopupSaleEnergyPack>(PackInfo);

    /// <summary>
    /// A product without a picture of its own falls back on the sprite already shown.
    /// </summary>
    protected override void OnCreate() => View.Art.Sprite = PopupSaleEnergyPack.Pictures.GetValueOrDefault(PackInfo.ProductID, View.Art.Sprite);
}

/// <summary>The wing of Artemis.</summary>
public sealed class ElementPackWingArtemis : ElementTabHotShop
{
    public void OnClickBtnPack() => Open<PopupSaleWingPack>(PackInfo);
}

/// <summary>The first membership, with a dot while its day's gift waits.</summary>
public sealed class ElementRoyaltyPack : ElementTabHotShop
{
    public Label lGemDaily = null!, lGoldDaily = null!, lFreeRevive = null!;

    public void OnClickBtnRoyaltyPack()
    {
        // Without a registry or a popup in it, the tap does nothing, where Open would tell the
        // player.
        if (!PopupStageManager.isWaiting && PopupRegistry.Current?.GetPopup<PopupRoyalty>() is { } popup)
            TabShopNavigator.Raised(popup).WhenClosed(_ => ShowNotice()).ShowPopup();
    }

    protected override void OnCreate()
    {
        (lGemDaily.Text, lGoldDaily.Text, lFreeRevive.Text) = ($"40/{ScriptLocalization.day}", $"{1000:N0}/{ScriptLocalization.day}",
            ScriptLocalization.royal_pack_revive_cost);
        View.Price.Show(Products.FirstMembership);
        ShowNotice();
    }

    private void ShowNotice()
    {
        // The popup's closing calls this too, and the row may be gone by then.
        if (this.Alive()) View.sNotice.Active = PopupRoyalty.IsRewardDue;
    }
}
