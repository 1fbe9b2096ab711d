namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public static partial class HangarValue
{
    private const string NoDescription = "None Description";

    public static string GetPilotName(int id) => PilotNames(id);

    public static string ItemStatName(ItemTypeEnum type) => "";

    public static string GetUnlockDeviceNotify(string deviceName) => ScriptLocalization.notifi_unlock_device_name.Replace("%{device_name}", deviceName);

    public static string DroneDescriptions(WingmanTypeEnum type) =>
        type == WingmanTypeEnum.None ? NoDescription : Text(DroneTerms.ElementAtOrDefault((int)type - 1) ?? $"wingman{(int)type}_des");

    public static string WingDescriptions(WingTypeEnum type) =>
        type == WingTypeEnum.None ? NoDescription : Text(WingTerms.ElementAtOrDefault((int)type - 1) ?? $"wing{(int)type}_des");

    public static string PilotDescriptions(int type) => Text($"des_pilot_{type}");

    public static string DroneTransform89SpriteName() => "wingman8-9_e1_idle_0";

    public static string PilotIconSpriteName(int type) => $"pilot{type}";

    public static string PilotIconSpriteNameAnimation(int type) => PilotIconSpriteName(type);

    public static bool MoreThanMaxWingRank(Rank rank) => rank > Rank.X6;

    public static string EngineAuroraSprite(EngineRarity rarity) => Enum.IsDefined(rarity) ? $"UI5_Squad_EngineAura_R{(int)rarity}" : "";

    public static string EngineUIItemBG(EngineRarity rarity) => rarity == EngineRarity.Common ? "icon_BG" : $"UI5_Items_Frame_{(int)rarity}";
}
