/*
 * Draws engines at random by the rates in the world's row of EngineDropInGameSheetSource. Draw
 * picks the kind and number itself and takes star and rarity from GetEngineStar and
 * GetEngineRarity, which each roll once and let PlaceOf turn the roll into a place. The rates must
 * therefore be passed in the order of the stars or rarities, counted from 1.
 */
namespace Quorvel.Game.Flow;

/// <summary>How good the engines are that a world gives, dropped or for a skip.</summary>
public static class EngineDraws
{
    private const int EnginesOfKind = 3, Kinds = 6;

    /// <summary>
    /// The limit is that of MAXWORLD, not of the world being played.
    /// </summary>
    public static bool IsDayFull => CacheGame.GetNumberEngineToDay() >= ControllResourceCollectSheetSource.Get(GameContext.MAXWORLD).engine;

    public static BaseEngine Draw(int world)
    {
        var kind = Rng.Play.Range(1, Kinds + 1);
        // Numbers of one kind lie six apart: kind 2 with a second draw of 1 gives 8.
        return new BaseEngine($"{kind + Kinds * Rng.Play.Range(0, EnginesOfKind)}", GetEngineStar(world), GetEngineRarity(world), (EngineTypeEnum)kind);
    }

    public static int GetEngineStar(int world)
    {
        var row = EngineDropInGameSheetSource.Get(world);
        return PlaceOf(Rng.Play.Range(0, 101), row.rate_star1, row.rate_star2, row.rate_star3, row.rate_star4, row.rate_star5, row.rate_star6, row.rate_star7,
            row.rate_star8, row.rate_star9, row.rate_star10);
    }

    public static EngineRarity GetEngineRarity(int world)
    {
        var row = EngineDropInGameSheetSource.Get(world);
        return (EngineRarity)PlaceOf(Rng.Play.Range(0, 101), row.rate_common, row.rate_uncommon, row.rate_rare, row.rate_epic, row.rate_legend,
            row.rate_immortal, row.rate_holy);
    }

    /// <summary>In percent.</summary>
    public static float ChanceOf(EngineRarity rarity, int world)
    {
        var row = EngineDropInGameSheetSource.Get(world);
        float[] rates = [row.rate_common, row.rate_uncommon, row.rate_rare, row.rate_epic, row.rate_legend, row.rate_immortal, row.rate_holy];
        return rates[(int)rarity - 1];
    }

    /// <summary>From 1: the first rate at which their sum reaches the roll; 1 when none does.</summary>
    private static int PlaceOf(int roll, params ReadOnlySpan<float> rates)
    {
        // With rates of 50, 30 and 20, a roll of 60 is above 50 but within 80, which gives 2.
        var sum = 0f;
        for (var i = 0; i < rates.Length; i++)
            if ((sum += rates[i]) >= roll) return i + 1;
        return 1;
    }
}
