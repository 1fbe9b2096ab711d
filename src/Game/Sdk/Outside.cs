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
        Push = push;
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

    public IAttribution Attribution { get; set; }

    public IEventAnalytics Analytics { get; set; }

    public IAdQuality AdQuality { get; set; }

    public IPushService Push { get; set; }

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
