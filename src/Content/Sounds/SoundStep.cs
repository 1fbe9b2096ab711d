using System.Collections.Concurrent;
using System.Globalization;

namespace Quorvel.Content.Sounds;

/// <summary>Renders the recipes in content/sounds into files and writes the index by which the game finds them.</summary>
public sealed class SoundStep : IBuildStep
{
    private const string Head = "name,file,kind,volume,maxVoices,seconds,loop,gap,vary,steps";

    public void Run(ContentBuild build)
    {
        var folder = Path.Combine(build.Source, "sounds");
        if (!Directory.Exists(folder)) return;
        var recipes = Recipes(folder);
        var timbres = new Lazy<IReadOnlyDictionary<string, Timbre>>(() => Timbre.ReadShared(folder));
        var timbreFile = Path.Combine(folder, Timbre.SharedFile);
        build.Expect(recipes.Length + 1);
        // Music takes longest, so it begins first. A few at a time: each piece takes hundreds of megabytes, and the pictures keep the other threads busy.
        Parallel.ForEach(Partitioner.Create(recipes.OrderByDescending(file => new FileInfo(file).Length), EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = 2 },
            recipe => build.Make($"sound-{Path.GetFileNameWithoutExtension(recipe)}", [recipe, timbreFile], () => Render(recipe, timbres, build.Output)));
        build.Make("sounds-index", [.. recipes, timbreFile], () => WriteIndex(recipes, build.Output));
    }

    /// <summary>All recipes, in a fixed order.</summary>
    public static string[] Recipes(string folder) => [.. Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories)
        .Where(file => Path.GetFileName(file) != Timbre.SharedFile).Order(StringComparer.Ordinal)];

    private static IReadOnlyCollection<string> Render(string recipe, Lazy<IReadOnlyDictionary<string, Timbre>> timbres, string output)
    {
        var name = Path.GetFileNameWithoutExtension(recipe);
        var entry = RecipeElement.Read(recipe, root => root.Name switch
        {
            "Sound" => Effect.Read(root, name).Build(Path.Combine(output, "sounds")),
            "Music" => Song.Read(root, name, timbres.Value).Build(Path.Combine(output, "music")),
            _ => throw root.Fault($"A recipe is a <Sound> or a <Music>, no <{root.Name}>."),
        });
        var row = RowFile(output, name);
        File.WriteAllText(row, Row(entry));
        return [Path.Combine(output, entry.File), row];
    }

    private static IReadOnlyCollection<string> WriteIndex(IEnumerable<string> recipes, string output)
    {
        var index = Path.Combine(output, "sounds", "sounds.csv");
        ContentBuild.Replace(index,
            aside => File.WriteAllLines(aside,
                [Head, .. recipes.Select(recipe => File.ReadAllText(RowFile(output, Path.GetFileNameWithoutExtension(recipe))))]));
        return [index];
    }

    private static string RowFile(string output, string name) =>
        Path.Combine(Directory.CreateDirectory(Path.Combine(output, "sounds", "rows")).FullName, $"{name}.csv");

    private static string Row(SoundEntry entry) => string.Create(CultureInfo.InvariantCulture,
        $"{entry.Name},{entry.File},{entry.Kind},{entry.Volume:0.####},{entry.Voices},{entry.Seconds:0.####},"
        + $"{(entry.Loop ? 1 : 0)},{entry.Gap},{entry.Vary},{entry.Steps}");
}
