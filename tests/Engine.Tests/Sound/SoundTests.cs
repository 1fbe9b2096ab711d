/*
 * Tests Sound and its Mixer by looking at numbers instead of listening. The constructor writes
 * sound files and a sounds.csv into a temporary folder, points Assets there and opens Sound. Tests
 * move two times separately: World.Run and World.Step advance the game, Heard advances the mix and
 * returns its height. Dispose puts the static state back and deletes the folder.
 */
using System.Buffers.Binary;

namespace Quorvel.Engine.Tests;

/// <summary>Each sound here is one flat value, so that the mix's height tells what is heard.</summary>
public sealed class SoundTests : WorldTest, IDisposable
{
    /// <summary>
    /// A power of two, so sums stay exact, and low enough that eight full voices just reach 1.
    /// </summary>
    private const float One = 0.125f;

    private readonly string _root = Directory.CreateTempSubdirectory("sound").FullName;
    private readonly Mixer _mixer;

    public SoundTests()
    {
        var folder = Directory.CreateDirectory(Path.Combine(_root, "artifacts", "content", "sounds")).FullName;
        WriteFlat(Path.Combine(folder, "flat.wav"), seconds: 1);
        File.WriteAllText(Path.Combine(folder, "sounds.csv"), """
            name,file,kind,volume,maxVoices,seconds,loop,gap,vary,steps
            Shot,sounds/flat.wav,effect,1,2,1,0,0.05,0,
            Hum,sounds/flat.wav,effect,1,1,1,1,0,0,
            Half,sounds/flat.wav,effect,0.5,1,1,0,0,0,
            Coin,sounds/flat.wav,effect,1,9,1,0,0,0,0 12
            Theme,sounds/theme.qoa,music,1,1,1,1,0,0,
            Long,sounds/long.qoa,music,1,1,0.2322,1,0,0,
            """);
        // One frame of 5120 samples, each a little above silence.
        File.WriteAllBytes(Path.Combine(folder, "theme.qoa"), [.. new byte[12], 0x14, 0x00, 0x10, 0x28, .. new byte[0x1028 - 8]]);
        // And one more, each a little below it.
        var second = File.ReadAllBytes(Path.Combine(folder, "theme.qoa"))[8..];
        for (var slice = 40; slice < second.Length; slice += 8) BinaryPrimitives.WriteUInt64BigEndian(second.AsSpan(slice), 0x0249249249249249);
        File.WriteAllBytes(Path.Combine(folder, "long.qoa"), [.. File.ReadAllBytes(Path.Combine(folder, "theme.qoa")), .. second]);
        // The order counts: the files must exist and the root be set before Open, and Close drops
        // a Sound that may still be open from elsewhere.
        Assets.UseRoot(_root);
        Sound.Close();
        _mixer = Sound.Open();
    }

    [Fact]
    public void A_sound_is_read_when_it_is_played_and_goes_after_a_scene_without_it()
    {
        Assert.Empty(Sound.InMemory);
        Sound.Play("Shot");
        Sound.Play("Hum");
        Scenes.Open("Second");
        Sound.Play("Coin");
        // Second did not play Shot and Hum, yet they stay until the next change of scene. Losing
        // their place in memory does not cut them off: all three still sound.
        Assert.Equal(["Shot", "Hum", "Coin"], Sound.InMemory);

        Scenes.Open("Third");
        Assert.Equal(["Coin"], Sound.InMemory);
        Assert.Equal(3 * One, Heard(), 3);
    }

    [Fact]
    public void Equal_effects_overlap_up_to_their_number()
    {
        Sound.Play("Shot");
        Sound.Play("Shot"); // too soon after the first to be more than noise
        Assert.Equal(One, Heard(), 3);

        for (var i = 0; i < 4; i++)
        {
            World.Run(0.1);
            Sound.Play("Shot");
            Heard();
        }
        // Five Shots were let in and each lasts a second, so without the limit of two voices all
        // five would be heard.
        Assert.Equal(2 * One, Heard(), 3);
    }

    [Fact]
    public void All_else_steps_back_behind_a_warning_and_returns()
    {
        Sound.Play("Hum");
        Sound.PlayAhead("Half");
        // Half keeps its 0.5 and Hum falls to 0.45. After two more seconds Half is over and Hum is
        // back at 1.
        Assert.Equal((0.5f + 0.45f) * One, Heard(), 3);
        for (var i = 0; i < 20; i++) Heard();
        Assert.Equal(One, Heard(), 3);
    }

