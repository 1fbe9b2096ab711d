/*
 * Checks which topic a house clip gets. ClipTopic.Next takes a turn number: 0 tells of the next
 * boss, 1 of the ship that lacks the fewest cards, 2 of a trick of the world. The tests set the
 * player's progress and cards first, because the topic is worked out from them, and compare titles
 * and lines with the translated texts.
 */
using Quorvel.Game.Sdk;

namespace Quorvel.Game.Tests.Services;

public class ClipTopicTests : GameTest
{
    [Fact]
    public void The_clips_tell_of_the_boss_ahead_of_the_nearest_ship_and_of_a_trick()
    {
        // Seventeen worlds of seven levels make 119, so level 121 lies in world 18, whose boss and
        // trick are expected below.
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 7 * 17 + 2);
        var boss = ClipTopic.Next(0);
        Assert.Equal(("Next boss: " + LocalizationManager.GetTranslation("name_enemy_boss_world_18"), ScriptLocalization.clip_sign_heals),
            (boss.Title, boss.Line));

        var trick = (LocalizationManager.GetTranslation("name_world_18"), LocalizationManager.GetTranslation("clip_world_18"));
        Assert.Equal(trick, (ClipTopic.Next(2).Title, ClipTopic.Next(2).Line));

        // A newcomer without a card sees what he could fly, too. The label bends the noun.
        var ships = HangarShelf.Ships;
        var byCards = ships.Types.Where(type => !ships.IsOwned(type) && HangarUpgrade.WayTo(ships, type) == UnlockWay.Cards)
            .OrderBy(type => ships.UnlockOf(type).Cards).ToArray();
        Assert.Equal(ShipWith(byCards[0], ships.UnlockOf(byCards[0]).Cards), (ClipTopic.Next(1).Title, ClipTopic.Next(1).Line));
        // The ship that needs the most cards now lacks just 5 and so overtakes the others: what
        // counts is the number missing, not the price.
        ships.SetCards(byCards[^1], ships.UnlockOf(byCards[^1]).Cards - 5, 0, default, isSilent: true);
        Assert.Equal(ShipWith(byCards[^1], 5), (ClipTopic.Next(1).Title, ClipTopic.Next(1).Line));

        // With nothing left to win by cards, still no clip is like the one before.
        foreach (var type in byCards) ships.UnitOf(type).Unlock();
        // Without a ship to tell of, boss and trick take turns, so turn 1 gives the trick and turn
        // 2 the boss again.
        Assert.Equal([boss.Title, trick.Item1, boss.Title, trick.Item1], Enumerable.Range(0, 4).Select(turn => ClipTopic.Next(turn).Title));

        (string, string) ShipWith(int type, int missing) => (ships.NameOf(type), $"Only {missing} more {{card|cards}}, and this ship is yours.");
    }

    [Fact]
    public void A_clip_of_the_offer_wall_tells_something_too() =>
        Assert.All(HouseClip.All, clip => Assert.Equal((clip, true), (ClipTopic.Of(clip).Clip, ClipTopic.Of(clip).Line.Length > 0)));

    [Fact]
    public void Each_world_has_a_trick_and_a_sign_that_the_clip_can_tell_and_a_boss_that_it_can_show()
    {
        // This is the title as it would read with an empty boss name; a world whose title equals
        // it has no name to show.
        var nameless = ScriptLocalization.clip_ruler.Replace("%{name}", "");
        for (var world = 1; world <= GameContext.TOTAL_WORLD; world++)
        {
            var recipe = WorldRecipe.Of(world);
            Assert.True(LocalizationManager.Has($"clip_world_{world}") && LocalizationManager.Has($"clip_sign_{recipe.Sign}") && Sprites.Has(recipe.Picture),
                $"World {world}: {recipe.Sign}, {recipe.Picture}");
            CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, world * GameContext.LevelsInWorld);
            Assert.NotEqual(nameless, ClipTopic.Next(0).Title);
        }
    }
}
