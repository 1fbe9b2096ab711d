/*
 * Sells gem and gold packs whose sale multiplies the amount while product and price stay the same.
 * Create stores the plain amount and makes the offer, then one of the ActiveReward methods must
 * run, because Multiply alone sets the finalReward that a successful purchase grants. The two
 * sealed classes differ in the purse they fill and the resource they name.
 */
using static Quorvel.Game.Meta.IAPCallbackManager;

namespace Quorvel.Game.Meta;

/// <summary>A pack whose sale keeps the price and gives twice or three times as much.</summary>
public abstract class ElementIAPShopBase : CurrencyTile
{
    public SceneObject x2Objects = null!, x3Objects = null!;

    /// <summary>The plain amount, beside the larger one.</summary>
    public Label lRewardX2 = null!, lRewardX3 = null!;

    private int _originalReward;

    protected int finalReward { get; private set; }

    public void Create(int index, int vipPoint, int amount, string product)
    {
        (Index, _originalReward) = (index, amount);
        lRewardX2.Text = lRewardX3.Text = GameContext.FormatNumber(amount);
        Offer(product, vipPoint);
    }

    public void ActiveRewardNormal() => Multiply(1, WherePurchase.shop, UsualGround);

    public void ActiveRewardX2() => Multiply(2, WherePurchase.shop_sale_x2, DoubleGround);

    public void ActiveRewardX3() => Multiply(3, WherePurchase.shop_sale_x3, TripleGround);

    protected void ShowNotifiComplete(int amount, string type)
    {
        PackSeller.TellReceived(" + " + type.WithNumber(amount));
        Messages.Send(MessageID.ON_BUY_SHOP_ITEM);
    }

    private void Multiply(int times, WherePurchase where, string ground)
    {
        // Multiplies the stored plain amount, not the last result, so switching sales does not
        // pile up: 500 goes to 1000 at x2 and to 1500 at x3.
        finalReward = times * _originalReward;
        wherePurchase = where;
        sBackground.Sprite = ground;
        x2Objects.Active = times == 2;
        x3Objects.Active = times == 3;
        lReward.Text = GameContext.FormatNumber(finalReward);
    }
}

public sealed class ElementIAPShopGem : ElementIAPShopBase
{
    protected override void OnPurchaseSuccessed(string productId, string transactionId)
    {
        AddGems(finalReward, $"IAP_{productId}_transitionID :{transactionId}");
        ShowNotifiComplete(finalReward, ScriptLocalization.count_gems);
    }
}

public sealed class ElementIAPShopGold : ElementIAPShopBase
{
    /// <summary>
    /// Replaces the base's Gem, which OnClickBtnBuy would otherwise put in the order.
    /// </summary>
    protected override string GetResourceName() => nameof(ItemTypeEnum.Gold);

    protected override void OnPurchaseSuccessed(string productId, string transactionId)
    {
        Purse.Gold.Add(finalReward, Why_SourceSink.IAPGoldShop, GetSourceSink());
        ShowNotifiComplete(finalReward, ScriptLocalization.count_gold);
    }
}
