/*
 * Fills the header from a player record, a chat summary or nothing at all; each way ends in Show,
 * which puts question marks for a missing code.
 */
namespace Quorvel.Game.Social;

/// <summary>Above a private conversation: who is at its other end.</summary>
public sealed class ReceiverChatInformation : Behaviour
{
    private const string Unknown = "???????";

    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public Label lId = null!, lName = null!;

    public void SetData(Player player) => Show(player.code, player.name, player.currentAvatar ?? player.avatar, player.currentFrame);

    public void SetData(Chat summary) => Show(summary.code, summary.name, summary.currentAvatar, summary.currentFrame);

    public void SetAnonymous() => Show(null, null, null, -1);

    private void Show(string? code, string? name, string? avatar, int frame)
    {
        uiAvatar.Show(avatar, code);
        uiFrame.Show(frame);
        lId.PlainText = $"ID: {code ?? Unknown}";
        // An empty name gives way to the code: code "A1" without a name shows A1.
        lName.PlainText = string.IsNullOrEmpty(name) ? code ?? Unknown : Chat.OneLine(name);
    }
}
