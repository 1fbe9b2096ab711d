namespace Quorvel.Game.Core;

/// <summary>The game's one path to sound: the saved switches, the music of each screen, and an operation for each named sound.</summary>
public static partial class SoundManager
{
    private const string SoundKey = "SoundValue";
    private const string MusicKey = "MusicValue";
    private const int OffValue = 1;
    private const int OnValue = 2;
    private const string MapTrack = "MapBG";
    private const string BossTrack = "BossBG";
    private const float SecondsToPass = 1.5f;
    private const float SecondsToFlyOff = 6;
    private const float SecondsToComeBack = 4;

    private static readonly string[] LevelTracks = ["Main2BG", "Main3BG", "Main4BG", "Main5BG"];

    /// <summary>Every start of the game begins with another.</summary>
    private static readonly PerRun<int[]> LevelsHeard = new(() => [Rng.Looks.Range(0, LevelTracks.Length)]);

    private static bool _isBossAnnounced;

    /// <summary>This level has had its track, even if a result or a setting has stopped it since.</summary>
    private static bool _hasTrackPlayed;

    /// <summary>The sound switch. The settings screens write it together with the saved value.</summary>
    public static bool soundEnable
    {
        get => Sound.On;
        set => Sound.On = value;
    }

    /// <summary>The home screen's music: usual or seasonal.</summary>
    public static string currentHomeBg { get; private set; } = "HomeBG";

    /// <summary>The level's music counts as playing; a second start leaves it alone.</summary>
    public static bool issoundMain2BG { get; private set; }

    /// <summary>They take turns from level to level; a level keeps its own.</summary>
    private static string LevelTrack => LevelTracks[LevelsHeard.Value[0] % LevelTracks.Length];

    private static bool MayPlayMusic => soundEnable && Prefs.GetInt(MusicKey) != OffValue;

    /// <summary>Takes the saved sound switch over; a value of neither on nor off means off.</summary>
    public static void ReadSwitch() => soundEnable = Prefs.GetInt(SoundKey, OnValue) == OnValue;

    /// <summary>Ends what belongs to a scene that is left, its music too: the next scene begins its own.</summary>
    public static void ClearDictionary()
    {
        dictionaryAudio.Clear();
        Sound.StopEffects();
        Sound.StopMusic();
        ForgetLevelBG();
    }

    /// <summary>Chooses the home music without starting it. The home screen does this first of all.</summary>
    public static void ConfigBgHome()
    {
        ReadSwitch();
        StopBG();
        currentHomeBg = SeasonTrack();
    }

    /// <summary>The server has named the season anew. Home's own music passes to another or goes on; the map's and a screen's are left alone.</summary>
    public static void FollowSeason()
    {
        if (currentHomeBg == MapTrack) return;
        var isHeard = Sound.Music == currentHomeBg;
        currentHomeBg = SeasonTrack();
        if (isHeard) GoOn(currentHomeBg);
    }

    /// <summary>Goes on where it was left a while ago: whoever comes and goes would else hear its first bars only.</summary>
    public static void PlayHomeBG()
    {
        if (MayPlayMusic) GoOn(currentHomeBg);
        else StopBG();
    }

    public static void StopBG() => Sound.StopMusic();

    /// <summary>The star map's own music; the settings screen restarts it like the home screen's.</summary>
    public static void PlayMapBG()
    {
        currentHomeBg = MapTrack;
        PlayHomeBG();
    }

    /// <summary>Back from the map without a level.</summary>
    public static void LeaveMapBG()
    {
        ConfigBgHome();
        PlayHomeBG();
    }

    /// <summary>A screen's own music, in place of the home screen's.</summary>
    public static void PlayScreenBG(string track)
    {
        if (MayPlayMusic) Sound.PlayMusic(track);
    }

    /// <summary>Home's comes back, unless another screen or scene has begun its own meanwhile.</summary>
    public static void LeaveScreenBG(string track)
    {
        if (track.Length > 0 && Sound.Music == track) PlayHomeBG();
    }

    /// <summary>The music of a level, as its mode has it.</summary>
    public static void PlayMain2BG() => ModeRules.Make().PlayMusic();

    public static void StopMain2BG()
    {
        Sound.StopMusic();
        issoundMain2BG = false;
    }

    public static void SoundBossTksgivingBG() => PlayLevelTrack("BossTksgivingBG");

    public static void SoundIngameBG() => PlayLevelTrack(_isBossAnnounced ? BossTrack : LevelTrack);

    /// <summary>The level is decided: its music dies away, after a victory while the squad flies off, and the result's own is heard alone.</summary>
    public static void EndLevelBG(bool isWon)
    {
        Sound.StopMusic(isWon ? SecondsToFlyOff : SecondsToPass);
        ForgetLevelBG();
    }

    /// <summary>Whoever stays and reads a result hears softly what was played before the level.</summary>
    public static void PlayResultBG()
    {
        if (MayPlayMusic) Sound.PlayMusic(currentHomeBg, fadeSeconds: SecondsToComeBack, goesOn: true);
    }

    /// <summary>The boss is past, and the fight goes on: the level's music comes back.</summary>
    public static void LeaveBossBG()
    {
        _isBossAnnounced = false;
        if (Sound.Music == BossTrack) Sound.PlayMusic(LevelTrack, fadeSeconds: SecondsToPass);
    }

    /// <summary>The special screens' music.</summary>
    public static void PlayBGFromAddressable(string nameAudio, float volume)
    {
        if (LoadAudioClip(nameAudio) is not { } track) return;
        StopBG();
        if (MayPlayMusic) Sound.PlayMusic(track, volume);
    }

    private static void ForgetLevelBG()
    {
        if (_hasTrackPlayed) LevelsHeard.Value[0]++;
        issoundMain2BG = _isBossAnnounced = _hasTrackPlayed = false;
    }

    private static void GoOn(string track) => Sound.PlayMusic(track, goesOn: true);

    private static string SeasonTrack() => HomeSeason.TrackAt(RemoteConfigManager.Config.soundHome, TimeServer.totalSeconds);

    private static void PlayLevelTrack(string track)
    {
        if (!MayPlayMusic)
        {
            StopMain2BG();
            return;
        }
        // The sound switch silences it from outside.
        if (issoundMain2BG && Sound.Music.Length > 0) return;
        issoundMain2BG = _hasTrackPlayed = true;
        Sound.PlayMusic(track);
    }

    // A boss is announced: the level's music gives way to its own.
    private static void PassToBossMusic()
    {
        _isBossAnnounced = true;
        if (issoundMain2BG && LevelTracks.Contains(Sound.Music)) Sound.PlayMusic(BossTrack, fadeSeconds: SecondsToPass);
    }
}
