using Quorvel.Game.Sdk;

namespace Quorvel.Game.Tests.Services;

public class ClipTopicTests : GameTest
{
    [Fact]
    public void The_clips_tell_of_the_boss_ahead_of_the_nearest_ship_and_of_a_trick()
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 7 * 17 + 2);
        var boss = ClipTopic.Next(0);
        Assert.Equal(("Next boss: " + LocalizationManager.GetTranslation("name_enemy_boss_world_18"), ScriptLocalization.clip_sign_heals),
            (boss.Title, boss.Line));

        // Who has no card of any ship is told a trick of his world instead.
        var trick = (LocalizationManager.GetTranslation("name_world_18"), LocalizationManager.GetTranslation("clip_world_18"));
        Assert.Equal(trick, (ClipTopic.Next(1).Title, ClipTopic.Next(1).Line));
        var ships = HangarShelf.Ships;
        var ship = ships.Types.First(type => !ships.IsOwned(type) && HangarUpgrade.WayTo(ships, type) == UnlockWay.Cards);
        ships.SetCards(ship, ships.UnlockOf(ship).Cards - 5, 0, default, isSilent: true);
        // The label bends the noun.
        Assert.Equal((ships.NameOf(ship), "Only 5 more {card|cards}, and this ship is yours."), (ClipTopic.Next(1).Title, ClipTopic.Next(1).Line));
        Assert.Equal(trick, (ClipTopic.Next(2).Title, ClipTopic.Next(2).Line));
    }

    [Fact]
    public void Each_world_has_a_trick_and_a_sign_that_the_clip_can_tell_and_a_boss_that_it_can_show()
    {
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
