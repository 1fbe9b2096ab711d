namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupChatWorld
{
    /// <summary>Lines cannot be liked: a template that binds such a button gets no error, and no effect.</summary>
    public void PressButtonLike() { }

    /// <summary>A screen's controls may be bound to this and to <see cref="OnLoadedListFriends"/>; the drawer needs neither.</summary>
    public void bShow() { }

    public void OnLoadedListFriends() { }

    public void Block1User()
    {
        if (!BlockedPlayers.Have(codeBlocker)) new CSBlockUser(CSBlockUser.Block, codeBlocker).Send(false);
    }

    public void Unblock1User()
    {
        if (BlockedPlayers.Have(codeBlocker)) new CSBlockUser(CSBlockUser.Unblock, codeBlocker).Send(false);
    }
}

public partial class InfiniteListChatWorldPopulator
{
    internal bool IsMoving => Scroll.Momentum != Vector2.Zero;
}

/// <summary>Asks a server that can translate for one line.</summary>
public sealed class CSTranslateChat(Chat line) : CSMessage
{
    public string? chatId = line.id;
    public string? content = line.content?.Replace("\n", "");

    public override string GetEvent() => Net.Events.TRANSLATE_CHAT;
}

public sealed class SCTranslateChat : SCMessage
{
    public string? chatId, content;

    public override string GetEvent() => Net.Events.TRANSLATE_CHAT;

    public override void OnData() => Messages.Send(MessageID.ON_TRANSLATE_CHAT);
}

/// <summary>Asks such a server for any text.</summary>
public sealed class CSTranslator : CSMessage
{
    public string? langFrom, langTo, text;

    public override string GetEvent() => Net.Events.TRANSLATE;
}

public sealed class SCTranslator : SCMessage
{
    public string? langFrom, langTo, text;

    public override string GetEvent() => Net.Events.TRANSLATE;

    public override void OnData() { }
}
