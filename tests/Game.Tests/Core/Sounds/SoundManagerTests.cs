using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Quorvel.Game.Tests.Core;

/// <summary>Listens to the real sounds through a mixer that no device asks.</summary>
public sealed partial class SoundManagerTests : IDisposable
{
    private const long ChristmasEve = 1798070400; // 2026-12-24 00:00:00

    private readonly Mixer _mixer;

    public SoundManagerTests()
    {
        World.Reset();
        Prefs.DeleteAll();
        _mixer = Sound.Open();
        Flight.Choose(Flight.OnMap());
        SoundManager.ClearDictionary();
        SoundManager.ReadSwitch();
        SoundManager.ConfigBgHome();
    }

    [Theory]
    [InlineData(null, null, "HomeBG", true)]
    [InlineData(2, 2, "HomeBG", true)]
    [InlineData(2, 0, "HomeBG", true)]
    [InlineData(2, 1, "", true)]
    [InlineData(1, 2, "", false)]
    [InlineData(3, 2, "", false)]
    public void The_saved_switches_decide_what_may_sound(int? sound, int? music, string heard, bool effects)
    {
        if (sound is { } saved) Prefs.SetInt("SoundValue", saved);
        if (music is { } savedMusic) Prefs.SetInt("MusicValue", savedMusic);
        SoundManager.ReadSwitch();
        SoundManager.PlayHomeBG();
        Assert.Equal((heard, effects), (Sound.Music, SoundManager.soundEnable));
    }

    [Fact]
    public void A_screens_music_gives_way_to_homes_unless_another_has_begun_and_obeys_the_switch()
    {
        SoundManager.PlayScreenBG("SlotMachineBG");
        SoundManager.PlayScreenBG("SurpriseBG");
        SoundManager.LeaveScreenBG("SlotMachineBG");
        Assert.Equal("SurpriseBG", Sound.Music);
        SoundManager.LeaveScreenBG("SurpriseBG");
        Assert.Equal("HomeBG", Sound.Music);

        SoundManager.ClearDictionary();
        Prefs.SetInt("MusicValue", 1);
        SoundManager.PlayScreenBG("WeeklyBG");
        SoundManager.LeaveScreenBG("WeeklyBG");
        Assert.Equal("", Sound.Music);
    }

    [Fact]
    public void Home_goes_on_where_it_was_left_for_some_minutes()
    {
        var begin = HeardAfter(secondsAway: 0);
        World.Run(10);
        Assert.NotEqual(begin, HeardAfter(secondsAway: 60));
        Assert.Equal(begin, HeardAfter(secondsAway: 400));

        float[] HeardAfter(double secondsAway)
        {
            SoundManager.StopHomeBG();
            _mixer.Fill(new float[2 * Mixer.Rate]);
            World.Run(secondsAway);
            SoundManager.PlayHomeBG();
            var samples = new float[Mixer.Rate];
            _mixer.Fill(samples);
            return samples;
        }
    }

    [Fact]
    public void Homes_music_goes_on_or_changes_when_the_server_names_the_season_and_the_maps_stays()
    {
        Scenes.Open("Home");
        _ = new SceneObject("decoration").Add<HomeDecoration>();
        SoundManager.PlayHomeBG();
        Name("default");
        Assert.Equal("HomeBG", Sound.Music);
        Name("christmas|01/01/2020 00:00:00|01/01/2200 00:00:00");
        Assert.Equal("JingleBells", Sound.Music);

        SoundManager.PlayMapBG();
        Name("default");
        Assert.Equal("MapBG", Sound.Music);
        SoundManager.LeaveMapBG();
        Assert.Equal("HomeBG", Sound.Music);

        static void Name(string soundHome) => new SCRemoteConfig { remoteConfigData = new() { soundHome = soundHome } }.OnData();
    }

    [Fact]
    public void Level_music_starts_once_turns_to_the_boss_and_back_and_is_another_in_the_next_levels()
    {
        SoundManager.PlayMain2BG();
        var track = Sound.Music;
        World.Run(1);
        SoundManager.PlayMain2BG();
        Assert.Equal(track, Sound.Music);
        SoundManager.SoundPlayer_WarnigBoss();
        Assert.Equal("BossBG", Sound.Music);
        SoundManager.StopMain2BG();
        SoundManager.PlayMain2BG();
        Assert.Equal("BossBG", Sound.Music);
        SoundManager.LeaveBossBG();
        Assert.Equal(track, Sound.Music);

        SoundManager.SoundPlayer_WarnigBoss();
        string[] next = [.. Enumerable.Range(0, 3).Select(_ => NextLevel())];
        Assert.Equal(4, next.Append(track).Distinct().Count());
        Assert.Equal(track, NextLevel());

        // A lost match goes on for the others: only its result stops the music.
        SoundManager.StopMain2BG();
        SoundManager.ClearDictionary();
        SoundManager.PlayMain2BG();
        Assert.NotEqual(track, Sound.Music);

        static string NextLevel()
        {
            SoundManager.EndLevelBG(isWon: true);
            SoundManager.ClearDictionary();
            SoundManager.PlayMain2BG();
            return Sound.Music;
        }
    }

