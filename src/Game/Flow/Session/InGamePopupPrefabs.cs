namespace Quorvel.Game.Flow;

/// <summary>A level's popup templates, with those that are asked for by name.</summary>
public sealed partial class InGamePopupPrefabs : PopupPrefabs
{
    public SceneObject? GameLose => GetPopupByName("PopupGameLose");

    public SceneObject? Pause => GetPopupByName("PopupPause");

    public SceneObject? Revival => GetPopupByName("PopupRevival");

    public SceneObject? Rate => GetPopupByName("PopupRate");

    public SceneObject? Info => GetPopupByName("PopupItemInfo");

    public SceneObject? Notice => GetPopupByName("PopupNotice");

    public SceneObject? Claim => GetPopupByName("PopupClaim");

    public SceneObject? PremiumPack => GetPopupByName("PopupPremiumPack");

    public SceneObject? PopupClimbFountain => GetPopupByName("PopupClimbFountain");

    public SceneObject? PopupUiPvpInGame => GetPopupByName("InGamePvP");
}
