using System.Globalization;
using System.Runtime.InteropServices;

namespace Quorvel.Engine;

/// <summary>
/// What is remembered between two runs: two separate spaces of named values, plain ones and protected ones.
/// Reads and writes touch only memory; the file follows by itself. Until Open was called nothing is kept.
/// </summary>
public static class Prefs
{
    private const int MillisecondsBetweenWrites = 5000;
    private const char PlainMark = 'p';
    private const char SecureMark = 's';

    private static readonly Dictionary<string, PrefsEntry> Plain = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, PrefsEntry> Secure = new(StringComparer.Ordinal);
    private static PrefsFile? _file;
    private static Task<string?>? _writing;

    /// <summary>What stood there before each change, while somebody may want it back: changes that belong together, or a write that is put off.</summary>
    private static readonly List<(Dictionary<string, PrefsEntry> Space, string Key, PrefsEntry? Entry)> Before = [];

    private static bool _isLate;
    private static bool _changed;
    private static long _nextWriteAt;
    private static readonly List<Action> Waiting = [];
    private static int _together;

    /// <summary>Told the key of each value that changes, and "" when all that has changed so far is about to be written. For checks.</summary>
    public static event Action<string>? Watched;

    /// <summary>Told which value is asked for: its key, whether it is a protected one, and its kind. For checks.</summary>
    public static event Action<string, bool, char>? Asked;

    /// <summary>Where the file lies; none while nothing is kept.</summary>
    public static string? Folder => _file?.Folder;

    /// <summary>QUORVEL_DATA, else the player's own data folder.</summary>
    public static string UsualFolder =>
        Environment.GetEnvironmentVariable("QUORVEL_DATA") is { Length: > 0 } folder
            ? folder
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Quorvel");

    /// <summary>What was in the way when they were opened.</summary>
    public static PrefsTrouble Trouble { get; private set; }

    /// <summary>Some changes that belong together are made and others are still to come: nobody outside may see this state.</summary>
    public static bool IsHalfway => _together > 0;

    /// <summary>Changes do not reach the disk just now: the last write failed, or none is allowed in this run.</summary>
    public static bool IsFailing { get; private set; }

    /// <summary>
    /// For play that repeats itself: what would be written now waits until <see cref="WriteLate"/>, or until the folder is closed. Most is replaced before.
    /// </summary>
    public static bool WritesLate { get; set; }

    /// <summary>Another number after everything was replaced at once: whoever keeps values in memory reads them again.</summary>
    public static int Edition { get; private set; }

    /// <summary>How often a value was given another content.</summary>
    public static long Changes { get; private set; }

    /// <summary>
    /// Reads the file of a folder and keeps all changes there from now on. Without a folder: the usual one.
    /// </summary>
    public static void Open(string? folder = null)
    {
        Close();
        var file = new PrefsFile(folder ?? UsualFolder);
        Trouble = file.Open(Plain, Secure);
        IsFailing = Trouble is PrefsTrouble.Unwritable or PrefsTrouble.Unreadable or PrefsTrouble.InUse;
        if (Trouble is PrefsTrouble.Unreadable or PrefsTrouble.InUse) file.Dispose();
        else _file = file;
        Edition++;
    }

    /// <summary>Asks for the file to be written soon, in the background; as cheap as it looks, however often it is called.</summary>
    public static void Save() => _nextWriteAt = 0;

    /// <summary>
    /// Changes that belong together, such as all that a won level brings: on the disk when the call returns, and a program that is killed meanwhile finds all
    /// of them or none. When one fails, none counts.
    /// </summary>
    public static void Together(Action changes)
    {
        var (before, waiting) = (Before.Count, Waiting.Count);
        _together++;
        try { changes(); }
        catch
        {
            TakeBack(before, Plain, Secure);
            Before.RemoveRange(before, Before.Count - before);
            Waiting.RemoveRange(waiting, Waiting.Count - waiting);
            Edition++;
            throw;
        }
        finally { _together--; }
        if (_together > 0) return;
        Forget();
        Flush();
        while (Waiting.Count > 0)
        {
            var next = Waiting[0];
            Waiting.RemoveAt(0);
            next();
        }
    }

