namespace Quorvel.Game.Flow;

/// <summary>A level's popup templates, with those that are asked for by name; none for what the game does not have.</summary>
public sealed class InGamePopupPrefabs : PopupPrefabs
{
    public SceneObject? Claim => Named("PopupClaim");

    public SceneObject? ItemReward => Named("PopupItemReward");

    public SceneObject? StarterPack => Named("PopupStarterPack");

    public SceneObject? VipPack => Named("PopupVipPack");

    public SceneObject? PremiumPack => Named("PopupPremiumPack");

    public SceneObject? PopupRoyaltyPackVer2 => Named("PopupRoyaltyVer2");

    public SceneObject? PopupPushTicketLuckyPack => Named("PopupPushTicket");

    public SceneObject? SpecialVideoReward => Named("PopupSpecialVideoReward");

    public SceneObject? VideoReward => Named("PopupVideoReward");

    public SceneObject? PopupVideoEndGame => Named("PopupEndGameVideo");

    public SceneObject? PopupForceupdateVersion => Named("PopupForceUpdateVersion");

    public SceneObject? RewardBox => Named("PopupRewardBox");

    public SceneObject? PopupCallingBackUp => Named("PopupCallingBackup");

    public SceneObject? PopupClimbFountain => Named("PopupClimbFountain");

    public SceneObject? PopupUiPvpInGame => Named("InGamePvP");

    private SceneObject? Named(string name) => Templates.Has(name) ? GetPopupByName(name) : null;
}
