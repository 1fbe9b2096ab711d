namespace Quorvel.Game.Save;

/// <summary>Pass records of Hard and Hell, which only travel between the server and the save.</summary>
public static partial class WexoCacheGame
{
    public static int[] GetPassHardArr() => ReadPasses("PassLevelHard", 162);

    public static void SetPassHardString(int[] passes) => AntiCheat.SetString("PassLevelHard", string.Join(';', passes));

    public static int[] GetPassHellArr() => ReadPasses("PassLevelHell", 162);

    public static void SetPassHellString(int[] passes) => AntiCheat.SetString("PassLevelHell", string.Join(';', passes));

    public static int[] GetPassHardExtraArr() => ReadPasses("PassLevelHardExtra", 46);

    public static void SetPassHardExtraString(int[] passes) => AntiCheat.SetString("PassLevelHardExtra", string.Join(';', passes));

    public static int[] GetPassHellExtraArr() => ReadPasses("PassLevelHellExtra", 46);

    public static void SetPassHellExtraString(int[] passes) => AntiCheat.SetString("PassLevelHellExtra", string.Join(';', passes));

    private static int[] ReadPasses(string key, int length) => Padded(AntiCheat.GetString(key), length);

    /// <summary>What is missing or no number counts 0, so that the others keep their places.</summary>
    private static int[] Padded(string text, int length)
    {
        var numbers = new int[length];
        var parts = text.Split(';');
        for (var i = 0; i < Math.Min(length, parts.Length); i++) _ = int.TryParse(parts[i], out numbers[i]);
        return numbers;
    }
}
