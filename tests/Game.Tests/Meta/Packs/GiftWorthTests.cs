/*
 * Holds the gold of free boxes and of video clips against what three flights bring, a flight being
 * worth the built-in formula purse(n) at the level in question. Boxes are tried at each level from
 * 2 on and each roll from 0 to 100, and rolls that give something other than gold are passed over.
 */
namespace Quorvel.Game.Tests.Meta;

/// <summary>What comes for nothing, or for a clip, leaves the player something to fly for.</summary>
public class GiftWorthTests : GameTest
{
    private const int MostFlights = 3, FirstLevelOfGifts = 2;

    [Fact]
    public void The_gold_of_a_free_box_is_won_back_in_three_flights()
    {
        foreach (var isSilver in (bool[])[true, false])
            for (var level = FirstLevelOfGifts; level <= GameContext.TOTAL_LEVEL; level++)
                for (var roll = 0; roll <= 100; roll++)
                    if (DailyBoxes.Draw(isSilver, level, roll) is { rs: nameof(ItemTypeEnum.Gold) } gift)
                        Assert.InRange(gift.rewardAmount, 1, MostFlights * GoldOf(level));
    }

    [Fact]
    public void So_is_that_of_a_clip_from_the_first_level_on_that_offers_one()
    {
        const int Clips = 2000;
        // The mean of 2000 draws is held to the bound, in whole numbers, so a single clip may pay
        // more than three flights.
        var gold = Enumerable.Range(0, Clips).Sum(_ => VideoOffer.GetRewardFromVideo(0).rewardAmount) / Clips;
        Assert.InRange(gold, 1, MostFlights * GoldOf(Gates.Videos.Level));
    }

    private static int GoldOf(int level) => (int)Deserializer.BuiltInFormulas.Parse("purse(n)").At(new FormulaArgs(level, 0, 0));
}
