/*
 * Turns the SVG files of one atlas folder into parsed drawings and lists the files they depend on.
 * Both Drawings and Inputs go through Spelled, which fills a drawing's placeholders from the table
 * beside it, so they see the same texts. The folder is listed once, at construction, while the
 * texts are read again at each enumeration.
 */
using System.Xml.Linq;

namespace Quorvel.Content.Pictures;

/// <summary>Reads the drawings of one atlas: single files, and families that a table spells out.</summary>
public sealed class ArtFolder(string folder, SharedPieces pieces)
{
    public string Atlas => Path.GetFileName(folder);

    /// <summary>Everything that the atlas is made from.</summary>
    public IReadOnlyCollection<string> Inputs =>
        [.. Files, .. pieces.Files, .. SvgFiles.SelectMany(Spelled).SelectMany(one => pieces.UsedDrawings(one.Text)).Except(Files).Distinct()];

    private string[] Files { get; } = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);

    /// <summary>
    /// Ordinal order keeps the sequence of drawings the same whatever order the file system or the
    /// culture gives.
    /// </summary>
    private IEnumerable<string> SvgFiles => Files.Where(file => file.EndsWith(".svg", StringComparison.Ordinal)).Order(StringComparer.Ordinal);

    public IEnumerable<Drawing> Drawings()
    {
        foreach (var file in SvgFiles)
            foreach (var (name, text) in Spelled(file))
            {
                var drawing = new Drawing(file, name, pieces.AddTo(file, Drawing.Parse(file, text)));
                yield return drawing;
                foreach (var part in drawing.Parts()) yield return part;
            }
    }

    /// <summary>A table beside the drawing makes one picture a row: {column} stands for the row's value.</summary>
    private static IEnumerable<(string Name, string Text)> Spelled(string file)
    {
        var text = File.ReadAllText(file);
        var table = Path.ChangeExtension(file, ".csv");
        if (!File.Exists(table))
        {
            yield return (Path.GetFileNameWithoutExtension(file), text);
            yield break;
        }

        var lines = File.ReadAllLines(table).Where(line => line.Length > 0).Select(line => line.Split(',')).ToArray();
        var columns = lines[0];
        foreach (var row in lines.Skip(1))
        {
            // Zip would silently drop the surplus cells, so rows of unequal length are refused.
            if (row.Length != columns.Length) throw ContentException.At(table, $"The row \"{row[0]}\" has {row.Length} values, not {columns.Length}.");
            // With the columns "name,tint" and the row "gem_red,#f00", {tint} becomes #f00 and the
            // picture is called gem_red. Cells are split at every comma, so a value cannot contain
            // one.
            var picture = columns.Zip(row).Aggregate(text, (svg, cell) => svg.Replace($"{{{cell.First}}}", cell.Second));
            yield return (row[0], picture);
        }
    }
}