    /// <summary>
    /// For what tells others of a change: at once, or when all that is being changed together is on the disk, and never when it is taken back.
    /// </summary>
    public static void WhenKept(Action action)
    {
        if (_together > 0) Waiting.Add(action);
        else action();
    }

    /// <summary>Returns when everything is on the disk, or <see cref="IsFailing"/> says that it is not.</summary>
    public static void Flush()
    {
        if (_together > 0) return;
        AwaitWrite();
        if (_file == null || !_changed) return;
        var write = BeginWrite();
        // To wait for another thread takes longer than to do it.
        if (write != null) _writing = Task.FromResult(write());
        AwaitWrite();
    }

    /// <summary>The folder is as if each write had been made when it was due.</summary>
    public static void WriteLate()
    {
        AwaitWrite();
        if (!_isLate) return;
        var (plain, secure) = (new Dictionary<string, PrefsEntry>(Plain), new Dictionary<string, PrefsEntry>(Secure));
        TakeBack(0, plain, secure);
        _isLate = false;
        Forget();
        _writing = Task.FromResult(Write(_file!, [.. plain], [.. secure]));
        AwaitWrite();
    }

    /// <summary>
    /// Keeps all values as they are now in a file of their own beside the save, and says where. None while nothing is kept, or when the disk is in the way.
    /// </summary>
    /// <param name="most">Only the newest so many of a kind stay.</param>
    public static string? KeepCopy(string kind, int most = int.MaxValue)
    {
        AwaitWrite();
        if (_file == null) return null;
        try { return _file.WriteCopy(kind, most, [.. Plain], [.. Secure]); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"No copy of the player's data can be kept in {_file.Folder}: {e.Message}");
            return null;
        }
    }

    /// <summary>The copies of that kind, the newest first.</summary>
    public static IReadOnlyList<string> CopiesOf(string kind) => _file?.CopiesOf(kind) ?? [];

    /// <summary>
    /// What is found while that copy stands in the save's place; it is the default for one that cannot be read. Nothing that happens to it meanwhile stays.
    /// </summary>
    public static T? Within<T>(string copy, Func<T> look)
    {
        AwaitWrite();
        var (plain, secure, changed, before) = (Plain.ToArray(), Secure.ToArray(), _changed, Before.Count);
        // Nobody writes half a change, and this is none.
        _together++;
        try { return _file?.ReadCopy(copy, Plain, Secure) == true ? In(look) : default; }
        finally
        {
            Restore(Plain, plain);
            Restore(Secure, secure);
            Before.RemoveRange(before, Before.Count - before);
            (_changed, Edition) = (changed, Edition + 1);
            _together--;
        }

        static T In(Func<T> look)
        {
            Edition++;
            return look();
        }
    }

    public static int GetInt(string key, int otherwise = 0) => Read(Plain, key, 'i') is { } found ? (int)found.Number : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        Read(Plain, key, 'f') is { } found ? (float)BitConverter.Int64BitsToDouble(found.Number) : otherwise;

    public static string GetText(string key, string otherwise = "") => Read(Plain, key, 't')?.Text ?? otherwise;

    public static void SetInt(string key, int value) => Write(Plain, key, new PrefsEntry('i', value));

    public static void SetFloat(string key, float value) => Write(Plain, key, new PrefsEntry('f', BitConverter.DoubleToInt64Bits(value)));

    public static void SetText(string key, string? value) => Write(Plain, key, new PrefsEntry('t', 0, value ?? ""));

    public static bool Has(string key) => Plain.ContainsKey(key);

    public static void Delete(string key) => Remove(Plain, key);

    /// <summary>A value that earlier versions kept plain moves over at its first protected read.</summary>
    public static int GetSecureInt(string key, int otherwise = 0) =>
        (Read(Secure, key, 'i') ?? MoveOver(key, 'i')) is { } found ? (int)found.Number : otherwise;

    /// <summary>A value that earlier versions kept plain moves over at its first protected read.</summary>
    public static string GetSecureText(string key, string otherwise = "") => (Read(Secure, key, 't') ?? MoveOver(key, 't'))?.Text ?? otherwise;

    public static long GetSecureLong(string key, long otherwise = 0) => Read(Secure, key, 'l')?.Number ?? otherwise;

    public static bool GetSecureBool(string key, bool otherwise = false) => Read(Secure, key, 'b') is { } found ? found.Number != 0 : otherwise;

    public static void SetSecureInt(string key, int value) => Write(Secure, key, new PrefsEntry('i', value));

    public static void SetSecureLong(string key, long value) => Write(Secure, key, new PrefsEntry('l', value));

    public static void SetSecureBool(string key, bool value) => Write(Secure, key, new PrefsEntry('b', value ? 1 : 0));

    public static void SetSecureText(string key, string? value) => Write(Secure, key, new PrefsEntry('t', 0, value ?? ""));

    /// <summary>Also true for a plain entry that has not moved over yet.</summary>
    public static bool HasSecure(string key) => Secure.ContainsKey(key) || Plain.ContainsKey(key);

    public static void DeleteSecure(string key) => Remove(Secure, key);

    /// <summary>Forgets everything in both spaces, or the keys that are picked.</summary>
    public static void DeleteAll(Func<string, bool>? picks = null)
    {
        foreach (var space in new[] { Plain, Secure })
            foreach (var key in space.Keys.Where(picks ?? (_ => true)).ToArray()) Take(space, key);
        Touch();
        Edition++;
    }

    /// <summary>All whole numbers of both spaces that are picked. The same key may stand in both.</summary>
    public static IEnumerable<(bool IsSecure, string Key, long Number)> Numbers(Func<string, bool> picks) =>
        from space in new[] { Plain, Secure }
        from entry in space
        where entry.Value.Kind == 'i' && picks(entry.Key)
        select (space == Secure, entry.Key, entry.Value.Number);

    /// <summary>The picked entries of both spaces as texts, for a copy that is kept elsewhere.</summary>
    public static SortedDictionary<string, string> Export(Func<string, bool> picks)
    {
        var entries = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var (mark, space) in new[] { (PlainMark, Plain), (SecureMark, Secure) })
            foreach (var (key, entry) in space)
                if (picks(key)) entries[$"{mark}{entry.Kind} {key}"] = entry.Text ?? entry.Number.ToString(CultureInfo.InvariantCulture);
        return entries;
    }

    /// <summary>The picked keys become what an export held, no more and no less. A copy with a bad entry changes nothing.</summary>
    /// <exception cref="FormatException">An entry is none of an export.</exception>
    public static void Import(IEnumerable<KeyValuePair<string, string>> entries, Func<string, bool> picks)
    {
        var read = entries.Select(entry => Parse(entry.Key, entry.Value)).Where(entry => picks(entry.Key)).ToArray();
        DeleteAll(picks);
        foreach (var (space, key, entry) in read) _ = Put(space, key, entry);
    }

    internal static void Advance()
    {
        if (_writing is { IsCompleted: true }) AwaitWrite();
        if (!_changed || _file == null || _together > 0 || _writing != null || Environment.TickCount64 < _nextWriteAt) return;
        if (BeginWrite() is { } write) _writing = Task.Run(write);
    }

    /// <summary>Writes what is open, then keeps nothing any more and is empty.</summary>
    internal static void Close()
    {
        Flush();
        WriteLate();
        _file?.Dispose();
        (_file, Trouble, IsFailing) = (null, PrefsTrouble.None, false);
        Plain.Clear();
        Secure.Clear();
        Before.Clear();
        (_changed, _nextWriteAt) = (false, 0);
        Edition++;
    }

    private static void Restore(Dictionary<string, PrefsEntry> space, KeyValuePair<string, PrefsEntry>[] entries)
    {
        space.Clear();
        foreach (var (key, entry) in entries) space[key] = entry;
    }

    private static PrefsEntry? Read(Dictionary<string, PrefsEntry> space, string key, char kind)
    {
        Asked?.Invoke(key, space == Secure, kind);
        return space.TryGetValue(key, out var found) && found.Kind == kind ? found : null;
    }

    private static void Write(Dictionary<string, PrefsEntry> space, string key, PrefsEntry entry)
    {
        if (!Put(space, key, entry)) return;
        Touch();
        Watched?.Invoke(key);
    }

    /// <summary>False when it is there already.</summary>
    private static bool Put(Dictionary<string, PrefsEntry> space, string key, PrefsEntry entry)
    {
        ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(space, key, out var isThere);
        if (place == entry) return false;
        if (_together > 0 || _isLate) Before.Add((space, key, isThere ? place : null));
        place = entry;
        return true;
    }

    private static bool Take(Dictionary<string, PrefsEntry> space, string key)
    {
        if (!space.Remove(key, out var entry)) return false;
        if (_together > 0 || _isLate) Before.Add((space, key, entry));
        return true;
    }

    private static void TakeBack(int from, Dictionary<string, PrefsEntry> plain, Dictionary<string, PrefsEntry> secure)
    {
        for (var i = Before.Count - 1; i >= from; i--)
        {
            var (space, key, entry) = Before[i];
            space = space == Plain ? plain : secure;
            if (entry is { } was) space[key] = was;
            else space.Remove(key);
        }
    }

    private static void Forget()
    {
        if (_together == 0 && !_isLate) Before.Clear();
    }

    private static void Remove(Dictionary<string, PrefsEntry> space, string key)
    {
        if (!Take(space, key)) return;
        Touch();
        Watched?.Invoke(key);
    }

    private static void Touch() => (_changed, Changes) = (true, Changes + 1);

    private static (Dictionary<string, PrefsEntry> Space, string Key, PrefsEntry Entry) Parse(string name, string? value)
    {
        if (name is not [PlainMark or SecureMark, 'i' or 'l' or 'b' or 'f' or 't', ' ', ..] || value == null)
            throw new FormatException($"\"{name}\" is no saved value");
        var number = 0L;
        if (name[1] != 't' && !long.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number))
            throw new FormatException($"\"{name}\" is no number");
        return (name[0] == PlainMark ? Plain : Secure, name[3..], new PrefsEntry(name[1], number, name[1] == 't' ? value : null));
    }

    private static PrefsEntry? MoveOver(string key, char kind)
    {
        if (Secure.ContainsKey(key) || Read(Plain, key, kind) is not { } found) return null;
        _ = Take(Plain, key);
        Write(Secure, key, found);
        return found;
    }

    /// <summary>All that has changed so far counts as written; what is left to do touches only the disk. None when that is put off.</summary>
    private static Func<string?>? BeginWrite()
    {
        var file = _file!;
        Watched?.Invoke("");
        (_changed, _isLate) = (false, WritesLate);
        _nextWriteAt = Environment.TickCount64 + MillisecondsBetweenWrites;
        Before.Clear();
        if (_isLate) return null;
        var (plain, secure) = (Plain.ToArray(), Secure.ToArray());
        return () => Write(file, plain, secure);
    }

    /// <summary>What was in the way, if anything was.</summary>
    private static string? Write(PrefsFile file, KeyValuePair<string, PrefsEntry>[] plain, KeyValuePair<string, PrefsEntry>[] secure)
    {
        try { file.Write(plain, secure); }
        catch (Exception e) when (e is IOException
            or UnauthorizedAccessException) { return $"The player's data cannot be written to {file.Folder}: {e.Message}"; }
        return null;
    }

    // What is still unsaved is tried again at the next turn; the log hears of it once.
    private static void AwaitWrite()
    {
        if (_writing == null) return;
        var fault = _writing.Result;
        if (fault != null && !IsFailing) Log.Error(fault);
        (_writing, IsFailing) = (null, fault != null);
        _changed |= IsFailing;
    }
}

/// <summary>A value with the kind it was written as: i, l, b, f or t.</summary>
internal readonly record struct PrefsEntry(char Kind, long Number, string? Text = null);
