namespace Quorvel.Game.Social;

/// <summary>Tells a screen, while it is shown, how a login to the social network or the game centre ended.</summary>
public sealed class SocialLoginListener : Behaviour
{
    public EventCalls Succeeded = new(), Failed = new(), GameCentreSucceeded = new(), GameCentreFailed = new();

    protected override void OnEnable()
    {
        if (SocialManager.Instance is not { } social) return;
        social.OnFacebookLoginSuccessed += TellSuccess;
        social.OnFacebookLoginFail += TellFailure;
        social.OnGCLoginSuccessed += TellGameCentreSuccess;
        social.OnGCLoginFailed += TellGameCentreFailure;
    }

    protected override void OnDisable()
    {
        if (SocialManager.Instance is not { } social) return;
        social.OnFacebookLoginSuccessed -= TellSuccess;
        social.OnFacebookLoginFail -= TellFailure;
        social.OnGCLoginSuccessed -= TellGameCentreSuccess;
        social.OnGCLoginFailed -= TellGameCentreFailure;
    }

    /// <summary>Whoever has linked a profile before is logged in again; that needs no second linking.</summary>
    public static void ResumeLogin()
    {
        if (!SocialManager.IsLoggedIn && CachePvp.FacebookId.Length > 0) SocialManager.Instance?.FBLogIn();
    }

    private void TellSuccess() => Succeeded.Invoke();

    private void TellFailure() => Failed.Invoke();

    private void TellGameCentreSuccess()
    {
        new CSValidateAppCenterId(Outside.Services.GameCentreUserId).Send(false);
        GameCentreSucceeded.Invoke();
    }

    private void TellGameCentreFailure()
    {
        Notifier.Tell(ScriptLocalization.notifi_login_gamecenter_fail, true);
        GameCentreFailed.Invoke();
    }
}
