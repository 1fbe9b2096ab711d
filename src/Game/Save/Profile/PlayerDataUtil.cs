namespace Quorvel.Game.Save;

/// <summary>Puts the player's whole profile together for the server, and takes one over.</summary>
public static partial class PlayerDataUtil
{
    private static readonly Action<PlayerProfileData, TwoWay>[] Parts =
        [Hangar, Cards, Engines, Campaign, StarChests, Purchases, Day, Quests, Videos, Logins, Chests, Social, Selections];

    /// <summary>A new record each time; it stays as it is when the save changes.</summary>
    public static PlayerProfileData GetPlayerProfileData() => Carry(new PlayerProfileData(), new TwoWay(isOut: true));

    public static void SetPlayerProfileData(PlayerProfileData profile)
    {
        Carry(profile, new TwoWay(isOut: false));
        // Nobody learns to fly twice.
        CacheGame.SetFirtSessionGame(1);
        CacheGame.SetTutorialGame(1);
    }

    public static PlayerProfileData? StringToObject(string text) => StoredJson.Read<PlayerProfileData>("profile", text);

    private static PlayerProfileData Carry(PlayerProfileData profile, TwoWay way)
    {
        foreach (var part in Parts) part(profile, way);
        return profile;
    }
}
