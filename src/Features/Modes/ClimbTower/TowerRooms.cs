namespace Quorvel.Game.Modes;

/// <summary>The rooms of the tower: the worlds' pieces, put together by a plan of its own. "HLW_Level3" is the third room.</summary>
public sealed class TowerRooms : IWritesLevels
{
    /// <summary>Before a room's number, 1 to 20.</summary>
    public const string Name = "HLW_Level";

    private const int Rooms = 20, RoomsInWorld = 10, RoomVariant = 8;

    public string? Write(string name)
    {
        if (!name.StartsWith(Name, StringComparison.Ordinal) || !int.TryParse(name[Name.Length..], out var room)) return null;
        return room is > 0 and <= Rooms ? GrowRoom(room, hasElite: false) : null;
    }

    /// <summary>A floor's rooms share one level; that of a mini boss ends with one wave more.</summary>
    public static string GrowRoom(int room, bool hasElite) => LevelGrower.Grow(1 + 4 * room, RoomVariant, $"Room {room} of the tower", level =>
    {
        level.Add("open");
        if (room % RoomsInWorld == 0)
        {
            level.Wave(2, "<Boss enemy=\"BossClimbTower\"/>");
            return;
        }

        level.Turn("fight", room * 2);
        level.Add("fight");
        level.Add("fight");
        if (hasElite) level.Add("duel");
    });
}
