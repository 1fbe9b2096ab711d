/*
 * Shows a clan's emblem and name, which Refresh fills in from the caller's avatar index and name;
 * confirming does just what going back does.
 */
namespace Quorvel.Game.Social;

/// <summary>Greets the master of a new clan.</summary>
public sealed class PopupClanCongratulation : BasePopup<PopupClanCongratulation>, IConfirm
{
    public Picture sAvatarClan = null!;
    public Label lNameClan = null!;

    public void Refresh(int index, string name)
    {
        Log.Info($"refresh index : {index}");
        (sAvatarClan.Sprite, lNameClan.PlainText) = (ClanUtil.GetClanAvatar(index), name);
    }

    public void Confirm() => OnClickBtnBack();
}
