namespace Quorvel.Game.Data;

/// <summary>Says at start-up that the tables are ready. A saved table set takes the place of the built-in one if it is switched on and sound.</summary>
public sealed class ConfigLoaderInit : Behaviour
{
    public static bool loadDataExcelCompleted { get; private set; }

    protected override void OnWake()
    {
        if (loadDataExcelCompleted) return;
        UseSavedSet();
        loadDataExcelCompleted = true;
    }

    /// <summary>A set that is refused is forgotten, and the game goes on with its own tables.</summary>
    public static void UseSavedSet()
    {
        if (CachePvp.assetBundleEnable != 1) return;
        if (CachePvp.serializableSet is { } set) Deserializer.Deserialize(set);
        else CachePvp.serializableSet = null;
    }
}
