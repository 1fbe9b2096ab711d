namespace Quorvel.Game.Save;

/// <summary>Puts the player's whole profile together for the server, and takes one over. Both ways of a value stand side by side.</summary>
public static partial class PlayerDataUtil
{
    private static readonly string[] Difficulties = [GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_HARD, GameContext.DIFFICULT_HELL];

    private static readonly ProfilePart[] Parts = [Hangar, Campaign, Purchases, Day, Social, Selections];

    /// <summary>A new record each time; it stays as it is when the save changes.</summary>
    public static PlayerProfileData GetPlayerProfileData()
    {
        var profile = new PlayerProfileData();
        foreach (var part in Parts) part(profile, Way.Out);
        return profile;
    }

    /// <summary>What the record does not carry stays as it is.</summary>
    public static void SetPlayerProfileData(PlayerProfileData profile)
    {
        foreach (var part in Parts) part(profile, Way.In);
    }

    public static PlayerProfileData? StringToObject(string text) => StoredJson.Read<PlayerProfileData>("profile", text);

    private delegate void ProfilePart(PlayerProfileData profile, Way way);

    /// <summary>Out of the save into the record, or in from there.</summary>
    private enum Way { Out, In }

    private static void Copy(Way way, ref int value, Func<int> get, Action<int> set)
    {
        if (way == Way.Out) value = get();
        else set(value);
    }

    private static void Copy<T>(Way way, ref T? value, Func<T> get, Action<T> set) where T : class
    {
        if (way == Way.Out) value = get();
        else if (value != null) set(value);
    }

    /// <summary>One value for each type from 1 on. A list may be shorter or longer than what this version knows.</summary>
    private static void CopyEach(Way way, ref int[]? values, int types, int length, Func<int, int> get, Action<int, int> set)
    {
        if (way == Way.Out) values = new int[length];
        for (var i = 0; i < types && i < values?.Length; i++)
        {
            if (way == Way.Out) values[i] = get(i + 1);
            else set(i + 1, values[i]);
        }
    }
}
