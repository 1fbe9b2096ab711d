/*
 * Stores two spaces of named values in one JSON file, the plain ones readable and the protected
 * ones as an AES-GCM block whose key lies in files beside it. Open has to come first: it takes the
 * lock, looks for a usable key and fills the caller's dictionaries from the save, a finished new
 * file or the backup. Write and WriteCopy share WriteTo, which asks for the key and so makes one
 * at the first save. All reading goes through TryRead, whose result says how much of a file was
 * usable. The lock is held until Dispose.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;

namespace Quorvel.Engine;

/// <summary>The preferences on the disk: always one whole file and the one before it; the protected part is encrypted.</summary>
internal sealed class PrefsFile(string folder) : IDisposable
{
    /// <summary>
    /// These lengths are part of the stored format: with another value, existing keys or protected
    /// blocks no longer fit. KeyLength also decides which key files FindKey considers at all.
    /// </summary>
    private const int KeyLength = 32;
    private const int NonceLength = 12;
    private const int TagLength = 16;

    private readonly string _path = Path.Combine(folder, "prefs.json");
    private readonly string _keyPath = Path.Combine(folder, "prefs.key");
    /// <summary>
    /// Null until FindKey finds one of the right length or the first save makes one. While it is
    /// null, TryRead gets no further than PlainOnly.
    /// </summary>
    private byte[]? _key;
    private FileStream? _lock;

    private enum Found { Nothing, PlainOnly, Everything }

    public string Folder => folder;

    private string NewPath => _path + ".new";

    private string BackupPath => _path + ".bak";

    private string KeyBackupPath => _keyPath + ".bak";

    /// <summary>
    /// Takes the folder for this program, and reads the file, else the one before it, else nothing. What cannot be read is never written over.
    /// </summary>
    public PrefsTrouble Open(Dictionary<string, PrefsEntry> plain, Dictionary<string, PrefsEntry> secure)
    {
        // Only the holder of the lock looks for the key and repairs files. With the folder in use
        // _key stays null, so the caller gets the plain values at most. A folder that cannot be
        // written is still read, and trouble found while reading outranks Unwritable.
        var access = Lock();
        try
        {
            if (access != PrefsTrouble.InUse) return Read(plain, secure) is not PrefsTrouble.None and var trouble ? trouble : access;

            // Enough to say so in the player's language.
            TryRead(_path, plain, secure);
            return access;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (access == PrefsTrouble.InUse) return access;
            Log.Error($"The player's data in {folder} cannot be opened and is left as it is: {e.Message}");
            return PrefsTrouble.Unreadable;
        }
    }

    public void Dispose() => _lock?.Dispose();

    /// <summary>
    /// May run on a background thread, so it works on arrays copied beforehand. Prefs waits for a
    /// running write before it starts another or handles a copy.
    /// </summary>
    public void Write(KeyValuePair<string, PrefsEntry>[] plain, KeyValuePair<string, PrefsEntry>[] secure)
    {
        Directory.CreateDirectory(folder);
        WriteTo(NewPath, plain, secure);
        // The new file is complete and flushed before the first rename, so a stop at any point
        // leaves a whole save under one of the three names. With no current file, as after
        // SetAside, the existing backup stays untouched.
        if (File.Exists(_path)) File.Move(_path, BackupPath, overwrite: true);
        File.Move(NewPath, _path, overwrite: true);
    }

    /// <summary>A file of its own, which takes the save's place when it is given that one's name.</summary>
    public string WriteCopy(string kind, int most, KeyValuePair<string, PrefsEntry>[] plain, KeyValuePair<string, PrefsEntry>[] secure)
    {
        var copy = FreePath(_path, kind);
        // A clock that was set back must not make it an old one, which goes first.
        if (CopiesOf(kind) is [var latest, ..] && string.CompareOrdinal(copy, latest) < 0) copy = latest + "+";
        WriteTo(copy, plain, secure);
        // The copy just written sorts first and counts towards the limit.
        foreach (var old in CopiesOf(kind).Skip(most)) File.Delete(old);
        return copy;
    }

    /// <summary>The newest first.</summary>
    public IReadOnlyList<string> CopiesOf(string kind) => !Directory.Exists(folder) ? []
        : [.. Directory.GetFiles(folder, $"{Path.GetFileName(_path)}.{kind}-*").OrderDescending(StringComparer.Ordinal)];

    /// <summary>False for one that cannot be read whole.</summary>
    public bool ReadCopy(string copy, Dictionary<string, PrefsEntry> plain, Dictionary<string, PrefsEntry> secure)
    {
        // Both dictionaries are cleared before reading, even when the answer is false, so the
        // caller must keep what was in them and put it back, as Prefs.Within does.
        try { return TryRead(copy, plain, secure) == Found.Everything; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return false; }
    }

    private PrefsTrouble Lock()
    {
        var path = Path.Combine(folder, "prefs.lock");
        try
        {
            Directory.CreateDirectory(folder);
            _lock = FileLock.Take(path);

            // An empty file fits even on a full disk.
            _lock.WriteByte((byte)'\n');
            return PrefsTrouble.None;
        }
        catch (IOException e) when (FileLock.IsHeldByAnother(e)) { return PrefsTrouble.InUse; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return PrefsTrouble.Unwritable; }
    }

    private PrefsTrouble Read(Dictionary<string, PrefsEntry> plain, Dictionary<string, PrefsEntry> secure)
    {
        // Must precede the first read: without a key even a sound save would count as PlainOnly
        // and be treated as damaged.
        FindKey();
        var found = TryRead(_path, plain, secure);
        if (found == Found.Everything) return PrefsTrouble.None;

        // Each further TryRead clears the dictionaries, so the plain values of a save whose
        // protected part is lost are kept here.
        var settings = plain.ToArray();
        // Asked before SetAside renames these files; afterwards a damaged save would look like a
        // first run.
        var wasSaved = File.Exists(_path) || File.Exists(BackupPath);

        // Between the two renames of a save only the finished new file and the backup are there.
        if (!File.Exists(_path) && TryRead(NewPath, plain, secure) == Found.Everything)
        {
            File.Move(NewPath, _path);
            return PrefsTrouble.None;
        }

        var hasBackup = TryRead(BackupPath, plain, secure) == Found.Everything;
        // Left in place, the damaged file would be moved over the good backup by the next Write.
        SetAside(_path);
        if (hasBackup)
        {
            Log.Warn($"{_path} is damaged: going on with the save before it");
            return PrefsTrouble.FromBackup;
        }

        SetAside(BackupPath);
        // No key file had the right length. They are renamed because the next save makes a new key
        // and would overwrite them.
        if (_key == null)
        {
            SetAside(_keyPath);
            SetAside(KeyBackupPath);
        }
        // The newer file wins: with volume 3 in the damaged save and 5 in the backup, 3 stays,
        // while a name found only in the backup is kept too.
        foreach (var (name, entry) in settings) plain[name] = entry;
        if (!wasSaved) return PrefsTrouble.None;
        Log.Error($"{_path} and its backup are damaged: starting anew{(plain.Count > 0 ? ", settings kept" : "")}");
        return PrefsTrouble.BegunAnew;
    }

    /// <summary>One wrong bit in the key would lose the save and the one before it, so there are two of it.</summary>
    private void FindKey()
    {
        byte[]?[] keys = [Bytes(_keyPath), Bytes(KeyBackupPath)];
        var sound = Array.FindAll(keys, key => key?.Length == KeyLength);
        _key = sound.FirstOrDefault();
        // Two equal keys need no test. A single one goes on, so that KeepKey below restores the
        // missing or damaged copy.
        if (sound.Length == 0 || (sound.Length == 2 && sound[0]!.AsSpan().SequenceEqual(sound[1]))) return;

        // Opens leaves the key it tries in _key, so when no file can be opened the last one tried
        // stays.
        _key = Array.Find(sound, Opens) ?? _key;
        if (keys[0] != null && _key != keys[0]) Log.Warn($"{_keyPath} is damaged: going on with its copy");
        try { KeepKey(_key!); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warn($"The key of the save has no copy: {e.Message}"); }
    }

    private bool Opens(byte[]? key)
    {
        _key = key;
        // Decryption checks the tag, so a file that opens proves the key. The empty dictionaries
        // are thrown away.
        return Array.Exists([_path, NewPath, BackupPath], path => TryRead(path, [], []) == Found.Everything);
    }

    /// <summary>Throws when the file is there and cannot be opened: that says nothing about what is in it.</summary>
    private Found TryRead(string path, Dictionary<string, PrefsEntry> plain, Dictionary<string, PrefsEntry> secure)
    {
        plain.Clear();
        secure.Clear();
        var found = Found.Nothing;
        if (Bytes(path) is not { } bytes) return found;
        try
        {
            using var json = JsonDocument.Parse(bytes);
            ReadEntries(json.RootElement.GetProperty("plain"), plain);
            // From here on the plain values are whole, and the handler below keeps them whatever
            // happens to the protected part.
            found = Found.PlainOnly;
            if (_key == null) return found;
            using var hidden = JsonDocument.Parse(Decrypt(json.RootElement.GetProperty("protected").GetBytesFromBase64(), _key));
            ReadEntries(hidden.RootElement, secure);
            return Found.Everything;
        }
        catch (Exception e) when (e is JsonException or FormatException or CryptographicException or KeyNotFoundException or InvalidOperationException
            or ArgumentException)
        {
            secure.Clear();
            if (found == Found.Nothing) plain.Clear();
            return found;
        }
    }

    private static byte[]? Bytes(string path)
    {
        // Only a missing file gives null. Other errors travel up to Open, so a file that is merely
        // blocked is not taken for a lost one.
        try { return File.ReadAllBytes(path); }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException) { return null; }
    }

    private static void SetAside(string path)
    {
        if (File.Exists(path)) File.Move(path, FreePath(path, "damaged"));
    }

    private static string FreePath(string path, string kind)
    {
        // The time counts in seconds, so a second file within the same second gets a "+". That
        // sorts after the shorter name, which keeps ordinal order the order of age.
        var free = $"{path}.{kind}-{WallClock.UtcNow.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        while (File.Exists(free)) free += "+";
        return free;
    }

    private void WriteTo(string path, KeyValuePair<string, PrefsEntry>[] plain, KeyValuePair<string, PrefsEntry>[] secure)
    {
        using var stream = CreateOwnFile(path, FileMode.Create);
        // The writer must be disposed before the flush below, since it still holds buffered text
        // until then.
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

    private byte[] Encrypt(KeyValuePair<string, PrefsEntry>[] entries)
    {
        using var open = new MemoryStream();
        using (var json = new Utf8JsonWriter(open)) WriteEntries(json, entries);
        // Laid out as nonce, tag, then ciphertext as long as the JSON: with no entries that is {},
        // so 12 + 16 + 2 = 30 bytes. Decrypt relies on the same order.
        var sealedBytes = new byte[NonceLength + TagLength + open.Length];
        var nonce = sealedBytes.AsSpan(0, NonceLength);
        // GCM must not see the same nonce twice under one key, so each write draws a new one.
        RandomNumberGenerator.Fill(nonce);
        using var aes = new AesGcm(Key, TagLength);
        // GetBuffer may be longer than what was written, hence the cut to Length.
        aes.Encrypt(nonce, open.GetBuffer().AsSpan(0, (int)open.Length), sealedBytes.AsSpan(NonceLength + TagLength),
            sealedBytes.AsSpan(NonceLength, TagLength));
        return sealedBytes;
    }

    private static byte[] Decrypt(byte[] sealedBytes, byte[] key)
    {
        // A shorter block would give a negative array length, whose exception TryRead does not
        // catch; this one it counts as damage.
        if (sealedBytes.Length < NonceLength + TagLength) throw new CryptographicException("too short");
        var open = new byte[sealedBytes.Length - NonceLength - TagLength];
        using var aes = new AesGcm(key, TagLength);
        aes.Decrypt(sealedBytes.AsSpan(0, NonceLength), sealedBytes.AsSpan(NonceLength + TagLength), sealedBytes.AsSpan(NonceLength, TagLength), open);
        return open;
    }

    /// <summary>Made for the first save, whole or not at all; nobody else on the machine can read it.</summary>
    private byte[] Key
    {
        get
        {
            if (_key != null) return _key;
            var made = RandomNumberGenerator.GetBytes(KeyLength);
            // Stored before it is used: if this throws, _key stays null and no save is finished
            // with a key that is not on the disk.
            KeepKey(made);
            return _key = made;
        }
    }

    private void KeepKey(byte[] key)
    {
        foreach (var path in (string[])[_keyPath, KeyBackupPath])
        {
            using (var stream = CreateOwnFile(path + ".new", FileMode.Create))
            {
                stream.Write(key);
                stream.Flush(flushToDisk: true);
            }
            // One file is replaced completely before the other is touched, so a stop midway leaves
            // at least one of them whole.
            File.Move(path + ".new", path, overwrite: true);
        }
    }

    private static FileStream CreateOwnFile(string path, FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write, Share = FileShare.None };
        // Setting this property throws on Windows. Elsewhere the mode takes effect only when the
        // file is created, not for one that already exists.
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
            // "i coins" gives kind i and key coins; the character between them is not checked. Of
            // equal names the last wins, and a value of the wrong JSON type throws, which TryRead
            // takes as damage.
            into[property.Name[2..]] = kind switch
            {
                't' => new PrefsEntry(kind, 0, property.Value.GetString() ?? ""),
                'f' => new PrefsEntry(kind, BitConverter.DoubleToInt64Bits(double.Parse(property.Value.GetString()!, CultureInfo.InvariantCulture))),
                _ => new PrefsEntry(kind, property.Value.GetInt64()),
            };
        }
    }
}
