namespace Quorvel.Engine;

/// <summary>
/// All that is heard, by name. Effects overlap up to a number of their own; a channel plays one sound at a time;
/// one piece of music plays at a time and passes softly to the next. Without a sound device it does nothing.
/// </summary>
public static partial class Sound
{
    private const float CutSeconds = 0.012f;
    private const float StopSeconds = 0.06f;
    private const float RowSeconds = 0.9f;
    private const double SecondsToRemember = 300;

    private static readonly Dictionary<string, Source> Sources = [];
    private static readonly Dictionary<string, Playing> Channels = [];
    private static readonly Dictionary<string, (double When, double At)> LeftMusic = [];
    private static Dictionary<string, SoundInfo>? _index;
    private static Mixer? _mixer;
    private static Playing _music;
    private static double _musicBegan;
    private static int _musicVoice;
    private static bool _on = true;
    private static bool _holdsLoops;
    private static int _lastVoice;

    /// <summary>Raised for each sound and piece of music that is asked for, also where nobody hears it.</summary>
    public static event Action<string>? Wanted;

    /// <summary>The player's switch. Off ends all that sounds.</summary>
    public static bool On
    {
        get => _on;
        set
        {
            _on = value;
            if (value) return;
            StopEffects();
            StopMusic(StopSeconds);
        }
    }

    /// <summary>The piece of music that is heard, or nothing.</summary>
    public static string Music => _music.Name ?? "";

    private static Dictionary<string, SoundInfo> Index => _index ??= SoundInfo.ReadAll(ContentFolder.Built);

    /// <summary>The sounds whose files are in memory.</summary>
    public static IEnumerable<string> InMemory => Index.Values.Where(info => info.IsInMemory).Select(info => info.Name);

    /// <summary>Begins to be heard: a device takes its samples from this mixer. A file is read when it is first played.</summary>
    public static Mixer Open()
    {
        _holdsLoops = false;
        return _mixer = new Mixer();
    }

    /// <summary>While the game stands still its loops do too. Those that begin meanwhile are heard: they belong to what stopped it.</summary>
    internal static void Advance()
    {
        var stands = Time.Scale == 0;
        if (stands == _holdsLoops) return;
        _holdsLoops = stands;
        _mixer?.HoldLoops(stands, StopSeconds);
    }

    /// <summary>A scene is left: what it never played goes.</summary>
    internal static void LetGoUnused()
    {
        if (_index == null) return;
        foreach (var info in _index.Values) info.LetGoIfUnused();
    }

    public static IReadOnlyCollection<string> Names => Index.Keys;

    public static bool Exists(string name) => Index.ContainsKey(name);

    /// <summary>Plays an effect beside all that sounds already. An empty name is no sound.</summary>
    public static void Play(string name, float volume = 1) => Play(name, volume, ahead: false);

    /// <summary>Plays what the player must not miss: until it has ended, all else steps back.</summary>
    public static void PlayAhead(string name) => Play(name, 1, ahead: true);

    /// <summary>Plays a sound on a channel; what the channel played before ends.</summary>
    public static void PlayOn(string channel, string name, bool loops = false, float volume = 1)
    {
        if (Find(name) is not { } info || !On || _mixer == null) return;
        StopChannel(channel, CutSeconds);
        Channels[channel] = new Playing(name, ++_lastVoice);
        _mixer.Start(_lastVoice, info, volume * info.Volume, 1, loops || info.Loops);
    }

    /// <summary>Ends a channel and every effect of this name.</summary>
    public static void Stop(string name)
    {
        StopChannel(name, StopSeconds);
        if (!Sources.TryGetValue(name, out var source)) return;
        foreach (var voice in source.Voices) _mixer?.Fade(voice, 0, StopSeconds);
        source.Forget();
    }

    public static void StopEffects()
    {
        foreach (var name in Sources.Keys) Stop(name);
        foreach (var channel in Channels.Keys.ToArray()) StopChannel(channel, StopSeconds);
    }

    /// <summary>
    /// Passes softly to another piece of music. The one that plays already goes on; one that was left some minutes ago may go on from there.
    /// </summary>
    public static void PlayMusic(string name, float volume = 1, float fadeSeconds = 0.8f, bool goesOn = false)
    {
        if (Find(name) is not { } info || !On || _mixer == null || name == Music && info.Loops) return;
        if (_music.Voice != 0) StopMusic(fadeSeconds);
        var at = goesOn && LeftMusic.TryGetValue(name, out var left) && Time.RealNow - left.When is >= 0 and < SecondsToRemember ? left.At % info.Seconds : 0;
        (_music, _musicBegan, _musicVoice) = (new Playing(name, ++_lastVoice), Time.RealNow - at, _lastVoice);
        _mixer.Start(_lastVoice, info, volume * info.Volume, 1, info.Loops, fadeSeconds / 2, begin: at);
    }

    /// <summary>Music that dies away already does so anew, in the time that is given now.</summary>
    public static void StopMusic(float fadeSeconds = 0.8f)
    {
        _mixer?.Fade(_musicVoice, 0, fadeSeconds);
        if (_music.Name is { } name) LeftMusic[name] = (Time.RealNow, Time.RealNow - _musicBegan);
        _music = default;
    }

    private static void Play(string name, float volume, bool ahead)
    {
        if (Find(name) is not { } info || !On || _mixer == null) return;
        if (!Sources.TryGetValue(name, out var source)) Sources[name] = source = new Source(info);
        if (source.IsTooSoon) return;
        if (source.Begin(++_lastVoice) is var oldest and not 0) _mixer.Fade(oldest, 0, CutSeconds);
        _mixer.Start(_lastVoice, info, volume * info.Volume, source.Pitch(), info.Loops, ahead: ahead);
    }

    private static void StopChannel(string channel, float fadeSeconds)
    {
        if (!Channels.TryGetValue(channel, out var playing) || playing.Voice == 0) return;
        _mixer?.Fade(playing.Voice, 0, fadeSeconds);
        Channels[channel] = default;
    }

    private static SoundInfo? Find(string name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        Wanted?.Invoke(name);
        if (Index.TryGetValue(name, out var info)) return info;
        Assets.Miss("sound", name);
        return null;
    }

    private readonly record struct Playing(string? Name, int Voice);
}
