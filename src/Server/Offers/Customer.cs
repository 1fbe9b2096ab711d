using System.Text.Json;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>What the offers need to know of a player, as his last save has it.</summary>
internal sealed class Customer(GameServer server, long id)
{
    private readonly Lazy<Game.Save.PlayerDataUtil.PlayerProfileData?> _profile = new(() => server.Get<PublicView>().WithHangar(id)?.profile);

    public long Id => id;

    public int Level { get; } = server.Get<EventCalendar>().LevelOf(id);

    public int NormalLevel => _profile.Value?.currentLevel3Mode?.FirstOrDefault() ?? 0;

    /// <summary>How many ships, drones and wings he owns.</summary>
    public int Units => Count(_profile.Value?.listAirCraft, _profile.Value?.listWingman, _profile.Value?.listWing);

    public static int UnitsIn(JsonElement state) =>
        Count(EventCalendar.NumbersIn(state, "listAirCraft"), EventCalendar.NumbersIn(state, "listWingman"), EventCalendar.NumbersIn(state, "listWing"));

    /// <param name="unit">Such as "Aircraft_7".</param>
    public bool Owns(string unit) => unit.Split('_') is [var kind, var text] && int.TryParse(text, out var number) && (kind switch
    {
        nameof(ItemTypeEnum.Aircraft) => _profile.Value?.listAirCraft,
        nameof(ItemTypeEnum.Drone) => _profile.Value?.listWingman,
        _ => _profile.Value?.listWing,
    })?.ElementAtOrDefault(number - 1) == 1;

    private static int Count(params ReadOnlySpan<IEnumerable<int>?> lists)
    {
        var units = 0;
        foreach (var list in lists) units += list?.Count(owned => owned == 1) ?? 0;
        return units;
    }
}
