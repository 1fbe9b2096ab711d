/*
 * Stores the star and rarity blueprints as two JSON lists in AntiCheat. Empty stacks are filtered
 * out on reading and on writing, so a stack that EngineWorkshop has used up disappears with the
 * next save.
 */
namespace Quorvel.Game.Save;

/// <summary>Blueprints that engines are made better with.</summary>
public static partial class OrrinCacheGame
{
    private const string StarBlueprintKey = "M_Engine_Star_Blueprint";
    private const string RarityBlueprintKey = "M_Engine_Rarity_Blueprint";

    /// <summary>
    /// When nothing can be read the answer is an empty array, so callers need no null check.
    /// </summary>
    public static StarBlueprint[] GetStarBlueprint() =>
        [.. (StoredJson.Read<StarBlueprint[]>(StarBlueprintKey, AntiCheat.GetString(StarBlueprintKey)) ?? []).Where(print => print.quantity != 0)];

    /// <summary>Forced is the server's copy, of which the server need not hear.</summary>
    public static void SetStarBlueprint(StarBlueprint[] blueprints, bool forceData = false)
    {
        AntiCheat.SetString(StarBlueprintKey, StoredJson.Write(blueprints.Where(print => print.quantity != 0)));
        if (!forceData) PvpUtil.SendUpdatePlayer("", "");
    }

    public static RarityBlueprint[] GetRarityBlueprint() =>
        [.. (StoredJson.Read<RarityBlueprint[]>(RarityBlueprintKey, AntiCheat.GetString(RarityBlueprintKey)) ?? []).Where(print => print.quantity != 0)];

    /// <summary>
    /// Replaces the whole list: a caller has to read the stacks, change them and hand all of them
    /// back.
    /// </summary>
    public static void SetRarityBlueprint(RarityBlueprint[] blueprints, bool forceData = false)
    {
        AntiCheat.SetString(RarityBlueprintKey, StoredJson.Write(blueprints.Where(print => print.quantity != 0)));
        if (!forceData) PvpUtil.SendUpdatePlayer("", "");
    }
}
