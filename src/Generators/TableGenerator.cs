using Microsoft.CodeAnalysis;

namespace Quorvel.Generators;

/// <summary>Writes the row classes and stores of the data tables.</summary>
[Generator]
public sealed class TableGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
    }
}
