namespace Quorvel.Game.Meta;

/// <summary>Sells the first generation of the membership, seven days, and pays its daily gold and gems.</summary>
public sealed class PopupRoyalty : RoyaltyPopup<PopupRoyalty>
{
    public const string ItemName = "Royalty Membership 7 days";

    private const string Month = "royalty_30_day_sub", Months = "royalty_90_day_sub";

    private static readonly RewardInfo Gold = new(ItemTypeEnum.Gold, 1000), Gems = new(ItemTypeEnum.Gem, 40);

    public Label lGemDaily = null!, lGoldDaily = null!, lFreeRevive = null!, lAircraftSkill = null!;
    public Label l7DaysTrialPrice = null!, l7DaysPrice = null!;

    /// <summary>They point to the longer memberships.</summary>
    public Label l30DaysTitle = null!, l90DaysTitle = null!, lMonthPlural = null!;

    public SceneObject btn7DaysTrial = null!, btn7DaysNormal = null!, sVipPointNormal = null!, sVipPointTrial = null!;

    public static bool isRoyalPackSubscribed => RoyaltyCache.Runs(Membership.First);

    /// <summary>The member has not been here today.</summary>
    public static bool IsRewardDue => isRoyalPackSubscribed && TimeServer.IsNewDay(OrrinCacheGame.GetRoyalPackRewardTime());

    /// <summary>Percent that a longer membership's day costs less than one of these seven, in whole tens.</summary>
    private static int SavedBy(string longer) => (int)(10 * (1 - PriceOfDay(longer) / PriceOfDay(Products.FirstMembership))) * 10;

    private static decimal PriceOfDay(string product) => Products.PriceOf(product)!.Value / Products.Memberships[product].Days;

    private static bool WasMember => OrrinCacheGame.GetIsRoyalPackSubscribedBefore() == 1;

    protected override void OnEnable()
    {
        base.OnEnable();
        l7DaysTrialPrice.Text = l7DaysPrice.Text = YarroUtils.GetIapLocalizedPrice(Products.FirstMembership);
        lGemDaily.Text = ScriptLocalization.royal_pack_gem_daily.Replace("%{number}", $"{Gems.rewardAmount}");
        lGoldDaily.Text = ScriptLocalization.royal_pack_gold_daily.Replace("%{number}", $"{Gold.rewardAmount:N0}");
        lFreeRevive.Text = ScriptLocalization.royal_pack_revive_cost;
        lAircraftSkill.Text = ScriptLocalization.royal_pack_extra_aircraft_skill.Replace("%{number}", $"{RoyaltyBonus.SkillUses}");
        l30DaysTitle.Text = ScriptLocalization.royal_pack_month_title.Replace("%{percent_number}", $"{SavedBy(Month)}");
        l90DaysTitle.Text = ScriptLocalization.royal_pack_month_title.Replace("%{percent_number}", $"{SavedBy(Months)}");
        lMonthPlural.Text = ScriptLocalization.month_plural.Replace("%{number}", $"{Products.Memberships[Months].Days / Products.Memberships[Month].Days}");
        ShowButtons();
        Listen(SecondTicker.NewDay, _ => CheckRewardDaily());
    }

    public override System.Collections.IEnumerator OnShowPopup()
    {
        CheckRewardDaily();
        return base.OnShowPopup();
    }

    public void OnClickBtn7DaysTrial()
    {
        if (!WasMember) Buy(Products.FirstMembership, IAPCallbackManager.WherePurchase.royalty_pack, ItemName);
    }

    public void OnClickBtnBuy7DaysNormal()
    {
        if (WasMember) Buy(Products.FirstMembership, IAPCallbackManager.WherePurchase.royalty_pack, ItemName);
    }

    public void CheckRewardDaily()
    {
        if (!IsRewardDue) return;
        Pay(Why_SourceSink.DailyReceiveReward, "");
        PvpUtil.SendUpdatePlayer(nameof(Why_SourceSink.DailyReceiveReward), nameof(PopupRoyalty));
        Messages.Send(MessageID.ON_UPDATE_NOTICE_SHOP, null);
    }

    public override void OnPurchaseSuccessed(string productId, string transactionId)
    {
        if (productId != Products.FirstMembership) return;
        OrrinCacheGame.SetIsRoyalPackSubscribedBefore(1);
        AnticheatCache.SetIAPPackBuyNum(IAPPackBuyNumType.RoyaltyMembership7Days,
            AnticheatCache.GetIAPPackBuyNum(IAPPackBuyNumType.RoyaltyMembership7Days) + 1);
        Pay(Why_SourceSink.PurchaseIAP, "IAP_Buy Pack :" + productId);
        ShowButtons();
    }

    private void Pay(Why_SourceSink why, string detail)
    {
        Prefs.Together(() =>
        {
            OrrinCacheGame.SetRoyalPackRewardTime(CachePvp.dateTime);
            new BaseCollector().Claim(new[] { Gold, Gems }, typeof(PopupRoyalty), Where_SourceSink.BuyIAP, why, detail);
        });
        rewardNotify = ScriptLocalization.title_reward_from_royalty_pack;
        TellReceived([Gold, Gems]);
    }

    private void ShowButtons() =>
        (btn7DaysNormal.Active, btn7DaysTrial.Active, sVipPointNormal.Active, sVipPointTrial.Active) = (WasMember, !WasMember, !WasMember, !WasMember);
}
