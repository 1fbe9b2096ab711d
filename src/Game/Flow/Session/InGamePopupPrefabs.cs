namespace Quorvel.Game.Flow;

/// <summary>A level's popup templates, with those that are asked for by name.</summary>
public sealed partial class InGamePopupPrefabs : PopupPrefabs
{
    public SceneObject? Pause => GetPopupByName("PopupPause");

    public SceneObject? Claim => GetPopupByName("PopupClaim");

    public SceneObject? PopupClimbFountain => GetPopupByName("PopupClimbFountain");

    public SceneObject? PopupUiPvpInGame => GetPopupByName("InGamePvP");
}
