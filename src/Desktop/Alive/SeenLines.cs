using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;

namespace Quorvel.Desktop;

/// <summary>Which lines of the game ran in any of the plays. Files that docs/unmet.md names do not count, nor does what nothing calls.</summary>
internal sealed partial class SeenLines
{
    public const string List = "docs/unmet.md";

    private const string Uncalled = ".Given.cs";

    /// <summary>Interfaces and records have hardly a line that runs: it says nothing about whether they are in use.</summary>
    private const int FewLines = 5;

    private readonly SortedDictionary<string, Dictionary<int, bool>> _files = new(StringComparer.Ordinal);
    private readonly Dictionary<(string File, string Method), bool> _methods = [];
    private readonly Dictionary<string, bool> _there = [];
    private readonly HashSet<string> _listed = [.. ListedFile.Matches(File.ReadAllText(List)).Select(row => row.Groups[1].Value)];

    public IReadOnlyList<string> NeverMet =>
        [.. Counted.Where(file => !Met.Contains(file.Key) && file.Value.Count >= FewLines).Select(file => file.Key)];

    public IReadOnlyList<string> MetAfterAll => [.. Met.Where(file => _listed.Contains(file) || IsUncalled(file)).Order(StringComparer.Ordinal)];

    public int Listed => _listed.Count;

    public int Count => Counted.Sum(file => file.Value.Count);

    public double Share => ShareOf(Counted);

    /// <summary>With all that does not count.</summary>
    public double ShareOfAll => ShareOf(_files);

    public int SetAside => _files.Sum(file => file.Value.Count) - Count;

    /// <summary>Files that did something. Making an object is not enough, or they do little else: whoever reads templates makes one of each class.</summary>
    private HashSet<string> Met => field ??= [.. _methods.Where(method => method.Value && !IsMaking(method.Key.Method)).Select(method => method.Key.File)
        .Union(_files.Where(file => !IsUncalled(file.Key) && file.Value.Values.Count(ran => ran) * 2 > file.Value.Count).Select(file => file.Key))];

    private IEnumerable<KeyValuePair<string, Dictionary<int, bool>>> Counted => _files.Where(file => !IsListed(file.Key));

    [GeneratedRegex(@"^\| `(src/[^`]+)`", RegexOptions.Multiline)]
    private static partial Regex ListedFile { get; }

    public static SeenLines Read(string folder)
    {
        var seen = new SeenLines();
        foreach (var file in Directory.EnumerateFiles(folder, "*.xml")) seen.Add(file);
        return seen;
    }

    public IEnumerable<string> Areas() =>
        from file in Counted
        group file by string.Join('/', file.Key.Split('/')[1..^1].Take(2)) into area
        select $"{area.Key,-20} {100 * ShareOf(area):0.0} % of {area.Sum(file => file.Value.Count):N0} lines";

    /// <summary>The methods that never ran, of the files whose path holds that text.</summary>
    public IEnumerable<string> Silent(string path) =>
        from method in _methods
        where !method.Value && method.Key.File.Contains(path, StringComparison.OrdinalIgnoreCase) && !IsListed(method.Key.File)
        group method.Key.Method by method.Key.File into file
        orderby file.Key
        select $"{file.Key}: {string.Join(", ", file.Distinct().Order())}";

    private static double ShareOf(IEnumerable<KeyValuePair<string, Dictionary<int, bool>>> files)
    {
        var lines = files.SelectMany(file => file.Value.Values).ToList();
        return lines.Count == 0 ? 0 : (double)lines.Count(ran => ran) / lines.Count;
    }

    /// <summary>One of each message is made to ask it for its event.</summary>
    private static bool IsMaking(string method) => method is ".ctor" or ".cctor" or "GetEvent";

    private static bool IsUncalled(string file) => file.EndsWith(Uncalled, StringComparison.Ordinal);

    private bool IsListed(string file) =>
        IsUncalled(file) || _listed.Contains(file) || _listed.Any(entry => entry.EndsWith('/') && file.StartsWith(entry, StringComparison.Ordinal));

    private void Add(string report)
    {
        using var reader = XmlReader.Create(report, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        var (file, method) = ("", "");
        while (reader.Read())
        {
            if (reader.NodeType == XmlNodeType.EndElement && reader.Name == "method") method = "";
            if (reader.NodeType != XmlNodeType.Element) continue;
            if (reader.Name == "class") file = PathOf(reader.GetAttribute("filename")!) is var path && IsThere(path) ? path : "";
            else if (reader.Name == "method") method = reader.GetAttribute("name")!;
            else if (reader.Name == "line" && file.Length > 0)
                Add(file, method, int.Parse(reader.GetAttribute("number")!, CultureInfo.InvariantCulture), reader.GetAttribute("hits") != "0");
        }
    }

    /// <summary>A play of last week has seen files that have another name by now.</summary>
    private bool IsThere(string file)
    {
        if (!_there.TryGetValue(file, out var isThere)) _there[file] = isThere = File.Exists(file);
        return isThere;
    }

    private void Add(string file, string method, int line, bool ran)
    {
        if (!_files.TryGetValue(file, out var lines)) _files[file] = lines = [];
        lines[line] = ran || lines.GetValueOrDefault(line);
        if (method.Length > 0) _methods[(file, method)] = ran || _methods.GetValueOrDefault((file, method));
    }

    /// <summary>Nothing for what the compiler has written.</summary>
    private static string PathOf(string file)
    {
        file = file.Replace('\\', '/');
        var at = file.LastIndexOf("/src/", StringComparison.Ordinal);
        return at < 0 || file.Contains("/obj/", StringComparison.Ordinal) ? "" : file[(at + 1)..];
    }
}
