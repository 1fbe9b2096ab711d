/*
 * Passes logins, profile questions and shares to the network that Outside.Services supplies, and
 * brings their results to the save, the game's server and the events. OnWake sets up the first
 * instance only, and InitFacebook starts the network. FBLogIn ends in AuthCallback, which stores
 * the id and token, raises the success event and then asks for the picture. Profile and friend
 * questions go through AskUser, which logs a failure and then leaves its caller's answer uncalled.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace Quorvel.Game.Sdk;

public sealed partial class SocialManager
{
    private const string ProfileQuery = "/me?&fields=name,picture.width(135).height(135).type(normal)";

    private static SocialManager? _instance;

    private Slowdown? _covered;

    public event Action? OnFacebookLoginSuccessed, OnFacebookLoginFail, OnFacebookShareSuccessed, OnGCLoginSuccessed, OnGCLoginFailed;

    public static SocialManager? Instance => _instance.OrNull();

    public static int facebookLoginSuccessCount { get; private set; }

    public static bool IsLoggedIn => Network.Login != null;

    /// <summary>No network is behind it, and its pages are the game's own.</summary>
    public static bool IsStandIn => Network is LocalSocial;

    private static ISocialNetwork Network => Outside.Services.Social;

    protected override void OnWake()
    {
        CompleteLinks();
        // A later instance stops here with its addresses complete, but without listening to pauses
        // or starting the network again.
        if (!this.IsFirst(ref _instance)) return;
        Object.KeepAcrossScenes();
        World.Paused += OnPaused;
        InitFacebook();
    }

    /// <summary>
    /// Otherwise the routine's web page could still open after the object was switched off.
    /// </summary>
    protected override void OnDisable() => Stop(_opening);

    /// <summary>
    /// Also runs for an instance that never subscribed; removing an absent handler does nothing.
    /// </summary>
    protected override void OnDestroy() => World.Paused -= OnPaused;

    /// <summary>
    /// ActivateApp is reached on both ways: at once if the network is ready, otherwise from
    /// FBInitCallback.
    /// </summary>
    public void InitFacebook() => Outside.Try(() =>
    {
        if (Network.IsInitialized) Network.ActivateApp();
        else Network.Init(FBInitCallback, OnGameShown);
    });

    /// <summary>The player has changed their mind about the last login: nothing failed, so there is nothing to tell.</summary>
    public static bool IsLoginCancelled { get; private set; }

    public void FBLogIn()
    {
        if (!Network.IsInitialized) return;
        if (Network.Login == null)
        {
            Network.LogIn(["gaming_profile", "email", "gaming_user_picture"], AuthCallback);
            return;
        }
        Log.Info("Facebook has logged");
        // An empty result will do, because AuthCallback judges by Network.Login. The caller gets
        // the same events as after a fresh login.
        AuthCallback(new SocialResult());
    }

    /// <summary>After a login: ties a new account to this player, or tells the server of a known one's picture.</summary>
    public static void LinkAccount(Action<FBUser>? introduced = null)
    {
        // A filled FacebookId means that the account is tied already, so only a known picture
        // address is sent. Otherwise the profile is fetched first, and if that fails, neither
        // introduced nor the server hears anything.
        if (CachePvp.FacebookId.Length > 0)
        {
            if (SCValidateFacebookId.avatarUrl.Length > 0) new CSSendFacebookAvatarUrl(SCValidateFacebookId.avatarUrl).Send(false);
            return;
        }
        AskUser(ProfileQuery, "Fetch profile error ", user =>
        {
            (CachePvp.facebookUser, SCValidateFacebookId.avatarUrl) = (user, user.picture?.data?.url ?? "");
            // Runs before the message goes out, when the user and the picture address are already
            // stored for it to read.
            introduced?.Invoke(user);
            new CSValidateFacebookId(CachePvp.idsFacebook).Send(false);
        });
    }

    /// <summary>A profile goes along to a server that has not tied it to the player yet.</summary>
    internal static void BringProfile()
    {
        if (CachePvp.FacebookId.Length == 0 && LocalSocial.IsCode(FBGetUserID())) new CSValidateFacebookId(FBGetUserID()).Send(false);
    }

    public static void SetFriendsFacebookToServer() => AskUser("/me?fields=friends", "Error SetFriendsFacebookToServer() : ", user =>
    {
        // A missing or empty friend list sends nothing.
        if (user.friends?.data is not { Count: > 0 } friends) return;
        var ids = JSONObject.CreateList(friends.Select(friend => friend?.id)).ToJson();
        Log.Info("data friends : " + ids);
        new CSFacebookFriends { facebookIds = ids }.Send(false);
    });

    /// <summary>Friends come from the game's server: neither answer is ever given.</summary>
    public static void FBRequestFriendsData(Action? onSuccess, Action? onFailure) { }

    public void FBShare() => Network.Share(WebPages.Store ?? "", FBShareCallback);

    public void LoginGameCenter() => Outside.Services.SignInToGameCentre(isIn => (isIn ? OnGCLoginSuccessed : OnGCLoginFailed)?.Invoke());

    private static void FBInitCallback()
    {
        // The network calls this after a failure as well, so readiness has to be checked again.
        if (Network.IsInitialized) Network.ActivateApp();
        else Log.Warn("Failed to Initialize the Facebook SDK");
    }

    private void OnGameShown(bool isShown)
    {
        // The old slowdown is released first, so at most one is held even if the network reports
        // twice in a row that it covers the game.
        _covered?.Dispose();
        _covered = isShown ? null : Time.Slow(0, "The social network covers the game");
    }

    private void AuthCallback(SocialResult result)
    {
        if (Network.Login is not { } login)
        {
            Log.Info("AuthCallback: login failed!" + result.Error);
            // Set before the event, so that its handlers can tell a cancelled login from a failed
            // one.
            IsLoginCancelled = result.Cancelled;
            OnFacebookLoginFail?.Invoke();
            return;
        }
        // Has to be compared before the new id is stored, or it would always be equal. With
        // "Unknown" stored and a login of "42" it is true.
        var isOther = FBGetUserID() != login.UserId;
        FBSetUserID(login.UserId);
        FBSetUserToken(login.Token);
        // Stored before the success event, so that a handler calling LinkAccount sends the new id.
        CachePvp.idsFacebook = login.UserId;
        // The player has a profile, but this save had lost its code: the new one has to open the same account.
        if (isOther && CachePvp.FacebookId.Length > 0) new CSValidateFacebookId(login.UserId).Send(false);
        OnFacebookLoginSuccessed?.Invoke();
        AskUser(ProfileQuery, "Fetch avatar error ", user =>
        {
            SCValidateFacebookId.avatarUrl = user.picture?.data?.url ?? "";
            Messages.Send("LoadAvatar");
        });
        // Counted after the event and without waiting for the picture: during the first login a
        // handler still reads 0.
        facebookLoginSuccessCount++;
    }

    private void FBShareCallback(SocialResult result)
    {
        // Cancelling and failing end alike: a log line and no event.
        if (result.Cancelled || !string.IsNullOrEmpty(result.Error))
        {
            Log.Info("ShareLink Error: " + result.Error);
            return;
        }
        Log.Info(result.PostId ?? "ShareLink success!");
        OnFacebookShareSuccessed?.Invoke();
    }

    /// <summary>
    /// The answer always gets a user, since the JSON text "null" becomes an empty FBUser. Empty or
    /// broken JSON is logged instead. A JsonException thrown inside the answer is caught here too.
    /// </summary>
    private static void AskUser(string query, string failure, Action<FBUser> answer) => Network.Ask(query, result =>
    {
        try
        {
            if (result.Error != null) Log.Warn(failure + result.Error);
            else answer(JsonSerializer.Deserialize<FBUser>(result.Json, DataSaveLoad.Json) ?? new FBUser());
        }
        catch (JsonException e) { Log.Warn(failure + e.Message); }
    });
}
