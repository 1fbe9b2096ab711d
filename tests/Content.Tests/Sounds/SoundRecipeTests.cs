/*
 * Renders the game's sound recipes and measures them, so that a bad effect fails here and not in
 * play. Faults runs one check over all effects and yields a line for each that fails, which is why
 * those tests expect an empty list. The music test goes further: it builds a song, plays it
 * through the engine's mixer and compares the samples. Play changes the engine's asset root and
 * sound, which are shared, and puts the root back afterwards.
 */
using System.Text.RegularExpressions;
using Quorvel.Content.Sounds;
using Quorvel.Engine;

namespace Quorvel.Content.Tests.Sounds;

public sealed partial class SoundRecipeTests : IDisposable
{
    /// <summary>What is softer for a moment goes under in a fight.</summary>
    private const float LoudnessInFight = -30;

    /// <summary>
    /// The key is the file name without its ending, so two recipes of one name would throw here and
    /// fail the whole class.
    /// </summary>
    private static readonly Dictionary<string, string> Effects =
        SoundStep.Recipes(Path.Combine(ProjectRoot(), "content", "sounds", "effects")).ToDictionary(file => Path.GetFileNameWithoutExtension(file));

    private readonly string _root = Directory.CreateTempSubdirectory("sounds").FullName;

    public void Dispose() => Directory.Delete(_root, true);

    [Fact]
    public void No_effect_clicks_hums_breaks_or_comes_late()
    {
        // The checks run in order and only the first fault of an effect is told.
        Assert.Empty(Faults((name, samples) =>
        {
            // Before and after a sound there is silence, so a first or last sample far from 0 is a
            // click.
            var jump = MathF.Max(MathF.Abs(samples[0]), MathF.Abs(samples[^1]));
            // A loop runs from its end into its start, so only the gap between those two matters:
            // 0.3 and 0.31 pass, though either alone would click.
            if (File.ReadAllText(Effects[name]).Contains(" loop=")) jump = MathF.Abs(samples[0] - samples[^1]);
            return jump > 0.02f ? $"begins or ends with a click of {jump}"
                : MathF.Abs(samples.Average()) > 0.003f ? $"is off its middle by {samples.Average()}"
                : Mastering.Peak(samples) > Mastering.Ceiling + 0.001f ? "is too loud"
                : Mastering.Loudness(0.1f, samples) < -40 ? "is hardly heard"
                : samples.Length < SoundFormat.Samples(0.2f) && IsLate(samples) ? "is short and comes late"
                : null;
        }));
    }

    [Fact]
    public void What_warns_is_heard_on_small_speakers()
    {
        string[] dangers = ["WarningBoss", "Dangerous", "LowHealth", "PlayerHit", "PlayerDie"];
        // Without this, a renamed effect would drop out of the check below unnoticed.
        Assert.All(dangers, name => Assert.Contains(name, Effects.Keys));
        Assert.Empty(Faults((name, samples) =>
        {
            if (!name.StartsWith("Boss", StringComparison.Ordinal) && !dangers.Contains(name)) return null;
            // The bass is taken off and the loss measured: from -12 to -18 dB is 6 and passes,
            // from -12 to -21 is 9 and fails.
            var lost = Mastering.Loudness(0.1f, samples) - Mastering.Loudness(0.1f, WithoutBass(samples));
            return lost > 8 ? $"loses {lost:0.0} dB without its bass" : null;
        }));
    }

