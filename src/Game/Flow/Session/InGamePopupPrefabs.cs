namespace Quorvel.Game.Flow;

/// <summary>A level's popup templates, with those that are asked for by name.</summary>
public sealed partial class InGamePopupPrefabs : PopupPrefabs
{
    public SceneObject? PopupGameWin => GetPopupByName("PopupGameComplete");

    public SceneObject? GameLose => GetPopupByName("PopupGameLose");

    public SceneObject? Pause => GetPopupByName("PopupPause");

    public SceneObject? Revival => GetPopupByName("PopupRevival");

    public SceneObject? Rate => GetPopupByName("PopupRate");

    public SceneObject? Info => GetPopupByName("PopupItemInfo");

    public SceneObject? Notice => GetPopupByName("PopupNotice");

    public SceneObject? PopupReward => GetPopupByName("PopupRewardItem");

    public SceneObject? Claim => GetPopupByName("PopupClaim");

    public SceneObject? ItemReward => GetPopupByName("PopupItemReward");

    public SceneObject? StarterPack => GetPopupByName("PopupStarterPack");

    public SceneObject? VipPack => GetPopupByName("PopupVipPack");

    public SceneObject? PremiumPack => GetPopupByName("PopupPremiumPack");

    public SceneObject? PopupPushTicketLuckyPack => GetPopupByName("PopupPushTicket");

    public SceneObject? VideoReward => GetPopupByName("PopupVideoReward");

    public SceneObject? PopupClimbFountain => GetPopupByName("PopupClimbFountain");

    public SceneObject? PopupUiPvpInGame => GetPopupByName("InGamePvP");
}
