namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class PlayerDataKey
{
    public const string KEY_OPEN_LUCKY_BOX = "keyOpenLuckyBox";
    public const string ZIZUR_SHIP_GENERAL_CARD = "zizurShipGeneralCard";
}

public static partial class PlayerDataUtil
{
    public static PlayerProfileData? StringToObject(string text) => StoredJson.Read<PlayerProfileData>("profile", text);
}
