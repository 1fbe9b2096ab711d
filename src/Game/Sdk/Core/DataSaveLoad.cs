using System.Text.Json;

namespace Quorvel.Game.Sdk;

/// <summary>Small JSON files in the player's data folder. Where the game keeps no save, it keeps none of these either.</summary>
public static class DataSaveLoad
{
    /// <summary>Writes ASCII only: every other letter is escaped.</summary>
    internal static readonly JsonSerializerOptions Json = new() { IncludeFields = true };

    public static string? PersistentDataPath => Prefs.Folder;

    public static string StreamingAssetsPath => ContentFolder.Source;

    public static string? GetFilePath(string folder, string file) =>
        PersistentDataPath is { } root ? Path.Combine(root, "data", folder, file.Length > 0 ? file + ".txt" : "") : null;

    public static bool Save<T>(T data, string folder, string file)
    {
        if (GetFilePath(folder, file) is not { } path) return false;
        try
        {
            WriteWhole(path, JsonSerializer.SerializeToUtf8Bytes(data, Json));
            QuorvelLogUtils.Info("Save data to: " + path);
            return true;
        }
        catch (Exception e) when (IsFileFault(e))
        {
            QuorvelLogUtils.Warning("Failed to save data to: " + path);
            QuorvelLogUtils.Warning(e.Message);
            return false;
        }
    }

    public static T? Load<T>(string folder, string file) where T : class
    {
        if (GetFilePath(folder, file) is not { } path) return null;
        if (!File.Exists(path))
        {
            // So it is at every first start: nothing to warn of.
            QuorvelLogUtils.Info("File or path does not exist! " + path);
            return null;
        }
        try
        {
            QuorvelLogUtils.Info("Loading all data from: " + path);
            return JsonSerializer.Deserialize<T>(File.ReadAllBytes(path), Json);
        }
        catch (Exception e) when (IsFileFault(e))
        {
            QuorvelLogUtils.Warning("Failed to load data from: " + path);
            QuorvelLogUtils.Warning(e.Message);
            return null;
        }
    }

    /// <summary>Reads an empty list, for the first of a kind takes long. Any thread may do so.</summary>
    internal static void Learn<T>() where T : System.Collections.IList => _ = JsonSerializer.Deserialize<T>("[]", Json);

    /// <summary>Whole or not at all.</summary>
    internal static void WriteWhole(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + ".new", bytes);
        File.Move(path + ".new", path, overwrite: true);
    }

    internal static bool IsFileFault(Exception e) =>
        e is IOException or UnauthorizedAccessException or JsonException or NotSupportedException or ArgumentException;
}
