using System.Text.Json;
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
    }

    private static void Gather(Type type, HashSet<Type> records)
    {
        var form = FoundOut.GetTypeInfo(type);
        if (form.ElementType is { } element) Gather(element, records);
        if (form.Kind != JsonTypeInfoKind.Object || !records.Add(type)) return;
        foreach (var member in form.Properties) Gather(member.PropertyType, records);
    }

    private static string Form(Type type, JsonSerializerOptions options)
    {
        var form = options.GetTypeInfo(type);
        return string.Join('\n', form.Properties.Where(member => member.Get != null || member.Set != null).Select(member =>
            $"{type} {member.Name} {member.PropertyType} {member.Get != null} {member.Set != null} {member.IsRequired} {member.Order} {member.CustomConverter}"));
    }
}
