using System.Runtime.CompilerServices;

namespace Quorvel.Game.Meta;

/// <summary>Sells the fire and the ice membership, and claims their daily rewards whenever it is shown.</summary>
public sealed class PopupRoyaltyVer2 : RoyaltyPopup<PopupRoyaltyVer2>, ITakesData
{
    public Label lExtraLives = null!, lDailyGold = null!, lDailyGem = null!;
    public Label lExtraSkill = null!, lExtraGold = null!, lDailyEngineKey = null!, lDailyMysticKey = null!, lDailyGemIce = null!;
    public RoyaltyButtons Fire = null!, Ice = null!;

    private ItemShop? _itemShop;

    /// <summary>Without an offer it takes the server's.</summary>
    public bool Take(object? data)
    {
        var offer = data as ItemShop ?? IAPPackManager.Instance.ActivePack(ShopDataKey.royalty_pack);
        if (offer != null) SetData(offer);
        return offer != null;
    }

    public PopupRoyaltyVer2 SetData(ItemShop itemShop)
    {
        _itemShop = itemShop;
        UpdateTextUI();
        InitButtonUI();
        return this;
    }

    public override System.Collections.IEnumerator OnShowPopup()
    {
        CheckRewardDaily();
        return base.OnShowPopup();
    }

    public void OnClick7DaysTrialFire() => Subscribe("royalty_7_day_sub");
    public void OnClick7DaysFire() => Subscribe("royalty_7_day_sub");
    public void OnClick30DaysFire() => Subscribe("royalty_30_day_sub");
    public void OnClick90DaysFire() => Subscribe("royalty_90_day_sub");
    public void OnClick7DaysTrialIce() => Subscribe("royalty_7_day_ice_pack");
    public void OnClick7DaysIce() => Subscribe("royalty_7_day_ice_pack");
    public void OnClick30DaysIce() => Subscribe("royalty_30_day_ice_pack");
    public void OnClick90DaysIce() => Subscribe("royalty_90_day_ice_pack");

    public void CheckRewardDaily()
    {
        rewardNotify = ScriptLocalization.title_reward_from_royalty_pack;
        GiveRewardFire();
        GiveRewardIce();
    }

    public override void OnPurchaseSuccessed(string productId, string transactionId)
    {
        if (!Products.Memberships.ContainsKey(productId)) return;
        InitButtonUI();
        CheckRewardDaily();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(MessageID.RECIEVE_REWARD_ROYALTY_FIRE, OnReceiveRewardFire);
        Listen(MessageID.RECIEVE_REWARD_ROYALTY_ICE, OnReceiveRewardIce);
        Listen(SecondTicker.NewDay, _ => InitButtonUI());
        // A day may begin, or the line come back, while it is open.
        Listen(MessageID.ON_UPDATE_NOTICE_SHOP, _ => CheckRewardDaily());
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => CheckRewardDaily());
    }

    private static string PerDay(RewardInfo reward) =>
        ScriptLocalization.msg_resources_per_day.Replace("%{quantity}", $"{reward.rewardAmount:N0}").Replace("%{item}", NameOf(reward));

    private void GiveRewardFire() => RoyaltyClaim.Fire.Ask(RoyaltyClaim.FireRewardsOf(_itemShop));

    private static void GiveRewardIce() => RoyaltyClaim.Ice.Ask(RoyaltyClaim.IceRewards);

    private void OnReceiveRewardFire(Message<List<RewardInfo>> paid) => TellReceived(paid.Data);

    private void OnReceiveRewardIce(Message<List<RewardInfo>> paid) => TellReceived(paid.Data);

    private void Subscribe(string productId, [CallerMemberName] string button = "") => Buy(productId, IAPCallbackManager.WherePurchase.subscription, button);

    private void UpdateTextUI()
    {
        foreach (var reward in _itemShop!.rewards)
        {
            if (reward == ItemTypeEnum.Gold) lDailyGold.Text = PerDay(reward);
            else if (reward == ItemTypeEnum.Gem) lDailyGem.Text = PerDay(reward);
            else lExtraLives.Text = ScriptLocalization.royalty_pack_reward_extra_lives_replace.Replace("%{num_1}", PercentText.Number(RoyaltyBonus.Health));
        }
        lExtraSkill.Text = ScriptLocalization.msg_increase_aircraft_skill.Replace("%{value}", $"{RoyaltyBonus.SkillUses}");
        lExtraGold.Text = ScriptLocalization.royal_pack_percent_gold_level_replace.Replace("%{num}", PercentText.Number(RoyaltyBonus.Coins));
        foreach (var (label, reward) in new[] { lDailyMysticKey, lDailyEngineKey, lDailyGemIce }.Zip(RoyaltyClaim.IceRewards)) label.Text = PerDay(reward);
    }

    private void InitButtonUI()
    {
        UpdateFirePackUIButton();
        UpdateIcePackUIButton();
    }

    private void UpdateFirePackUIButton() => Fire.Show(RoyaltyClaim.Fire);

    private void UpdateIcePackUIButton() => Ice.Show(RoyaltyClaim.Ice);
}

/// <summary>The buttons of one membership: trial or 7 days, 30 and 90. That of the length that runs is grey.</summary>
public sealed class RoyaltyButtons : Behaviour
{
    public const string BTN_7_DAYS_TRIALS_ENABLE_BG = "UI5_Pack_Art_Royal_Btn_Blue";
    public const string BTN_NORMAL_ENABLE_BG = "UI5_Pack_Art_Royal_Btn_Yellow", BTN_NORMAL_DISABLE_BG = "UI5_Pack_Art_Royal_Btn_Grey2";

    private static readonly string[] PricedLike = ["royalty_7_day_sub", "royalty_30_day_sub", "royalty_90_day_sub"];

    public Button Trial = null!;
    public Label TrialText = null!, DaysLeft = null!;

    /// <summary>For 7, 30 and 90 days.</summary>
    public Button[] Lengths = [];

    public Label[] Prices = [];
    public SceneObject[] Glows = [];

    public void Show(RoyaltyClaim claim)
    {
        for (var i = 0; i < Lengths.Length; i++)
        {
            var runs = RoyaltyCache.DaysOf(claim.Kind) == Products.Memberships[PricedLike[i]].Days;
            (Lengths[i].Sprite, Glows[i].Active, Prices[i].Text) = (runs ? BTN_NORMAL_DISABLE_BG : BTN_NORMAL_ENABLE_BG, !runs,
                YarroUtils.GetIapLocalizedPrice(PricedLike[i]));
        }
        var isKnown = RoyaltyCache.listReceive?.ContainsKey(claim.Key) == true;
        (Trial.Sprite, Trial.Object.Active, Lengths[0].Object.Active) = (BTN_7_DAYS_TRIALS_ENABLE_BG, !isKnown, isKnown);
        TrialText.Text = ScriptLocalization.msg_royalty_free_trial.Replace("%{price}", Prices[0].Text);
        DaysLeft.Text = RoyaltyCache.Runs(claim.Kind)
            ? ScriptLocalization.royal_days_left.Replace("%{number}", $"{RoyaltyCache.EndOf(claim.Kind) / TimeServer.SecondsPerDay - TimeServer.ToDay}")
            : "";
    }
}
