using System.Text.Json;

namespace Quorvel.Game.Data;

/// <summary>Says at start-up that the tables are ready. A saved table set takes the place of the built-in one if it is switched on and sound.</summary>
public sealed class ConfigLoaderInit : Behaviour
{
    internal const string SavedSetKey = "sirializable_set_key";
    internal const string SavedSetSwitch = "asset_bundle_enable";

    internal static readonly JsonSerializerOptions Format = new() { IncludeFields = true };

    public static bool loadDataExcelCompleted { get; private set; }

    protected override void OnWake()
    {
        if (loadDataExcelCompleted) return;
        if (Prefs.GetInt(SavedSetSwitch, -1) == 1) UseSavedSet(Prefs.GetText(SavedSetKey));
        loadDataExcelCompleted = true;
    }

    /// <summary>An unreadable set is logged, and the game goes on with its own tables.</summary>
    public static void UseSavedSet(string json)
    {
        if (json.Length == 0) return;
        try
        {
            Deserializer.Deserialize(JsonSerializer.Deserialize<SerializableSet>(json, Format)!);
        }
        catch (Exception fault) when (fault is JsonException or ArgumentException or NullReferenceException)
        {
            Log.Error(fault, "The saved tables cannot be read");
        }
    }
}
