using System.Collections.Concurrent;
using SkiaSharp;

namespace Quorvel.Content.Pictures;

/// <summary>Draws every folder of content/art into an atlas and lists all sprites in one index.</summary>
public sealed class PictureStep : IBuildStep
{
    public const string Columns = "atlas,page,name,x,y,w,h,left,top,width,height,sliceLeft,sliceTop,sliceRight,sliceBottom";

    private const int LargestPage = 4096;

    public void Run(ContentBuild build)
    {
        var art = Path.Combine(build.Source, "art");
        var shared = Path.Combine(art, "pieces.svg");
        var output = Path.Combine(build.Output, "art");
        Directory.CreateDirectory(output);
        var folders = Directory.GetDirectories(art).Order(StringComparer.Ordinal).ToArray();
        var indices = folders.Select(folder => Path.Combine(output, Path.GetFileName(folder) + ".index")).ToArray();

        Parallel.For(0, folders.Length, i =>
        {
            var files = Directory.GetFiles(folders[i], "*", SearchOption.AllDirectories);
            build.Make($"art-{Path.GetFileName(folders[i])}", [.. files, shared],
                () => MakeAtlas(new ArtFolder(folders[i], new SharedPieces(shared)), output, indices[i]));
        });
        build.Make("art-index", indices, () => [MakeIndex(indices, Path.Combine(output, "sprites.csv"))]);
    }

    private static string[] MakeAtlas(ArtFolder folder, string output, string index)
    {
        var sprites = Draw(folder);
        var (places, sizes) = Packer.Pack([.. sprites.Select(Padded)], LargestPage);
        var pages = sizes.Select(size => new AtlasPage(size.Width, size.Height)).ToArray();
        Parallel.For(0, sprites.Length, i =>
        {
            sprites[i].CopyTo(pages[places[i].Page], places[i].X + AtlasPage.Padding, places[i].Y + AtlasPage.Padding);
            sprites[i].Dispose();
        });

        var files = pages.Select((_, page) => Path.Combine(output, $"{folder.Atlas}-{page}.png")).ToArray();
        Parallel.For(0, pages.Length, page => pages[page].Save(files[page]));
        File.WriteAllLines(index, sprites.Zip(places, (sprite, place) => Row(folder.Atlas, sprite, place)));
        return [.. files, index];
    }

    private static Sprite[] Draw(ArtFolder folder)
    {
        var drawings = folder.Drawings().ToArray();
        if (drawings.Length == 0) throw ContentException.At(folder.Atlas, "The atlas has no drawing.");
        var sprites = new Sprite[drawings.Length];
        Parallel.For(0, drawings.Length, i => sprites[i] = new Sprite(drawings[i]));
        return sprites;
    }

    private static SKSizeI Padded(Sprite sprite) =>
        new(sprite.Bounds.Width + 2 * AtlasPage.Padding, sprite.Bounds.Height + 2 * AtlasPage.Padding);

    private static string Row(string atlas, Sprite sprite, Packer.Place place) => string.Join(',', [
        atlas, place.Page, sprite.Drawing.Name, place.X + AtlasPage.Padding, place.Y + AtlasPage.Padding,
        sprite.Bounds.Width, sprite.Bounds.Height, sprite.Bounds.Left, sprite.Bounds.Top,
        sprite.Drawing.Width, sprite.Drawing.Height, .. sprite.Drawing.Slice]);

    private static string MakeIndex(string[] indices, string file)
    {
        var rows = indices.SelectMany(File.ReadLines).ToArray();
        var twice = rows.Select(row => row.Split(',')[2]).GroupBy(name => name).FirstOrDefault(names => names.Count() > 1);
        if (twice != null) throw ContentException.At("content/art", $"Two pictures are called \"{twice.Key}\".");
        File.WriteAllLines(file, [Columns, .. rows]);
        return file;
    }
}
