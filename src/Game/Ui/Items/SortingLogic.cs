/*
 * Builds key lists for inventory things and compares two cells by them: a builder's array goes in
 * through SetLogic, and CompareTo walks both cells' lists in step.
 */
namespace Quorvel.Game.Ui;

public enum ComparableType { BaseEngine = 0, StarBlueprint = 1, RarityBlueprint = 2, Pilot = 3 }

/// <summary>The keys by which things of an inventory are ordered; the first is their kind.</summary>
public static class SortingAlgorithm
{
    public static IComparable[] EngineByStar(BaseEngine engine) => [ComparableType.BaseEngine, engine.StarLevel, engine.Rarity, engine.Type, engine.ID];

    public static IComparable[] StarBlueprint(ObscuredStarBlueprint print) => [ComparableType.StarBlueprint, print.star, print.quantity];

    public static IComparable[] RarityBlueprint(ObscuredRarityBlueprint print) => [ComparableType.RarityBlueprint, print.rarity, print.quantity];

    public static IComparable[] Pilot(PilotData pilot) =>
        [ComparableType.Pilot, pilot.id == 0 ? 0 : pilot.rarity(), pilot.star, pilot.lv1, pilot.lv2, pilot.id, pilot.index];
}

/// <summary>A cell's keys: the first that differs decides.</summary>
public sealed class SortingLogic : Behaviour
{
    public IReadOnlyList<IComparable> Keys { get; private set; } = [];

    public void SetLogic(IReadOnlyList<IComparable> keys) => Keys = keys;

    public int CompareTo(SortingLogic other)
    {
        // The kind comes first, so things of different kinds are decided before keys of unlike
        // types meet, on which CompareTo would throw. Zip stops at the shorter list, so a cell
        // that has no keys yet ties with every other one.
        foreach (var (own, theirs) in Keys.Zip(other.Keys))
            if ((own is string text ? string.CompareOrdinal(text, (string)theirs) : own.CompareTo(theirs)) is not 0 and var order) return order;
        return 0;
    }
}
