namespace Quorvel.Game.Save;

/// <summary>Until which second of the server clock the timed boosters run.</summary>
public static partial class PelloCacheGame
{
    private static int _numRemainEndless;

    /// <summary>Endless runs of today that still collect gold; -1 when none is left.</summary>
    public static int NumRemainEndless
    {
        get => _numRemainEndless;
        set => _numRemainEndless = Math.Max(-1, value);
    }

    public static long GetX2GoldTimeEnd() => Read("X2GoldTimeEnd");

    /// <summary>Appended seconds lengthen a running one and start a finished one from now.</summary>
    public static void SetX2GoldTimeEnd(long time, bool append) => Set("X2GoldTimeEnd", time, append);

    public static long GetX2GemTimeEnd() => Read("X2GemTimeEnd");

    /// <summary>Appended seconds lengthen a running one and start a finished one from now.</summary>
    public static void SetX2GemTimeEnd(long time, bool append) => Set("X2GemTimeEnd", time, append);

    public static long GetX2CardTimeEnd() => Read("X2CardTimeEnd");

    /// <summary>Appended seconds lengthen a running one and start a finished one from now.</summary>
    public static void SetX2CardTimeEnd(long time, bool append) => Set("X2CardTimeEnd", time, append);

    public static long GetX2EnergyTimeEnd() => Read("X2EnergyTimeEnd");

    /// <summary>Appended seconds lengthen a running one and start a finished one from now.</summary>
    public static void SetX2EnergyTimeEnd(long time, bool append) => Set("X2EnergyTimeEnd", time, append);

    public static long GetUnlimitedGoldEnd() => Read("UnlimitedGoldEnd");

    /// <summary>Appended seconds lengthen a running one and start a finished one from now.</summary>
    public static void SetUnlimitedGoldEnd(long time, bool append) => Set("UnlimitedGoldEnd", time, append);

    private static long Read(string key) => TimeServer.PossibleEnd(Prefs.GetSecureLong(key));

    private static void Set(string key, long time, bool append) =>
        Prefs.SetSecureLong(key, append ? time + Math.Max(Read(key), TimeServer.totalSeconds) : time);
}
