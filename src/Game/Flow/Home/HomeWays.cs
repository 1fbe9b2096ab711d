using System.Runtime.CompilerServices;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>A popup or page that is told what it is opened for.</summary>
public interface ITakesData
{
    /// <summary>Asked before it shows. False declines: the offer is over, the gift is taken.</summary>
    bool Take(object? data);
}

/// <summary>Leads from home to the screens of features, which it knows only by name, and asks what every such way asks.</summary>
public static class HomeWays
{
    private const int LongestPlaceholder = 3;

    public static int BestLevel => CacheGame.GetMaxLevel3Difficult();

    public static int BestNormalLevel => CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL);

    public static bool IsBusy => PopupStageManager.isWaiting || LoadingSceneManager.isLoadingScene;

    public static SCVersionConfig Switches => CachePvp.sCVersionConfig;

    public static TabNavigator? Tabs => Center.Instance.Get<TabNavigator>().OrNull();

    /// <summary>The game has a template of that name. Its file is not read for the answer.</summary>
    public static bool Has(string name) => Assets.PathOf(name + ".xml") != null || Templates.Has(name);

    /// <summary>Says so when the server is away.</summary>
    public static bool IsOnline() => NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action);

    /// <summary>Says so when the server has switched the feature off.</summary>
    public static bool IsOn(ForceUpdateType feature, [CallerArgumentExpression(nameof(feature))] string at = "") =>
        SCVersionConfig.isFeatureEnable(feature, at: at);

    /// <summary>Asks for a name when the player has none; the registration then leads on to the target.</summary>
    public static bool IsNamed(string target)
    {
        if (CachePvp.Name.Length > 0) return true;

        PopupManager.Instance.ShowRegisterPopup(target);
        return false;
    }

    public static void TellNotYet(float seconds = 2) => Notifier.Tell(ScriptLocalization.msg_not_available_yet, clickSuccess: false, seconds);

    /// <summary>The popup, filled but not shown; none when the game lacks it or it declines.</summary>
    public static PopupBase? Prepare(string name, object? data = null) =>
        Find(name) is { } popup && (popup is not ITakesData taker || taker.Take(data)) ? popup : null;

    public static PopupBase? Find(string name) =>
        Has(name) && ClassNames.Find(name) is { } type ? HomeUIManager.Instance?.GetPopup(type) as PopupBase : null;

    public static void Show(string name, object? data = null) => Ready(name, data)?.ShowPopup();

    /// <summary>In place of the popup on top. Home itself always stays below.</summary>
    public static void Replace(string name, bool canBack, object? data = null)
    {
        if (!canBack && PopupStack.PopupStackCount < 2) Show(name, data);
        else Ready(name, data)?.ShowPopupReplace(canBack);
    }

    /// <summary>In place of all that is open above home.</summary>
    public static void ReplaceAll(string name, bool canBack) =>
        Ready(name, null)?.ShowPopupReplaceManyPopup(canBack, PopupStack.PopupStackCount - 1);

    /// <summary>Back to home at once, also when a screen had taken its place.</summary>
    public static void CloseAll()
    {
        PopupStack.ForceCloseAllPopupsAbove(typeof(PopupHome));
        HomeUIManager.Instance?.PopupHome.Appear();
        Tabs?.Object.Active = true;
    }

    /// <summary>Whoever is signed in to the social network but has no picture yet signs in again to fetch it.</summary>
    public static void FetchAvatar()
    {
        if (CachePvp.FacebookId.Length > LongestPlaceholder && CachePvp.Avatar.Length <= LongestPlaceholder) SocialManager.Instance?.FBLogIn();
    }

    // A tap always gets an answer.
    private static PopupBase? Ready(string name, object? data)
    {
        var popup = Prepare(name, data);
        if (popup == null) TellNotYet();
        return popup;
    }
}
