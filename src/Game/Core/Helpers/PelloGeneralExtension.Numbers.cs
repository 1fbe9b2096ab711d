/*
 * Cuts texts through Texts.First and groups engines by star or by rarity through Group.
 */
namespace Quorvel.Game.Core;

public static partial class PelloGeneralExtension
{
    /// <summary>
    /// The length is clamped: below 0 gives an empty text, beyond the end the whole text.
    /// </summary>
    public static string SubString(this string msg, int numLetter) => Texts.First(msg, numLetter);

    public static Dictionary<int, List<BaseEngine>> GroupedEnginesByStar(this List<BaseEngine> engines) => Group(engines, engine => engine.StarLevel);

    public static Dictionary<EngineRarity, List<BaseEngine>> GroupedEnginesByRarity(this List<BaseEngine> engines) => Group(engines, engine => engine.Rarity);

    /// <summary>
    /// Only keys that occur get an entry; engines keep their order within a group.
    /// </summary>
    private static Dictionary<TKey, List<BaseEngine>> Group<TKey>(List<BaseEngine> engines, Func<BaseEngine, TKey> keyOf) where TKey : notnull =>
        engines.GroupBy(keyOf).ToDictionary(group => group.Key, group => group.ToList());
}
