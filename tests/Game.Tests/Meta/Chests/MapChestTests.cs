/*
 * Checks the chests on the campaign map: those opened by the stars of a world, the small one
 * beside a level and the extra one with its own row. Each must open only when it is earned and pay
 * only once. Earn writes the stars that the tests need, and messages make the map look at its
 * chests again.
 */
namespace Quorvel.Game.Tests.Meta;

public class MapChestTests : GameTest
{
    /// <summary>
    /// The last column counts the chests that the stars reach, opened ones included. With 13 stars
    /// and one chest opened, 1 - 1 = 0 are ready.
    /// </summary>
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
    public void A_small_chest_on_the_map_opens_once_when_its_level_is_passed()
    {
        _ = PopupRoom.Open();
        Flight.Choose(Flight.Current with { Road = GameContext.DIFFICULT_NOMAL });
        var chest = Templates.Spawn("MiniChest", Canvas.Create().Object).Need<MiniChestLevelCaimPaign>();
        var gems = CacheGame.GetTotalGem();
        CacheGame.SetMaxLevel("Normal", 4);
        chest.SetLevel(4);
        Tap(chest.Object.Need<Button>());
        Assert.Equal((gems, ScriptLocalization.msg_complete_this_level_to_claim_your_rewards),
            (CacheGame.GetTotalGem(), Notifier.Instance!.lNotification.Text));
        // A highest level of 4 means that level 4 is not yet passed, so the chest opens only from
        // 5 on.
        CacheGame.SetMaxLevel("Normal", 5);
        chest.SetLevel(4);
        Tap(chest.Object.Need<Button>());
        // This second claim right after the tap must add nothing to the 10 gems.
        chest.GetMiniChest();
        Assert.Equal(gems + 10, CacheGame.GetTotalGem());
        chest.SetLevel(4);
        Assert.False(chest.Object.Active);
    }

    [Fact]
    public void The_maps_chest_glows_and_sways_while_one_waits_then_stands_straight()
    {
        Flight.Choose(Flight.Current with { Road = GameContext.DIFFICULT_NOMAL });
        CacheGame.SetMaxLevel("Normal", 8);
        // Seven stars are enough for the first chest, while the six in the test above are not.
        Earn(7);
        var chest = PopupRoom.Open().GetPopup<PopupSelectLevelHome>()!.ShowPopup2().Object.GetInChildren<StarChestManager>()!;
        Messages.Send(MessageID.ON_CHANGE_SELECT_LEVEL_WORLD, 1);
        World.Run(0.5);
        Assert.True(chest.fx_StarChest.Active && chest.anim.Object.LocalRotation != 0);

        StarChests.Open(1, "Normal", 1);
        // Opening the chest directly doesn't go through its popup, so the message that the popup
        // has closed is sent by hand to make the map refresh. The sway must end at exactly 0.
        Messages.Send(PopupStarChest.Closes);
        World.Run(0.5);
        Assert.Equal((false, 0f), (chest.fx_StarChest.Active, chest.anim.Object.LocalRotation));
    }

    [Theory]
    [InlineData(8, 1)]
    [InlineData(60, 0)]
    public void Past_the_first_levels_the_maps_chests_call_nobody_who_has_no_server(int level, float alpha)
    {
        _ = PopupRoom.Open();
        CacheGame.SetMaxLevel("Normal", level);
        var dot = Templates.Spawn("MiniChest", Canvas.Create().Object).Find("notice")!.Need<Picture>();
        World.Run(0.1);
        Assert.Equal(alpha, dot.Alpha);
    }

    [Fact]
    public void The_extra_chest_has_a_row_of_its_own_and_pays_once()
    {
        var popup = PopupRoom.Open().GetPopup<PopupStarChest>()!;
        // The six stars lie on the first two extra levels, three on each.
        for (var i = 0; i < 6; i++)
            CacheGame.SetNumStarLevel(CacheGame.ConvertIndexToLevelExtra(i / 3), i % 3 + 1, 1, "Normal", GameContext.LevelCampaignMode.Extra);
        var (first, extra, gems) = (popup.itemRewardStarChests[0], popup.itemRewardStarChests[3], CacheGame.GetTotalGem());
        popup.SetDataStar(0, 6, 1).ShowPopup();
        World.Run(0.5);
        // Extra stars must not count for the ordinary row, whose first chest still shows what it
        // requires.
        Assert.True(extra.objGlow.Active && first.objRequire.Active && !StarChests.HasReady(1, "Normal"));

        Tap(first.Claim);
        Assert.Equal(ScriptLocalization.Notifi_Achi_PleaseComplete, Notifier.Instance!.lNotification.Text);
        Tap(extra.Claim);
        World.Run(0.5);
        // Claiming again after the tap must pay nothing more, so the gain stays at 20 gems.
        extra.ClaimExtra();
        Assert.Equal((gems + 20, true), (CacheGame.GetTotalGem(), extra.objClaimed.Active));
    }

    private static void Earn(int stars)
    {
        // Stars fill one level after another, three on each: seven stars complete levels 1 and 2
        // and put one on level 3.
        for (var i = 0; i < stars; i++) CacheGame.SetNumStarLevel(i / 3 + 1, i % 3 + 1, 1, "Normal", GameContext.LevelCampaignMode.Normal);
    }
}
