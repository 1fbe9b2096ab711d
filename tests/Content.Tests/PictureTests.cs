/*
 * Writes small drawings into a temporary project and checks what becomes of them. Some tests run
 * the whole PictureStep, which reads content/art and leaves pictures and sprites.csv in
 * artifacts/content/art; others call Drawing or Sprite directly. Svg wraps each body in a 10 by 10
 * view, which is where the tens in the expected numbers come from.
 */
using Quorvel.Content.Pictures;
using SkiaSharp;

namespace Quorvel.Content.Tests;

public sealed class PictureTests : IDisposable
{
    /// <summary>
    /// The dot covers x 4 to 6 and y 6 to 9, so its row in the index begins 2,3,4,6.
    /// </summary>
    private const string Pieces = """<svg xmlns="http://www.w3.org/2000/svg"><defs><rect id="dot" x="4" y="6" width="2" height="3"/></defs></svg>""";

    private readonly string _root = Directory.CreateTempSubdirectory("pictures").FullName;

    public void Dispose() => Directory.Delete(_root, true);

    [Fact]
    public void Families_parts_slices_and_second_names_reach_the_index()
    {
        Write("pieces.svg", Pieces);
        Write("ui/rank.svg", Svg("""<use href="#dot" fill="{colour}"/>""", """data-slice="1,2,3,4" """));
        // Each row makes a picture of its own from the one drawing, with {colour} replaced by the
        // row's value.
        Write("ui/rank.csv", "name,colour\nrank_a,red\nrank_b,blue\n");
        Write("battle/boss.svg", Svg("""<g data-part="boss_arm" data-joint="5 5"><use href="#dot"/></g><rect width="10" height="10"/>"""));
        // The cape reaches from y 1 to 9 with its joint at 2. Six rows are added above it: the top
        // moves from 1 to 7, the height from 10 to 16, and the joint to 8, the middle.
        Write("battle/ship.svg", Svg("""<g data-part="ship_cape" data-joint="5 2"><rect x="4" y="1" width="2" height="8"/></g>"""));

        // The badge draws another picture by its name, across folders.
        Write("ui/badge.svg", Svg("""<use href="#boss"/>"""));
        Write("names.csv", "name,picture\nfirst,rank_a\n");

        new PictureStep().Run(new ContentBuild(_root));

        var lines = File.ReadAllLines(Path.Combine(_root, "artifacts/content/art/sprites.csv"));
        Assert.Equal(PictureStep.Columns, lines[0]);
        var rows = lines.Skip(1).Select(line => line.Split(',')).ToDictionary(row => row[1]);
        // From the fourth column on come width, height, left, top, the size of the whole drawing,
        // and the four slices, which are 0 if none are given.
        Assert.Equal("2,3,4,6,10,10,0,0,0,0", string.Join(',', rows["boss_arm"][3..]));
        // It hangs seven below its joint, where half of the drawing is five.
        Assert.Equal("2,8,4,7,10,16,0,0,0,0", string.Join(',', rows["ship_cape"][3..]));
        Assert.Equal("2,3,4,6,10,10,1,2,3,4", string.Join(',', rows["rank_a"][3..]));
        // A second name gets no picture of its own: its row points to the same file and repeats
        // the measures.
        Assert.Equal(rows["rank_a"][2..].Prepend("ui/rank_a"), rows["first"][2..].Prepend(rows["first"][0]));
        // The badge is black because SVG fills with black where no colour is given.
        Assert.Equal((SKColors.Red, SKColors.Blue, SKColors.Black), (Pixel("rank_a"), Pixel("rank_b"), Pixel("badge")));

        SKColor Pixel(string name)
        {
            using var picture = SKBitmap.Decode(Path.Combine(_root, "artifacts/content/art", rows[name][0] + ".png"));
            var border = int.Parse(rows[name][2]);
            // The pixel just left of the content must be clear, and the file must be wider than
            // the content by a border on both sides.
            Assert.Equal((0, int.Parse(rows[name][3]) + 2 * border), (picture.GetPixel(border - 1, border).Alpha, picture.Width));
            return picture.GetPixel(border, border);
        }
    }

