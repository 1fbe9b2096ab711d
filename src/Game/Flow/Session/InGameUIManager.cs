namespace Quorvel.Game.Flow;

/// <summary>The popups of a level. Asked for by class or by name, each is there once.</summary>
public sealed class InGameUIManager : UIManagerBase<InGameUIManager>
{
    /// <summary>Hidden until a result is shown.</summary>
    public CurrencyBarInGame? currencyBarInGame;

    /// <summary>None makes one below this object.</summary>
    public PopupInGame popupInGame = null!;

    public InGamePopupPrefabs Prefabs => (InGamePopupPrefabs)popupPrefabs;

    public PopupGameComplete? PopupGameWin => GetPopup<PopupGameComplete>();

    public PopupGameLose? PopupGameLose => GetPopup<PopupGameLose>();

    public PopupPause? PopupPause => GetPopup<PopupPause>();

    public PopupRevival? PopupRevival => GetPopup<PopupRevival>();

    public PopupNotice? PopupNotice => GetPopup<PopupNotice>();

    public PopupRewardItem? PopupReward => GetPopup<PopupRewardItem>();

    public PopupItemInfo? PopupItemInfo => GetPopup<PopupItemInfo>();

    public PopupRate? PopupRate => GetPopup<PopupRate>();

    public PopupForceUpdateVersion? PopupForceupdateVerion => (PopupForceUpdateVersion?)Of(Prefabs.PopupForceupdateVersion);

    public IPopup? PopupEndGameVideo => Of(Prefabs.PopupVideoEndGame);

    public IPopup? PopupClaim => Of(Prefabs.Claim);

    public IPopup? PopupItemReward => Of(Prefabs.ItemReward);

    public IPopup? PopupStarterPack => Of(Prefabs.StarterPack);

    public IPopup? PopupVipPack => Of(Prefabs.VipPack);

    public IPopup? PopupPremiumPack => Of(Prefabs.PremiumPack);

    public IPopup? PopupRoyaltyPackVer2 => Of(Prefabs.PopupRoyaltyPackVer2);

    public IPopup? PopupPushTicketLuckyPack => Of(Prefabs.PopupPushTicketLuckyPack);

    public IPopup? PopupSpecialVideoReward => Of(Prefabs.SpecialVideoReward);

    public IPopup? PopupVideoReward => Of(Prefabs.VideoReward);

    public IPopup? PopupRewardBox => Of(Prefabs.RewardBox);

    protected override int Rank => 1;

    protected override IPopup BottomPopup => popupInGame;

    protected override void OnWake()
    {
        popupPrefabs = Object.GetOrAdd<InGamePopupPrefabs>();
        popupInGame ??= Object.AddChild("level").Add<PopupInGame>();
        _ = Object.GetOrAdd<InGameButtonBackHandler>();
        base.OnWake();
    }

    /// <summary>The popup of a template; none for none.</summary>
    public IPopup? Of(SceneObject? template) => template?.Get<IPopup>() is { } sample ? GetPopup(sample.GetType()) : null;

    /// <summary>Shows a popup in place of all others; only the level stays below it.</summary>
    public void ShowOverLevel(PopupBase? popup) => popup?.ShowPopupReplaceManyPopup(canBack: false, PopupStack.PopupStackCount - 1);

    /// <summary>The duel's own display, over the level's.</summary>
    public void ShowUIPVPPopup() => Prefabs.PopupUiPvpInGame?.Copy(Object.Parent).Active = true;

    public void ChangeStage(Type popup) => PopupStageManager.ChangeTo(popup);

    public void ShowNotification(string text, bool success, float showTime, float delay) => Notifier.Tell(text, success, showTime, delay);
}
