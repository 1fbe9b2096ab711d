namespace Quorvel.Game.Tests.Meta;

public class ChestTests : GameTest
{
    [Theory]
    [InlineData(6, 0, 0)]
    [InlineData(13, 1, 1)]
    [InlineData(21, 0, 3)]
    public void A_worlds_stars_open_its_chests_once_each(int stars, int alreadyOpened, int ready)
    {
        Earn(stars);
        for (var chest = 1; chest <= alreadyOpened; chest++) Assert.NotEmpty(StarChests.Open(1, "Normal", chest));
        Assert.Equal(ready - alreadyOpened, Enumerable.Range(1, 3).Count(chest => StarChests.IsReady(1, "Normal", chest)));
        Assert.Equal(ready > alreadyOpened, StarChests.HasReady(1, "Normal"));
        for (var chest = 1; chest <= alreadyOpened; chest++) Assert.Empty(StarChests.Open(1, "Normal", chest));
        Assert.False(StarChests.IsClaimed(1, "Hard", 1));
    }

    [Fact]
    public void A_small_chest_opens_when_its_level_is_passed()
    {
        _ = PopupRoom.Open();
        GameContext.DIFFICULT_CAMPAIGN = GameContext.DIFFICULT_NOMAL;
        var chest = Templates.Spawn("MiniChest", Canvas.Create().Object).Need<MiniChestLevelCaimPaign>();
        var gems = CacheGame.GetTotalGem();
        CacheGame.SetMaxLevel("Normal", 4);
        chest.SetLevel(4, 4);
        chest.GetMiniChest();
        Assert.Equal(gems, CacheGame.GetTotalGem());
        CacheGame.SetMaxLevel("Normal", 5);
        chest.GetMiniChest();
        chest.GetMiniChest();
        Assert.Equal(gems + 10, CacheGame.GetTotalGem());
        chest.SetLevel(4, 5);
        Assert.False(chest.Object.Active);
    }

    private static void Earn(int stars)
    {
        for (var i = 0; i < stars; i++) CacheGame.SetNumStarLevel(i / 3 + 1, i % 3 + 1, 1, "Normal", GameContext.LevelCampaignMode.Normal);
    }
}
