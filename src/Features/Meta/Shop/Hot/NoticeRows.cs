namespace Quorvel.Game.Meta;

/// <summary>Leads to the boss slayer's tracks, with a dot while a reward waits there.</summary>
public sealed class ElementBossSlayerPackShop : ElementWithoutPrice
{
    protected override void OnEnable()
    {
        Listen(MessageID.ON_UPDATE_NOTICE_SHOP, CheckShopNotice);
        Messages.Send(MessageID.ON_UPDATE_NOTICE_SHOP, BossSlayerTracks.HasAnyReward());
    }

    /// <summary>News without a yes or no are about something else.</summary>
    public void CheckShopNotice(Message<bool?> message) => View.sNotice.Active = NetworkUtil.HasServer && (message.Data ?? BossSlayerTracks.HasAnyReward());

    public void GoToShop() => Open<PopupBossSlayerPack>(null, NetworkUtil.notify_type.connect2_perform_action);
}

/// <summary>Leads to the day's packs, with a dot while a free box waits.</summary>
public sealed class ElementDailyPack : ElementWithoutPrice
{
    // It has no offer to take a place from, and the dot on the shop's tab must lead to something in view.
    public override (int First, int Second, int Premium, bool Active) Priority => (0, 0, 0, true);

    protected override void OnEnable()
    {
        Listen(MessageID.ON_UPDATE_NOTICE_SHOP, CheckShopNotice);
        foreach (var news in Clips.News) Listen(news, CheckShopNotice);
        CheckShopNotice(null);
    }

    public void CheckShopNotice(Message? message) => View.sNotice.Active = IAPPackManager.Instance.HasFreeBox;

    public void OnClickBtnPack() => Open<PopupDailyPack>(null);
}

/// <summary>The memberships of fire and ice, with a dot while a day's gift waits.</summary>
public sealed class ElementRoyaltyPackVer2 : ElementTabHotShop2
{
    private const float SecondsOfToast = 3;

    protected override void OnEnable()
    {
        Listen(MessageID.ON_UPDATE_NOTICE_SHOP, _ => ShowNotice());
        ShowNotice();
    }

    public void OnClick()
    {
        if (!PackSeller.MayBuy(NetworkUtil.notify_type.network_error)) return;
        if (itemshop == null) Tell(ScriptLocalization.msg_please_wait_from_server);
        // Who holds fire or ice as well comes for the day's gift.
        else if (PopupRoyalty.isRoyalPackSubscribed && !RoyaltyCache.IsSubscribedRoyaltyFire && !RoyaltyCache.IsSubscribedRoyaltyIce)
            Tell(ScriptLocalization.msg_royalty_need_cancel);
        else if (RoyaltyCache.listReceive == null)
        {
            Tell(ScriptLocalization.msg_please_wait_from_server);
            DebugLogTag.LogError(DebugLogTag.IAP_SUBSCRIPTIONS, "The server has not told the day's claims");
        }
        else if (OfferPopups.Prepare(OfferPopups.Royalty, itemshop) is PopupRoyaltyVer2 popup) popup.WhenClosed(_ => ShowNotice()).ShowPopup();
        else HomeWays.TellNotYet();
    }

    private static void Tell(string text) => Notifier.Tell(text, clickSuccess: true, SecondsOfToast);

    private void ShowNotice()
    {
        if (this.Alive()) View.sNotice.Active = NetworkUtil.HasServer && RoyaltyClaim.IsAnyDue;
    }
}
