namespace Quorvel.Game.Flow;

/// <summary>The game's pages on the web. Whoever publishes it names them; without a name no browser opens.</summary>
public static class WebPages
{
    /// <summary>Where the game is rated and its newer versions are fetched.</summary>
    public static string? Store { get; set; } = Named("QUORVEL_STORE_PAGE");

    public static string? Support { get; set; } = Named("QUORVEL_SUPPORT_PAGE");

    /// <summary>Says so when there is no such page.</summary>
    public static void Open(string? page)
    {
        if (SCNewNotify.IsWebPage(page)) SCNewNotify.OpenLink(page);
        else Notifier.Tell(ScriptLocalization.msg_no_web_page, clickSuccess: false);
    }

    private static string? Named(string setting) => Environment.GetEnvironmentVariable(setting) is { Length: > 0 } page ? page : null;
}