    [Fact]
    public void A_levels_music_comes_back_with_either_switch_and_an_event_may_have_its_own()
    {
        Flight.Choose(Flight.In(TypeEvent.Thanksgiving));
        foreach (var key in (string[])["SoundValue", "MusicValue"])
        {
            SoundManager.PlayMain2BG();
            Assert.Equal("BossTksgivingBG", Sound.Music);
            Prefs.SetInt(key, 1);
            SoundManager.ReadSwitch();
            SoundManager.PlayMain2BG();
            Assert.Equal("", Sound.Music);
            Prefs.SetInt(key, 2);
            SoundManager.ReadSwitch();
        }
        SoundManager.PlayMain2BG();
        Assert.Equal("BossTksgivingBG", Sound.Music);
    }

    [Theory]
    [InlineData(1, "")]
    [InlineData(2, "BGInDuckRace")]
    public void Special_screens_have_their_music_while_the_players_is_on(int music, string heard)
    {
        Prefs.SetInt("MusicValue", music);
        SoundManager.PlayBGFromAddressable("BGInDuckRace", 0.5f);
        Assert.Equal(heard, Sound.Music);
    }

    [Fact]
    public void A_skills_blast_does_not_cut_the_skills_own_sound_and_both_end_with_the_ship()
    {
        SoundManager.SoundAirCraftSkill("ShipSkill16");
        SoundManager.SoundAirCraftSkill("ShipWave");
        Assert.True(IsHeard(seconds: 1.5f)); // The wave has ended by then.

        SoundManager.SoundAirCraftSkill("ShipSkill16");
        SoundManager.StopSoundAirCraftSkill();
        Assert.False(IsHeard(seconds: 0.5f));

        bool IsHeard(float seconds)
        {
            var samples = new float[(int)(seconds * Mixer.Rate) * 2];
            _mixer.Fill(samples);
            return samples.AsSpan(samples.Length - 2000).ContainsAnyExcept(0f);
        }
    }

    [Theory]
    [InlineData("default", "HomeBG")]
    [InlineData("christmas|12/24/2026 00:00:00", "HomeBG")]
    [InlineData("christmas|12/24/2026 00:00:00|12/26/2026 23:59:59", "JingleBells")]
    [InlineData("christmas|12/20/2026 00:00:00|12/24/2026 00:00:00", "JingleBells")]
    [InlineData("christmas|12/24/2026 00:00:01|12/26/2026 23:59:59", "HomeBG")]
    [InlineData("Christmas|12/24/2026 00:00:00|12/26/2026 23:59:59", "HomeBG")]
    [InlineData("christmas|12-24-2026 00:00:00|12/26/2026 23:59:59", "HomeBG")]
    [InlineData("christmas||12/26/2026 23:59:59", "HomeBG")]
    public void Christmas_has_its_own_home_music(string setting, string track) => Assert.Equal(track, HomeSeason.TrackAt(setting, ChristmasEve));

    [Fact]
    public void Every_named_sound_has_a_recipe()
    {
        var missing = new List<string>();
        Log.Written += Note;
        foreach (var operation in typeof(SoundManager).GetMethods(BindingFlags.Public | BindingFlags.Static)
            .Where(method => method.GetParameters().Length == 0))
            operation.Invoke(null, null);
        Log.Written -= Note;
        Assert.Empty(missing);

        void Note(LogKind kind, string text) => missing.Add(text);
    }

    [Fact]
    public void Every_sound_that_a_content_file_names_exists_and_ends_by_itself()
    {
        var named = Assets.PathsOf(".xml").SelectMany(file => XDocument.Load(file).Descendants().Attributes()
            .Where(attribute => SoundSetting().IsMatch(attribute.Name.LocalName) && SoundName().IsMatch(attribute.Value))
            .Select(attribute => (File: Path.GetFileName(file), attribute.Value)));
        var endless = Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "sounds", "effects"))
            .Where(file => XDocument.Load(file).Root!.Attribute("loop") != null)
            .Select(file => Path.GetFileNameWithoutExtension(file)).ToArray();
        Assert.NotEmpty(endless);
        Assert.DoesNotContain(named, pair => !Sound.Exists(pair.Value) || endless.Contains(pair.Value));
    }

    [GeneratedRegex("^([sS]ound|audio|ClickSound|Coming|Cry)")]
    private static partial Regex SoundSetting();

    [GeneratedRegex("^[A-Z][A-Za-z0-9]+$")]
    private static partial Regex SoundName();

    public void Dispose()
    {
        Sound.On = true;
        Sound.Close();
        Prefs.DeleteAll();
        World.Reset();
    }
}
