/*
 * Runs the packs on sale in the Black Friday event. A pack takes its contents from a static source
 * method of WrapperBlackFriday2023, or joins them from the sheet's rows, and reads how far the
 * player has got from wrapper.client. On a claim the wrapper's counter goes up first, which saves
 * and sends the record, and then the rewards are handed out. The free and store packs of the track
 * share TrackMark, which draws them and lets through only the pack at pointInteresting; the other
 * packs keep a counter each.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>How one pack of the track looks: done, next or still to come.</summary>
[SettingsGroup]
public sealed class TrackMark
{
    public SceneObject sDone = null!;
    public SceneObject[] tickRw = [];
    public Label lIndex = null!;
    public Picture sBG = null!;

    /// <summary>
    /// With point 3, packs 0 to 2 are done, pack 3 wears BGCollect2 and later ones BGCollect1. The
    /// index counts from zero and the label from one, so pack 3 reads "4".
    /// </summary>
    public void Show(int index, int point, int rewards)
    {
        (sDone.Active, sBG.Sprite, lIndex.Text) = (index < point, index == point ? "UI5_7days_BGCollect2" : "UI5_7days_BGCollect1", $"{index + 1}");
        // Ticks past the number of rewards stay off: a done pack with two rewards and four ticks
        // shows two.
        for (var i = 0; i < tickRw.Length; i++) tickRw[i].Active = index < point && i < rewards;
    }

    /// <summary>Only the next one can be had.</summary>
    public static bool MayTake(int index, int point)
    {
        // When the press is refused, neither of the messages below is told.
        if (!Presses.MayAct()) return false;
        if (index < point) EventSale.TellSoldOut();
        else if (index > point) HomeWays.TellNotYet();
        return index == point;
    }
}

/// <summary>A pack of the track that is free or for a video.</summary>
public sealed class UIPackInterestingBF2023Free : UIEventSalePack<WrapperBlackFriday2023>
{
    public TrackMark Mark = new();

    /// <summary>
    /// Stays 0, because the track is counted by the one pointInteresting and not pack by pack.
    /// </summary>
    protected override int time => 0;

    protected override string VideoPlace => nameof(LocationClickVideo.BlackFridayPack);

    public override void UpdateUI() => Mark.Show(packIndex, wrapper.client.pointInteresting, lsReward.Count);

    protected override SalePackSource GetSource() => WrapperBlackFriday2023.GetSourceInteresting(packIndex);

    protected override void OnWake()
    {
        // Set before base.OnWake, so that it already holds while the base wakes.
        isFrameIcon = false;
        base.OnWake();
    }

    protected override void Buy()
    {
        // A pack before or after the point never reaches base.Buy; MayTake has told the player
        // why.
        if (TrackMark.MayTake(packIndex, wrapper.client.pointInteresting)) base.Buy();
    }

    protected override void ClaimReward(string productId, string transactionId)
    {
        // Moves the track on and sends Bought before the rewards are given. From here on this pack
        // lies below the point, so MayTake turns it down.
        wrapper.UpdatePointInteresting();
        // Ends in the index from zero: the pack labelled "5" is logged with _4.
        CustomWhy_SourceSink.AddCustom(source.why, $"{source.keyPrice.ToLowerInvariant()}_{packIndex}");
        this.ClaimManyReward(lsReward, source.why, Where_SourceSink.EventPack);
    }
}

/// <summary>A pack of the track from the store.</summary>
public sealed class UIPackInterestingBF2023InApp : UIEventSalePackInApp<WrapperBlackFriday2023>
{
    public TrackMark Mark = new();

    protected override int time => 0;

    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.black_friday;

    public override void UpdateUI() => Mark.Show(packIndex, wrapper.client.pointInteresting, lsReward.Count);

    protected override SalePackSource GetSource() => WrapperBlackFriday2023.GetSourceInteresting(packIndex);

    protected override void OnWake()
    {
        isFrameIcon = false;
        base.OnWake();
        // Assigned after base.OnWake, so this value stands whatever the base has set.
        prefix_where = "_interesting_pack";
    }

    protected override void Buy()
    {
        if (TrackMark.MayTake(packIndex, wrapper.client.pointInteresting)) base.Buy();
    }

    protected override void ClaimReward(string productId, string transactionId)
    {
        // Only the step along the track is added here; the claim itself is left to the base.
        wrapper.UpdatePointInteresting();
        base.ClaimReward(productId, transactionId);
    }
}

/// <summary>A pack of which each player can have only so many.</summary>
public sealed class UIPackUniqueBF2023 : UIEventSalePackInApp<WrapperBlackFriday2023>
{
    public Label lSale = null!;

    /// <summary>
    /// Needs an entry in packUniqueTime for each packIndex used in the scene.
    /// </summary>
    protected override int time => wrapper.client.packUniqueTime![packIndex];

    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.black_friday;

    protected override SalePackSource GetSource() => WrapperBlackFriday2023.GetSourceUnique(packIndex);

    protected override void OnWake()
    {
        base.OnWake();
        prefix_where = "_unique_pack";
        lSale.Text = PercentText.Of(source.sale);
    }

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.UpdatePackUnique(packIndex);
        // UpdatePackUnique does not send Bought, so it is sent here; without it the views that
        // listen for Bought would not refresh.
        Messages.Send(WrapperBlackFriday2023.Bought);
        base.ClaimReward(productId, transactionId);
    }
}

/// <summary>A pack for gems, and what it cost before the sale.</summary>
public sealed class UIPackEngagingBF2023 : UIEventSalePackGem<WrapperBlackFriday2023>
{
    public Label lSale = null!, lGemOrigin = null!, lName = null!;

    protected override int time => wrapper.client.packEngagingTime![packIndex];

    /// <summary>
    /// Works back from the sale price, rounding down: 600 gems at 40 percent off were 600 * 100 /
    /// 60 = 1000, and 100 at 30 percent give 142. A sale of 100 or more returns 0, which keeps the
    /// divisor above zero.
    /// </summary>
    public static int PriceBefore(int gems, int sale) => sale >= 100 ? 0 : gems * 100 / (100 - sale);

    protected override SalePackSource GetSource() => WrapperBlackFriday2023.GetSourceEngaging(packIndex);

    protected override void OnWake()
    {
        base.OnWake();
        (lSale.Text, lGemOrigin.Text) = ("-" + PercentText.Of(source.sale), GameContext.FormatNumber(PriceBefore(gem, source.sale)));
        lName.Text = $"{ScriptLocalization.engaging_package} {packIndex + 1}";
    }

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.UpdatePackEngaging(packIndex);
        CustomWhy_SourceSink.AddCustom(source.why, $"pack_gem_{packIndex}");
        this.ClaimManyReward(lsReward, source.why, Where_SourceSink.EventPack);
    }
}

/// <summary>All those packs in one, from the store.</summary>
public sealed class UIPackEngagingBF2023InApp : UIEventSalePackInApp<WrapperBlackFriday2023>
{
    private const string Product = "inapp_100usd";
    /// <summary>
    /// A constant, not a sum over the rows, so it does not follow a change in the sheet.
    /// </summary>
    private const long Worth = 37_000;

    public Label lDes = null!;

    /// <summary>
    /// Counted in the same array as the gem packs, so its packIndex has to be a place of its own
    /// there.
    /// </summary>
    protected override int time => wrapper.client.packEngagingTime![packIndex];

    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.black_friday;

    protected override SalePackSource GetSource()
    {
        // Joins the rows end to end into three parallel lists. Data is looked up once for each
        // item code and is null where a row has less of it: three codes with one data entry give
        // that entry and two nulls, so later rows still line up.
        var rows = BlackFriday_EngagingSheetSource.dictionary.Values.ToList();
        return new([.. rows.SelectMany(row => row.codeItem)], [.. rows.SelectMany(row => row.amount)],
            [.. rows.SelectMany(row => row.codeItem.Select((_, i) => row.data.ElementAtOrDefault(i)))], Product, 1, Why_SourceSink.BlackFridayEngaging);
    }

    protected override void OnWake()
    {
        base.OnWake();
        prefix_where = "_engaging_pack_final";
        lDes.Text = ScriptLocalization.label_value + $" {GameContext.FormatNumber(Worth)}".MakeColor("A1CC32");
    }

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.UpdatePackEngaging(packIndex);
        CustomWhy_SourceSink.AddCustom(source.why, "pack_all");
        this.ClaimManyReward(lsReward, source.why, Where_SourceSink.EventPack);
    }
}
