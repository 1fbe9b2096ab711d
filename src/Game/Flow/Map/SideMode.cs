namespace Quorvel.Game.Flow;

/// <summary>The way from the map into a mode beside the campaign, and back.</summary>
/// <param name="Level">The campaign's level that opens it.</param>
/// <param name="Leaving">What the map remembers that it was left for.</param>
/// <param name="Back">After a play: the popups that home opens again.</param>
/// <param name="Place">Where the server can hold back its rewards, and with them the mode.</param>
/// <param name="Popup">Its first page.</param>
public sealed record SideMode(GameContext.ModeGamePlay Mode, int Level, PopupSelectLevelHome.OnHidePopupCase Leaving, ReloadPopupEnum Back,
    RewardConfigManager.Where? Place = null, string Popup = nameof(PopupLevelInfo))
{
    public bool IsHeldBack => Place is { } rewards && !CachePvp.rewardConfigManager.isClaimEnable(rewards);
}
