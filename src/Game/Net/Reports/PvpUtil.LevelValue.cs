using System.Globalization;

namespace Quorvel.Game.Net;

/// <summary>Campaign progress as others see it: for Normal, Hard and Hell the highest level and the stars, six numbers in a row.</summary>
public static partial class PvpUtil
{
    private const int Fields = 6;
    private const int ShortWidth = 3;
    private const int LongWidth = 5;

    private static readonly string[] Difficulties = [GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_HARD, GameContext.DIFFICULT_HELL];

    /// <summary>Three digits a number; four-digit stars lose their last one.</summary>
    public static long LevelValue => long.Parse(string.Concat(Progress().Select(n => Digits(n, ShortWidth)[..ShortWidth])), CultureInfo.InvariantCulture);

    /// <summary>Five digits a number.</summary>
    public static string LevelValueData => string.Concat(Progress().Select(n => Digits(n, LongWidth)));

    public static int[] LevelValueDecode(long levelValue) => Split(levelValue.ToString(CultureInfo.InvariantCulture), ShortWidth);

    public static int[] LevelValueDecodeData(string levelValue) => Split(levelValue, LongWidth);

    /// <summary>Three for each level and for each extra level.</summary>
    public static int MaxStar(int level) => 3 * (GameContext.TOTAL_LEVEL + Enumerable.Range(1, GameContext.TOTAL_LEVEL).Count(CacheGame.IsExtraLevel));

    private static IEnumerable<int> Progress()
    {
        foreach (var difficulty in Difficulties)
        {
            yield return CacheGame.GetMaxLevel(difficulty);
            yield return CacheGame.LoadStar(difficulty, GameContext.LevelCampaignMode.Normal).Sum()
                + CacheGame.LoadStar(difficulty, GameContext.LevelCampaignMode.Extra).Sum();
        }
    }

    private static string Digits(int number, int width) => number.ToString(CultureInfo.InvariantCulture).PadLeft(width, '0');

    // It comes from other players: what is no number is nothing.
    private static int[] Split(string text, int width)
    {
        var padded = text.PadLeft(Fields * width, '0');
        return [.. Enumerable.Range(0, Fields)
            .Select(i => int.TryParse(padded.AsSpan(i * width, width), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0)];
    }
}
