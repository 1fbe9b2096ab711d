namespace Quorvel.Game.Data;

/// <summary>Puts a table set in the place of the game's own tables, which otherwise load by themselves.</summary>
public static class Deserializer
{
    private static readonly Lazy<Formulas> Curves = new(() => Formulas.Read(TableFolder));

    public static string TableFolder => Path.Combine(ContentFolder.Source, "tables");

    public static Formulas BuiltInFormulas => Curves.Value;

    /// <summary>Replaces all stores by those of the set. A faulty set throws and changes nothing.</summary>
    public static void Deserialize(SerializableSet set) => set.Publish();
}
