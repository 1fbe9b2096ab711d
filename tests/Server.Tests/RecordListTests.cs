using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Quorvel.Server.Tests;

public sealed class RecordListTests
{
    private static readonly JsonSerializerOptions FoundOut = new(Wire.Options) { TypeInfoResolver = new DefaultJsonTypeInfoResolver() };

    [Fact]
    public void Listed_records_go_over_the_line_as_others_do()
    {
        var records = new HashSet<Type>();
        foreach (var list in Classes.That<IRecordList>())
            foreach (var mark in list.CustomAttributes.Where(mark => mark.AttributeType == typeof(JsonSerializableAttribute)))
                Gather((Type)mark.ConstructorArguments[0].Value!, records);

        Assert.True(records.Count > 100, $"Only {records.Count} records are listed");
        Assert.All(records, record => Assert.IsType<IRecordList>(Wire.Options.GetTypeInfo(record).OriginatingResolver, exactMatch: false));
        Assert.All(records, record => Assert.Equal(Form(record, FoundOut), Form(record, Wire.Options)));
        // What a message says by itself, as the time, is another at each reading.
        Assert.All(records.Where(record => !record.IsSubclassOf(typeof(CSMessage))), record => AssertSameIsRead("{}", record));
        Assert.All(records, record => AssertSameIsRead(Filled(record, 4)!.ToJsonString(), record));
    }

    private static void AssertSameIsRead(string text, Type record) =>
        Assert.Equal(ReadAndWritten(text, record, FoundOut), ReadAndWritten(text, record, Wire.Options));

    private static void Gather(Type type, HashSet<Type> records)
    {
        var form = FoundOut.GetTypeInfo(type);
        if (form.ElementType is { } element) Gather(element, records);
        if (form.Kind != JsonTypeInfoKind.Object || !records.Add(type)) return;
        foreach (var member in form.Properties) Gather(member.PropertyType, records);
    }

    private static string Form(Type type, JsonSerializerOptions options)
    {
        var members = options.GetTypeInfo(type).Properties.Where(member => member.Get != null || member.Set != null);
        return string.Join('\n', members.Select(member =>
            $"{member.Name} {member.PropertyType} {member.Get != null} {member.Set != null} {member.IsRequired} {member.Order} {member.CustomConverter}"));
    }

    private static string ReadAndWritten(string text, Type type, JsonSerializerOptions options)
    {
        try { return JsonSerializer.Serialize(JsonSerializer.Deserialize(text, type, options), type, options); }
        catch (Exception e) when (e is JsonException or InvalidOperationException or NullReferenceException) { return e.Message; }
    }

    /// <summary>A text with every member of a record, and of those in it so many deep; numbers stand there as text.</summary>
    private static JsonNode? Filled(Type type, int depth)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return "a'é";
        if (type == typeof(bool)) return true;
        if (type == typeof(DateTime) || type == typeof(DateOnly)) return "2027-02-06";
        if (type == typeof(JsonObject)) return new JsonObject();
        if (type.IsPrimitive) return "3";
        var form = FoundOut.GetTypeInfo(type);
        return form.Kind switch
        {
            JsonTypeInfoKind.Enumerable => new JsonArray(Filled(form.ElementType!, depth)),
            JsonTypeInfoKind.Dictionary => new JsonObject { ["1"] = Filled(form.ElementType!, depth) },
            JsonTypeInfoKind.Object when depth == 0 => null,
            JsonTypeInfoKind.Object => new JsonObject(form.Properties.Select(member =>
                KeyValuePair.Create(member.Name, Filled(member.PropertyType, depth - 1)))),
            _ => 1,
        };
    }
}
