/*
 * Finds descriptions and picture names for ships, drones, wings, pilots and engines, reading Text,
 * DroneTerms, WingTerms and HoloFrames from the rest of the partial class HangarValue. For ships,
 * drones and wings, the icon method with typed arguments calls the one with numbers, which takes
 * the animation's prefix and adds "0" to get frame 0. HangarShelf supplies tiers and prefixes,
 * apart from the holo prefix that ships share. No state is kept here.
 */
namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public static partial class HangarValue
{
    private const string NoDescription = "None Description";

    public static string GetPilotName(int id) => PilotNames(id);

    public static string ItemStatName(ItemTypeEnum type) => "";

    public static string GetUnlockDeviceNotify(string deviceName) => ScriptLocalization.notifi_unlock_device_name.Replace("%{device_name}", deviceName);

    /// <summary>
    /// The term stands at the type's number less one: Zipzap (11) reads index 10, the last entry,
    /// while Fireman (12) runs past the list and gets wingman12_des.
    /// </summary>
    public static string DroneDescriptions(WingmanTypeEnum type) =>
        type == WingmanTypeEnum.None ? NoDescription : Text(DroneTerms.ElementAtOrDefault((int)type - 1) ?? $"wingman{(int)type}_des");

    public static string WingDescriptions(WingTypeEnum type) =>
        type == WingTypeEnum.None ? NoDescription : Text(WingTerms.ElementAtOrDefault((int)type - 1) ?? $"wing{(int)type}_des");

    public static string PilotDescriptions(int type) => Text($"des_pilot_{type}");

    public static string AircraftIconSpriteName(int type, int rank) => AircraftIconSpriteNameAnimation(type, rank) + "0";

    public static string AircraftIconSpriteName(AircraftTypeEnum type, Rank rank) => AircraftIconSpriteName((int)type, (int)rank);

    /// <summary>
    /// Rank changes the picture in tier 1 alone, because FlatFrames asks for rank C in tier 2, and
    /// the holo frames depend on neither type nor rank.
    /// </summary>
    public static string AircraftIconSpriteNameAnimation(int type, int rank) =>
        HangarShelf.Ships.TierOf(type) is 1 or 2 ? FlatFrames(HangarShelf.Ships, type, rank) : HoloFrames;

    public static string DroneIconSpriteName(int type, int rank) => DroneIconSpriteNameAnimation(type, rank) + "0";

    public static string DroneIconSpriteName(WingmanTypeEnum type, Rank rank) => DroneIconSpriteName((int)type, (int)rank);

    /// <summary>
    /// The rank is ignored: frames are asked for at rank C, so a drone keeps its look as it rises.
    /// </summary>
    public static string DroneIconSpriteNameAnimation(int type, int rank) => HangarShelf.Drones.FramesOf(type, Rank.C);

    public static string DroneTransform89SpriteName() => "wingman8-9_e1_idle_0";

    public static string WingIconSpriteName(int type, int rank) => WingIconSpriteNameAnimation(type, rank) + "0";

    public static string WingIconSpriteName(WingTypeEnum type, Rank rank) => WingIconSpriteName((int)type, (int)rank);

    public static string WingIconSpriteNameAnimation(int type, int rank) => FlatFrames(HangarShelf.Wings, type, rank);

    public static string PilotIconSpriteName(int type) => $"pilot{type}";

    public static string PilotIconSpriteNameAnimation(int type) => PilotIconSpriteName(type);

    /// <summary>
    /// X6 (13) is the highest rank defined, so this is true just for numbers beyond the enum.
    /// </summary>
    public static bool MoreThanMaxWingRank(Rank rank) => rank > Rank.X6;

    public static string EngineAuroraSprite(EngineRarity rarity) => Enum.IsDefined(rarity) ? $"UI5_Squad_EngineAura_R{(int)rarity}" : "";

    public static string EngineUIItemBG(EngineRarity rarity) => rarity == EngineRarity.Common ? "icon_BG" : $"UI5_Items_Frame_{(int)rarity}";

    /// <summary>The older pictures, in which merged ones stay as they were made.</summary>
    private static string FlatFrames(HangarShelf shelf, int type, int rank) => shelf.FramesOf(type, shelf.TierOf(type) == 1 ? (Rank)rank : Rank.C);
}
