namespace Quorvel.Game.Core;

/// <summary>The popup that shows another player. Its class is found by itself.</summary>
public interface IProfilePopup
{
    void ShowProfile(Player? player, bool showClanButton, bool showPopup, bool isReplace);
}

public static partial class VondraGeneralExtension
{
    /// <summary>Lists of players listen for "PlayerInfo" with this: the answer to a tap on a name opens that player's profile.</summary>
    public static void OnPlayerInfoCallback(this Behaviour mono, Message<Player?> message)
    {
        if (message.Recipient != SCMessage.SUCCESS || PopupStageManager.isWaiting) return;
        if (Classes.That<IProfilePopup>().FirstOrDefault(type => Templates.Has(type.Name)) is not { } profile || PopupStageManager.isTop(profile)) return;
        (PopupRegistry.Current?.GetPopup(profile) as IProfilePopup)?.ShowProfile(message.Data, showClanButton: true, showPopup: true,
            isReplace: false);
    }
}
