/*
 * Shows one player, handed in through Take or SetUp, with one button to block or unblock them and
 * one to open a private chat. The block state is looked up in BlockedPlayers at each use, and the
 * label is rewritten when SCBlockUser.News comes.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>From a profile: talk to this player, or block them.</summary>
public sealed class PopupBlockChat : BasePopup<PopupBlockChat>, ITakesData
{
    public Label lChosePlayer = null!, lBlockChat = null!;

    private Player _player = new();

    private bool isBlockBtn => !BlockedPlayers.Have(_player.code);

    protected override void OnEnable()
    {
        Listen(SCBlockUser.News, _ => ShowChoice());
        ShowChoice();
    }

    public bool Take(object? data)
    {
        if (data is Player player) SetUp(player);
        return data is Player;
    }

    public void SetUp(Player player)
    {
        _player = player;
        lChosePlayer.Text = $"{ScriptLocalization.player.Caption()}[b]{TextLayout.Bare(string.IsNullOrEmpty(player.name) ? player.code : player.name)}[/b]";
        ShowChoice();
    }

    public void Block()
    {
        if (PopupChatWorld.CanReachServer()) new CSBlockUser(isBlockBtn ? CSBlockUser.Block : CSBlockUser.Unblock, _player.code).Send(false);
    }

    public void Chat()
    {
        if (!HomeWays.IsBusy) Chain.Start().Play(LeadToChat(_player));
    }

    /// <summary>
    /// Plays the way back first, then steps back further until a chat that is already in the stack
    /// is on top. The player is an argument, so a later SetUp does not change whom the chat opens
    /// with.
    /// </summary>
    private IEnumerator LeadToChat(Player player)
    {
        yield return CoClickBtnBack();
        yield return Wait.While(() => PopupStageManager.isWaiting);
        if (PopupRegistry.Current?.GetPopup<PopupChatWorld>() is not { } chat) yield break;

        // The profile may have been opened from the chat, which then still lies below.
        while (PopupStack.Contains(chat) && !PopupStageManager.isTop(typeof(PopupChatWorld)))
            yield return PopupStageManager.isWaiting ? null : CoClickBtnBack();
        // Comes first, because OnClickChatPrivateFromProfile gives up when the chat is neither in
        // play nor still being brought up.
        chat.ShowChatPrivateFromProfile(canBack: true);
        yield return chat.OnClickChatPrivateFromProfile(player);
    }

    private void ShowChoice() => lBlockChat.Text = isBlockBtn ? ScriptLocalization.block_chat : ScriptLocalization.unblock;
}
