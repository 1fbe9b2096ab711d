/*
 * Keeps a list of developers' machines as JSON, in the preferences folder or else the temp folder.
 * GetDevDevices reads that file; if there is none, it writes and returns a list with only this
 * machine.
 */
using System.Text.Json;

namespace Quorvel.Game.Core;

/// <summary>A developer's machine.</summary>
public sealed class DevDevice
{
    public string name = "";
    public string id = "";

    public override string ToString() => name;
}

public static partial class VondraGeneralExtension
{
    /// <summary>
    /// The stored classes hold their data in public fields, which System.Text.Json skips unless
    /// IncludeFields is set.
    /// </summary>
    private static readonly JsonSerializerOptions DevicesAsRead = new() { IncludeFields = true };
    private static readonly JsonSerializerOptions DevicesAsEdited = new() { IncludeFields = true, WriteIndented = true };

    private static string devicePath => Path.Combine(Prefs.Folder ?? Path.GetTempPath(), "Editor", "DeviceId.json");

    /// <summary>The developers' machines; the list begins with this one.</summary>
    public static Wrapper<DevDevice> GetDevDevices()
    {
        // A file with the bare word null gives an empty wrapper; malformed JSON throws.
        if (File.Exists(devicePath)) return JsonSerializer.Deserialize<Wrapper<DevDevice>>(File.ReadAllText(devicePath), DevicesAsRead) ?? new();
        var wrapper = new Wrapper<DevDevice> { devices = [new DevDevice { name = Environment.MachineName.ToLowerInvariant(), id = CachePvp.deviceId }] };
        WriteDevices(wrapper, DevicesAsRead);
        return wrapper;
    }

    private static void WriteDevices(Wrapper<DevDevice> wrapper, JsonSerializerOptions form)
    {
        // WriteAllText does not create missing folders.
        Directory.CreateDirectory(Path.GetDirectoryName(devicePath)!);
        File.WriteAllText(devicePath, JsonSerializer.Serialize(wrapper, form));
    }
}
