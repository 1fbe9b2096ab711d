/*
 * Sends sample records through the implicit conversions declared on the types in Classes.All and
 * checks that nothing is lost on the way. Conversions are found by reflection and matched into
 * pairs: one leads to a type whose name starts with "Obscure", the other takes that type and
 * returns the first type. The record is filled by way of Sample, converted there and back, and
 * compared field by field.
 */
using System.Reflection;

namespace Quorvel.Game.Tests;

public sealed class WorkingCopyTests : GameTest
{
    [Fact]
    public void Every_record_passes_to_its_working_copy_and_back_with_arrays_of_its_own()
    {
        var conversions = Classes.All.SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Static))
            .Where(method => method.Name == "op_Implicit").ToArray();
        var pairs = (from there in conversions
                     where there.ReturnType.Name.StartsWith("Obscure", StringComparison.Ordinal)
                     from back in conversions
                     where back.ReturnType == Taken(there) && Taken(back) == there.ReturnType
                     select (there, back)).ToArray();
        // Guards against a query that finds too little: with no pairs the loop below would pass
        // without checking anything.
        Assert.True(pairs.Length >= 20, $"Only {pairs.Length} pairs");

        foreach (var (there, back) in pairs)
        {
            var record = Activator.CreateInstance(back.ReturnType)!;
            var fields = back.ReturnType.GetFields()
                .Where(field => !field.IsStatic && there.ReturnType.GetField(field.Name) != null && Sample(field.FieldType, 0) != null).ToArray();
            // Numbering from 1 keeps the samples off the default value and makes two int fields
            // differ, so a dropped or swapped field shows.
            for (var i = 0; i < fields.Length; i++) fields[i].SetValue(record, Sample(fields[i].FieldType, i + 1));
            var returned = back.Invoke(null, [there.Invoke(null, [record])]);
            foreach (var field in fields)
            {
                Assert.Equal(field.GetValue(record), field.GetValue(returned));
                if (field.FieldType.IsArray) Assert.NotSame(field.GetValue(record), field.GetValue(returned));
            }
        }
    }

    private static Type Taken(MethodInfo conversion) => conversion.GetParameters()[0].ParameterType;

    /// <summary>
    /// Null marks a field type the test cannot fill, and the filter above leaves such fields out.
    /// </summary>
    private static object? Sample(Type type, int number) =>
        type == typeof(int[]) ? new[] { number, -number } : type.IsPrimitive || type == typeof(string) ? Convert.ChangeType(number, type, null) : null;
}
