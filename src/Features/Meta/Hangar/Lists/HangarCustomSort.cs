namespace Quorvel.Game.Meta;

/// <summary>The orders of the hangar's grids. Each compares rows of keys, the smallest first.</summary>
public static class HangarCustomSort
{
    public static int SortByLevel(SceneObject a, SceneObject b) => ByLevel(a.Need<HangarItem>(), b.Need<HangarItem>());

    /// <summary>What can fly comes first; of the locked, the nearest.</summary>
    public static int ByLevel(HangarItem a, HangarItem b) => Compare(a, b, static cell =>
        (cell.IsRepairing, cell.IsRepairingEndless, cell.IsBanned, Place(cell), !cell.IsUnlocked,
            cell.IsUnlocked ? (-cell.Level, -cell.StarNumber) : (cell.Level, cell.StarNumber), -cell.EnumType));

    public static int SortByStarADW(SceneObject a, SceneObject b) =>
        Compare(a, b, static cell => (Place(cell), -cell.StarNumber, -cell.Level, cell.EnumType, -cell.Rarity));

    public static int SortByRarity(SceneObject a, SceneObject b) => Compare(a, b, static cell => (Place(cell), -cell.Rarity, -cell.StarNumber, cell.EnumType));

    public static int SortByStarE(SceneObject a, SceneObject b) => Compare(a, b, static cell => (Place(cell), -cell.StarNumber, -cell.Rarity, cell.EnumType));

    public static int SortByLevelPilot1(SceneObject a, SceneObject b) =>
        Compare(a, b, static cell => (SquadOf(cell), -cell.PilotLevelTier1, -cell.StarNumber, -cell.Rarity, -cell.PilotID));

    public static int SortByLevelPilot2(SceneObject a, SceneObject b) =>
        Compare(a, b, static cell => (SquadOf(cell), -cell.PilotLevelTier2, -cell.StarNumber, -cell.Rarity, -cell.PilotID));

    private static (bool, int) Place(HangarItem cell) => (!cell.IsEquipped, SquadOf(cell));

    private static int SquadOf(HangarItem cell) => cell.Squad > 0 ? cell.Squad : int.MaxValue;

    private static int Compare<T>(SceneObject a, SceneObject b, Func<HangarItem, T> keys) where T : IComparable<T> =>
        Compare(a.Need<HangarItem>(), b.Need<HangarItem>(), keys);

    private static int Compare<T>(HangarItem a, HangarItem b, Func<HangarItem, T> keys) where T : IComparable<T> => keys(a).CompareTo(keys(b));
}
