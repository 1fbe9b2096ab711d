namespace Quorvel.Engine;

public static partial class Sound
{
    /// <summary>Falls silent, as without a device.</summary>
    public static void Close()
    {
        _mixer = null;
        _index = null;
        _music = default;
        Sources.Clear();
        Channels.Clear();
        LeftMusic.Clear();
    }

    /// <summary>Turns everything down while the player looks elsewhere.</summary>
    public static void Hush(bool silent) => _mixer?.FadeAll(silent ? 0 : 1, 0.25f);
}
