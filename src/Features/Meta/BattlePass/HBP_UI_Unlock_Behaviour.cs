namespace Quorvel.Game.Meta;

/// <summary>One offer of the season, with its rewards, price and VIP points.</summary>
public sealed class HBP_UI_Unlock_Behaviour : Behaviour
{
    public Label lSub = null!, lVip = null!;

    private Label lGem = null!, lBonus = null!, lName = null!, lSub1 = null!, lPrice = null!;
    private SceneObject totalRevenue = null!;
    private Grid? grid;
    private (SceneObject item, Label lCount, Picture sIcon)[] _cells = [];
    private ItemShop? _itemShop;
    private Action? _buySucceed;

    /// <summary>Finds its widgets by their names.</summary>
    public void SetUp()
    {
        var button = Object.Find("btnBuyPack")!;
        (grid, totalRevenue) = (Object.GetInChildren<Grid>(alsoInactive: true)!, Object.Find("TotalRevenue")!);
        (lName, lSub1, lGem) = (LabelOf(Object, "lPremiumPass"), LabelOf(Object, "lSub (1)"), LabelOf(totalRevenue, "lGem"));
        (lPrice, lBonus) = (LabelOf(button, "lPrice"), LabelOf(button, "lBonus"));
        _cells = [.. grid.Object.Children.Select(cell => (cell, LabelOf(cell, "lCount"), cell.Find("sContent")!.Need<Picture>()))];

        static Label LabelOf(SceneObject holder, string name) => holder.Find(name)!.Need<Label>();
    }

    /// <summary>Without an offer the panel hides.</summary>
    public void Set(ItemShop? offer, Action? onBought)
    {
        (_itemShop, _buySucceed, Object.Active) = (offer, onBought, offer != null);
        if (offer == null) return;
        if (grid == null) SetUp();

        foreach (var (i, cell) in _cells.Index())
        {
            cell.item.Active = i < offer.rewards.Count;
            if (offer.rewards.ElementAtOrDefault(i) is { } reward)
                (cell.lCount.Text, cell.sIcon.Sprite) = (GameContext.FormatNumber(reward.rewardAmount) + reward.data, RewardShelf.PictureOf(reward));
        }

        totalRevenue.Active = lBonus.Object.Parent!.Active = offer.save > 0;
        (lGem.Text, lBonus.Text) = (GameContext.FormatNumber(offer.delaySlideTime), "+" + PercentText.Of(GameContext.FormatNumber(offer.save)));
        (lPrice.Text, lVip.Text) = (YarroUtils.GetIapLocalizedPrice(offer.productID), $"{Products.VipPoints.GetValueOrDefault(offer.productID)}");
        if (HomeBattlePass.Current is { } pass) Describe(offer.key, pass);
        grid!.Arrange();
    }

    public void OnBuyPack()
    {
        if (!Presses.MayAct() || _itemShop is not { } offer || HomeBattlePass.Current?.TellsEnd() == true) return;

        var buySucceed = _buySucceed;
        StoreOrder.Place(this, (product, _) => OnPurchaseSucceed(product, offer, buySucceed), offer.productID,
            nameof(IAPCallbackManager.WherePurchase.home_pass), offer.key, offer.key);
    }

    /// <summary>Also when the panel has gone, or shows the next season's offer meanwhile.</summary>
    private void OnPurchaseSucceed(string productId, ItemShop offer, Action? buySucceed)
    {
        Log.Info(productId);
        buySucceed?.Invoke();
        _ = new BaseCollector().Claim(offer.rewards, GetType(), Where_SourceSink.BattlePass, Why_SourceSink.PurchaseIAP, offer.key);
        Messages.Send(PassNews.Bought);
        PackSeller.TellReceived(PackSeller.Lines(offer.rewards), PackSeller.SecondsToToast);
    }

    private void Describe(string key, HomeBattlePass pass)
    {
        var advance = ScriptLocalization.msg_sub_advance_pack.Replace("%{number}", $"{pass.BigBonus}").Replace("%{max_level}", $"{pass.AllTier}");
        (lName.Text, lSub1.Text, lSub.Text) = key switch
        {
            "bp_home_premium" => (ScriptLocalization.pass_premium, ScriptLocalization.msg_sub_premium_pack, UpTo(pass.MaxTier)),
            "bp_home_advance" => (ScriptLocalization.xmas_advanced_pass, advance, UpTo(pass.AllTier)),
            "bp_home_upgrade" => (ScriptLocalization.pass_upgraded, advance, UpTo(pass.AllTier)),
            _ => (lName.Text, lSub1.Text, lSub.Text),
        };

        static string UpTo(int tier) => ScriptLocalization.msg_you_can_collect_all_reward.Replace("%{max_level}", $"{tier}");
    }
}