    [Fact]
    public void A_channel_replaces_what_it_plays()
    {
        Sound.PlayOn("General", "Half");
        Sound.PlayOn("General", "Shot");
        Sound.PlayOn("AirCraftSkill", "Half");
        Assert.Equal(1.5f * One, Heard(), 3);

        Sound.Stop("General");
        Assert.Equal(0.5f * One, Heard(), 3);
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped()
    {
        Sound.Play("Hum");
        Assert.Equal(One, Heard(seconds: 3.5f), 3);

        Sound.Stop("Hum");
        Assert.Equal(0, Heard());
    }

    [Fact]
    public void A_loop_stands_still_with_the_game_and_what_begins_meanwhile_is_heard()
    {
        Sound.Play("Hum");
        using (Time.Slow(0))
        {
            World.Step();
            Heard();
            Assert.Equal(0, Heard());
            Sound.PlayOn("General", "Half", loops: true);
            Assert.Equal(0.5f * One, Heard(), 3);
        }
        World.Step();
        Assert.Equal(1.5f * One, Heard(), 3);

        using (Time.Slow(0))
        {
            World.Step();
            Heard();
            // A loop that is held by the pause must be forgotten too, or it would return with the
            // next step.
            Sound.StopEffects(); // the fight is left from its pause
            Heard();
        }
        World.Step();
        Assert.Equal(0, Heard());
    }

    [Fact]
    public void Nothing_sounds_while_the_switch_is_off()
    {
        Sound.Play("Hum");
        Heard();
        Sound.On = false;
        Sound.Play("Shot");
        Assert.Equal(0, Heard());

        Sound.On = true;
        Sound.Play("Shot");
        // Neither the loop from before nor the Shot asked for while off comes back.
        Assert.Equal(One, Heard(), 3);
    }

    [Fact]
    public void A_quick_row_climbs_and_a_pause_begins_it_anew()
    {
        Assert.Equal(1, SecondsOf("Coin"), 1);
        World.Run(0.2);
        Assert.Equal(0.5, SecondsOf("Coin"), 1); // an octave higher is twice as fast
        World.Run(2);
        Assert.Equal(1, SecondsOf("Coin"), 1);
    }

    [Fact]
    public void However_much_sounds_nothing_breaks_on_the_ceiling()
    {
        for (var i = 0; i < 40; i++) Sound.PlayOn($"channel {i}", "Shot");
        // Forty times 0.125 would be 5, so the mix has to be held down to 1 at most.
        Assert.InRange(Heard(), 0.95f, 1f);
    }

    [Fact]
    public void Music_is_heard_also_when_it_begins_amid_all_the_noise_there_can_be()
    {
        for (var i = 0; i < 70; i++) Sound.PlayOn($"channel {i}", "Shot");
        Sound.PlayMusic("Theme");
        // By then the one-second Shots are over, so what remains is music, which must have been
        // taken in although seventy effects were there first.
        Heard(seconds: 2);
        Assert.NotEqual(0, Heard());
    }

    [Fact]
    public void Who_measures_hears_the_music_by_itself()
    {
        Sound.PlayMusic("Theme", fadeSeconds: 0);
        Sound.Play("Shot");
        var (all, music) = (new float[200], new float[200]);
        _mixer.Fill(all, music);
        Assert.InRange(music[^1], 1e-6f, One / 2);
        // The first buffer holds everything, the second the music alone, so the difference is the
        // Shot.
        Assert.Equal(One, all[^1] - music[^1], 3);
    }

    [Theory]
    [InlineData(60, true, -1)]
    [InlineData(60, false, 1)]
    [InlineData(600, true, 1)]
    public void Music_goes_on_where_it_was_left_unless_that_was_long_ago(double secondsAway, bool goesOn, int heard)
    {
        Sound.PlayMusic("Long");
        // Past the first frame of Long, about 0.116 seconds, and into the second, whose samples
        // are negative. A minus sign later therefore means it went on, a plus that it began again.
        World.Run(0.15);
        Sound.StopMusic(0);
        World.Run(secondsAway);
        Heard();
        Sound.PlayMusic("Long", fadeSeconds: 0, goesOn: goesOn);
        Assert.Equal(heard, MathF.Sign(Heard(0.02f)));
    }

    [Fact]
    public void Music_that_dies_away_slowly_can_be_told_to_hurry()
    {
        Sound.PlayMusic("Theme", fadeSeconds: 0);
        Sound.StopMusic(10);
        Assert.NotEqual(0, Heard());
        Sound.StopMusic(0.05f);
        Heard();
        Assert.Equal(0, Heard());
    }

    [Fact]
    public void What_is_asked_for_is_told_also_without_a_device()
    {
        var wanted = new List<string>();
        Sound.Wanted += wanted.Add;
        Sound.Close();
        Sound.Play("Shot");
        Sound.Play("");
        Sound.PlayOn("general", "Hum");
        Sound.PlayMusic("Theme");
        // Wanted is static, so the listener has to be taken off or it would outlive the test. The
        // empty name is not told.
        Sound.Wanted -= wanted.Add;
        Assert.Equal(["Shot", "Hum", "Theme"], wanted);
    }

    [Fact]
    public void Without_a_device_or_a_file_the_game_goes_on()
    {
        Sound.Play("Nothing of this name");
        Sound.Play("");
        Sound.Close();
        Sound.Play("Shot");
        Sound.PlayMusic("Shot");
        Assert.Equal("", Sound.Music);
    }

    /// <summary>
    /// Runs when the test runner disposes through the interface, then calls the inherited Dispose.
    /// Sound is closed before its folder is deleted.
    /// </summary>
    void IDisposable.Dispose()
    {
        Sound.On = true;
        Sound.Close();
        Assets.UseRoot(null);
        Directory.Delete(_root, recursive: true);
        Dispose();
    }

    /// <summary>The height of the mix after a while.</summary>
    private float Heard(float seconds = 0.1f)
    {
        // Two channels interleaved, hence the 2. Filling moves the mix on, so fades and endings
        // get their time from calls whose result is ignored.
        var samples = new float[(int)(seconds * Mixer.Rate) * 2];
        _mixer.Fill(samples);
        return samples[^1];
    }

    /// <summary>
    /// Counts hundredths of mix time until silence, so nothing else may sound and the sound must
    /// not loop.
    /// </summary>
    private double SecondsOf(string name)
    {
        Sound.Play(name);
        var seconds = 0.0;
        while (Heard(0.01f) > 0) seconds += 0.01;
        return seconds;
    }

    private static void WriteFlat(string file, float seconds)
    {
        // The first 44 bytes stay zero; behind them come 16-bit samples of one channel, each 0.125
        // * 32768 = 4096.
        var bytes = new byte[44 + (int)(seconds * Mixer.Rate) * 2];
        for (var i = 44; i < bytes.Length; i += 2) BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(i), (short)(One * 32768));
        File.WriteAllBytes(file, bytes);
    }
}
