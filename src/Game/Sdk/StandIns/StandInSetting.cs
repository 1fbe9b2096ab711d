namespace Quorvel.Game.Sdk;

/// <summary>What a setting of the environment says of a stand-in: with "none" it is never there, with "free" always ready.</summary>
internal static class StandInSetting
{
    public static string? Of(string name)
    {
        var said = Environment.GetEnvironmentVariable(name);
        if (said is not (null or "" or "none" or "free")) Log.Warn($"{name} can be \"none\" or \"free\"; \"{said}\" changes nothing");
        return said;
    }
}
