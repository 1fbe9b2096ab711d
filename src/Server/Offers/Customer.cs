using System.Text.Json;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>What the offers need to know of a player, as his last save has it.</summary>
internal sealed class Customer(GameServer server, long id)
{
    private readonly Dictionary<string, int[]> _lists = [];
    private Dictionary<string, (long Ends, int Bought)>? _runs;

    public long Id => id;

    public int Level { get; } = server.Get<EventCalendar>().LevelOf(id);

    public int NormalLevel => ListOf("currentLevel3Mode").FirstOrDefault();

    /// <summary>How many ships, drones and wings he owns.</summary>
    public int Units => Count(ListOf("listAirCraft"), ListOf("listWingman"), ListOf("listWing"));

    /// <summary>The latest run of each offer that he has had, by its key.</summary>
    public Dictionary<string, (long Ends, int Bought)> Runs =>
        _runs ??= server.Players.All(
            "SELECT key, ends, bought FROM offer WHERE player = $0", row => (row.GetString(0), (row.GetInt64(1), row.GetInt32(2))), id).ToDictionary();

    public static int UnitsIn(JsonElement state) =>
        Count(EventCalendar.NumbersIn(state, "listAirCraft"), EventCalendar.NumbersIn(state, "listWingman"), EventCalendar.NumbersIn(state, "listWing"));

    /// <param name="unit">Such as "Aircraft_7".</param>
    public bool Owns(string unit) => unit.Split('_') is [var kind, var text] && int.TryParse(text, out var number) && (kind switch
    {
        nameof(ItemTypeEnum.Aircraft) => ListOf("listAirCraft"),
        nameof(ItemTypeEnum.Drone) => ListOf("listWingman"),
        _ => ListOf("listWing"),
    }).ElementAtOrDefault(number - 1) == 1;

    private int[] ListOf(string name)
    {
        if (_lists.TryGetValue(name, out var list)) return list;
        var state = Account.ReadKept(server.Players, id);
        return _lists[name] = state == null ? [] : [.. EventCalendar.NumbersIn(state.Content, name)];
    }

    private static int Count(params ReadOnlySpan<IEnumerable<int>?> lists)
    {
        var units = 0;
        foreach (var list in lists) units += list?.Count(owned => owned == 1) ?? 0;
        return units;
    }
}
