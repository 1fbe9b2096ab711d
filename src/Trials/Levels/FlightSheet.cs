/*
 * Draws a page of labelled cells, first the paths and then the shapes, from the flight library.
 * One running cell number places them all: Frame turns it into a box with a caption and returns
 * the point around which the figure is drawn.
 */
namespace Quorvel.Game.Kit;

/// <summary>All named paths and shapes in cells, for whoever looks for one.</summary>
internal sealed class FlightSheet : Drawable
{
    private const int Columns = 6;
    private const float CellHeight = 2;

    private readonly Pen _pen = new();

    protected override void Draw(DrawList list)
    {
        var cell = 0;
        foreach (var name in FlightLibrary.PathNames.Where(name => name[0] != '-'))
        {
            var middle = Frame(list, name, cell++);
            _pen.Path(list, FlightLibrary.Path(name)!.Trace(), Colour.Parse("5BE7FF"), 0.083f, middle, 0.03f);
        }
        // Rounds up to a full row, so that shapes start on a new line: after 8 paths the next cell
        // is 12, while 12 stays 12.
        cell = (cell + Columns - 1) / Columns * Columns;
        foreach (var name in FlightLibrary.ShapeNames.Where(name => name[0] != '-'))
        {
            var middle = Frame(list, name, cell++);
            foreach (var point in FlightLibrary.Shape(name)!.points)
                _pen.Dot(list, middle + point.Point * 0.16f, 0.055f, Colour.Parse(point.enemyType == 0 ? "FFD34D" : "FF7AB8"));
        }
    }

    private Vector2 Frame(DrawList list, string name, int cell)
    {
        var width = View.Width / Columns;
        // The row is counted with one added because this is the cell's lower edge, measured down
        // from the top of the view.
        var low = new Vector2(-View.Width / 2 + cell % Columns * width + 0.04f, View.Height / 2 - (cell / Columns + 1) * CellHeight + 0.04f);
        _pen.Box(list, low, new Vector2(width - 0.08f, CellHeight - 0.08f), Colour.White.WithAlpha(0.07f));
        _pen.Text(list, name, low + new Vector2(width / 2 - 0.04f, 0.14f), 0.19f, Colour.White, TextAlign.Centre);
        return low + new Vector2(width / 2 - 0.04f, CellHeight / 2 + 0.12f);
    }
}
