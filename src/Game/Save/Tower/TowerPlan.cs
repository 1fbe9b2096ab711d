using static Quorvel.Game.Save.QuibCacheGame;

namespace Quorvel.Game.Save;

/// <summary>Draws a map of the tower: neighbouring floors differ by one room, no two ways cross, and all lead to the boss.</summary>
internal static class TowerPlan
{
    public static ClientMapData Draw()
    {
        var order = new int[MAX_FLOOR];
        if (!Arrange(order, MAX_FLOOR - 1, [.. Enumerable.Range(0, MAX_FLOOR)]))
            throw new InvalidDataException("Table RoomRandom allows no tower: neighbouring floors must differ by one room, and the top has one");

        var map = new ClientMapData { shuffle = order };
        for (var floor = 0; floor < MAX_FLOOR - 1; floor++) map.mapData[floor] = Floor(floor, Rooms(order[floor]), Rooms(order[floor + 1]));
        map.mapData[MAX_FLOOR - 1] = [new NodeInfo { floor = MAX_FLOOR - 1, type = (int)ClimbTowerRoomType.Boss }];
        return map;
    }

    private static int Rooms(int row) => RoomRandomSheetSource.Get(row).numRoom;

    /// <summary>Fills the floors from the top down with the rows that are left; false when they fit in no order.</summary>
    private static bool Arrange(int[] order, int floor, List<int> rows)
    {
        if (floor < 0) return true;
        rows.Shuffle();
        foreach (var row in rows.DistinctBy(Rooms))
        {
            var fits = floor == MAX_FLOOR - 1 ? Rooms(row) == 1 : Rooms(row) > 0 && Math.Abs(Rooms(row) - Rooms(order[floor + 1])) == 1;
            order[floor] = row;
            if (fits && Arrange(order, floor - 1, [.. rows.Where(other => other != row)])) return true;
        }
        return false;
    }

    private static List<NodeInfo?> Floor(int floor, int rooms, int roomsAbove)
    {
        var made = new List<NodeInfo?>();
        var next = 0;
        foreach (var share in Shares(rooms, roomsAbove))
        {
            // A room without one of its own above it shares that of its neighbour.
            List<int> ways = share == 0 ? [next - 1] : [.. Enumerable.Range(next, share)];
            made.Add(new NodeInfo { floor = floor, index = made.Count, nextNodeList = ways, type = RoomRandomSheetSource.Get(floor).roomPool.GetRandom() });
            next += share;
        }
        return made;
    }

    /// <summary>How many of the rooms above each room gets. With one room more or fewer above there always is a way.</summary>
    private static int[] Shares(int rooms, int roomsAbove)
    {
        var shares = new int[rooms];
        do
        {
            for (var i = 0; i < rooms; i++) shares[i] = Rng.Play.Range(0, MAX_LINE + 1);
        }
        while (shares[0] == 0 || shares.Sum() != roomsAbove);
        return shares;
    }
}
