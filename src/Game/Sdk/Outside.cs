namespace Quorvel.Game.Sdk;

/// <summary>All that the game asks of the world outside. A desktop has none of it, so each is a stand-in of ours until somebody sets another.</summary>
public sealed class Outside
{
    private static readonly PerRun<Outside> Current = new(() => new());

    private bool _hasWindow;

    private Outside()
    {
        (Attribution, Analytics, AdQuality) = (Journal, Journal, Journal);
        var push = new LocalPush();
        (Push, Social) = (push, new LocalSocial(Journal));
        LocalWeb = new WebServices(Prefs.Folder) { Push = push.Deliver, Chat = text => Journal.Write("chat", "message", text) };
        Web = new WebRouter(LocalWeb, () => LocalConsent.AllowedHost);
    }

    public static Outside Services => Current.Value;

    /// <summary>Somebody is looking. Without a window nothing is shown, nothing takes time and no thread is started.</summary>
    public static bool HasWindow
    {
        get => Services._hasWindow;
        set => Services._hasWindow = value;
    }

    public EventJournal Journal { get; } = new();

    /// <summary>The web services as they run inside the game.</summary>
    public WebServices LocalWeb { get; }

    public HttpMessageHandler Web { get; set; }

    public IAdMediation Ads { get; set; } = new HouseAds();

    public IAppStore Store { get; set; } = new HouseStore();

    public IAttribution Attribution { get; set; }

    public IEventAnalytics Analytics { get; set; }

    public IAdQuality AdQuality { get; set; }

    public IPushService Push { get; set; }

    public IOfferWall OfferWall { get; set; } = new HouseOfferWall();

    public IRemoteSettings RemoteSettings { get; set; } = new LocalSettings();

    public ILocalNotifications Notifications { get; set; } = new LocalReminders();

    public IConsentService Consent { get; set; } = new LocalConsent();

    public ISocialNetwork Social { get; set; }

    /// <summary>None where the platform has no accounts.</summary>
    public IPlatformSignIn? PlatformSignIn { get; set; }

    public Action<Action<bool>> SignInToGameCentre { get; set; } = answer => World.Post(() => answer(false));

    /// <summary>Who that sign-in found.</summary>
    public string GameCentreUserId { get; set; } = "";

    public Action<string> OpenLink { get; set; } = LocalPage.Open;

    public Func<string, bool> IsAppInstalled { get; set; } = _ => false;

    /// <summary>The clipboard; the window brings one.</summary>
    public Action<string> Copy { get; set; } = _ => { };

    public Func<string> Paste { get; set; } = () => "";

    /// <summary>What a service does wrong goes into the log, and the game goes on.</summary>
    public static bool Try(Action? call)
    {
        try
        {
            call?.Invoke();
            return true;
        }
        catch (Exception e)
        {
            Log.Error(e);
            return false;
        }
    }
}
