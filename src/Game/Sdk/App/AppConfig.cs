namespace Quorvel.Game.Sdk;

/// <summary>Which build of the game this is.</summary>
public static class AppConfig
{
    public const string PackageName = "quorvel.game";
    public const string buildId = "970009";
    public const string HotFix = "1102";

    /// <summary>Digits and dots.</summary>
    public static string Version { get; } = typeof(AppConfig).Assembly.GetName().Version!.ToString(2);
}
