using System.Diagnostics;

namespace Quorvel.Game.Net;

/// <summary>A notice from the makers, or the request to install a newer version.</summary>
public sealed partial class SCNewNotify : SCMessage
{
    public static readonly News<SCNewNotify> News = new(Events.EVENT_NEW_NOTICE);

    /// <summary>The text that came with another copy of the save.</summary>
    public static readonly News<string> WithCopy = new(Events.EVENT_NEW_NOTICE_1);

    public const int normal = 0;

    /// <summary>An update is there; the game may be played without it.</summary>
    public const int forceupdate_can_offline = 1;

    /// <summary>Nothing goes without the update.</summary>
    public const int forceupdate_cant_offline = 2;

    /// <summary>Text and link that came while no screen could show them; home picks them up.</summary>
    public static (string Content, string Url)? data { get; set; }

    public string? content;
    public string? url;
    public int type;
    public string? upgradeToVersion;

    public override string GetEvent() => Events.NEW_NOTIFY_MESSAGE;

    /// <summary>Shows a web page outside the game.</summary>
    public static Action<string> Browser { get; set; } = url => Process.Start(new ProcessStartInfo(url) { UseShellExecute = true })?.Dispose();

    /// <summary>The link may only lead to a page: on this machine it could start anything else as well.</summary>
    public static void OpenLink(string? url)
    {
        if (!IsWebPage(url))
        {
            Log.Warn("The server sent a link that is no web page; it stays closed");
            return;
        }
        try { Browser(url!); }
        catch (Exception e) { Log.Warn($"No browser opens the page: {e.Message}"); }
    }

    public static bool IsWebPage(string? url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";
}
