namespace Quorvel.Game.Flow;

/// <summary>What the server asks of a feature.</summary>
public enum ForceUpdateType { Enable = 0, Maintain = 1, Update = 2 }

/// <summary>The server's switch for one feature: below a version it needs an update or is under repair.</summary>
public sealed class VersionConfig
{
    public string os = "";
    public string bundle = "";
    public string at = "";
    public string version = "";

    /// <summary>0 asks for an update, anything else closes the feature.</summary>
    public int type;

    public static ForceUpdateType GetForceUpdateType(VersionConfig? entry, string appVersion)
    {
        if (entry == null) return ForceUpdateType.Enable;
        if (!GameVersion.TryParse(appVersion, out var own) || !GameVersion.TryParse(entry.version, out var needed))
        {
            Log.Error($"{entry.at} stays open: its switch compares version \"{appVersion}\" with \"{entry.version}\"");
            return ForceUpdateType.Enable;
        }

        if (own > needed) return ForceUpdateType.Enable;
        return entry.type == 0 ? ForceUpdateType.Update : ForceUpdateType.Maintain;
    }
}

/// <summary>Versions are numbers parted by points: 2.10 is newer than 2.9.</summary>
public static class GameVersion
{
    public static bool TryParse(string? text, out Version version)
    {
        text = text?.Trim() ?? "";
        return Version.TryParse(text.Contains('.') ? text : text + ".0", out version!);
    }
}
