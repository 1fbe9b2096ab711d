namespace Quorvel.Game.Social;

/// <summary>While it is shown, the server tells of every new line in the player's rooms.</summary>
public sealed class ButtonChatRealtimeController : Behaviour
{
    protected override void OnEnable()
    {
        Join();
        // The server forgets who listens when a line ends.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => Join());
    }

    protected override void OnDisable() => new CSLeaveChatRealtime().Send(false);

    private static void Join() => new CSJoinChatRealtime().Send(false);
}
