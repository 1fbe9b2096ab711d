namespace Quorvel.Game.Meta;

/// <summary>Chooses the one offer, if any, that is shown over the result of a level.</summary>
public sealed partial class PackPopupCondition : SingletonClass<PackPopupCondition>
{
    private const int LevelOfStarter = 10, LevelOfVip = 25, LevelOfRoyalty = 21, LastLevelWithoutRotation = 55;
    private const int LevelsBetweenGeoPacks = 3, SecondsForVideoAfterWin = 50, SecondsForVideoAfterLoss = 36, BoxesOpenAfterLevel = 2;

    private static readonly (string Key, string Popup)[] Rotation =
        [(ShopDataKey.starter_pack, OfferPopups.Starter), (ShopDataKey.vip_pack, OfferPopups.Vip), (ShopDataKey.premium_pack, OfferPopups.Premium)];

    private static RemoteConfigData Config => RemoteConfigManager.Config;

    private static int Level => GameContext.CURRENTLEVEL;

    private static int BestNormalLevel => CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL);

    public override void Init() { }

    /// <summary>Offers the level's boxes for a video; false when there are none.</summary>
    public bool TriggerBoxAds() => ShowBoxes() != null;

    /// <summary>The same after a boss assault, which has no result of its own: the way leads home, after the boxes or at once.</summary>
    public void TriggerBoxAdsBossAssault(Action goHome)
    {
        var below = PopupStack.PopupStackCount;
        if (TriggerBoxAds()) Chain.Start().Play(PopupShowBoxAds.UntilGone(below)).Call(goHome);
        else goHome();
    }

    public void TriggerCampaignInGame(GameStateType result)
    {
        Log.Info("============ Call pack condition ============");
        var isWon = result == GameStateType.Victory;
        if (TriggerBoxAds() || (Level == LevelOfStarter && ShowPack(0)) || (Level == LevelOfVip && ShowPack(1))) return;
        if (!BattleContext.IsCampaign || (isWon && OfferRoyalty()) || ShowFirstTime()) return;

        var today = CacheGame.DataPopupTrigger;
        today.time_Play++;
        if (!ShowInTurn(today))
        {
            if (isWon && AskForRating()) return;
            if (!ShowGeoPack(today)) OfferVideo(isWon);
        }
        CacheGame.DataPopupTrigger = today;
    }

    private static PopupBase? ShowBoxes()
    {
        if (Config.testBoxAds != BoxesOpenAfterLevel || PUController.Instance?.listBoxAds is not { Count: > 0 } boxes) return null;
        var popup = OfferPopups.Prepare("PopupShowBoxAds", boxes.ToList());
        boxes.Clear();
        // A box brings the clip that opens it: the last one may have doubled the flight's gold.
        if (!Clips.AreReady(alsoForMembers: false)) HouseAds.EarnClip();
        popup?.ShowPopup();
        return popup;
    }

    private static bool ShowPack(int pack) => IAPPackManager.Instance.ActivePack(Rotation[pack].Key) is { } offer && HouseStore.Affords(offer.productID)
        && OfferPopups.Show(Rotation[pack].Popup, offer);

    /// <summary>True when it is the royalty's turn, whether or not it can be shown.</summary>
    private static bool OfferRoyalty()
    {
        if (Level != LevelOfRoyalty || OrrinCacheGame.IsAlreadyShowRoyaltyPackLv21() || PopupRoyalty.isRoyalPackSubscribed
            || !IAPCallbackManager.Instance.isReadyReadReceipt) return false;
        if (IAPPackManager.Instance.ActivePack(ShopDataKey.royalty_pack) is { } offer && HouseStore.Affords(offer.productID)
            && RoyaltyCache.listReceive != null && OfferPopups.Show(OfferPopups.Royalty, offer))
            OrrinCacheGame.SetAlreadyShowRoyaltyPackLv21();
        return true;
    }

    private static int FirstLevelOf(int pack) =>
        pack switch { 0 => Config.first_level_show_starter_pack_end_game, 1 => Config.first_level_show_vip_pack_end_game,
            _ => Config.first_level_show_premium_pack_end_game };

    private static bool ShowFirstTime()
    {
        var shown = CacheGame.DataTriggerOneShot;
        if (BestNormalLevel <= LastLevelWithoutRotation
            || !(Once(0, ref shown.starter_pack) || Once(1, ref shown.vip_pack) || Once(2, ref shown.premium_pack))) return false;
        CacheGame.DataTriggerOneShot = shown;
        return true;

        static bool Once(int pack, ref bool wasShown) => !wasShown && Level == FirstLevelOf(pack) && (wasShown = ShowPack(pack));
    }

    private static bool ShowInTurn(DataPopupTrigger today)
    {
        if (today.time_Play % 2 != 0 || BestNormalLevel <= Math.Max(LastLevelWithoutRotation, Config.level_show_pack_end_game)
            || today.timeShowPopupPackEndGame >= Config.max_number_show_pack_end_game) return false;
        for (var tries = 0; tries < Rotation.Length; tries++)
        {
            var pack = today.current < Rotation.Length ? today.current : 0;
            today.current = (pack + 1) % Rotation.Length;
            if ((pack > 0 && FirstLevelOf(pack) >= BestNormalLevel) || !ShowPack(pack)) continue;
            today.timeShowPopupPackEndGame++;
            return true;
        }
        return false;
    }

    private static bool AskForRating()
    {
        if (Config.turn_on_popupRate.Split(':') is not ["1", var from] || !int.TryParse(from, out var first) || Level < first
            || MainScene.Instance?.CanShowPopupRate() != true) return false;
        PopupRegistry.Current?.GetPopup<PopupRate>()?.ShowPopupRate();
        return true;
    }

    private static bool ShowGeoPack(DataPopupTrigger today) =>
        IAPPackManager.Instance.listGeoPack is [{ remainTime: > 0 } geo, ..] && HouseStore.Affords(geo.productID)
            && today.time_Play % LevelsBetweenGeoPacks == 0 && OfferPopups.Show("PopupGeoPack", geo);

    private static void OfferVideo(bool isWon)
    {
        if (MainScene.Instance?.timePlayLevel > (isWon ? SecondsForVideoAfterWin : SecondsForVideoAfterLoss) && Config.testBoxAds == 0
            && EndGameVideo.IsOffered
            && QvAdsManager.Instance.isRewardedVideoAvailable())
            PopupRegistry.Current?.GetPopup<PopupEndGameVideo>()?.ShowPopup();
    }
}
