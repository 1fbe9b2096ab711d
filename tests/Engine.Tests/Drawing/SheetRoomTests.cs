/*
 * Tests how SheetRoom hands out and takes back rectangles of cells on a sheet of fixed width and a
 * given number of rows. One test mixes random takes and returns and keeps its own list of what is
 * held; the other fills a small sheet exactly.
 */
namespace Quorvel.Engine.Tests.Drawing;

public sealed class SheetRoomTests
{
    [Fact]
    public void Pictures_that_come_and_go_never_overlap()
    {
        const int rows = 40;
        var (rng, room, held) = (new Random(7), new SheetRoom(rows), new List<(int X, int Y, int Width, int Height)>());
        var refused = 0;
        for (var i = 0; i < 2000; i++)
        {
            if (held.Count > 0 && rng.Next(3) == 0)
            {
                var gone = held[rng.Next(held.Count)];
                held.Remove(gone);
                room.GiveBack(gone.X, gone.Y, gone.Width, gone.Height);
            }
            var (width, height) = (rng.Next(1, 20), rng.Next(1, 12));
            if (!room.TryTake(width, height, out var x, out var y))
            {
                refused++;
                continue;
            }
            Assert.True(x >= 0 && y >= 0 && x + width <= SheetRoom.Columns && y + height <= rows);
            // Edges may touch: a picture at 0 with width 4 and one at 4 share no cell, hence the
            // strict comparisons.
            Assert.DoesNotContain(held, other => x < other.X + other.Width && other.X < x + width && y < other.Y + other.Height && other.Y < y + height);
            held.Add((x, y, width, height));
        }
        // Proves that the run met both a full sheet and free room.
        Assert.InRange(refused, 1, 1999);
    }

    [Fact]
    public void A_sheet_is_filled_to_its_last_cell_and_what_is_left_serves_again()
    {
        var room = new SheetRoom(4);
        Assert.True(room.TryTake(SheetRoom.Columns, 3, out _, out _));
        Assert.True(room.TryTake(SheetRoom.Columns - 4, 1, out _, out _));
        Assert.False(room.TryTake(5, 1, out _, out _));
        Assert.True(room.TryTake(4, 1, out var x, out var y));
        Assert.Equal((SheetRoom.Columns - 4, 3), (x, y));

        room.GiveBack(0, 0, SheetRoom.Columns, 3);
        // The three rows just returned serve a request of another shape, from their first cell.
        Assert.True(room.TryTake(7, 2, out x, out y));
        Assert.Equal((0, 0), (x, y));
        Assert.False(room.TryTake(1, 5, out _, out _));
    }
}
