namespace Quorvel.Game.Sdk;

/// <summary>Stands in for a phone's share sheet: nothing is sent, the player is told where the picture lies.</summary>
public static class SocialConnector
{
    public static void Share(string text, string? link, string picture) => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2()
        .SetContent(ScriptLocalization.share, $"{text} {ScriptLocalization.msg_picture_saved}\n{picture}\n{link}".Trim());
}
