namespace Quorvel.Game.Flow;

/// <summary>Where players who tour side by side tell each other what they have pressed: a file each, a line a move.</summary>
/// <param name="folder">Shared by all who stand in for each other.</param>
/// <param name="player">This one's name.</param>
public sealed class TourLedger(string folder, string player)
{
    private readonly HashSet<string> _pressed = [];
    private readonly Dictionary<string, long> _readUpTo = [];

    public bool Has(string move) => _pressed.Contains(move);

    public void Note(string move)
    {
        using var file = new StreamWriter(Open(Path.Combine(Directory.CreateDirectory(folder).FullName, player), FileMode.Append, FileAccess.Write));
        file.Write(move + '\n');
    }

    /// <summary>Learns what the others have pressed since it last looked.</summary>
    public void CatchUp()
    {
        foreach (var path in Directory.CreateDirectory(folder).EnumerateFiles().Where(file => file.Name != player).Select(file => file.FullName))
        {
            using var stream = Open(path, FileMode.Open, FileAccess.Read);
            stream.Position = _readUpTo.GetValueOrDefault(path);
            using var reader = new StreamReader(stream);
            // A line that is caught half written fits no move, and that is pressed once more.
            _pressed.UnionWith(reader.ReadToEnd().Split('\n'));
            _readUpTo[path] = stream.Position;
        }
    }

    private static FileStream Open(string path, FileMode mode, FileAccess access) => new(path, mode, access, FileShare.ReadWrite);
}
