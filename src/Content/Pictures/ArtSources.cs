/*
 * Reads the pictures of all atlas folders into memory at construction and offers them by name or
 * grouped by atlas. The constructor passes each SVG file to Spelled, which returns one text, or
 * one for each row of the table beside it. Names share a single dictionary, so they must be unique
 * across atlases, not just within one.
 */
namespace Quorvel.Content.Pictures;

/// <summary>All pictures of content/art as texts: single files, and families that a table spells out.</summary>
public sealed class ArtSources
{
    private readonly Dictionary<string, PictureText> _byName = [];

    public ArtSources(string art)
    {
        // Folders and files come in ordinal order, so of two pictures with the same name it is the
        // later file in that order that gets reported.
        foreach (var folder in Directory.GetDirectories(art).Order(StringComparer.Ordinal))
            foreach (var file in Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                foreach (var picture in Spelled(Path.GetFileName(folder), file))
                    if (!_byName.TryAdd(picture.Name, picture)) throw ContentException.At(file, $"Two pictures are called \"{picture.Name}\".");
    }

    public IEnumerable<IGrouping<string, PictureText>> Atlases => _byName.Values.GroupBy(picture => picture.Atlas);

    /// <summary>
    /// An unknown name gives the default value and does not throw.
    /// </summary>
    public PictureText? Find(string name) => _byName.GetValueOrDefault(name);

    /// <summary>A table beside the drawing makes one picture a row: {column} stands for the row's value.</summary>
    private static IEnumerable<PictureText> Spelled(string atlas, string file)
    {
        var text = File.ReadAllText(file);
        var table = Path.ChangeExtension(file, ".csv");
        if (!File.Exists(table)) return [new PictureText(atlas, Path.GetFileNameWithoutExtension(file), [file], text)];

        var lines = File.ReadAllLines(table).Where(line => line.Length > 0).Select(line => line.Split(',')).ToArray();
        var columns = lines[0];
        // Evaluated lazily: a bad row throws while the constructor loops over the result. The
        // table is listed with the drawing because the text depends on both.
        return lines.Skip(1).Select(row => row.Length == columns.Length
            ? new PictureText(atlas, row[0], [file, table], Fill(text, columns, row))
            : throw ContentException.At(table, $"The row \"{row[0]}\" has {row.Length} values, not {columns.Length}."));
    }

    private static string Fill(string text, string[] columns, string[] row) =>
        columns.Zip(row).Aggregate(text, (svg, cell) => svg.Replace($"{{{cell.First}}}", cell.Second));
}