    [Fact]
    public void What_leaves_a_tile_at_the_bottom_comes_in_at_the_top()
    {
        // The blue band covers y 8 to 12 of a tile that ends at 10, so rows 10 and 11 come back as
        // 0 and 1.
        var root = Drawing.Parse("tile.svg",
            Svg("""<rect width="10" height="10" fill="red"/><rect data-wrap="y" y="8" width="10" height="4" fill="blue"/>""", """data-tile="y" """));
        using var tile = new Drawing("tile.svg", "tile", root).Draw();
        Assert.Equal([SKColors.Blue, SKColors.Blue, SKColors.Red, SKColors.Red], new[] { 0, 1, 2, 7 }.Select(y => tile.GetPixel(5, y)));
    }

    [Fact]
    public void More_detail_means_more_pixels_at_the_same_place()
    {
        Write("pieces.svg", Pieces);
        Write("ui/fine.svg", Svg("""<rect x="2" y="3" width="5" height="4" fill="red"/>""", """data-detail="2" """));
        new PictureStep().Run(new ContentBuild(_root));

        // Width, height and place stay in the drawing's own units; only the last column tells of
        // the detail.
        Assert.EndsWith(",fine,4,5,4,2,3,10,10,0,0,0,0,2", File.ReadAllLines(Path.Combine(_root, "artifacts/content/art/sprites.csv"))[^1]);
        using var picture = SKBitmap.Decode(Path.Combine(_root, "artifacts/content/art/ui/fine.png"));
        // At two pixels a unit, 5 by 4 with a border of 4 gives 10 + 16 = 26 by 8 + 16 = 24. The
        // red goes from pixel 8,8 to 17,15, so 18,16 is already clear.
        Assert.Equal((26, 24, SKColors.Red, SKColors.Red, 0),
            (picture.Width, picture.Height, picture.GetPixel(8, 8), picture.GetPixel(17, 15), (int)picture.GetPixel(18, 16).Alpha));
    }

    [Theory]
    [InlineData("""<use href="#nobody"/>""", "nobody")]
    [InlineData("""<rect""", "svg(")]
    public void A_fault_names_its_file(string body, string told)
    {
        Write("pieces.svg", Pieces);
        Write("ui/bad.svg", Svg(body));
        // The step may wrap the fault in another exception, so the innermost one is examined.
        var fault = Assert.ThrowsAny<Exception>(() => new PictureStep().Run(new ContentBuild(_root))).GetBaseException();
        Assert.IsType<ContentException>(fault);
        Assert.Contains("bad.svg", fault.Message);
        Assert.Contains(told, fault.Message);
    }

    [Fact]
    public void A_tile_goes_on_in_its_border()
    {
        // Blue covers the upper half of the tile and red the lower, so the two ends can be told
        // apart.
        var root = Drawing.Parse("tile.svg",
            Svg("""<rect width="10" height="10" fill="red"/><rect width="10" height="5" fill="blue"/>""", """data-tile="y" """));
        var file = Path.Combine(_root, "tile.png");
        using (var tile = new Sprite(new Drawing("tile.svg", "tile", root))) tile.Save(file);

        // The border above goes on from the red bottom, and the first row below the tile is the
        // blue top again.
        using var saved = SKBitmap.Decode(file);
        Assert.Equal([SKColors.Red, SKColors.Blue, SKColors.Red, SKColors.Blue],
            new[] { 0, Sprite.Border, Sprite.Border + 9, Sprite.Border + 10 }.Select(y => saved.GetPixel(0, y)));
    }

    [Fact]
    public void Two_pictures_of_a_name_are_a_fault_though_only_one_system_tells_them_apart()
    {
        Write("pieces.svg", Pieces);
        Write("ui/dot.svg", Svg(""));
        Write("ui/Dot.svg", Svg(""));
        Assert.Contains("Two pictures", Assert.ThrowsAny<Exception>(() => new PictureStep().Run(new ContentBuild(_root))).GetBaseException().Message);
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
