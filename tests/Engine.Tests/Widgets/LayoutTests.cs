/*
 * Checks where widgets end up when anchors, grids, tables and labels lay them out, and that a
 * picture is drawn once wherever it hangs. The tests put widgets on the canvas, step the world so
 * that the layout runs, and compare local places and sizes. Places are those of a widget's centre,
 * measured from the centre of its parent, with Y going up.
 */
using System.Numerics;

namespace Quorvel.Engine.Tests;

public class LayoutTests : InterfaceTest
{
    [Fact]
    public void Anchors_hold_edges_and_stretch_between_them()
    {
        var frame = Put<Picture>(50, 0, 400, 200);
        var close = Put<Picture>(0, 0, 40, 40, frame.Object, p => (p.Right, p.Top) = (10, 10));
        var bar = Put<Picture>(0, -30, 0, 20, frame.Object, p => (p.Left, p.Right) = (20, 30));
        World.Step();
        // The frame's right edge is at 200 and its top at 100; less the margin of 10 and half the
        // widget's 40, that gives 170 and 70.
        Assert.Equal(new Vector2(170, 70), close.Object.LocalPosition);
        // The bar runs from -200 + 20 to 200 - 30, so it is 350 wide with its middle at -5. Its
        // height and Y are not anchored and stay as given.
        Assert.Equal((new Vector2(-5, -30), new Vector2(350, 20)), (bar.Object.LocalPosition, bar.Size));
        frame.Size = new Vector2(600, 200);
        World.Step();
        Assert.Equal(new Vector2(270, 70), close.Object.LocalPosition);
        Assert.Equal(550, bar.Size.X);
    }

    /// <summary>
    /// Five cells are left, 100 apart. Three to a line leaves a last line of two, which starts
    /// where the others start and is not centred. With 0 there is just one line.
    /// </summary>
    [Theory]
    [InlineData(3, false, "-100,50 0,50 100,50 -100,-50 0,-50")]
    [InlineData(3, true, "-50,100 -50,0 -50,-100 50,100 50,0")]
    [InlineData(0, false, "-200,0 -100,0 0,0 100,0 200,0")]
    public void A_grid_fills_its_lines(int perLine, bool linesRunDown, string places)
    {
        var grid = Put<Grid>(0, 0, 0, 0, set: g => (g.PerLine, g.LinesRunDown) = (perLine, linesRunDown));
        for (var i = 0; i < 6; i++) Put<Picture>(0, 0, 80, 80, grid.Object);
        // A hidden child takes no cell; the next ones close the gap.
        grid.Object.Children[2].Active = false;
        World.Step();
        Assert.Equal(places, string.Join(' ', grid.Object.Children.Where(c => c.Active).Select(c => $"{c.LocalPosition.X},{c.LocalPosition.Y}")));
    }

    [Fact]
    public void A_sorted_grid_keeps_equals_in_their_order_and_glides_to_a_new_one()
    {
        var grid = Put<Grid>(0, 0, 0, 0, set: g => g.PerLine = 0);
        var cells = "b1 x c a b2".Split(' ').Select(name => grid.Object.AddChild(name).Add<Picture>().Object).ToArray();
        cells[1].Active = false;
        string Order() => string.Join(' ', cells.Where(cell => cell.Active).OrderBy(cell => cell.LocalPosition.X).Select(cell => cell.Name));

        // Only the first letter is compared, so b1 and b2 are equal. They keep their order as
        // children, also when the sorting is turned round below.
        grid.Sorting = (a, b) => a.Name[0] - b.Name[0];
        grid.Arrange();
        // Four visible cells stand at -150, -50, 50 and 150, and c comes last.
        Assert.Equal(("a b1 b2 c", 150), (Order(), cells[2].LocalPosition.X));

        grid.Sorting = (a, b) => b.Name[0] - a.Name[0];
        grid.Glide(0.5f);
        World.Run(0.2);
        // After 0.2 of 0.5 seconds the cell has left 150 but not yet reached -150.
        Assert.InRange(cells[2].LocalPosition.X, -149, 149);
        World.Run(0.4);
        Assert.Equal(("c b1 b2 a", -150), (Order(), cells[2].LocalPosition.X));
    }

    [Fact]
    public void A_table_follows_the_length_of_its_texts()
    {
        var row = Put<Table>(0, 0, 0, 0, set: t => (t.Columns, t.Gap) = (0, new Vector2(10)));
        var icon = Put<Picture>(0, 0, 40, 40, row.Object);
        var price = Put<Label>(0, 0, 0, 0, row.Object, l => l.Text = "5");
        World.Step();
        var before = row.Size.X;
        price.Number = 1_250_000;
        World.Step();
        Assert.Equal("1,250,000", price.Text);
        Assert.True(row.Size.X > before + 60);
        // The icon keeps to the left edge of the grown row, half its own 40 away from it.
        Assert.Equal(-row.Size.X / 2 + 20, icon.Object.LocalPosition.X, 2);
    }

    [Fact]
    public void Labels_read_their_terms_again_in_another_language()
    {
        var language = "en";
        // The function reads the variable at each call, yet a label keeps its text until
        // ReadAgain.
        Terms.UseSource(term => $"{term} {language}");
        var label = Put<Label>(0, 0, 200, 40, set: l => l.Term = "play");
        var named = Put<Label>(0, 0, 200, 40, set: l => l.Text = "Zoe");
        Assert.Equal("play en", label.Text);
        language = "ru";
        Terms.ReadAgain();
        Assert.Equal("play ru", label.Text);
        Assert.Equal("Zoe", named.Text);
        // Puts in a source that gives back the term itself, so the one above does not stay behind.
        Terms.UseSource(term => term);
    }

    [Fact]
    public void What_players_typed_is_no_markup()
    {
        var label = Put<Label>(0, 0, 0, 0, set: l => l.Text = "[FF0000]Zoe");
        var coloured = label.PrintedSize.X;
        label.PlainText = "[FF0000]Zoe";
        // As Text, the part in brackets is a colour and takes no room; as PlainText, its eight
        // characters are printed too.
        Assert.True(label.PrintedSize.X > coloured + 50);
    }

    [Fact]
    public void A_picture_that_moves_under_a_canvas_or_away_from_it_is_drawn_once()
    {
        var picture = new SceneObject().Add(new Picture { Size = new Vector2(2) }).Object;
        // First the picture goes from the open world to the canvas, then back. Staying listed in
        // the old place would give two quads, getting lost on the way none.
        foreach (var parent in new[] { Screen.Object, null })
        {
            picture.SetParent(parent, keepWorldPlace: false);
            var list = new DrawList();
            list.Build();
            Assert.Equal(1, list.QuadCount);
        }
    }
}
