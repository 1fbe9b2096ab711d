using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;

namespace Quorvel.Engine;

/// <summary>The preferences on the disk: always one whole file and the one before it; the protected part is encrypted.</summary>
internal sealed class PrefsFile(string folder)
{
    private const int NonceLength = 12;
    private const int TagLength = 16;

    private readonly string _path = Path.Combine(folder, "prefs.json");
    private readonly string _keyPath = Path.Combine(folder, "prefs.key");
    private byte[]? _key;

    private enum Found { Nothing, PlainOnly, Everything }

    public string Folder => folder;

    private string NewPath => _path + ".new";

    private string BackupPath => _path + ".bak";

    /// <summary>The file, else the one before it, else nothing: the game starts whatever happened to them.</summary>
    public void Read(Dictionary<string, PrefsEntry> plain, Dictionary<string, PrefsEntry> secure)
    {
        // Between the two renames of a save only the finished new file and the backup are there.
        var path = !File.Exists(_path) && File.Exists(NewPath) ? NewPath : _path;
        if (!File.Exists(path) && !File.Exists(BackupPath)) return;
        var found = TryRead(path, plain, secure);
        if (found == Found.Everything) return;

        KeepAside(path);
        var rescued = new Dictionary<string, PrefsEntry>(plain);
        if (TryRead(BackupPath, plain, secure) == Found.Everything)
        {
            Log.Warn($"{path} is damaged: going on with the save before it");
            return;
        }
        Log.Error($"{path} and its backup are damaged: starting anew{(found == Found.PlainOnly ? ", settings kept" : "")}");
        if (found != Found.PlainOnly) return;
        plain.Clear();
        foreach (var (key, entry) in rescued) plain[key] = entry;
    }

    public void Write(KeyValuePair<string, PrefsEntry>[] plain, KeyValuePair<string, PrefsEntry>[] secure)
    {
        Directory.CreateDirectory(folder);
        using (var stream = CreateOwnFile(NewPath, FileMode.Create))
        {
            using (var json = new Utf8JsonWriter(stream, new JsonWriterOptions { Indented = true }))
            {
                json.WriteStartObject();
                json.WritePropertyName("plain");
                WriteEntries(json, plain);
                json.WriteBase64String("protected", Encrypt(secure));
                json.WriteEndObject();
            }
            stream.Flush(flushToDisk: true);
        }
        if (File.Exists(_path)) File.Move(_path, BackupPath, overwrite: true);
        File.Move(NewPath, _path, overwrite: true);
    }

    private Found TryRead(string path, Dictionary<string, PrefsEntry> plain, Dictionary<string, PrefsEntry> secure)
    {
        plain.Clear();
        secure.Clear();
        var found = Found.Nothing;
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllBytes(path));
            ReadEntries(json.RootElement.GetProperty("plain"), plain);
            found = Found.PlainOnly;
            using var hidden = JsonDocument.Parse(Decrypt(json.RootElement.GetProperty("protected").GetBytesFromBase64()));
            ReadEntries(hidden.RootElement, secure);
            return Found.Everything;
        }
        catch (Exception e) when (e is IOException or JsonException or FormatException or CryptographicException or KeyNotFoundException or InvalidOperationException or UnauthorizedAccessException)
        {
            secure.Clear();
            if (found == Found.Nothing) plain.Clear();
            return found;
        }
    }

    private static void KeepAside(string path)
    {
        if (!File.Exists(path)) return;
        var aside = $"{path}.damaged-{WallClock.UtcNow.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        try { File.Move(path, aside, overwrite: true); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error($"{path} cannot be set aside: {e.Message}"); }
    }

    private byte[] Encrypt(KeyValuePair<string, PrefsEntry>[] entries)
    {
        using var open = new MemoryStream();
        using (var json = new Utf8JsonWriter(open)) WriteEntries(json, entries);
        var sealedBytes = new byte[NonceLength + TagLength + open.Length];
        var nonce = sealedBytes.AsSpan(0, NonceLength);
        RandomNumberGenerator.Fill(nonce);
        using var aes = new AesGcm(Key, TagLength);
        aes.Encrypt(nonce, open.GetBuffer().AsSpan(0, (int)open.Length), sealedBytes.AsSpan(NonceLength + TagLength), sealedBytes.AsSpan(NonceLength, TagLength));
        return sealedBytes;
    }

    private byte[] Decrypt(byte[] sealedBytes)
    {
        if (sealedBytes.Length < NonceLength + TagLength) throw new CryptographicException("too short");
        var open = new byte[sealedBytes.Length - NonceLength - TagLength];
        using var aes = new AesGcm(Key, TagLength);
        aes.Decrypt(sealedBytes.AsSpan(0, NonceLength), sealedBytes.AsSpan(NonceLength + TagLength), sealedBytes.AsSpan(NonceLength, TagLength), open);
        return open;
    }

    /// <summary>Made at the first start; nobody else on the machine can read it.</summary>
    private byte[] Key
    {
        get
        {
            if (_key != null) return _key;
            if (File.Exists(_keyPath) && File.ReadAllBytes(_keyPath) is { Length: 32 } known) return _key = known;
            Directory.CreateDirectory(folder);
            var made = RandomNumberGenerator.GetBytes(32);
            using var stream = CreateOwnFile(_keyPath, FileMode.Create);
            stream.Write(made);
            stream.Flush(flushToDisk: true);
            return _key = made;
        }
    }

    private static FileStream CreateOwnFile(string path, FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write, Share = FileShare.None };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }

    // The letter before the key says what kind of value it is.
    private static void WriteEntries(Utf8JsonWriter json, KeyValuePair<string, PrefsEntry>[] entries)
    {
        json.WriteStartObject();
        foreach (var (key, entry) in entries)
        {
            json.WritePropertyName($"{entry.Kind} {key}");
            if (entry.Kind == 't') json.WriteStringValue(entry.Text);
            else if (entry.Kind == 'f') json.WriteStringValue(BitConverter.Int64BitsToDouble(entry.Number).ToString(CultureInfo.InvariantCulture));
            else json.WriteNumberValue(entry.Number);
        }
        json.WriteEndObject();
    }

    private static void ReadEntries(JsonElement json, Dictionary<string, PrefsEntry> into)
    {
        foreach (var property in json.EnumerateObject())
        {
            if (property.Name.Length < 2) throw new FormatException("an entry without a kind");
            var kind = property.Name[0];
            into[property.Name[2..]] = kind switch
            {
                't' => new PrefsEntry(kind, 0, property.Value.GetString() ?? ""),
                'f' => new PrefsEntry(kind, BitConverter.DoubleToInt64Bits(double.Parse(property.Value.GetString()!, CultureInfo.InvariantCulture))),
                _ => new PrefsEntry(kind, property.Value.GetInt64()),
            };
        }
    }
}
