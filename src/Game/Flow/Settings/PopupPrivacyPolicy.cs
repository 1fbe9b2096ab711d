namespace Quorvel.Game.Flow;

/// <summary>Says what the game keeps of the player, and where.</summary>
public sealed class PopupPrivacyPolicy : BasePopup<PopupPrivacyPolicy>;
