using Quorvel.Content.Pictures;
using SkiaSharp;

namespace Quorvel.Content.Tests;

public sealed class PictureTests : IDisposable
{
    private const string Pieces = """<svg xmlns="http://www.w3.org/2000/svg"><defs><rect id="dot" x="4" y="6" width="2" height="3"/></defs></svg>""";

    private readonly string _root = Directory.CreateTempSubdirectory("pictures").FullName;

    public void Dispose() => Directory.Delete(_root, true);

    [Fact]
    public void Families_parts_slices_and_second_names_reach_the_index()
    {
        Write("pieces.svg", Pieces);
        Write("ui/rank.svg", Svg("""<use href="#dot" fill="{colour}"/>""", """data-slice="1,2,3,4" """));
        Write("ui/rank.csv", "name,colour\nrank_a,red\nrank_b,blue\n");
        Write("battle/boss.svg", Svg("""<g data-part="boss_arm" data-joint="5 5"><use href="#dot"/></g><rect width="10" height="10"/>"""));

        Write("ui/badge.svg", Svg("""<use href="#boss"/>"""));
        Write("names.csv", "name,picture\nfirst,rank_a\n");

        new PictureStep().Run(new ContentBuild(_root));

        var lines = File.ReadAllLines(Path.Combine(_root, "artifacts/content/art/sprites.csv"));
        Assert.Equal(PictureStep.Columns, lines[0]);
        var rows = lines.Skip(1).Select(line => line.Split(',')).ToDictionary(row => row[2]);
        Assert.Equal("2,3,4,6,10,10,0,0,0,0", string.Join(',', rows["boss_arm"][5..]));
        Assert.Equal("2,3,4,6,10,10,1,2,3,4", string.Join(',', rows["rank_a"][5..]));
        Assert.Equal(rows["rank_a"][3..], rows["first"][3..]);
        using var page = SKBitmap.Decode(Path.Combine(_root, "artifacts/content/art/ui-0.png"));
        Assert.Equal((SKColors.Red, SKColors.Blue, SKColors.Black), (Pixel("rank_a"), Pixel("rank_b"), Pixel("badge")));

        SKColor Pixel(string name) => page.GetPixel(int.Parse(rows[name][3]), int.Parse(rows[name][4]));
    }

    [Fact]
    public void What_leaves_a_tile_at_the_bottom_comes_in_at_the_top()
    {
        var root = Drawing.Parse("tile.svg", Svg("""<rect width="10" height="10" fill="red"/><rect data-wrap="y" y="8" width="10" height="4" fill="blue"/>""", """data-tile="y" """));
        using var tile = new Drawing("tile.svg", "tile", root).Draw();
        Assert.Equal([SKColors.Blue, SKColors.Blue, SKColors.Red, SKColors.Red], new[] { 0, 1, 2, 7 }.Select(y => tile.GetPixel(5, y)));
    }

    [Theory]
    [InlineData("""<use href="#nobody"/>""", "nobody")]
    [InlineData("""<rect""", "svg(")]
    public void A_fault_names_its_file(string body, string told)
    {
        Write("pieces.svg", Pieces);
        Write("ui/bad.svg", Svg(body));
        var fault = Assert.ThrowsAny<Exception>(() => new PictureStep().Run(new ContentBuild(_root))).GetBaseException();
        Assert.IsType<ContentException>(fault);
        Assert.Contains("bad.svg", fault.Message);
        Assert.Contains(told, fault.Message);
    }

    [Fact]
    public void What_is_seen_first_lies_apart_and_no_page_grows_large()
    {
        var (places, pages) = PagePlan.Make(["button", "rare", "logo", "huge", "rarer"], [new(100, 100), new(1500, 1500), new(80, 80), new(1600, 1600), new(50, 50)], first: ["logo", "gone", "button"]);
        Assert.Equal([0, 1, 0, 2, 2], places.Select(place => place.Page));
        Assert.Equal(3, pages.Length);
        Assert.True(pages[0].Width * pages[0].Height < 20_000);
    }

    [Fact]
    public void Packed_pictures_never_overlap()
    {
        var rng = new Random(5);
        var sizes = Enumerable.Range(0, 300).Select(_ => new SKSizeI(rng.Next(1, 90), rng.Next(1, 90))).ToArray();
        var (places, pages) = Packer.Pack(sizes, 256);
        var areas = places.Select((place, i) => (place.Page, Area: SKRectI.Create(place.X, place.Y, sizes[i].Width, sizes[i].Height))).ToArray();
        Assert.True(pages.Length > 1);
        Assert.All(areas, one => Assert.True(one.Area.Right <= pages[one.Page].Width && one.Area.Bottom <= pages[one.Page].Height));
        for (var i = 0; i < areas.Length; i++)
            for (var j = 0; j < i; j++)
                Assert.False(areas[i].Page == areas[j].Page && areas[i].Area.IntersectsWith(areas[j].Area));
    }

    private static string Svg(string body, string attributes = "") =>
        $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10" {attributes}>{body}</svg>""";

    private void Write(string file, string text)
    {
        var path = Path.Combine(_root, "content", "art", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
