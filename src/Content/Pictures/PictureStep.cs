/*
 * Draws each atlas of the art folder into PNG files and gathers their measures in sprites.csv. Run
 * hands the atlases to the build in parallel; MakeAtlas completes the drawings through
 * SharedPieces, saves each one and its parts as sprites and writes a row per sprite into the
 * atlas's .index file. MakeIndex reads those files back, so it must come after the parallel loop
 * has returned.
 */
using System.Collections.Concurrent;

namespace Quorvel.Content.Pictures;

/// <summary>Draws every picture of content/art into a file of its own and lists all in one index.</summary>
public sealed class PictureStep : IBuildStep
{
    public const string Columns = "file,name,border,w,h,left,top,width,height,sliceLeft,sliceTop,sliceRight,sliceBottom,detail";

    private const int NameColumn = 1;

    public void Run(ContentBuild build)
    {
        var art = Path.Combine(build.Source, "art");
        var output = Path.Combine(build.Output, "art");
        Directory.CreateDirectory(output);
        var sources = new ArtSources(art);
        var pieces = new SharedPieces(art, sources);
        var atlases = sources.Atlases.ToArray();
        var indices = atlases.Select(atlas => Path.Combine(output, atlas.Key + ".index")).ToArray();

        build.Expect(atlases.Length + 1);
        Parallel.For(0, atlases.Length,
            i => build.Make($"art-{atlases[i].Key}", pieces.Files(atlases[i]), () => MakeAtlas(atlases[i], pieces, output, indices[i])));
        var names = Path.Combine(art, "names.csv");
        build.Make("art-index", File.Exists(names) ? [.. indices, names] : indices,
            () => [MakeIndex(indices, names, Path.Combine(output, "sprites.csv"))]);
    }

    private static string[] MakeAtlas(IGrouping<string, PictureText> atlas, SharedPieces pieces, string output, string index)
    {
        Directory.CreateDirectory(Path.Combine(output, atlas.Key));
        // Whole drawings and parts share this set because they become files in one folder. Case is
        // ignored, or Door and door would overwrite each other where the file system takes them
        // for one name.
        var names = new ConcurrentDictionary<string, bool>(StringComparer.OrdinalIgnoreCase);
        // Each drawing is let go before the next is taken up, or all of them are held at once.
        var made = atlas.AsParallel().AsOrdered().SelectMany(picture => WithParts(pieces.Complete(picture)).Select(Make)).ToArray();
        // AsOrdered keeps the rows in the order of the atlas, whichever drawing is finished first.
        File.WriteAllLines(index, made.Select(picture => picture.Row));
        return [.. made.Select(picture => picture.File), index];

        (string File, string Row) Make(Drawing drawing)
        {
            if (!names.TryAdd(drawing.Name, true)) throw ContentException.At(drawing.File, $"Two pictures are called \"{drawing.Name}\".");
            var file = Path.Combine(output, atlas.Key, drawing.Name + ".png");
            using var sprite = Sprite.Of(drawing);
            sprite.Save(file);
            return (file, Row(atlas.Key, sprite));
        }
    }

    private static IEnumerable<Drawing> WithParts(Drawing drawing) => drawing.Parts().Prepend(drawing);

    /// <summary>
    /// Fields are joined without quotes and split at commas again in MakeIndex, so no name may hold
    /// a comma. A row has 13 fields, and a 14th only where the detail is above 1.
    /// </summary>
    private static string Row(string atlas, Sprite sprite) => string.Join(',', [
        $"{atlas}/{sprite.Drawing.Name}", sprite.Drawing.Name, Sprite.Border, sprite.Bounds.Width, sprite.Bounds.Height, sprite.Bounds.Left, sprite.Bounds.Top,
        sprite.Drawing.Width, sprite.Drawing.Height, .. sprite.Drawing.Slice, .. sprite.Drawing.Detail > 1 ? (int[])[sprite.Drawing.Detail] : []]);

    private static string MakeIndex(string[] indices, string names, string file)
    {
        // Across atlases names must be unique too, here with case counting.
        var rows = new Dictionary<string, string[]>();
        foreach (var row in indices.SelectMany(File.ReadLines).Select(line => line.Split(',')))
            if (!rows.TryAdd(row[NameColumn], row)) throw ContentException.At("content/art", $"Two pictures are called \"{row[NameColumn]}\".");
        if (File.Exists(names)) AddSecondNames(rows, names);
        ContentBuild.Replace(file, aside => File.WriteAllLines(aside, [Columns, .. rows.Values.Select(row => string.Join(',', row))]));
        return file;
    }

    private static void AddSecondNames(Dictionary<string, string[]> rows, string names)
    {
        // A line "oak,tree" enters the row of tree again under oak, with the file column still
        // leading to tree's picture. Since rows grows on the way, a line may also build on a
        // second name given above it.
        foreach (var pair in File.ReadLines(names).Skip(1).Where(line => line.Length > 0).Select(line => line.Split(',')))
        {
            if (pair.Length != 2 || !rows.TryGetValue(pair[1], out var row)) throw ContentException.At(names, $"No picture for \"{pair[0]}\".");
            // Without a copy the row under the old name would be renamed as well.
            row = [.. row];
            row[NameColumn] = pair[0];
            if (!rows.TryAdd(pair[0], row)) throw ContentException.At(names, $"\"{pair[0]}\" is taken already.");
        }
    }
}
