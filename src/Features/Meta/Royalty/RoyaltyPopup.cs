using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>What the two popups of the memberships share: buying, the notice of a reward, and the small print.</summary>
public abstract class RoyaltyPopup<T> : BasePopup<T> where T : RoyaltyPopup<T>
{
    private IAPCallbackManager _purchases = null!;

    /// <summary>The notice of the day's rewards, a line for each.</summary>
    public string rewardNotify { get; protected set; } = "";

    public override IEnumerator OnShowPopup() => ComeInBright();

    public void OnClickBtnTermsOfUse()
    {
        if (!PopupStageManager.isWaiting)
            PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent(ScriptLocalization.title_terms_of_use, ScriptLocalization.royal_terms);
    }

    public void OnClickBtnPrivacyPolicy()
    {
        if (!PopupStageManager.isWaiting) PopupRegistry.Current?.GetPopup<PopupPrivacyPolicy>()?.ShowPopup();
    }

    public abstract void OnPurchaseSuccessed(string productId, string transactionId);

    protected override void OnEnable() => (_purchases = IAPCallbackManager.Instance).OnPurchaseSuccessed += OnPurchaseSuccessed;

    protected override void OnDisable()
    {
        base.OnDisable();
        _purchases.OnPurchaseSuccessed -= OnPurchaseSuccessed;
    }

    protected static string NameOf(ItemTypeEnum reward) => reward switch
    {
        ItemTypeEnum.Gold => ScriptLocalization.gold,
        ItemTypeEnum.Gem => ScriptLocalization.gem,
        ItemTypeEnum.KeyMystic => ScriptLocalization.mystic_key,
        _ => ScriptLocalization.engine_key,
    };

    protected void Buy(string productId, IAPCallbackManager.WherePurchase where, string item)
    {
        if (!PopupStageManager.isWaiting && HomeWays.IsOnline()) _purchases.BuyProduct(productId, $"{where}", item);
    }

    protected void TellReceived(IEnumerable<RewardInfo> rewards)
    {
        rewardNotify += string.Concat(rewards.Select(reward => "\n+ " + AmountText.Of(reward.rewardAmount, NameOf(reward))));
        Notifier.Instance?.ResetShowing();
        Notifier.Tell(rewardNotify, clickSuccess: true, 4, 0.5f);
    }
}
