using System.Runtime.ExceptionServices;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Quorvel.Game.Data;

/// <summary>The rows of all data tables, one member a table.</summary>
public sealed partial class SerializableSet
{
    private static readonly TablePart[] Parts = MakeParts();
    private static readonly JsonSerializerOptions Format = new()
    {
        IncludeFields = true, TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { RequireColumns } }
    };

    private readonly Array[] _rows = Array.ConvertAll(Parts, part => part.Empty);

    /// <summary>Reads the tables in a folder, one CSV a table; a table without a file is empty.</summary>
    public static SerializableSet Read(string folder)
    {
        var set = new SerializableSet();
        var formulas = Formulas.Read(folder);
        ForEachPart(i => set._rows[i] = Parts[i].Read(folder, formulas));
        return set;
    }

    /// <summary>
    /// A set from outside. None, and a word in the log, unless it could take the place of the game's own: no table or column missing, no key twice.
    /// </summary>
    public static SerializableSet? FromJson(string json)
    {
        try
        {
            var set = JsonSerializer.Deserialize<SerializableSet>(json, Format) ?? throw new JsonException("There is no set");
            for (var i = 0; i < Parts.Length; i++)
                if (set._rows[i] is not { Length: > 0 }) throw new JsonException($"Table {Parts[i].Name} is missing");
            set.Prepare();
            return set;
        }
        catch (Exception fault) when (fault is JsonException or ArgumentException or NullReferenceException)
        {
            Log.Warn($"A set of tables is refused: {fault.Message}");
            return null;
        }
    }

    public string ToJson() => JsonSerializer.Serialize(this, Format);

    internal void Publish()
    {
        foreach (var store in Prepare()) store();
    }

    // A set saved before a column was added would fill it with zeros: enemies that do no harm, shops that take no money.
    private static void RequireColumns(JsonTypeInfo type)
    {
        if (type.Type == typeof(SerializableSet)) return;
        foreach (var column in type.Properties.Where(column => column.Set != null)) column.IsRequired = true;
    }

    private Action[] Prepare()
    {
        var stores = new Action[Parts.Length];
        ForEachPart(i => stores[i] = Parts[i].Prepare(_rows[i]));
        return stores;
    }

    private static void ForEachPart(Action<int> work)
    {
        try
        {
            Parallel.For(0, Parts.Length, work);
        }
        catch (AggregateException faults)
        {
            // The first fault says which file and line; that there were threads helps nobody.
            ExceptionDispatchInfo.Throw(faults.InnerExceptions[0]);
        }
    }
}