    [Fact]
    public void What_answers_a_button_is_heard_within_ten_milliseconds()
    {
        // Names come from the attributes in all XML content that AnswerToButton matches, plus
        // three that are added by hand. The set drops repeats.
        var answers = Directory.GetFiles(Path.Combine(ProjectRoot(), "content"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => AnswerToButton().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value)
            .Concat(["ButtonClick", "Denied", "Evolve"]).ToHashSet();
        // Shows that the search still finds something; with a pattern that matched nothing, only
        // the three fixed names would be tested.
        Assert.Contains("ShipSkill1", answers);
        // Only the first ten milliseconds are measured, so a sound that swells later does not
        // count as an answer.
        Assert.Empty(Faults((name, samples) =>
            answers.Contains(name) && Mastering.Loudness(0.003f, samples[..SoundFormat.Samples(0.01f)]) < LoudnessInFight ? "comes late" : null));
    }

    [Fact]
    public void Music_comes_back_as_it_was_and_loops_without_a_seam()
    {
        // The long release, room and echo ring on past the last bar, so the end of the song has to
        // flow into its beginning.
        var recipe = Write("Tune.xml", """
            <Music bpm="120">
              <Instrument name="Pad" wide="1" room="0.5" echo="0.5"><Layer wave="Triangle" level="0 1@0.2" release="0.5" /></Instrument>
              <Pattern name="Bed"><Line on="Pad" steps="c---------------" from="C4" /></Pattern>
              <Bars chords="C Am" play="Bed" />
            </Music>
            """);
        var song = RecipeElement.Read(recipe, root => Song.Read(root, "Tune", new Dictionary<string, Timbre>()));
        var (left, right) = song.Render();
        var entry = song.Build(Directory.CreateDirectory(Path.Combine(_root, "artifacts", "content", "music")).FullName);
        Directory.CreateDirectory(Path.Combine(_root, "artifacts", "content", "sounds"));
        // The engine finds music through this index, so a row is written by hand, with the file
        // that Build returned and the length of one round.
        File.WriteAllText(Path.Combine(_root, "artifacts", "content", "sounds", "sounds.csv"), $"head\nTune,{entry.File},music,1,1,{left.Length},1,0,0,");

        // Two rounds are played, so that the comparison crosses the seam.
        var heard = Play("Tune", left.Length * 2);
        for (var i = 0; i < left.Length * 2; i++)
        {
            // Left and right alternate in the mixer's output, and i % left.Length starts the song
            // again for the second round.
            Assert.Equal(left[i % left.Length], heard[i * 2], 0.01f);
            Assert.Equal(right[i % left.Length], heard[i * 2 + 1], 0.01f);
        }
        // The step over the seam may be no larger than the largest step within the song, or it
        // would stand out as a click.
        var largestStep = Enumerable.Range(1, left.Length - 1).Max(i => MathF.Abs(left[i] - left[i - 1]));
        Assert.InRange(MathF.Abs(left[0] - left[^1]), 0, largestStep);
    }

    [Theory]
    [InlineData("<Sound><Layer wave=\"Sawtooth\" level=\"0 1@0.1 0@0.2\" /></Sound>", "There is no wave \"Sawtooth\"")]
    [InlineData("<Sound>\n<Layer level=\"0 1@0.1 0@0.2\" loudnes=\"2\" /></Sound>", "Bad.xml(2): error CONTENT: <Layer> knows no \"loudnes\"")]
    [InlineData("<Sound><Layer level=\"0 1@0.1\" /></Sound>", "never ends")]
    [InlineData("<Sound><Layer level=\"0 1@0.2 0@0.1\" /></Sound>", "must grow")]
    public void A_mistake_is_told_with_its_place(string recipe, string told)
    {
        var file = Write("Bad.xml", recipe);
        // The fault must already come while the recipe is read, before anything is rendered.
        var fault = Assert.Throws<ContentException>(() => RecipeElement.Read(file, root => Effect.Read(root, "Bad")));
        Assert.Contains(told, fault.Message);
    }

    /// <summary>
    /// Effects are rendered on several threads at once, so a check must not change anything shared,
    /// and the order of the faults is not fixed.
    /// </summary>
    private static IEnumerable<string> Faults(Func<string, float[], string?> find) => Effects.AsParallel()
        .Select(effect => (effect.Key, Fault: find(effect.Key, RecipeElement.Read(effect.Value, root => Effect.Read(root, effect.Key)).RenderAtPlace())))
        .Where(found => found.Fault != null).Select(found => $"{found.Key} {found.Fault}");

    // A laptop's speakers give little below 200 Hz.
    private static float[] WithoutBass(float[] samples)
    {
        // The two filters work one after the other on the same samples. They start fresh for each
        // sound, so nothing of an earlier one leaks in.
        Filter first = default, second = default;
        first.Set(200, 0.54f);
        second.Set(200, 1.31f);
        return [.. samples.Select(sample => second.High(first.High(sample)))];
    }

    // Ten milliseconds after the finger it must be there.
    private static bool IsLate(float[] samples) => Mastering.Peak(samples[..SoundFormat.Samples(0.01f)]) < Mastering.Peak(samples) / 10;

    /// <summary>
    /// Length counts moments, each with a left and a right sample, so the buffer is twice as long.
    /// The root must be set before the music is asked for, and the sound is closed before the root
    /// goes back.
    /// </summary>
    private float[] Play(string name, int length)
    {
        Assets.UseRoot(_root);
        var mixer = Sound.Open();
        Sound.PlayMusic(name, fadeSeconds: 0);
        var samples = new float[length * 2];
        mixer.Fill(samples);
        Sound.Close();
        Assets.UseRoot(null);
        return samples;
    }

    private string Write(string name, string text)
    {
        var file = Path.Combine(_root, name);
        File.WriteAllText(file, text);
        return file;
    }

    /// <summary>
    /// Group 1 is the name between the quotes; an empty value does not match, so a button without a
    /// sound adds nothing.
    /// </summary>
    [GeneratedRegex("(?:soundUseSkill|ClickSound|audioSkip|soundOpen|flipCard)=\"([A-Za-z0-9]+)\"")]
    private static partial Regex AnswerToButton();

    private static string ProjectRoot()
    {
        // Climbs until a folder holds Quorvel.slnx; outside the project Parent ends as null and
        // the loop throws.
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder!.FullName, "Quorvel.slnx"))) folder = folder.Parent;
        return folder.FullName;
    }
}
