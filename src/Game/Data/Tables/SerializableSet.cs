using System.Runtime.ExceptionServices;

namespace Quorvel.Game.Data;

/// <summary>The rows of all data tables, one member a table.</summary>
public sealed partial class SerializableSet
{
    private static readonly TablePart[] Parts = MakeParts();

    private readonly Array[] _rows = Array.ConvertAll(Parts, part => part.Empty);

    /// <summary>Reads the tables in a folder, one CSV a table; a table without a file is empty.</summary>
    public static SerializableSet Read(string folder)
    {
        var set = new SerializableSet();
        var formulas = Formulas.Read(Path.Combine(folder, Formulas.FileName));
        ForEachPart(i => set._rows[i] = Parts[i].Read(folder, formulas));
        return set;
    }

    internal void Publish()
    {
        var stores = new Action[Parts.Length];
        ForEachPart(i => stores[i] = Parts[i].Prepare(_rows[i]));
        foreach (var store in stores) store();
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
