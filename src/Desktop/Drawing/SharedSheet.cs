namespace Quorvel.Desktop;

/// <summary>A sheet of the card that many pictures share, so that one call draws them all. They come and go one by one.</summary>
internal sealed class SharedSheet(int number, int rows)
{
    /// <summary>A cell is a single pixel in the smallest copy.</summary>
    public const int Cell = 16, Levels = 5;

    /// <summary>Of the first sheet, large enough for all that most screens show at once: what lies on two sheets by turns takes a call each time.</summary>
    public const int Rows = SheetRoom.Columns;

    /// <summary>Larger ones would leave too much empty beside them.</summary>
    private const int LongestSide = 544;

    /// <summary>Room for any picture that it takes.</summary>
    public const int LeastRows = LongestSide / Cell;

    private readonly SheetRoom _room = new(rows);
    private readonly Dictionary<TexturePage, (int X, int Y)> _places = [];

    public TexturePage Page { get; } = new($"sheet-{number}", SheetRoom.Columns * Cell, rows * Cell);

    public bool IsEmpty => _places.Count == 0;

    public static bool Takes(TexturePage picture) => picture.HasBorder && Math.Max(picture.Width, picture.Height) <= LongestSide;

    public bool TryPut(TexturePage picture)
    {
        if (!_room.TryTake(Cells(picture.Width), Cells(picture.Height), out var x, out var y)) return false;
        _places[picture] = (x, y);
        picture.PutOn(Page, x * Cell, y * Cell);
        return true;
    }

    public (int X, int Y) PlaceOf(TexturePage picture) => (_places[picture].X * Cell, _places[picture].Y * Cell);

    public void Remove(TexturePage picture)
    {
        _places.Remove(picture, out var place);
        _room.GiveBack(place.X, place.Y, Cells(picture.Width), Cells(picture.Height));
    }

    private static int Cells(int length) => (length + Cell - 1) / Cell;
}
