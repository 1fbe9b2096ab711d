namespace Quorvel.Game.Flow;

/// <summary>The way from the map into a mode beside the campaign, and back.</summary>
/// <param name="Leaving">What the map remembers that it was left for.</param>
/// <param name="Back">After a play: the popups that home opens again.</param>
/// <param name="Place">Where the server can hold back its rewards, and with them the mode.</param>
/// <param name="Popup">Its first page.</param>
/// <param name="Page">That of <see cref="PopupLevelInfo"/>, where this is the first.</param>
public sealed record SideMode(GameContext.ModeGamePlay Mode, Gate Gate, PopupSelectLevelHome.OnHidePopupCase Leaving, ReloadPopupEnum Back,
    RewardConfigManager.Where? Place = null, string Popup = nameof(PopupLevelInfo), PopupLevelInfoType Page = PopupLevelInfoType.EndLess)
{
    /// <summary>The one for which the player leaves the map in this way.</summary>
    public static SideMode To(PopupSelectLevelHome.OnHidePopupCase leaving) =>
        ModeRules.All.Select(rules => rules.SideMode).First(way => way?.Leaving == leaving)!;

    public bool IsHeldBack => Place is { } rewards && !CachePvp.rewardConfigManager.isClaimEnable(rewards);
}
