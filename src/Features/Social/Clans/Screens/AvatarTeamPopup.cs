/*
 * Lets the player pick an emblem and keeps the confirmed one in a static property, which
 * BuildTeamPopup reads. A click only moves the highlight; AcceptAvatar stores it.
 */
namespace Quorvel.Game.Social;

/// <summary>The choice of a new clan's emblem.</summary>
public sealed class AvatarTeamPopup : SubPopupTeam
{
    public SceneObject lsAvatar = null!, select = null!, avatarTemplate = null!;

    private List<Button> _buttons = [];

    /// <summary>The one that was last confirmed.</summary>
    public static int avatarCached { get; private set; }

    public int avatar { get; private set; }

    public void AcceptAvatar()
    {
        avatarCached = avatar;
        OnClickBtnBack();
    }

    protected override void OnWake()
    {
        base.OnWake();
        _buttons = ClanUtil.LayOutAvatars(lsAvatar, avatarTemplate);
        // A button's place in the grid serves as its avatar number and as its index in _buttons.
        foreach (var button in _buttons) button.Clicked.Add(() => Highlight(button.Object.IndexInParent));
        Highlight(avatarCached);
    }

    private void Highlight(int chosen)
    {
        // Released first, so that choosing the same button again leaves it selected.
        _buttons[avatar].Selected = false;
        (avatar, _buttons[chosen].Selected) = (chosen, true);
        select.SetParent(_buttons[chosen].Object, keepWorldPlace: false);
    }
}
