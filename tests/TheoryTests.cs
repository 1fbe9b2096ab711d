using System.Reflection;
using Xunit;
using Xunit.Sdk;

/// <summary>A row that only its parameter's type knows how to convert takes its whole theory out of the run, without a word.</summary>
public sealed class TheoryTests
{
    [Fact]
    public void Every_row_is_of_the_types_that_its_theory_takes() => Assert.Empty(
        from type in GetType().Assembly.GetTypes()
        from method in type.GetMethods()
        from row in method.GetCustomAttributes<DataAttribute>().SelectMany(row => row.GetData(method))
        from pair in (row ?? [null]).Zip(method.GetParameters())
        where !Fits(pair.First, Nullable.GetUnderlyingType(pair.Second.ParameterType) ?? pair.Second.ParameterType)
        select $"{type.Name}.{method.Name}: {pair.Second}");

    private static bool Fits(object? value, Type type) =>
        value is null || type.IsArray || type.IsGenericParameter || type.IsInstanceOfType(value)
        || (value is IConvertible && type.IsAssignableTo(typeof(IConvertible)));
}
