using System.Collections;
using System.Text;
using System.Text.Json;

namespace Quorvel.Server.Tests;

/// <summary>Whatever a player says, and however often he says it anew: no table of the store keeps more and more of it.</summary>
public sealed class StoreGrowthTests : IDisposable
{
    private const int AFewTimes = 12, MostRows = 1000;

    private readonly GameServer _server = new(PlayerStore.InMemory());
    private DateTime _now = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);
    private Session _player = null!;
    private string _token = "";
    private int _said;

    public StoreGrowthTests()
    {
        WallClock.Set(() => _now);
        Log.On = false;
    }

    public void Dispose()
    {
        _server.Dispose();
        WallClock.Set(null);
        Log.On = true;
    }

    [Fact]
    public async Task What_a_caller_says_anew_each_time_fills_no_table()
    {
        var (_, friend) = await TestLine.Register(_server, "the-device-of-a-friend");
        var code = friend.GetProperty("code").GetString()!;
        var (looked, growing) = (new HashSet<string>(), new List<string>());
        // New accounts have an end of their own: that of their address.
        var ways = new Func<Type, string>[]
        {
            type => Write(type, $"\"said as number {_said:D9}\"", "1"), type => Write(type, $"\"{code}\"", $"{_said}"),
            type => Write(type, $"\"{_said}\"", $"{_said}"),
        };
        foreach (var handler in _server.Handlers.Where(one => one is not GetToken).OrderBy(one => one.Event, StringComparer.Ordinal).ToList())
            foreach (var write in ways)
            {
                await Begin();
                var before = await Rows();
                await Say(handler, write, AFewTimes);
                var after = await Rows();
                var suspects = after.Where(table => table.Value - before[table.Key] > AFewTimes / 2).Select(table => table.Key)
                    .Where(table => looked.Add($"{table} by {handler.Event}")).ToList();
                if (suspects.Count == 0) continue;
                await Say(handler, write, MostRows);
                after = await Rows();
                growing.AddRange(suspects.Where(table => after[table] - before[table] > MostRows).Select(table => $"{table} by {handler.Event}"));
            }
        Assert.True(growing.Count == 0, string.Join(", ", growing));
    }

    /// <summary>Somebody who can do all that is to be done: a clan's master with a full purse.</summary>
    private async Task Begin()
    {
        _player = new Session((name, body) =>
        {
            if (name is Events.GET_TOKEN or Events.VALIDATE_TOKEN) _token = JsonSerializer.Deserialize<SCGetToken>(body, Wire.Options)!.token ?? _token;
        }, _ => { }, isOwnGame: true);
        await Say(Events.GET_TOKEN, "{}");
        await Say(Events.UPDATE_PLAYER, """
            {"sequence":2,"player":{"name":"Ann","diamond":99999,"gold":99999,"levelValueData":"001500000000000000000000000000"},
            "clientData":{"profile":{"currentLevel3Mode":[200,200,200]}}}
            """);
        await Say(Events.CLAN_CREATE, $$"""{"name":"Clan {{_player.PlayerId}}"}""");
    }

    private async Task Say(Handler handler, Func<Type, string> write, int times)
    {
        for (var i = 0; i < times; i++, _said++)
        {
            _now += TimeSpan.FromSeconds(3);
            await Say(handler.Event, write(AskedBy(handler)));
            if (handler is ValidateToken) await Say(Events.UPDATE_CLIENT_DATA, $$"""{"clientData":{},"sequence":{{_said + 9}} }""");
        }
    }

    private Task Say(string eventName, string json) => _server.Receive(_player, eventName, Encoding.UTF8.GetBytes(json));

    private async Task<Dictionary<string, long>> Rows()
    {
        Dictionary<string, long> rows = [];
        await _server.Do(() =>
        {
            var tables = _server.Players.All("SELECT name FROM sqlite_master WHERE type = 'table'", row => row.GetString(0));
            rows = tables.ToDictionary(name => name, name => _server.Players.Number($"SELECT count(*) FROM {name}")!.Value);
        });
        return rows;
    }

    private static Type AskedBy(Handler handler)
    {
        for (var type = handler.GetType(); type != null; type = type.BaseType)
            if (type.IsConstructedGenericType && type.GetGenericTypeDefinition() == typeof(Handler<>)) return type.GetGenericArguments()[0];
        return typeof(Nothing);
    }

    private string Write(Type type, string text, string number)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return "true";
        if (type.IsPrimitive || type.IsEnum) return number;
        if (typeof(IDictionary).IsAssignableFrom(type)) return $"{{{text}:{(type.GetGenericArguments()[1] == typeof(int) ? number : text)}}}";
        if (typeof(IEnumerable).IsAssignableFrom(type)) return $"[{Write(type.GetElementType() ?? type.GetGenericArguments().Single(), text, number)}]";
        var members = type.GetFields().Select(field => (field.Name, Type: field.FieldType))
            .Concat(type.GetProperties().Where(property => property.CanWrite).Select(property => (property.Name, Type: property.PropertyType)));
        return $"{{{string.Join(',', members.Where(member => member.Type.Assembly == typeof(string).Assembly)
            .Select(member => $"\"{member.Name}\":{(member.Name == nameof(_token)[1..] ? $"\"{_token}\"" : Write(member.Type, text, number))}"))}}}";
    }
}
