/*
 * Exposes the shop page's rows by key, and adds a row that orders its product straight from a tap
 * and a row whose clock comes from a schedule instead of an offer.
 */
namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class TabHotShop
{
    public IReadOnlyDictionary<string, IElementTabHotShop> dictElement => _rows;
}

/// <summary>Gold and gems, sold from the row itself.</summary>
public sealed class ElementReviewIosPack : ElementTabHotShop2, ICastReward
{
    private const string productId = "inapp_event_200_usd_1";

    private static readonly RewardInfo[] listReward = [new(ItemTypeEnum.Gold, 2_000_000), new(ItemTypeEnum.Gem, 200_000)];

    public void OnClickPack() => StoreOrder.Place(this, OnPurchaseSucceed, productId, nameof(Why_SourceSink.PurchaseIAP), "", "");

    protected override void OnCreate()
    {
        View.Price.Show(productId);
        View.ShowGoods(listReward);
    }

    private void OnPurchaseSucceed(string product, string transaction) => this.ClaimManyReward(listReward, Why_SourceSink.Test, Where_SourceSink.Home);
}

/// <summary>Tells how long the golden pack lasts.</summary>
public sealed class ElementGoldenQuorvelPack : HotRow
{
    public override (int First, int Second, int Premium, bool Active) Priority => (0, 0, 0, true);

    protected override Action? Follow()
    {
        if (Simple.Center.Instance.GetOrCreate<ScheduleManager>()!.Get(nameof(SCGoldenQuorvelPack)) is not { } schedule) return null;
        // SetClock restarts a row that is still followed, but OnActive has cleared the old
        // subscription before it calls this method, so the two do not call each other forever.
        SetClock(schedule.tick);
        schedule.action += OnCountDown;
        return () => schedule.action -= OnCountDown;
    }
}
