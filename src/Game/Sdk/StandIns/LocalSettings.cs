/*
 * Serves numbers from a JSON file by key, with the caller's own value as the fallback. The first
 * subscriber to Updated posts Update, which reads the file and then tells the subscribers; until
 * then each key gives its fallback.
 */
using System.Text.Json;

namespace Quorvel.Game.Sdk;

/// <summary>Stands in for remote settings: one update after the start, from a file of the data folder if there is one.</summary>
public sealed class LocalSettings : IRemoteSettings
{
    private const string FileName = "remote_settings.json";

    private Dictionary<string, JsonElement> _values = [];
    private Action? _updated;

    public event Action? Updated
    {
        add
        {
            // Checked before the handler is added, so later subscribers post no second reading
            // while one is there.
            if (_updated == null) World.Post(Update);
            _updated += value;
        }

        remove => _updated -= value;
    }

    /// <summary>
    /// A fraction such as 2.5 or a number beyond the range of int gives the fallback.
    /// </summary>
    public int GetInt(string key, int otherwise) => Number(key) is { } number && number.TryGetInt32(out var whole) ? whole : otherwise;

    public float GetFloat(string key, float otherwise) =>
        Number(key) is { } number && number.TryGetSingle(out var real) && float.IsFinite(real) ? real : otherwise;

    /// <summary>
    /// A missing key yields an element of kind Undefined, which fails the pattern like text does.
    /// </summary>
    private JsonElement? Number(string key) => _values.GetValueOrDefault(key) is { ValueKind: JsonValueKind.Number } number ? number : null;

    private void Update()
    {
        try
        {
            if (Prefs.Folder is { } folder && Path.Combine(folder, FileName) is var path && File.Exists(path))
                _values = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(File.ReadAllBytes(path)) ?? [];
        }
        catch (Exception e) when (DataSaveLoad.IsFileFault(e)) { Log.Warn($"{FileName} is left out: {e.Message}"); }
        // Raised even if the file is absent or unreadable, so that waiting subscribers go on.
        _updated?.Invoke();
    }
}
