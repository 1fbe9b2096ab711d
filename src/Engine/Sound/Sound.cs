namespace Quorvel.Engine;

/// <summary>
/// All that is heard, by name. Effects overlap up to a number of their own; a channel plays one sound at a time;
/// one piece of music plays at a time and passes softly to the next. Without a sound device it does nothing.
/// </summary>
public static class Sound
{
    private const float CutSeconds = 0.012f;
    private const float StopSeconds = 0.06f;
    private const float RowSeconds = 0.9f;

    private static readonly Dictionary<string, Source> Sources = [];
    private static readonly Dictionary<string, Playing> Channels = [];
    private static Dictionary<string, SoundInfo>? _index;
    private static Mixer? _mixer;
    private static Playing _music;
    private static string _wantedMusic = "";
    private static float _musicVolume = 0.8f;
    private static bool _on = true;
    private static bool _musicOn = true;
    private static int _lastVoice;

    /// <summary>The player's switch for everything.</summary>
    public static bool On
    {
        get => _on;
        set
        {
            if (_on == value) return;
            _on = value;
            if (!value) StopEffects();
            FollowMusic(StopSeconds);
        }
    }

    /// <summary>The player's switch for the music alone. What should play is remembered meanwhile.</summary>
    public static bool MusicOn
    {
        get => _musicOn;
        set
        {
            if (_musicOn == value) return;
            _musicOn = value;
            FollowMusic(StopSeconds);
        }
    }

    /// <summary>From 0 to 1.</summary>
    public static float EffectVolume { get; set; } = 1;

    /// <summary>From 0 to 1; heard at once.</summary>
    public static float MusicVolume
    {
        get => _musicVolume;
        set
        {
            _musicVolume = value;
            if (_music.Voice != 0) _mixer?.Fade(_music.Voice, value * _music.Gain, 0.1f);
        }
    }

    /// <summary>The piece of music that is heard, or nothing.</summary>
    public static string Music => _music.Name ?? "";

    private static Dictionary<string, SoundInfo> Index => _index ??= SoundInfo.ReadAll(ContentFolder.Built);

    /// <summary>Begins to be heard: a device takes its samples from this mixer. All files are read meanwhile.</summary>
    public static Mixer Open()
    {
        _mixer = new Mixer();
        var all = Index.Values.OrderBy(info => info.IsMusic).ToArray();
        Task.Run(() => Array.ForEach(all, info => World.Guard(info.Load)));
        FollowMusic(0);
        return _mixer;
    }

    /// <summary>Falls silent, as without a device.</summary>
    public static void Close()
    {
        _mixer = null;
        _index = null;
        _music = default;
        _wantedMusic = "";
        Sources.Clear();
        Channels.Clear();
    }

    public static bool Exists(string name) => Index.ContainsKey(name);

    /// <summary>Plays an effect beside all that sounds already. An empty name is no sound.</summary>
    public static void Play(string name, float volume = 1)
    {
        if (Find(name) is not { } info || !On || _mixer == null) return;
        if (!Sources.TryGetValue(name, out var source)) Sources[name] = source = new Source(info);
        if (source.IsTooSoon) return;
        var gain = volume * EffectVolume * info.Volume;
        if (source.Begin(++_lastVoice) is var oldest and not 0) _mixer.Fade(oldest, 0, CutSeconds);
        _mixer.Start(_lastVoice, info, gain, source.Pitch(), info.Loops);
    }

    /// <summary>Plays a sound on a channel; what the channel played before ends.</summary>
    public static void PlayOn(string channel, string name, bool loops = false, float volume = 1)
    {
        if (Find(name) is not { } info || !On || _mixer == null) return;
        StopChannel(channel, CutSeconds);
        var gain = volume * EffectVolume * info.Volume;
        Channels[channel] = new Playing(name, ++_lastVoice, gain);
        _mixer.Start(_lastVoice, info, gain, 1, loops || info.Loops);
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
        foreach (var channel in Channels.Keys) StopChannel(channel, StopSeconds);
    }

    /// <summary>Passes to another piece of music. The one that plays already is left alone.</summary>
    public static void PlayMusic(string name, float fadeSeconds = 0.8f)
    {
        if (Find(name) == null) return;
        _wantedMusic = name;
        FollowMusic(fadeSeconds);
    }

    public static void StopMusic(float fadeSeconds = 0.8f)
    {
        _wantedMusic = "";
        FollowMusic(fadeSeconds);
    }

    /// <summary>Turns everything down while the player looks elsewhere.</summary>
    public static void Hush(bool silent) => _mixer?.FadeAll(silent ? 0 : 1, 0.25f);

    private static void FollowMusic(float fadeSeconds)
    {
        if (_mixer == null) return;
        var name = On && MusicOn ? _wantedMusic : "";
        if (name == Music) return;
        if (_music.Voice != 0) _mixer.Fade(_music.Voice, 0, MathF.Max(fadeSeconds, CutSeconds));
        _music = default;
        if (name.Length == 0) return;
        var info = Index[name];
        _music = new Playing(name, ++_lastVoice, info.Volume);
        _mixer.Start(_lastVoice, info, MusicVolume * info.Volume, 1, info.Loops, fadeSeconds / 2);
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
        if (Index.TryGetValue(name, out var info)) return info;
        Assets.Miss("sound", name);
        return null;
    }

    private readonly record struct Playing(string? Name, int Voice, float Gain);

    /// <summary>What is remembered of an effect between two plays.</summary>
    private sealed class Source(SoundInfo info)
    {
        private readonly double[] _ends = new double[info.MaxVoices];
        private double _last = double.NegativeInfinity;
        private int _inRow;
        private int _next;

        public int[] Voices { get; } = new int[info.MaxVoices];

        public bool IsTooSoon => SinceLast < info.Gap;

        // A new world's clock begins at 0 again.
        private double SinceLast => Time.RealNow < _last ? double.PositiveInfinity : Time.RealNow - _last;

        /// <summary>Notes a new voice and gives the one that must end for it, or 0.</summary>
        public int Begin(int voice)
        {
            _inRow = SinceLast < RowSeconds ? Math.Min(_inRow + 1, info.Steps.Length - 1) : 0;
            _last = Time.RealNow;
            var oldest = info.Loops || _ends[_next] > _last ? Voices[_next] : 0;
            Voices[_next] = voice;
            _ends[_next] = _last + info.Seconds;
            _next = (_next + 1) % Voices.Length;
            return oldest;
        }

        public float Pitch() => MathF.Pow(2, info.Steps[_inRow] / 12) * (1 + info.Vary * Rng.Looks.Range(-1f, 1f));

        public void Forget() => Array.Clear(Voices);
    }
}
