namespace Quorvel.Game.Save;

/// <summary>The map of the climb tower: ten floors of rooms, of which each choice leaves fewer.</summary>
public static partial class QuibCacheGame
{
    public const int MAX_FLOOR = 10;

    /// <summary>Most rooms that one room leads to.</summary>
    public const int MAX_LINE = 3;

    /// <summary>Rooms further above the player are shown locked.</summary>
    public const int NUM_FLOOR_ACTIVE = 9;

    private const int MostRooms = 8;
    private const string MapKey = "DictNode";
    private const string FloorOrderKey = "ShuffleMap";
    private const string HasMapKey = "StatusMap";

    private static ClientMapData _map = new();
    private static int _mapEdition = -1;

    /// <summary>The <see cref="ClimbTowerRoomType"/> of the room that is being played.</summary>
    public static int typeRoomPlay => (int)Flight.Current.RoomPlayed;

    /// <summary>The server has not answered yet.</summary>
    public static bool IsMapAskedFor { get; set; }

    /// <summary>The server's map is the one to play: none was ever drawn or changed here, or what is here is damaged.</summary>
    public static bool TakesServerMap => !AntiCheat.HasFakeKey(HasMapKey) || !GetClientMapData().IsWhole;

    private static ClientMapData Map => _mapEdition == Prefs.Edition ? _map : GetClientMapData();

    /// <summary>Draws a new map, saves it and sends it.</summary>
    public static Task InitMap()
    {
        (_map, _mapEdition) = (TowerPlan.Draw(), Prefs.Edition);
        StoreAndSendMap();
        return Task.CompletedTask;
    }

    /// <summary>The player has chosen a room: all that can no longer be reached from it goes.</summary>
    public static Task RemoveNode(int room, int floor)
    {
        HashSet<int> reached = [room];
        for (; floor < MAX_FLOOR - 1; floor++)
        {
            var rooms = Map.mapData[floor];
            for (var i = 0; i < rooms.Count; i++)
                if (!reached.Contains(i)) rooms[i] = null;
            reached = [.. rooms.SelectMany(left => left?.nextNodeList ?? [])];
        }
        StoreAndSendMap();
        Messages.Send(MessageID.REMOVE_ROOM);
        return Task.CompletedTask;
    }

    /// <summary>None for a room that is gone.</summary>
    public static NodeInfo? GetNode(int floor, int index) => Map.mapData[floor][index];

    /// <summary>Those that are gone included.</summary>
    public static int GetNumRoomByFloor(int floor) => Map.mapData[floor].Count;

    /// <summary>Asks the server for its map where that is the one to play.</summary>
    public static void GetStatusMap()
    {
        if (IsMapAskedFor = TakesServerMap) new CSMapClimbTower(CSMapClimbTower.ASKS, GetClientMapData()).Send(false);
    }

    /// <summary>The saved map, which is the one in use from now on.</summary>
    public static ClientMapData GetClientMapData()
    {
        (_map, _mapEdition) = (new ClientMapData(), Prefs.Edition);
        LoadMapNode();
        GetShuffleMapNode();
        return _map;
    }

    public static void SyncMap(Dictionary<int, List<NodeInfo?>> mapData, int[] shuffle)
    {
        (_map, _mapEdition) = (new ClientMapData { mapData = mapData, shuffle = shuffle }, Prefs.Edition);
        SetStringMapNode();
        SetShuffleMapNode();
    }

    public static void LoadMapNode() => Map.mapData = StoredJson.Read<Dictionary<int, List<NodeInfo?>>>(MapKey, AntiCheat.GetString(MapKey)) ?? [];

    public static void SetStringMapNode() => AntiCheat.SetString(MapKey, StoredJson.Write(Map.mapData));

    public static void GetShuffleMapNode() => Map.shuffle = StoredJson.Read<int[]>(FloorOrderKey, AntiCheat.GetString(FloorOrderKey)) ?? new int[MAX_FLOOR];

    public static void SetShuffleMapNode() => AntiCheat.SetString(FloorOrderKey, StoredJson.Write(Map.shuffle));

    public static void SetIntStatusMap() => AntiCheat.SetInt(HasMapKey, 0);

    private static void StoreAndSendMap()
    {
        SetStringMapNode();
        SetShuffleMapNode();
        SetIntStatusMap();
        Prefs.Flush();
        new CSMapClimbTower(CSMapClimbTower.SENDS, GetClientMapData()).Send(false);
    }

    /// <summary>A map as it is saved and sent.</summary>
    public sealed class ClientMapData
    {
        /// <summary>The rooms of each floor; one that is gone leaves its place empty.</summary>
        public Dictionary<int, List<NodeInfo?>> mapData = [];

        /// <summary>For each floor the row of the table that gave its number of rooms.</summary>
        public int[] shuffle = new int[MAX_FLOOR];

        /// <summary>It has all its floors, and every room is where it says and leads to places that there are.</summary>
        [System.Text.Json.Serialization.JsonIgnore]
        public bool IsWhole => mapData?.Count == MAX_FLOOR && shuffle?.Length == MAX_FLOOR && Enumerable.Range(0, MAX_FLOOR).All(floor =>
            mapData.GetValueOrDefault(floor) is { Count: > 0 and <= MostRooms } rooms
                && rooms.Index().All(place => place.Item == null || Fits(place.Item, floor, place.Index)));

        public bool HasRoomOn(int floor) => IsWhole && mapData[floor].Exists(room => room != null);

        private bool Fits(NodeInfo room, int floor, int index) => (room.floor, room.index) == (floor, index) && Enum.IsDefined((ClimbTowerRoomType)room.type)
            && room.nextNodeList is { Count: <= MAX_LINE } ways && ways.TrueForAll(next => next >= 0 && next < mapData.GetValueOrDefault(floor + 1)?.Count);
    }
}
