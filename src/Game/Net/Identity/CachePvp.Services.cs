namespace Quorvel.Game.Net;

/// <summary>What outside services have told in this run.</summary>
public static partial class CachePvp
{
    /// <summary>Ties the report of an advertisement's end to that of its start.</summary>
    public static string? sessionIdAdLog { get => Talk.sessionIdAdLog; set => Talk.sessionIdAdLog = value; }

    public static bool isOfferwallAvailable { get => Talk.isOfferwallAvailable; set => Talk.isOfferwallAvailable = value; }

    /// <summary>Who signed in to the social network.</summary>
    public static string idsFacebook { get => Talk.idsFacebook; set => Talk.idsFacebook = value; }
}
