namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupClan
{
    public void DeactivePanelWar() => panelContentWar.Active = false;

    /// <summary>The chats have screens of their own and the lists fill themselves: the hub adds nothing.</summary>
    public void bChat() { }

    public void bChatClan() { }

    public void bChatWorld() { }

    public void LoadedChat() { }

    public void LoadedChatWorld() { }

    public void LoadedMemberClan() { }
}
