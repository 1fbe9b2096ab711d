using System.Globalization;

namespace Quorvel.Game.Meta;

/// <summary>The engines that chests give, and the promise that a long run of bad luck ends.</summary>
public static partial class EngineChests
{
    /// <summary>The draw that brings one at the latest; the screen counts down to it.</summary>
    private const int DrawsToLegendary = 120, DrawsToEpic = 50;

    // The best first, each with the draws without it after which the next one brings it.
    private static readonly (int Grade, int Draws)[] RarityPromises = [((int)EngineRarity.Legendary, DrawsToLegendary - 1),
        ((int)EngineRarity.Epic, DrawsToEpic - 1), ((int)EngineRarity.Rare, 10)];
    private static readonly (int Grade, int Draws)[] StarPromises = [(10, 110), (8, 45), (6, 12)];

    /// <summary>One weight an engine, by its number.</summary>
    private static readonly float[] arrayChestType = [.. Enumerable.Repeat(4f, 12), .. Enumerable.Repeat(20f, 6)];

    public static bool AreOpen => Gates.EngineChests.IsOpen;

    public static bool IsLesson => ExtensionLuckyBox.IsLesson && Gates.EngineChests.IsNew;

    /// <summary>The rarest come only in later worlds; what is promised comes in every one.</summary>
    public static bool CanGive(EngineRarity rarity) =>
        Array.Exists(RarityPromises, promise => promise.Grade == (int)rarity) || EngineDraws.ChanceOf(rarity, GameContext.MAXWORLD) > 0;

    public static BaseEngine Draw(int star, EngineRarity rarity)
    {
        var id = (1 + OrrinUtils.RandomIndexByWeight(arrayChestType)).ToString(CultureInfo.InvariantCulture);
        return new BaseEngine(id, star, rarity, (EngineTypeEnum)EnginesSheetSource.Get(id).type);
    }

    /// <summary>Counts the draw, and raises what was drawn where a promise has fallen due.</summary>
    public static BaseEngine DrawWithPity(EngineRarity rarity, int star) => Draw(
        Keep(StarPromises, star, WexoCacheGame.GetTimeStarOpenBoxEngine, WexoCacheGame.SetTimeStarOpenBoxEngine),
        (EngineRarity)Keep(RarityPromises, (int)rarity,
            grade => WexoCacheGame.GetTimeRarityOpenBoxEngine((EngineRarity)grade),
            (grade, draws) => WexoCacheGame.SetTimeRarityOpenBoxEngine((EngineRarity)grade, draws)));

    public static void ShowPromises(Label legendary, Label epic)
    {
        legendary.Text = Promise(ScriptLocalization.chest_legend_in, DrawsToLegendary - WexoCacheGame.GetTimeRarityOpenBoxEngine(EngineRarity.Legendary));
        epic.Text = Promise(ScriptLocalization.chest_epic_in, DrawsToEpic - WexoCacheGame.GetTimeRarityOpenBoxEngine(EngineRarity.Epic));
    }

    /// <summary>The lesson's one engine.</summary>
    public static void ClaimLesson(List<IReward> rewards, Type from)
    {
        rewards.Clear();
        rewards.AddRange(new BaseCollector().Claim(new[] { new BaseEngine("1", 3, EngineRarity.Common, EngineTypeEnum.MainGunDamage) }, from,
            Where_SourceSink.Tutorial, Why_SourceSink.Tutorial));
    }

    // A promise never lowers: after something better it waits for the next draw.
    private static int Keep((int Grade, int Draws)[] promises, int drawn, Func<int, int> drawsSince, Action<int, int> store)
    {
        var result = Math.Max(drawn, promises.FirstOrDefault(promise => drawsSince(promise.Grade) >= promise.Draws).Grade);
        foreach (var (grade, _) in promises) store(grade, grade == result ? 0 : drawsSince(grade) + 1);
        return result;
    }

    private static string Promise(string text, int draws) => text.Replace("%{number}", $"{Math.Max(1, draws)}");
}
