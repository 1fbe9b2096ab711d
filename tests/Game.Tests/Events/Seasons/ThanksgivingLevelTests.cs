/*
 * Plays Thanksgiving boss fights to their end and follows the way from the result screen over the
 * card table to home. The constructor pushes the feast's record, chooses a Normal flight and opens
 * the level, so each test starts inside the fight. The health left to the boss, percentHPBoss,
 * decides how many cards are won, and FeastCardDebt holds those that were not yet turned.
 */
using System.Text.Json;
using Quorvel.Game.Bosses;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests;

/// <summary>The end of a fight with a fowl.</summary>
public sealed class ThanksgivingLevelTests : LevelTest
{
    public ThanksgivingLevelTests()
    {
        var (push, client) = EventRows.First("feast");
        GoOnline().Say(push, JsonSerializer.Serialize(new { status = 0, timeServer = 1_800_000_000_000, client }));
        Flight.Choose(Flight.Current with { Event = TypeEvent.Thanksgiving, Difficulty = DifficultModeEnum.Normal });
        Open(GameContext.ModeGamePlay.Events);
    }

    private static WrapperThanksgiving2023 Feast => Center.Instance.Get<WrapperThanksgiving2023>()!;

    /// <summary>
    /// No health left wins three cards, half wins one, and 0.9 wins none, in which case the way
    /// home must skip the table.
    /// </summary>
    [Theory]
    [InlineData(0f, 3)]
    [InlineData(0.5f, 1)]
    [InlineData(0.9f, 0)]
    public void A_fight_ends_at_the_table_if_it_has_won_cards_and_then_at_home(float left, int cards)
    {
        Feast.percentHPBoss = left;
        if (left <= 0) Win();
        else Session.GiveUp();
        World.Run(12);
        if (left <= 0) Assert.IsType<PopupRewardItem>(PopupStack.Peek()).OnClickBtnBack();
        World.Run(1);
        Assert.IsType<PopupGameLose>(PopupStack.Peek()).ButtonRetry();
        World.Run(1);
        if (cards > 0)
        {
            var table = Assert.IsType<PopupThanksgivingOpenCard>(PopupStack.Peek());
            Assert.Equal(cards, table.numberCanOpen);
            table.OnClickBtnBack();
            World.Run(6);
            // Stops as soon as the level is gone. The limit of six presses turns a screen that
            // will not close into a failed check instead of an endless loop.
            for (var press = 0; press < 6 && MainScene.Instance != null; press++)
            {
                PopupStack.Peek()!.OnClickBtnBack();
                World.Run(0.8);
            }
        }

        Assert.Equal((null, ReloadPopupEnum.LevelEvent), (MainScene.Instance, PopupStackReload.HeadStackReloadOld));
        Assert.Empty(new FeastCardDebt().PayOwed());
    }

    [Fact]
    public void Cards_are_owed_from_the_end_of_the_fight_until_they_are_turned()
    {
        Feast.percentHPBoss = 0;
        Win();
        World.Run(12);
        // PayOwed clears the debt as it hands it over, so the second call must come back empty.
        Assert.NotEmpty(new FeastCardDebt().PayOwed());
        Assert.Empty(new FeastCardDebt().PayOwed());
    }

    [Fact]
    public void A_fowl_that_has_won_makes_way_for_the_cards()
    {
        var fowl = BossStage.Bring("BossFowl");
        World.Run(6);
        // The boss is still alive and in the scene, and half its health is enough for one card, so
        // the table has to appear while the fowl is hidden.
        Feast.percentHPBoss = 0.5f;
        Session.GiveUp();
        World.Run(12);
        Assert.IsType<PopupGameLose>(PopupStack.Peek()).ButtonRetry();
        World.Run(3);
        Assert.IsType<PopupThanksgivingOpenCard>(PopupStack.Peek());
        Assert.False(fowl.Object.ActiveInTree);
    }

    [Fact]
    public void A_beaten_fowl_opens_the_next_fight_and_what_it_leaves_is_taken_home()
    {
        var fowl = BossStage.Bring("BossFowl");
        World.Run(6);
        // Damage equal to its full health fells it in one hit. The next level and the three cards
        // must stand before the level itself is won.
        fowl.Object.Need<BossCollisionBase>().TakeDamage(new BulletDataBase(fowl.maxHP));
        Assert.Equal((1, 3), (Feast.client.maxLvBossFight, Feast.GetNumberOpenCard()));

        fowl.Object.GetInChildren<DropItemInEvent>()!.Drop(0);
        // Puts the dropped eggs and chickens on the ship so that they are picked up. The list is
        // fixed first, so moving items cannot disturb the walk through the pool.
        foreach (var left in BattlePools.ItemPool.Holder.Children.Where(item => item.Active
            && item.Get<ItemController>() is { name: powerupName.itemEgg or powerupName.itemChicken }).ToList())
            left.Position = AllPlayerManager.Ship!.Object.Position;
        World.Run(0.5);
        Win();
        World.Run(12);
        // The egg is of type 1: it is counted in the second place of eggArr and shown by a reward
        // slot with the same level.
        Assert.True(Feast.client is { chickens: > 0, eggArr: [_, > 0, ..] });
        Assert.Contains(((Behaviour)PopupStack.Peek()!).Object.GetAll<UIItemReward>(), slot => slot.obj is EggReward { indexLevel: 1 });
    }
}
