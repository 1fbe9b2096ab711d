namespace Quorvel.Desktop;

/// <summary>A button that leaves something: where it leads, then the rest.</summary>
internal sealed record PressedButton(string Path, string Name, string Words, string[] Left)
{
    /// <summary>Neighbours that do the same share their lines, and what lies on a button and does the same has none.</summary>
    public static List<string[]> Lines(List<PressedButton> pressed)
    {
        var (lines, row) = (new List<string[]>(), new List<PressedButton>());
        foreach (var button in pressed)
        {
            if (row.Count > 0 && !row[0].Left.SequenceEqual(button.Left)) Take();
            if (row.Count == 0 || !button.Path.StartsWith(row[^1].Path + "/", StringComparison.Ordinal)) row.Add(button);
        }
        Take();
        return lines;

        void Take()
        {
            if (row.Count == 0) return;
            var names = row.Count == 1 ? row[0].Name + row[0].Words : row.Count == 2 ? $"{row[0].Name}, {row[1].Name}" : $"{row[0].Name} .. {row[^1].Name}";
            lines.Add([names + row[0].Left[0], .. row[0].Left[1..]]);
            row.Clear();
        }
    }
}
