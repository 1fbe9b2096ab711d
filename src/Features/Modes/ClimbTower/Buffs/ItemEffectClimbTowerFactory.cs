/*
 * Turns effect ids into effect objects and makes the weighted draws behind the shop's offers. A
 * draw filters the record's available ids to a range, looks up a weight for each and picks one; a
 * cure picks from the curses already received instead. Drawing changes no list, so the same effect
 * can be drawn again until its reward is claimed.
 */
using System.Reflection;

namespace Quorvel.Game.Modes;

/// <summary>Finds the tower's effects by their ids, and draws among those that are still available.</summary>
public static class ItemEffectClimbTowerFactory
{
    public const int LastBuff = ClimbEffects.LastBuff;

    private const int LastRareBuff = 6, LastDebuff = 29, Ids = 40;

    /// <summary>
    /// Filled on first use at position id - 1, so ids must lie between 1 and 40. The objects are
    /// shared by later climbs and should keep no state of one.
    /// </summary>
    private static readonly ItemEffectCT?[] arrayItemBuffCT = new ItemEffectCT?[Ids];
    private static readonly Dictionary<int, Type> dicItemBuffCT = Classes.That<ItemEffectCT>()
        .ToDictionary(type => type.GetCustomAttribute<IdAttribute>()!.id);

    /// <summary>None for an id without a class.</summary>
    public static ItemEffectCT? GetEffect(int id) =>
        dicItemBuffCT.TryGetValue(id, out var type) ? arrayItemBuffCT[id - 1] ??= (ItemEffectCT)Activator.CreateInstance(type)! : null;

    /// <summary>
    /// Without rare ones the range starts at 7, which leaves out 1 to 6.
    /// </summary>
    public static List<int> GetIndexAvailableBuff(WrapperClimbTower wrapper, bool isHasRare) => Available(wrapper, isHasRare ? 1 : LastRareBuff + 1, LastBuff);

    /// <summary>
    /// All curses count as rare here, so without rare ones the list is empty.
    /// </summary>
    public static List<int> GetIndexAvailableDeBuff(WrapperClimbTower wrapper, bool isHasRare) =>
        isHasRare ? Available(wrapper, LastBuff + 1, LastDebuff) : [];

    public static float[] GetRatesAvailableBuff(WrapperClimbTower wrapper, bool isHasRare, out List<int> ids) =>
        RatesOf(ids = GetIndexAvailableBuff(wrapper, isHasRare));

    public static float[] GetRatesAvailableDeBuff(WrapperClimbTower wrapper, bool isHasRare, out List<int> ids) =>
        RatesOf(ids = GetIndexAvailableDeBuff(wrapper, isHasRare));

    /// <summary>A blessing, a curse, or the end of a curse; the effect 0 when there is nothing to draw.</summary>
    public static BuffClimbReward Draw(ItemTypeEnum kind, WrapperClimbTower? wrapper)
    {
        if (wrapper == null) return new(0, 1);
        // The amount -1 makes the claim take the curse away instead of adding it.
        if (kind == ItemTypeEnum.ItemRemoveDeBuffClimbRandom)
            return wrapper.GetListDeBuffReceived() is { Count: > 0 } held ? new(held.GetRandom(), -1) : new(0, 1);
        // The weights stand in the same order as the ids, so the picked position fits both.
        var rates = kind == ItemTypeEnum.ItemBuffClimbRandom
            ? GetRatesAvailableBuff(wrapper, true, out var ids) : GetRatesAvailableDeBuff(wrapper, true, out ids);
        return new(ids.Count == 0 ? 0 : ids[Lists.PickByWeight(rates)], 1);
    }

    /// <summary>
    /// Ids without a class are dropped here, which lets RatesOf rely on GetEffect finding one. An
    /// id listed twice keeps both entries and so weighs double.
    /// </summary>
    private static List<int> Available(WrapperClimbTower wrapper, int first, int last) =>
        wrapper.client.effAvail.FindAll(id => id >= first && id <= last && dicItemBuffCT.ContainsKey(id));

    private static float[] RatesOf(List<int> ids) => [.. ids.Select(id => (float)GetEffect(id)!.Rate)];
}
