namespace Quorvel.Game.Kit;

// The rooms of the tower: the worlds' pieces, put together by a plan of its own.
public sealed partial class LevelGrower
{
    private const int RoomsInWorld = 10, RoomVariant = 8;

    /// <summary>A floor's rooms share one level; that of a mini boss ends with one wave more.</summary>
    public static string GrowRoom(int room, bool hasElite)
    {
        var grower = new LevelGrower(1 + 4 * room, RoomVariant);
        grower.WriteRoom(room, hasElite);
        return $"<Level idea=\"Room {room} of the tower\">\n{grower._text}</Level>";
    }

    private void WriteRoom(int room, bool hasElite)
    {
        Add("open");
        if (room % RoomsInWorld == 0)
        {
            Wave(2, "<Boss enemy=\"BossClimbTower\"/>");
            return;
        }

        _drawn["fight"] = room * 2;
        Add("fight");
        Add("fight");
        if (hasElite) Add("duel");
    }
}

/// <summary>"HLW_Level3" is the third room.</summary>
public sealed class TowerRooms : IWritesLevels
{
    /// <summary>Before a room's number, 1 to 20.</summary>
    public const string Name = "HLW_Level";

    private const int Rooms = 20;

    public string? Write(string name) =>
        name.StartsWith(Name, StringComparison.Ordinal) && int.TryParse(name[Name.Length..], out var room) && room is > 0 and <= Rooms ? LevelGrower.GrowRoom(room, hasElite: false) : null;
}
