namespace Quorvel.Game.Save;

/// <summary>The front door to most of what a player owns: protected numbers in two forms, and protected texts.</summary>
public static class AntiCheat
{
    /// <summary>Numbers in the scaled form are stored as factor + value * factor. It must never change.</summary>
    public const int KeyFactor = 3;

    /// <summary>Stands behind the key of each number that <see cref="SetInt"/> stores.</summary>
    public const string Suffix = "not_fake";

    private const int Absent = -1;

    public static void SetInt(string key, int value) => Prefs.SetSecureInt(key + Suffix, value);

    public static void SetString(string key, string? value) => Prefs.SetSecureText(key, value);

    public static bool HasKey(string key) => Prefs.HasSecure(key);

    public static bool HasFakeKey(string key) => Prefs.HasSecure(key + Suffix);

    public static string GetString(string key, string defaultValue = "") => Prefs.GetSecureText(key, defaultValue);

    /// <summary>-1 counts as never written.</summary>
    public static int GetInt(string key, int defaultValue = 0, int fakeNumber = KeyFactor)
    {
        var value = Prefs.GetSecureInt(key + Suffix, Absent);
        if (value != Absent) return value;
        var scaled = Prefs.GetSecureInt(key, int.MinValue);
        return scaled == int.MinValue ? defaultValue : Unscaled(scaled, fakeNumber);
    }

    /// <summary>A value that moved from an old name to a new one; the old one was not scaled.</summary>
    public static int GetIntConverted(string oldKey, string newKey, int defaultValue = 0, int fakeNumber = KeyFactor)
    {
        var value = Prefs.GetSecureInt(newKey, Absent);
        return value != Absent ? Unscaled(value, fakeNumber) : Prefs.GetSecureInt(oldKey, defaultValue);
    }

    /// <summary>What would not fit after scaling is stored as the largest that does.</summary>
    public static void SetIntConverted(string newKey, int value, int fakeNumber = KeyFactor)
    {
        var most = int.MaxValue / fakeNumber - 1;
        Prefs.SetSecureInt(newKey, fakeNumber + Math.Clamp(value, -most, most) * fakeNumber);
    }

    /// <summary>The name of a difficulty in some keys.</summary>
    public static string GetString3Difficult(string? difficult) => difficult switch
    {
        "Hard" => "Che_Do_BinhThuong",
        "Hell" => "Che_Do_Kho",
        _ => "Che_Do_De",
    };

    private static int Unscaled(int value, int fakeNumber) => (value - fakeNumber) / fakeNumber;
}
