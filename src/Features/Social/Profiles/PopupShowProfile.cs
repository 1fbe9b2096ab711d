/*
 * Shows the profile of the player himself or of someone else, in two stages. SetGeneralProfile
 * draws the head from the record at hand and clears the details; ShowDetail then fills squad,
 * shelves and statistics. For the own profile the details come at once from local data, while for
 * others AskDetail sends a request and OnDetailProfile takes the answer. Both stages share player,
 * profile and pilotData, which have to be set before the tabs are drawn. ShowProfile may run
 * before the popup opens, in which case OnShown keeps what it drew, or while it is on top, in
 * which case it asks anew itself.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>One player's profile: the head at once from the record at hand, the rest when the server has answered.</summary>
public sealed class PopupShowProfile : SocialPopup<PopupShowProfile>, IProfilePopup, ITakesData, IFinishesLogin
{
    private const float SecondsToFade = 0.15f;
    private const string ChatChoice = "PopupBlockChat", ClanPage = "TeamInfoGlobalPopup";

    public ProfileHeader Header = null!;
    public FriendButtons Friendship = null!;
    public ProfileStatistics Statistics = null!;
    public UISquadProfile uiSquad = null!;
    public ProfileGenerator aG = null!, dG = null!, wG = null!;
    public Label lNameClan = null!, lVersion = null!, lChatBlock = null!, lOwned = null!;
    public SceneObject buttonNameClan = null!, buttonChatPrivate = null!, OwnButtons = null!, logginGroup = null!, loggedGroup = null!, btnApple = null!;
    public SceneObject detailProfile = null!, loadingDetail = null!;
    public Panel contentAsset = null!, contentStatic = null!;
    public Button bAsset = null!, bStatic = null!, bAircraft = null!, bDrone = null!, bWing = null!;
    public UISquadSwitch[] localSwitch = [];

    /// <summary>
    /// One list of cells that ShowShelf hands to whichever generator is about to draw, so ships,
    /// drones and wings take turns with it.
    /// </summary>
    private readonly List<ProfileCell> _items = [];

    /// <summary>By its place in the stack: whoever is looked at first stands there again after the way back.</summary>
    private readonly Dictionary<int, (Player Player, bool LeadsToClan)> firstPlayerProfileCached = [];

    private Player? player;
    /// <summary>
    /// Null from SetGeneralProfile until ShowDetail, and also afterwards if the answer carried no
    /// profile; readers have to cope with null.
    /// </summary>
    private PlayerDataUtil.PlayerProfileData? profile;
    private ClientPilotData? pilotData;
    private Tween? _fade;
    /// <summary>
    /// showedGeneralFrofile says that the head is already drawn for this opening, so OnShown must
    /// not pick a player again; OnDisable clears it. _resumesLogin marks a login that OnShown began
    /// by itself, which is to end without notices of success.
    /// </summary>
    private bool showClanButton, showedGeneralFrofile, _resumesLogin;

    public override bool KeepsPlaceBelow => true;

    private bool isMyProfile => ProfileHeader.IsOwn(player);

    /// <summary>A player, or anything else for the own profile.</summary>
    public bool Take(object? data)
    {
        // The popup is only filled here, not opened: with showPopup false, ShowProfile draws the
        // head and goes no further unless this popup is already on top.
        if (data is Player other) ShowProfile(other, showClanButton: true, showPopup: false, isReplace: false);
        else ShowProfileLocal(showReplacePopup: false);
        return true;
    }

    public void ShowProfile(Player? player, bool showClanButton, bool showPopup, bool isReplace)
    {
        if (player == null) return;
        this.showClanButton = showClanButton;
        SetGeneralProfile(player);
        // A popup already on top is redrawn in place, so the place is remembered and the details
        // are asked for here. Otherwise OnShown does the same once the popup opens.
        if (PopupStageManager.isTop(GetType()))
        {
            RememberPlace();
            Ask();
        }
        else if (showPopup && isReplace) ShowPopupReplace(canBack: true);
        else if (showPopup) ShowPopup();
    }

    /// <summary>
    /// The argument decides only whether the popup is opened; if it is, it replaces the current one
    /// and keeps a way back.
    /// </summary>
    public void ShowProfileLocal(bool showReplacePopup) => ShowProfile(CachePvp.MyInfo, showClanButton: true, showReplacePopup, isReplace: true);

    public override IEnumerator OnShowPopup()
    {
        // The friendship request waits for the base routine to finish, whereas the details were
        // already asked for in OnShown.
        yield return base.OnShowPopup();
        Friendship.Ask();
    }

    public void Switch(int index)
    {
        foreach (var tab in localSwitch)
        {
            if (tab.index == index) tab.Enable();
            else tab.Disable();
        }
        // Reads the fields as they are now, so ShowDetail has to store profile and pilotData
        // before it calls this.
        uiSquad.Set(profile, pilotData, index);
    }

    public void ActiveAsset() => ShowTab(isAssets: true);

    public void ActiveStatic() => ShowTab(isAssets: false);

    public void ShowPlane() => ShowShelf(aG, bAircraft, ScriptLocalization.aircarft_owned);

    public void ShowDrone() => ShowShelf(dG, bDrone, ScriptLocalization.drone_owned);

    public void ShowWing() => ShowShelf(wG, bWing, ScriptLocalization.wing_owned);

    public void bClanInfo()
    {
        // No player, no clan, no id and an id of 0 all fail the pattern, and the tap then does
        // nothing.
        if (player?.playerClan?.id is { } clanId and not 0 && !HomeWays.IsBusy) HomeWays.Replace(ClanPage, canBack: true, clanId);
    }

    public void ButtonChatPrivate()
    {
        // The chat gate comes last, so it is consulted only when nothing is busy and there is a
        // player to talk to.
        if (HomeWays.IsBusy || player == null || !Gates.Chat.Asks()) return;
        if (HomeWays.IsOn(HomeWays.Switches.chatWorldType))
        {
            SoundManager.PlayClickButton();
            HomeWays.Show(ChatChoice, player);
        }
    }

    public void BShowAvatarFrame()
    {
        if (!HomeWays.IsBusy && NetworkUtil.IsConnectionAvailable_OnlineMode()) PopupRegistry.Current?.GetPopup<PopupSocial_AvatarFrame>()?.ShowPopup();
    }

    public void BLogin()
    {
        if (NetworkUtil.IsConnectionAvailable(showText: false)) ButtonLoginFacebook();
        else Notifier.Tell(ScriptLocalization.notifi_failed_to_connect, true);
    }

    public void ButtonLoginFacebook() => SocialManager.Instance?.FBLogIn();

    public void ButtonLoginGamecenter() => SocialManager.Instance?.LoginGameCenter();

    public void OnFacebookLoginSuccessed()
    {
        // A login resumed by OnShown only swaps the login groups. One that the player tapped for
        // also links the account and tells of the success.
        if (_resumesLogin)
        {
            OnFacebookLoginSuccessedWithFacebookId();
            return;
        }
        SocialManager.LinkAccount(user => Header.lName.PlainText = user.name);
        Notifier.Tell(ScriptLocalization.notifi_login_facebook_succeeded, true);
    }

    public void OnFacebookLoginFailed()
    {
        // Cleared before the check of whose profile is shown, so that a failed resumption does not
        // make a later tapped login pass for a resumed one.
        _resumesLogin = false;
        if (!isMyProfile) return;
        OfferLogin(true);
        if (!SocialManager.IsLoginCancelled) Notifier.Tell(ScriptLocalization.notifi_login_facebook_fail, true);
    }

    protected override void OnShown()
    {
        Listen(SCPlayerInfo.Heard, OnDetailProfile);
        foreach (var news in (string[])["LoadProfileLocal", "LoggedFacebook", nameof(EventName.LoadProfile.LoadedProfile)])
            Listen(news, _ => OnLoadProfileLocal());
        foreach (var change in (string[])[MessageID.ON_CHANGE_RESOURCE_GOLD.Name, MessageID.ON_CHANGE_RESOURCE_GEM.Name,
            MessageID.ON_CHANGE_RESOURCE_ENERGY.Name]) Listen(change, _ => OnChangePurse());
        Listen(ClanNews.LoadMyClan, _ => OnLoadMyClan());
        Listen(nameof(EventName.LoginFacebook.LogoutFacebook), _ => OnLogoutFacebook());
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            // A request sent before the token was valid may have gone unanswered; it is repeated
            // only while the details are still missing.
            if (loadingDetail.Active) AskDetail();
        });
        lChatBlock.Text = $"{ScriptLocalization.chat}\n/{ScriptLocalization.block}";
        // Dots and commas are dropped before comparing, so version "1.2.3" becomes 123. The button
        // needs iOS and exact equality with the configured number; a version that does not parse
        // hides it.
        btnApple.Active = OperatingSystem.IsIOS() && int.TryParse(AppConfig.Version.Replace(".", "").Replace(",", ""), out var version)
            && version == RemoteConfigManager.Config.version_code_to_enable_login_apple_id;
        // The head is not yet drawn when the popup comes back from under another one. Whoever was
        // remembered for this stack depth is then restored; with no entry there, the last player
        // is taken, or else the own record.
        if (!showedGeneralFrofile)
        {
            (var first, showClanButton) = firstPlayerProfileCached.GetValueOrDefault(PopupStack.PopupStackCount, (player ?? CachePvp.MyInfo, showClanButton));
            SetGeneralProfile(first);
        }
        // Needs a non-null player, which SetGeneralProfile has set by now, either just above or
        // before the popup opened.
        RememberPlace();
        AskDetail();
        // Only an own profile that is logged out but still has a stored Facebook id resumes its
        // login.
        _resumesLogin = isMyProfile && !SocialManager.IsLoggedIn && CachePvp.FacebookId.Length > 0;
        if (_resumesLogin) SocialLoginListener.ResumeLogin();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        showedGeneralFrofile = false;
    }

    private void OnChangePurse()
    {
        if (isMyProfile) Header.ShowPurse(CachePvp.MyInfo);
    }

    private void Ask()
    {
        AskDetail();
        Friendship.Ask();
    }

    private void RememberPlace() => firstPlayerProfileCached[PopupStack.PopupStackCount] = (player!, showClanButton);

    private void AskDetail()
    {
        // The own code is never sent, since the own details are read from local data.
        if (!isMyProfile) new CSPlayerInfo { code = player!.code }.Send(false);
    }

    /// <summary>
    /// Replaces an own record by CachePvp.MyInfo, draws the head and wipes the earlier details. The
    /// order matters: the fill for the own profile comes last, because the wiping before it would
    /// otherwise clear what ShowDetail had just stored.
    /// </summary>
    private void SetGeneralProfile(Player shown)
    {
        (player, showedGeneralFrofile) = (ProfileHeader.IsOwn(shown) ? CachePvp.MyInfo : shown, true);
        Header.Show(player);
        Friendship.TurnTo(player);
        (OwnButtons.Active, buttonChatPrivate.Active) = (isMyProfile, !isMyProfile && !player.isComputer && HomeWays.Has(ChatChoice));
        ShowClan(player.playerClan);
        (profile, pilotData, lVersion.Text) = (null, null, "");
        (detailProfile.Active, loadingDetail.Active) = (false, true);
        ActiveAsset();
        if (isMyProfile) SetUIProfileLocal();
    }

    // A short record may not know of it.
    private void ShowClan(PlayerClan? clan) =>
        (buttonNameClan.Active, lNameClan.Text) = (showClanButton && clan != null, $"[u]{TextLayout.Bare(clan?.name)}[/u]");

    private void SetUIProfileLocal()
    {
        OfferLogin(CachePvp.FacebookId.Length == 0);
        ShowDetail(player!.version, PlayerDataUtil.GetPlayerProfileData(), QuibCacheGame.GetClientPilotData());
    }

    private void OnLoadProfileLocal()
    {
        if (isMyProfile) SetGeneralProfile(CachePvp.MyInfo);
    }

    private void OnLoadMyClan()
    {
        if (isMyProfile) ShowClan((player = CachePvp.MyInfo).playerClan);
    }

    private void OnLogoutFacebook()
    {
        if (!isMyProfile) return;
        // Show writes the stored name into the label, so the code has to be put over it
        // afterwards.
        Header.Show(player!);
        Header.lName.PlainText = CachePvp.Code;
    }

    private void OnDetailProfile(Message<Player?> message)
    {
        if (message.Data is not { } whole || isMyProfile) return;
        // Answers can arrive late: if A was asked for and B is shown by now, A's code differs from
        // B's and the answer is dropped.
        if (whole.code != player?.code)
        {
            Log.Info("SC Player Info different CachedPlayer");
            return;
        }
        // A computer pilot belongs to no country; the board it was met on has lent it one.
        if (string.IsNullOrEmpty(whole.country)) whole.country = player?.country;
        // The fuller record replaces the short one, so a later ShowTab or OnShown works from it.
        Header.Show(player = whole);
        ShowClan(whole.playerClan);
        ShowDetail(whole.version, whole.profile, whole.Pilot);
    }

    private void ShowDetail(string? version, PlayerDataUtil.PlayerProfileData? hangar, ClientPilotData? pilots)
    {
        (detailProfile.Active, loadingDetail.Active) = (true, false);
        (lVersion.PlainText, profile, pilotData) = (version ?? "", hangar, pilots);
        Switch(0);
        // Forgetting the old profile defeats the early return in ShowShelf, which would otherwise
        // keep the previous player's ships when that shelf is already selected.
        aG.profile = null;
        ShowPlane();
        // Keeps the tab that is open. If it is the statistics one, this call also redraws them
        // with the profile that has just arrived.
        ShowTab(bAsset.Selected);
    }

    private void ShowTab(bool isAssets)
    {
        var (shown, hidden) = isAssets ? (contentAsset, contentStatic) : (contentStatic, contentAsset);
        // Only content that was hidden starts from transparent; content already visible goes on
        // from its present alpha and does not flicker.
        if (!shown.Object.Active) (shown.Alpha, shown.Object.Active) = (0, true);
        (hidden.Object.Active, bAsset.Selected, bStatic.Selected) = (false, isAssets, !isAssets);
        // The earlier fade is stopped first, so that two tweens do not drive panels at once after
        // quick taps.
        _fade?.Kill();
        _fade = shown.FadeTo(1, SecondsToFade).Real();
        // Statistics are filled only when their tab is shown; before the details arrive they get a
        // null profile and show 0 where they depend on it.
        if (!isAssets && player != null) Statistics.SetStatistic(player, profile);
    }

    private void ShowShelf(ProfileGenerator generator, Button tab, string title)
    {
        // A tap on the open shelf leaves it where it was scrolled to.
        if (tab.Selected && generator.profile != null) return;
        foreach (var one in (Button[])[bAircraft, bDrone, bWing]) one.Selected = one == tab;
        // The shared cells are handed over and the profile is set before Generate, whose TakeData
        // reads that profile.
        generator.Init(_items);
        generator.profile = profile;
        generator.Generate();
        lOwned.Text = $"{title.Caption()}{generator.Shelf.Count(profile)}";
    }

    private void OnFacebookLoginSuccessedWithFacebookId()
    {
        _resumesLogin = false;
        OfferLogin(false);
    }

    private void OfferLogin(bool isOffered) => (logginGroup.Active, loggedGroup.Active) = (isOffered, !isOffered);
}
