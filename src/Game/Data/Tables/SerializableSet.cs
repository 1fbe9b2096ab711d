namespace Quorvel.Game.Data;

/// <summary>The rows of all data tables, one member a table.</summary>
public sealed partial class SerializableSet
{
    private readonly Array[] _rows = Parts.Select(part => part.Empty).ToArray();

    internal static TablePart[] Parts { get; } = MakeParts();

    /// <summary>Reads the tables in a folder, one CSV a table; a table without a file is empty.</summary>
    public static SerializableSet Read(string folder)
    {
        var set = new SerializableSet();
        var formulas = Formulas.Read(Path.Combine(folder, "curves.txt"));
        Parallel.For(0, Parts.Length, i =>
        {
            var file = Path.Combine(folder, Parts[i].Name + ".csv");
            if (File.Exists(file)) set._rows[i] = Parts[i].Read(file, formulas);
        });
        return set;
    }

    internal void Publish()
    {
        var stores = new Action[Parts.Length];
        Parallel.For(0, Parts.Length, i => stores[i] = Parts[i].Prepare(_rows[i]));
        foreach (var store in stores) store();
    }
}
