using SkiaSharp;

namespace Quorvel.Content.Pictures;

/// <summary>Draws every folder of content/art into an atlas and lists all sprites in one index.</summary>
public sealed class PictureStep : IBuildStep
{
    public const string Columns = "atlas,page,name,x,y,w,h,left,top,width,height,sliceLeft,sliceTop,sliceRight,sliceBottom";

    private const int NameColumn = 2;

    /// <summary>In an atlas' folder: names of the pictures that a player sees first, which therefore share pages of their own.</summary>
    private const string FirstFile = "first.txt";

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
        Parallel.For(0, atlases.Length, i =>
        {
            var first = Path.Combine(art, atlases[i].Key, FirstFile);
            var isThere = File.Exists(first);
            build.Make($"art-{atlases[i].Key}", [.. pieces.Files(atlases[i]), .. isThere ? [first] : Array.Empty<string>()],
                () => MakeAtlas(atlases[i], isThere ? File.ReadAllLines(first) : [], pieces, output, indices[i]));
        });
        var names = Path.Combine(art, "names.csv");
        build.Make("art-index", File.Exists(names) ? [.. indices, names] : indices,
            () => [MakeIndex(indices, names, Path.Combine(output, "sprites.csv"))]);
    }

    private static string[] MakeAtlas(IGrouping<string, PictureText> atlas, string[] first, SharedPieces pieces, string output, string index)
    {
        var sprites = Draw(atlas, pieces);
        var (places, sizes) = PagePlan.Make([.. sprites.Select(sprite => sprite.Drawing.Name)], [.. sprites.Select(Padded)], first);
        var pages = sizes.Select(size => new AtlasPage(size.Width, size.Height)).ToArray();
        Parallel.For(0, sprites.Length, i =>
        {
            sprites[i].CopyTo(pages[places[i].Page], places[i].X + AtlasPage.Padding, places[i].Y + AtlasPage.Padding);
            sprites[i].Dispose();
        });

        var files = pages.Select((_, page) => Path.Combine(output, $"{atlas.Key}-{page}.png")).ToArray();
        Parallel.For(0, pages.Length, page => pages[page].Save(files[page]));
        File.WriteAllLines(index, sprites.Zip(places, (sprite, place) => Row(atlas.Key, sprite, place)));
        return [.. files, index];
    }

    private static Sprite[] Draw(IEnumerable<PictureText> pictures, SharedPieces pieces) =>
        [.. pictures.AsParallel().AsOrdered().Select(pieces.Complete)
            .SelectMany(drawing => drawing.Parts().Prepend(drawing)).Select(drawing => new Sprite(drawing))];

    private static SKSizeI Padded(Sprite sprite) =>
        new(sprite.Bounds.Width + 2 * AtlasPage.Padding, sprite.Bounds.Height + 2 * AtlasPage.Padding);

    private static string Row(string atlas, Sprite sprite, Packer.Place place) => string.Join(',', [
        atlas, place.Page, sprite.Drawing.Name, place.X + AtlasPage.Padding, place.Y + AtlasPage.Padding,
        sprite.Bounds.Width, sprite.Bounds.Height, sprite.Bounds.Left, sprite.Bounds.Top,
        sprite.Drawing.Width, sprite.Drawing.Height, .. sprite.Drawing.Slice]);

    private static string MakeIndex(string[] indices, string names, string file)
    {
        var rows = new Dictionary<string, string[]>();
        foreach (var row in indices.SelectMany(File.ReadLines).Select(line => line.Split(',')))
            if (!rows.TryAdd(row[NameColumn], row)) throw ContentException.At("content/art", $"Two pictures are called \"{row[NameColumn]}\".");
        if (File.Exists(names)) AddSecondNames(rows, names);
        File.WriteAllLines(file, [Columns, .. rows.Values.Select(row => string.Join(',', row))]);
        return file;
    }

    private static void AddSecondNames(Dictionary<string, string[]> rows, string names)
    {
        foreach (var pair in File.ReadLines(names).Skip(1).Where(line => line.Length > 0).Select(line => line.Split(',')))
        {
            if (pair.Length != 2 || !rows.TryGetValue(pair[1], out var row)) throw ContentException.At(names, $"No picture for \"{pair[0]}\".");
            row = [.. row];
            row[NameColumn] = pair[0];
            if (!rows.TryAdd(pair[0], row)) throw ContentException.At(names, $"\"{pair[0]}\" is taken already.");
        }
    }
}
