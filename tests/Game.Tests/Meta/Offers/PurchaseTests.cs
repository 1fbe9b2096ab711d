using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Meta;

public class PurchaseTests : HomeTest
{
    private const string Pack = "quorvel_daily_pack_3";

    private readonly List<string> _granted = [];

    private static IAPCallbackManager Purchases => IAPCallbackManager.Instance;

    private static PopupPurchase Dialog => PopupRegistry.Current!.GetPopup<PopupPurchase>()!;

    [Theory]
    [InlineData("take", 50)]
    [InlineData("cancel", 0)]
    [InlineData("midnight passes", 0)]
    [InlineData("seller leaves", 0)]
    [InlineData("scene changes", 0)]
    public void Points_and_pack_come_together_or_not_at_all(string what, int points)
    {
        Begin(Pack);
        if (what == "seller leaves") Purchases.OnPurchaseSuccessed -= Grant;
        if (what == "scene changes") ComeHomeAgain();
        else if (what == "cancel") PressBack();
        else
        {
            if (what == "midnight passes") Messages.Send(SecondTicker.NewDay);
            Dialog.Take();
        }
        World.Run(1);

        Assert.Equal((points, points / 50, points / 50), (CachePvp.myVipPoint, _granted.Count, CacheGame.GetUsedInapp()));
        Assert.False(Outside.Services.Store.IsBusy);
    }

    [Fact]
    public void A_second_call_leaves_the_open_purchase_alone_and_a_transaction_counts_once()
    {
        Begin(Pack);
        Purchases.BuyProduct("inapp_1usd", "shop", key: "other");
        Dialog.Take();
        World.Run(1);
        Purchases.PurchaseCompletedHandler(Pack, Assert.Single(_granted));

        Assert.Equal(("daily", 50, 1), (Purchases.key, CachePvp.myVipPoint, _granted.Count));
    }

    [Theory]
    [InlineData(false, Pack)]
    [InlineData(true, "no_such_pack")]
    public void No_dialog_opens_without_a_store_or_for_an_unknown_product(bool hasStore, string product)
    {
        ((HouseStore)Outside.Services.Store).IsOn = hasStore;
        Begin(product);
        Assert.False(Dialog.InPlay);
    }

    [Theory]
    [InlineData("inapp_0.5_usd_1", "¤0.49")]
    [InlineData("inapp_gem_20usd_sale", "¤9.99")]
    [InlineData("engine_3_pack_25_dollars", "¤24.99")]
    [InlineData("premium_pack", "¤14.99")]
    [InlineData("royalty_30_day_ice_pack", "¤16.99")]
    public void Products_have_a_nominal_price(string product, string price) =>
        Assert.Equal(price, new HouseStore { IsOn = true }.Describe(product)!.LocalizedPrice);

    [Theory]
    [InlineData("two taps", 41, 1)]
    [InlineData("cancel", 140, 0)]
    [InlineData("seller leaves", 140, 0)]
    [InlineData("the pack breaks", 140, 0)]
    public void A_pack_costs_its_price_once_and_only_if_it_is_handed_over(string what, int left, int granted)
    {
        AskForCredit();
        Begin("inapp_1usd");
        if (what == "seller leaves") Purchases.OnPurchaseSuccessed -= Grant;
        if (what == "the pack breaks") Purchases.OnPurchaseSuccessed += (_, _) => throw new InvalidOperationException(what);
        if (what == "cancel") PressBack();
        else Dialog.Take();
        Dialog.Take();
        World.Run(1);

        Assert.Equal((left, granted, granted), (HouseCredit.Balance, CachePvp.myVipPoint, CacheGame.GetUsedInapp()));
        if (what == "the pack breaks") Errors.Clear();
    }

    [Fact]
    public void Who_has_too_little_credit_reads_how_much_is_missing_and_is_declined()
    {
        AskForCredit();
        var declined = "";
        Outside.Services.Store.Failed += (_, reason) => declined = reason;
        Begin("inapp_3usd");
        Assert.Equal(("¤2.99", "¤1.40", "¤1.59", false), (Dialog.Price.Text, Dialog.Credit.Text, Dialog.Rest.Text, Dialog.TakeButton.Active));
        Assert.Contains("+¤0.30", Dialog.Notice.Text);
        Dialog.Take();
        PressBack();
        World.Run(1);

        Assert.Equal(("not enough credit", 140, 0), (declined, HouseCredit.Balance, _granted.Count));
        Assert.False(Outside.Services.Store.IsBusy);
    }

    private static void AskForCredit()
    {
        ((HouseStore)Outside.Services.Store).IsFree = false;
        HouseCredit.EarnRuler(1);
        HouseCredit.EarnRuler(1);
    }

    private void Begin(string product)
    {
        StartAtHome(4);
        Purchases.OnPurchaseSuccessed += Grant;
        Purchases.BuyProduct(product, "shop", key: "daily");
        World.Run(1);
    }

    private void Grant(string product, string transaction) => _granted.Add(transaction);
}
