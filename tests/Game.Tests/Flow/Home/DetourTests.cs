/*
 * Checks that popups of home keep their contents and their actions through a detour to the map.
 * Each test opens a popup at home, goes to the map by way of the purse and comes back, then uses
 * the popup as if nothing had happened. GoToMap makes the taps and asserts that the map was
 * reached; GoToMapAndBack adds the way home. The last test drops the waiting popups instead, and
 * has the choice offered again.
 */
namespace Quorvel.Game.Tests.Flow;

/// <summary>The purse lies above all popups of home and leads to the map; on the way back they return.</summary>
public sealed class DetourTests : HomeTest
{
    private static readonly IReward[] Gifts = [new RewardInfo(ItemTypeEnum.Gem, 5), new RewardInfo(ItemTypeEnum.Gold, 500)];

    [Fact]
    public void A_chest_still_tells_its_contents()
    {
        StartAtHome(level: 60);
        var popup = HomeUIManager.Instance!.GetPopup<Popup_Info_Box>()!;
        popup.Set(Popup_Info_Box.basic).Append(Gifts).ShowPopup();
        GoToMapAndBack();
        Assert.Equal(2, popup.Object.GetAll<UIItemChest>().Count);

        // Closes the chest box, which is then filled anew: one gift must give one chest, where
        // three would mean that the first two had stayed.
        PressBack();
        popup.Set(Popup_Info_Box.premium).AppendOne(Gifts[0]).ShowPopup();
        World.Run(1);
        Assert.Single(popup.Object.GetAll<UIItemChest>());
    }

    [Fact]
    public void A_gift_box_still_lets_go()
    {
        StartAtHome(level: 60);
        var box = HomeUIManager.Instance!.GetPopup<PopupRewardBox>()!;
        // The claim runs the box's own back button, so home on top proves that the action outlived
        // the detour.
        box.SetRewards(Gifts).SetDataOpen(Gifts, isPicture: false).SetActionOnClaim(box.OnClickBtnBack).ShowPopup();
        GoToMapAndBack();
        World.Run(4);
        Tap(box.btnClaim.Need<Button>());
        World.Run(1);
        Assert.Equal(typeof(PopupHome), PopupStageManager.Current);
    }

    [Fact]
    public void A_chosen_card_is_still_given()
    {
        StartAtHome(level: 60);
        PelloGeneralExtension.ClaimOneReward(null, new RewardInfo(ItemTypeEnum.ItemSelectBoxAircraftCard, 30), Why_SourceSink.Event, Where_SourceSink.Event);
        GoToMapAndBack();
        // Counted after the detour and before the tap, so the difference of 30 comes from the
        // choice alone.
        var before = OrrinCacheGame.GetZizurShipCards(1);
        Tap(HomeUIManager.Instance!.GetPopup<PopupSelectCard>()!.sButton);
        World.Run(1);
        Assert.Equal((30, typeof(PopupRewardItem)), (OrrinCacheGame.GetZizurShipCards(1) - before, PopupStageManager.Current));
    }

    [Fact]
    public void A_choice_that_never_came_back_is_offered_anew()
    {
        StartAtHome(level: 60);
        PelloGeneralExtension.ClaimOneReward(null, new RewardInfo(ItemTypeEnum.ItemSelectBoxAircraftCard, 30), Why_SourceSink.Event, Where_SourceSink.Event);
        GoToMap();
        // Empties the stack of popups waiting to return, so the way back from the map does not
        // bring the choice up; Offer has to.
        PopupStackNext.ClearImmediate();
        PressBack();
        Assert.True(CardBoxes.Offer());
        World.Run(1);
        Tap(HomeUIManager.Instance!.GetPopup<PopupSelectCard>()!.sButton);
        World.Run(1);
        Assert.Equal(30, OrrinCacheGame.GetZizurShipCards(1));
    }

    private static void GoToMapAndBack()
    {
        GoToMap();
        PressBack();
        World.Run(1.5);
    }

    private static void GoToMap()
    {
        World.Run(4);
        Tap(Scenes.Find<Gold_Home>()!.Object.Need<Button>());
        World.Run(0.5);
        Tap(Scenes.Find<ElementDirector>()!.Object.Need<Button>());
        World.Run(1.5);
        Assert.Equal(typeof(PopupSelectLevelHome), PopupStageManager.Current);
    }
}
