namespace Quorvel.Game.Core;

public static partial class PelloGeneralExtension
{
    private static readonly (int Value, string Letters)[] Romans =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>1 to 3999.</summary>
    public static string DecimalToRoman(int number)
    {
        if (number is < 1 or > 3999) return "Invalid number";
        var text = "";
        foreach (var (value, letters) in Romans)
            for (; number >= value; number -= value) text += letters;
        return text;
    }

    /// <summary>The first letters of a text, or all of a shorter one.</summary>
    public static string SubString(this string msg, int numLetter) => msg[..Math.Clamp(numLetter, 0, msg.Length)];

    public static Dictionary<int, List<BaseEngine>> GroupedEnginesByStar(this List<BaseEngine> engines) => Group(engines, engine => engine.StarLevel);

    public static Dictionary<EngineRarity, List<BaseEngine>> GroupedEnginesByRarity(this List<BaseEngine> engines) => Group(engines, engine => engine.Rarity);

    private static Dictionary<TKey, List<BaseEngine>> Group<TKey>(List<BaseEngine> engines, Func<BaseEngine, TKey> keyOf) where TKey : notnull =>
        engines.GroupBy(keyOf).ToDictionary(group => group.Key, group => group.ToList());
}
