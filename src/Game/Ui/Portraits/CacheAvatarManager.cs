using MorvaneGame.Tools;

namespace Quorvel.Game.Social;

/// <summary>A popup that answers a login to the social network by itself.</summary>
public interface IFinishesLogin;

/// <summary>Fetches players' own pictures, each once a run unless that fails, and finishes the logins that no screen waits for.</summary>
public sealed partial class CacheAvatarManager : PersistentSingleton<CacheAvatarManager>
{
    private const int MostPictures = 128;
    private const float SecondsToSubscribe = 0.05f;

    [PictureName] public string defaultAvatar = "UI_Avt_0";

    // An address without a picture is on its way, has failed, or has none to show.
    private readonly Dictionary<string, string?> dicUrlAvt = [];
    private readonly HashSet<string> _failed = [];
    private readonly Dictionary<string, List<string>> dicCodeUrl = [];
    private DirectoryInfo? _folder;
    private bool logged;

    private static bool IsLeftToUs => HomeUIManager.Instance != null
        && !Array.Exists(PopupStack.ToArray(), popup => popup is IFinishesLogin && popup.GetGameObject().ActiveInTree);

    protected override void OnStart() => Delay(SecondsToSubscribe, () =>
    {
        SocialManager.Instance?.OnFacebookLoginSuccessed += OnFacebookLoginSuccessed;
        SocialManager.Instance?.OnFacebookLoginFail += OnFacebookLoginFailed;
    }, Clock.Real);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        SocialManager.Instance?.OnFacebookLoginSuccessed -= OnFacebookLoginSuccessed;
        SocialManager.Instance?.OnFacebookLoginFail -= OnFacebookLoginFailed;
        Outside.Try(() => _folder?.Delete(recursive: true));
    }

    public void OnFacebookLoginSuccessed()
    {
        if (!IsLeftToUs) return;
        Log.Info(nameof(OnFacebookLoginSuccessed));
        SocialManager.LinkAccount();
        if (SocialManager.facebookLoginSuccessCount == 0 && NetManager.Instance.IsOnline)
            Notifier.Tell(ScriptLocalization.notifi_login_facebook_succeeded, true);
    }

    public void OnFacebookLoginFailed()
    {
        if (IsLeftToUs && !SocialManager.IsLoginCancelled) Notifier.Tell(ScriptLocalization.notifi_login_facebook_fail, true);
    }
}
