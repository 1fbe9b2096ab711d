namespace Quorvel.Game.Net;

/// <summary>What outside services have told in this run.</summary>
public static partial class CachePvp
{
    /// <summary>Ties the report of an advertisement's end to that of its start.</summary>
    public static string? sessionIdAdLog { get; set; }

    public static bool isOfferwallAvailable { get; set; }

    /// <summary>Who signed in to the social network.</summary>
    public static string idsFacebook { get; set; } = "";
}
