namespace Quorvel.Game.Net;

/// <summary>A developer's save that plays on the developers' server. The chat's developer phrases begin it, and the mail box ends it.</summary>
public static partial class TestMode
{
    public const int Off = 0;

    public const string Key = "local_test_mode";

    private const int Gold = 50_000, Gems = 2000;

    public static int Mode { get => Prefs.GetInt(Key); set => Prefs.SetInt(Key, value); }
}
