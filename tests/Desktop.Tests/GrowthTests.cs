using Quorvel.Game.Data;
using Quorvel.Game.Meta;
using SkiaSharp;

namespace Quorvel.Desktop.Tests;

/// <summary>Each rank of a ship, drone or wing is seen, also where it is shown at 64 pixels.</summary>
public class GrowthTests
{
    private const int Side = 64;

    /// <summary>How far red, green and blue together have to change before an eye sees it.</summary>
    private const int SeenChange = 90;

    /// <summary>A few points of a fine tip may lie on the edge.</summary>
    private const int MostCut = 6;

    public static TheoryData<HangarType, int> Kinds => new() { { HangarType.Aircraft, 140 }, { HangarType.Drone, 140 }, { HangarType.Wing, 95 } };

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Neighbouring_ranks_differ_and_nothing_is_cut_off(HangarType kind, int leastSeen)
    {
        var shelf = HangarShelf.Of(kind);
        var faults = shelf.Types.SelectMany(type => FaultsOf(shelf, type, leastSeen));
        Assert.Equal("", string.Join('\n', faults));
    }

    private static List<string> FaultsOf(HangarShelf shelf, int type, int leastSeen)
    {
        var faults = new List<string>();
        SKColor[]? before = null;
        for (var rank = Rank.C; rank <= Rank.X; rank++)
        {
            var name = shelf.PictureOf(type, rank);
            using var picture = Whole(Sprites.Find(name));
            var seen = Small(picture);
            var changed = before?.Zip(seen).Count(pair => Difference(pair.First, pair.Second) > SeenChange);
            if (changed < leastSeen) faults.Add($"{name} differs from the rank below in {changed} points only");
            if (Edge(picture).Count(alpha => alpha > 128) > MostCut) faults.Add($"{name} is cut off at the edge of its canvas");
            before = seen;
        }
        return faults;
    }

    private static SKBitmap Whole(SpriteInfo look)
    {
        var whole = new SKBitmap((int)look.Size.X, (int)look.Size.Y);
        using var canvas = new SKCanvas(whole);
        canvas.Clear();
        using var file = SKImage.FromEncodedData(look.Page!.File);
        var border = (file.Width - look.TrimSize.X) / 2;
        canvas.DrawImage(file, look.TrimStart.X - border, look.TrimStart.Y - border, SKSamplingOptions.Default);
        return whole;
    }

    private static SKColor[] Small(SKBitmap picture)
    {
        using var small = new SKBitmap(Side, Side);
        using var canvas = new SKCanvas(small);
        canvas.Clear(new SKColor(0x16, 0x24, 0x4e));
        using var image = SKImage.FromBitmap(picture);
        canvas.DrawImage(image, SKRect.Create(Side, (float)Side * picture.Height / picture.Width),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return small.Pixels;
    }

    private static int Difference(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);

    private static IEnumerable<byte> Edge(SKBitmap picture)
    {
        var (right, bottom) = (picture.Width - 1, picture.Height - 1);
        return Enumerable.Range(0, picture.Width).SelectMany(x => (byte[])[picture.GetPixel(x, 0).Alpha, picture.GetPixel(x, bottom).Alpha])
            .Concat(Enumerable.Range(0, picture.Height).SelectMany(y => (byte[])[picture.GetPixel(0, y).Alpha, picture.GetPixel(right, y).Alpha]));
    }
}
