/*
 * Fills the player's button with avatar, flag, name, id and VIP sign, all taken from CachePvp. It
 * does so when enabled, and again in full when news of an avatar, a loaded profile or a Facebook
 * login arrives; news of the VIP rank redraws that sign alone. A tap opens the profile, unless the
 * popup manager is waiting.
 */
namespace Quorvel.Game.Modes;

/// <summary>The player as others see them; a tap opens the own profile.</summary>
public sealed class BtnInfoPvP : TwlSingleton<BtnInfoPvP>
{
    public UIAvatar avatar = null!;
    public Picture flag = null!, sVipIcon = null!;
    public Label playerName = null!, lId = null!;

    protected override void OnEnable()
    {
        ShowPlayer();
        Listen(nameof(EventName.LoadProfile.RefreshAvatar), OnRefreshAvatar);
        Listen(nameof(EventName.LoadProfile.LoadedProfile), OnLoadedProfile);
        Listen(nameof(EventName.LoginFacebook.LoggedFacebook), OnLoadedProfile);
        Listen(nameof(EventName.ChangeProperties.ChangeVip), OnChangeVip);
    }

    public void OnClickMe()
    {
        if (PopupStageManager.isWaiting) return;
        DuelScreens.ShowProfile(CachePvp.MyInfo);
        FirebaseLogVelkor.LogClickButton("Info");
    }

    private void OnRefreshAvatar(Message message) => ShowPlayer();

    private void OnLoadedProfile(Message message) => ShowPlayer();

    private void OnChangeVip(Message message) => PlayerSigns.ShowVip(sVipIcon, CachePvp.myVip);

    /// <summary>
    /// While the player has no code yet, the id label is left blank instead of showing a bare
    /// prefix.
    /// </summary>
    private void ShowPlayer()
    {
        avatar.Show(CachePvp.CurrentAvatar, CachePvp.Code);
        flag.Sprite = InfiniteItemGeneralInfo.FlagOf(CachePvp.Country, "vn");
        (playerName.PlainText, lId.PlainText) = (PlayerSigns.NameOf(CachePvp.MyShortInfo), CachePvp.Code.Length > 0 ? "id: " + CachePvp.Code : "");
        PlayerSigns.ShowVip(sVipIcon, CachePvp.myVip);
    }
}
