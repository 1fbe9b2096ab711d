namespace Quorvel.Game.Flow;

/// <summary>The player's card: picture, name and VIP sign. A tap opens the profile.</summary>
public sealed class PlayerInfo_Home : Behaviour
{
    public Label lName = null!;
    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public Picture sVipIcon = null!;

    public void OnClick()
    {
        if (!HomeWays.IsBusy) HomeWays.Show("PopupShowProfile", true);
    }

    public void OnRefresh()
    {
        lName.PlainText = CachePvp.Name.Length > 0 ? CachePvp.Name : CachePvp.Code.Length > 0 ? CachePvp.Code : ScriptLocalization.home_nameless;
        if (CachePvp.Token.Length == 0) return;

        uiAvatar.Show(CachePvp.CurrentAvatar, CachePvp.Code);
        uiFrame.Show(CachePvp.CurrentFrame);
        var vip = CachePvp.GetVipFromVipPoint(CachePvp.myVipPoint);
        sVipIcon.Object.Active = vip > 0;
        if (Sprites.Has($"Icon__VIP_{vip - 1}")) sVipIcon.Sprite = $"Icon__VIP_{vip - 1}";
    }

    protected override void OnEnable()
    {
        foreach (var news in (string[])["LoadProfileLocal", "LoadedProfile", "LoggedFacebook", "SyncFromServerToClient", "UpdatePlayerInfo",
            nameof(EventName.ChangeProperties.ChangeVipPoint), MessageID.ON_VALIDATE_TOKEN_SUCCESSED]) Listen(news, _ => OnRefresh());
        LocalizationManager.LanguageChanged += OnRefresh;
        OnRefresh();
    }

    protected override void OnDisable()
    {
        LocalizationManager.LanguageChanged -= OnRefresh;
        base.OnDisable();
    }
}
