using System.Text.Json;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>What the offers need to know of a player, as his last save has it.</summary>
internal sealed class Customer(GameServer server, long id)
{
    private readonly Lazy<KeptState?> _state = new(() => Account.ReadKept(server.Players, id));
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
    public bool Owns(string unit)
    {
        var mark = unit.IndexOf('_');
        if (mark < 0 || !int.TryParse(unit.AsSpan(mark + 1), out var number)) return false;
        var list = ListOf(unit.AsSpan(0, mark) switch
        {
            nameof(ItemTypeEnum.Aircraft) => "listAirCraft",
            nameof(ItemTypeEnum.Drone) => "listWingman",
            _ => "listWing",
        });
        return number > 0 && number <= list.Length && list[number - 1] == 1;
    }

    /// <summary>He owns a whole group of what the offer unlocks.</summary>
    public bool HasUnlocked(OfferRow row)
    {
        // Asked for every offer at every login: most unlock nothing.
        foreach (var group in row.unlocks)
            if (Array.TrueForAll(group, Owns)) return true;
        return false;
    }

    private int[] ListOf(string name)
    {
        if (_lists.TryGetValue(name, out var list)) return list;
        return _lists[name] = _state.Value is { } state ? [.. EventCalendar.NumbersIn(state.Content, name)] : [];
    }

    private static int Count(params ReadOnlySpan<IEnumerable<int>?> lists)
    {
        var units = 0;
        foreach (var list in lists) units += list?.Count(owned => owned == 1) ?? 0;
        return units;
    }
}
