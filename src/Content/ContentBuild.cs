using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Content;

/// <summary>Knows the folders, and makes again only what changed.</summary>
public sealed class ContentBuild(string root)
{
    // A change of the tool itself makes everything again; built for another configuration it is the same tool.
    private readonly byte[] _tool = HashOfTool(Path.Combine(root, "src", "Content"));

    private readonly string _records = Path.Combine(root, "artifacts", "content-cache");
    private readonly ConcurrentDictionary<string, bool> _asked = new();
    private int _made, _done, _expected;

    public string Source { get; } = Path.Combine(root, "content");
    public string Output { get; } = Path.Combine(root, "artifacts", "content");
    public int Made => _made;

    /// <summary>How much of what the steps expect is there, in percent.</summary>
    public int Share => 100 * _done / Math.Max(1, _expected);

    public void Expect(int parts) => Interlocked.Add(ref _expected, parts);

    /// <summary>
    /// Runs <paramref name="make"/> if the inputs changed since the last build or a file it wrote is gone.
    /// It returns the files that it wrote, with full paths. The key is a file name that is its own alone.
    /// </summary>
    public void Make(string key, IReadOnlyCollection<string> inputs, Func<IReadOnlyCollection<string>> make)
    {
        if (!_asked.TryAdd(key, true)) throw new ContentException($"Two build steps make \"{key}\".");
        if (MakeIfChanged(key, inputs, make)) Interlocked.Increment(ref _made);
        Interlocked.Increment(ref _done);
    }

    private bool MakeIfChanged(string key, IReadOnlyCollection<string> inputs, Func<IReadOnlyCollection<string>> make)
    {
        var record = Path.Combine(_records, key);
        var hash = Hash(inputs);
        var last = ReadRecord(record);
        if (last.Length > 0 && last[0] == hash && FilesOf(last).All(File.Exists)) return false;

        // Without a record, a build that breaks off in the middle is begun anew.
        Directory.CreateDirectory(_records);
        File.Delete(record);
        var written = make();
        foreach (var stale in FilesOf(last).Except(written.Select(Path.GetFullPath))) File.Delete(stale);
        File.WriteAllLines(record, [hash, .. written.Select(file => Path.GetRelativePath(root, file))]);
        return true;
    }

    /// <summary>Writes aside and renames: a game that runs meanwhile reads the old file or the new one, never half of one.</summary>
    public static void Replace(string file, Action<string> write)
    {
        var aside = file + ".new";
        write(aside);
        File.Move(aside, file, overwrite: true);
    }

    /// <summary>Removes what was built from sources that are gone.</summary>
    public void Sweep()
    {
        if (!Directory.Exists(_records)) return;
        foreach (var record in Directory.GetFiles(_records).Where(file => !_asked.ContainsKey(Path.GetFileName(file))))
        {
            if (record == LockFile) continue;
            foreach (var stale in FilesOf(ReadRecord(record))) File.Delete(stale);
            File.Delete(record);
        }
    }

    /// <summary>Waits until no other build of this project runs.</summary>
    public IDisposable TakeTurn()
    {
        Directory.CreateDirectory(_records);
        while (true)
        {
            try { return new FileStream(LockFile, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) { Task.Delay(50).Wait(); }
        }
    }

    private string LockFile => Path.Combine(_records, ".lock");

    private static string[] ReadRecord(string file) => File.Exists(file) ? File.ReadAllLines(file) : [];

    // A record names its files from the root, so a copy of the project keeps what was built and never touches the original's.
    private IEnumerable<string> FilesOf(string[] record) => record.Skip(1).Select(file => Path.GetFullPath(Path.Combine(root, file)));

    private static byte[] HashOfTool(string folder)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        if (Directory.Exists(folder))
            foreach (var file in Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories)
                .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")).Order(StringComparer.Ordinal))
                hash.AppendData(File.ReadAllBytes(file));
        return hash.GetHashAndReset();
    }

    private string Hash(IEnumerable<string> inputs)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(_tool);
        foreach (var file in inputs.Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(Source, file)));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
