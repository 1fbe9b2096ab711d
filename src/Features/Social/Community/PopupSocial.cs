/*
 * Pays gold and gems for liking, joining, following, sharing and having friends. A button press
 * goes through Online or LoggedIn to SocialManager, whose event later reaches the matching handler
 * here; that handler waits a moment and pays through the row. Friend gifts skip this round trip:
 * ClaimFriends checks the count and pays at once. What was paid is remembered by SocialManager's
 * marks and the stored share date, and ReloadUI redraws the rows from them, so it has to run after
 * each change.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>Gifts for visiting the game's pages, for friends, and for sharing once a day.</summary>
public sealed class PopupSocial : SocialPopup<PopupSocial>, IFinishesLogin
{
    private const float SecondsToGift = 0.8f;

    /// <summary>
    /// Matched by position with Friends and with the argument of ClaimFriends: row 2 asks for 10
    /// friends. A value inserted in the middle shifts what the buttons claim, and Zip leaves out
    /// whatever the longer of the two arrays has over.
    /// </summary>
    private static readonly int[] Thresholds = [1, 5, 10, 20];

    public SocialRow Like = null!, Join = null!, FirstFollow = null!, SecondFollow = null!, Share = null!;

    /// <summary>One for each threshold.</summary>
    public SocialRow[] Friends = [];

    private static bool GivesGifts => RemoteConfigManager.Config.turn_on_popup_social_rewards;

    /// <summary>
    /// Compares calendar days, not 24 hours: after a share at 23:50 the next is open at 00:05.
    /// </summary>
    public static bool CanShareFacebook() => CachePvp.dateTime.Date != OrrinCacheGame.GetFacebookShareDate().Date;

    public override IEnumerator OnShowPopup()
    {
        yield return base.OnShowPopup();
        FirebaseLogVelkor.LogClickButton("Social");
        // Without an instance Online returns null and the buttons do nothing, so the player is
        // told here.
        if (SocialManager.Instance == null && Outside.Services.Social.IsInitialized) Notifier.Tell(ScriptLocalization.msg_pvp_connect_to_server, false, 1.8f);
    }

    public void OnClickBtnLikeFB() => LoggedIn()?.FBOnClickBtnLike();

    public void OnClickBtnJoinGroupFB() => LoggedIn()?.FBOnClickBtnJoinGroup();

    public void OnClickBtnFollowInstagram() => Online()?.InstagramOnClickBtnFollow();

    public void OnClickBtnFollowTwitter() => Online()?.TwitterOnClickBtnFollow();

    public void OnClickBtnFriends1() => ClaimFriends(0);

    public void OnClickBtnFriends5() => ClaimFriends(1);

    public void OnClickBtnFriends10() => ClaimFriends(2);

    public void OnClickBtnFriends20() => ClaimFriends(3);

    public void OnClickBtnShareFB()
    {
        if (CanShareFacebook()) LoggedIn()?.FBShare();
        else if (HomeWays.IsOnline()) Notifier.Tell(ScriptLocalization.notifi_comeback_tomorrow, false, ShortToast);
    }

    public void OnLikeFBReward() => PayOnce(Like, SocialManager.FBIsAlreadyLike, SocialManager.FBSetAlreadyLike);

    public void OnJoinGroupFBReward() => PayOnce(Join, SocialManager.FBIsAlreadyJoinGroup, SocialManager.FBSetAlreadyJoinGroup);

    public void OnFollowInstagramReward() => PayOnce(FirstFollow, SocialManager.InstagramIsAlreadyFollow, SocialManager.InstagramSetAlreadyFollow);

    public void OnFollowTwitterReward() => PayOnce(SecondFollow, SocialManager.TwitterIsAlreadyFollow, SocialManager.TwitterSetAlreadyFollow);

    /// <summary>
    /// The date is tested after the wait, and NoteShare moves it to today on either branch, so a
    /// second share on the same day finds CanShareFacebook false and earns no gift. Given as the
    /// mark to Pay, the date is saved together with the gift.
    /// </summary>
    public void OnFacebookShareSuccessed() => Delay(SecondsToGift, () =>
    {
        CacheGame.SetNumberDailyQuestAchieved("ShareFacebook", 2);
        if (GivesGifts && CanShareFacebook()) Share.Pay(NoteShare);
        else NoteShare();
        ReloadUI();
    }, Clock.Real);

    public void OnFacebookLoginSuccessed()
    {
        Notifier.Tell(ScriptLocalization.notifi_login_facebook_succeeded, true, ShortToast);
        ReloadUI();
        if (!PopupStageManager.isTop(typeof(PopupShowProfile)) && !PopupStageManager.isTop(typeof(PopupRegisterPvP))) SocialManager.LinkAccount();
        // The redraw above changes the captions from login to their action; this one follows once
        // the friends request ends, as the glow depends on the friend count.
        SocialManager.FBRequestFriendsData(ReloadUI, ReloadUI);
    }

    public void OnFacebookLoginFailed()
    {
        if (!SocialManager.IsLoginCancelled) Notifier.Tell(ScriptLocalization.notifi_login_facebook_fail, false, ShortToast);
    }

    public void OnLoggedFacebook(Message message) => ReloadUI();

    public void ReloadUI()
    {
        Show(Like, OrLogin(ScriptLocalization.go), SocialManager.FBIsAlreadyLike());
        Show(Join, OrLogin(ScriptLocalization.go), SocialManager.FBIsAlreadyJoinGroup());
        Show(FirstFollow, ScriptLocalization.go, SocialManager.InstagramIsAlreadyFollow());
        Show(SecondFollow, ScriptLocalization.go, SocialManager.TwitterIsAlreadyFollow());
        Show(Share, CanShareFacebook() ? OrLogin(ScriptLocalization.share) : ScriptLocalization.wait, !CanShareFacebook());
        Share.Action.Tint = CanShareFacebook() ? Colour.White : new Colour(0.5f, 0.5f, 0.5f);
        foreach (var (row, friends) in Friends.Zip(Thresholds))
        {
            var isClaimed = SocialManager.FBIsAlreadyClaimFriendsReward(friends);
            row.Title.Text = ScriptLocalization.community_friends.Replace("%{friend_number}", $"{friends}");
            (row.Caption.Text, row.Action.Sprite) = isClaimed
                ? (ScriptLocalization.done, SpriteNameConst.BG_BUTTON_CLAIM_DISABLE_1) : (OrLogin(ScriptLocalization.claim), "btn_blue");
            if (SocialManager.IsLoggedIn) row.Action.ShowGift(isGift: true);
            // Glows just when a press would pay: with 7 friends the unclaimed rows for 1 and 5
            // glow, those for 10 and 20 stay dark.
            row.Glow.Active = !isClaimed && SocialManager.IsLoggedIn && SocialManager.FBGetNumberOfFriends() >= friends;
            row.SetClaimedGift(isClaimed);
        }
    }

    protected override void OnShown()
    {
        // Whichever way led here, there is no more to call for today.
        SocialManager.SetDateClickSocial(CachePvp.dateTime.Day);
        Listen(nameof(EventName.LoginFacebook.LoggedFacebook), OnLoggedFacebook);
        foreach (var news in (string[])[SecondTicker.NewDay, nameof(EventName.LoadProfile.LoadFriendshipStats)]) Listen(news, _ => ReloadUI());
        ReloadUI();
        // The rows are drawn before this return, so the popup shows its state even without a
        // manager to subscribe to.
        if (SocialManager.Instance is not { } social) return;
        // Each handler added here needs its counterpart in OnDisable; otherwise a closed popup
        // would go on answering the events.
        social.OnLikeFBReward += OnLikeFBReward;
        social.OnJoinGroupFBReward += OnJoinGroupFBReward;
        social.OnFollowInstagramReward += OnFollowInstagramReward;
        social.OnFollowTwitterReward += OnFollowTwitterReward;
        social.OnFacebookShareSuccessed += OnFacebookShareSuccessed;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (SocialManager.Instance is not { } social) return;
        social.OnLikeFBReward -= OnLikeFBReward;
        social.OnJoinGroupFBReward -= OnJoinGroupFBReward;
        social.OnFollowInstagramReward -= OnFollowInstagramReward;
        social.OnFollowTwitterReward -= OnFollowTwitterReward;
        social.OnFacebookShareSuccessed -= OnFacebookShareSuccessed;
    }

    private static void NoteShare()
    {
        OrrinCacheGame.SetFacebookShareDate(CachePvp.dateTime);
        LevelCounters.CountDaily(1, GameContext.TypeItemDailyQuest.ShareFacebook);
    }

    private static string OrLogin(string caption) => SocialManager.IsLoggedIn ? caption : ScriptLocalization.login;

    /// <summary>
    /// Null stands for offline as well as for no manager; the callers' ?. then ends the press
    /// without an action.
    /// </summary>
    private static SocialManager? Online() => HomeWays.IsOnline() ? SocialManager.Instance : null;

    /// <summary>None starts the login; the player presses again afterwards.</summary>
    private static SocialManager? LoggedIn()
    {
        // Being logged in is not enough: offline this still gives null, so callers can't read null
        // as "login started".
        if (SocialManager.IsLoggedIn) return Online();
        Online()?.FBLogIn();
        return null;
    }

    private static void Show(SocialRow row, string caption, bool isClaimed)
    {
        row.Caption.Text = caption;
        row.ShowGift(GivesGifts);
        row.SetClaimedGift(isClaimed);
    }

    /// <summary>
    /// Whether it was paid is asked after the wait, not before. Two events within 0.8 seconds
    /// therefore pay once: the first sets the mark inside Pay, and the second finds it and only
    /// redraws.
    /// </summary>
    private void PayOnce(SocialRow row, Func<bool> isPaid, Action mark) => Delay(SecondsToGift, () =>
    {
        if (!isPaid()) row.Pay(mark);
        ReloadUI();
    }, Clock.Real);

    private void ClaimFriends(int row)
    {
        var friends = Thresholds[row];
        // The claimed test comes first, so pressing a finished row doesn't start a login.
        // Thresholds[row] must exist, which limits row to 0 to 3.
        if (SocialManager.FBIsAlreadyClaimFriendsReward(friends) || LoggedIn() == null) return;
        if (SocialManager.FBGetNumberOfFriends() < friends) Notifier.Tell(ScriptLocalization.notifi_need_more_friend, false, ShortToast);
        else Friends[row].Pay(() => SocialManager.FBSetAlreadyClaimFriendsReward(friends));
        ReloadUI();
    }
}
