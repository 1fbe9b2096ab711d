using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests;

/// <summary>Whatever an event's record counts, every way in adds to it, also the second time.</summary>
public sealed class EventSumTests : EventTest
{
    private const int Won = 3;

    // Passes and races without an own record, and one that only shows how a record is written.
    private static readonly string[] Others = ["battle_pass", "daily_race", "sample"];

    public static TheoryData<string> Rows =>
    [
        .. Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "events"), "*.json").Select(file => Path.GetFileNameWithoutExtension(file))
            .Where(name => EventRows.Read(name) is JsonObject row && row.ContainsKey("push") && row.ContainsKey("force")).Except(Others)
            .Order(StringComparer.Ordinal),
    ];

    [Theory]
    [MemberData(nameof(Rows))]
    public void What_is_won_twice_is_there_twice(string row)
    {
        Start(60);
        PushRow(row);
        foreach (var record in Simple.Center.Instance.All<IEWrapper>().Where(record => record.Available))
            foreach (var way in record.GetType().GetMethods().Where(way => AmountOf(way) != null))
            {
                var given = way.GetParameters().Select(one => one == AmountOf(way) ? Won : Usual(one.ParameterType)).ToArray();
                var before = Counts(record);
                way.Invoke(record, given);
                var once = Counts(record);
                way.Invoke(record, given);
                var twice = Counts(record);
                var grown = once.Keys.Where(name => once[name] == before.GetValueOrDefault(name) + Won).ToArray();
                Assert.True(grown.Length > 0, $"{way.Name} adds nothing");
                Assert.All(grown, name => Assert.True(twice[name] == before.GetValueOrDefault(name) + 2 * Won, $"{way.Name} leaves {twice[name]} as {name}"));
            }
    }

    /// <summary>Missions count by rules of their own.</summary>
    private static ParameterInfo? AmountOf(MethodInfo way) =>
        !way.Name.StartsWith("Add", StringComparison.Ordinal) || way.Name is "AddMission" or "AddAchievement" ? null
        : Array.Find(way.GetParameters(), one => one.ParameterType == typeof(int) && one.Name is "value" or "amount" or "medals");

    private static object? Usual(Type type) => type == typeof(string) ? "test" : type == typeof(int) ? 1 : type.IsValueType ? Activator.CreateInstance(type)
        : null;

    private static Dictionary<string, double> Counts(object record)
    {
        var counts = new Dictionary<string, double>();
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var name in (string[])["client", "info"])
            if ((record.GetType().GetField(name, Own)?.GetValue(record) ?? record.GetType().GetProperty(name, Own)?.GetValue(record)) is { } held)
                Count(JsonSerializer.SerializeToNode(held, held.GetType(), Wire.Options), "");
        return counts;

        void Count(JsonNode? node, string path)
        {
            if (node is JsonObject members) foreach (var (name, value) in members) Count(value, $"{path}.{name}");
            else if (node is JsonArray items) foreach (var (place, value) in items.Index()) Count(value, $"{path}[{place}]");
            else if (node?.GetValueKind() == JsonValueKind.Number) counts[path] = node.GetValue<JsonElement>().GetDouble();
        }
    }
}
