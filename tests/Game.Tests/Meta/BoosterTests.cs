namespace Quorvel.Game.Tests.Meta;

public class BoosterTests : GameTest
{
    [Fact]
    public void A_bought_booster_is_taken_along_when_tapped_and_stays_when_the_player_turns_back()
    {
        _ = PopupRoom.Open();
        CacheGame.SetTotalGemRuvoQB(49);
        var row = Templates.Spawn("BoosterRow", Canvas.Create().Object).Need<PanelBoosterHandler>();
        var speed = row.boosters[(int)BoosterType.SPDup];
        speed.OnClick();
        World.Run(0.5);
        var shop = PopupRegistry.Current!.GetPopup<PopupBuyBooster>()!;
        Assert.True(shop.Object.Active);
        shop.ClickBuy10_SPDUp();
        shop.ClickBuy1_SPDUp();
        Assert.Equal((10, 4), (speed.Quantity, CacheGame.GetTotalGem()));
        shop.OnClickBtnBack();
        World.Run(0.5);
        speed.OnClick();
        shop.ShowPopup();
        World.Run(0.5);
        Assert.True(CacheGameStatic.IsBoosterActived(BoosterType.SPDup));
        HomeScene.ResetBooster();
        Assert.Equal((false, 10), (CacheGameStatic.IsBoosterActived(BoosterType.SPDup), OrrinCacheGame.GetBoosterQuantity()[1]));
    }

    [Fact]
    public void A_double_tap_takes_a_booster_along_and_a_later_tap_leaves_it_behind()
    {
        _ = PopupRoom.Open();
        OrrinCacheGame.SetAllBoosterQuantity([1, 1, 1, 1]);
        var attack = Templates.Spawn("BoosterRow", Canvas.Create().Object).Need<PanelBoosterHandler>().boosters[(int)BoosterType.ATKup];
        for (var tap = 0; tap < 2; tap++) Tap(attack.Object.Need<Button>());
        Assert.True(CacheGameStatic.IsBoosterActived(BoosterType.ATKup));
        World.Run(1);
        Tap(attack.Object.Need<Button>());
        Assert.False(CacheGameStatic.IsBoosterActived(BoosterType.ATKup));
    }

    [Fact]
    public void A_tap_on_a_running_booster_tells_what_it_does_and_leaves_it_on()
    {
        _ = PopupRoom.Open();
        OrrinCacheGame.AddBoosterTimer(BoosterType.HPup, 60);
        var row = Templates.Spawn("BoosterRow", Canvas.Create().Object).Need<PanelBoosterHandler>();
        row.boosters[(int)BoosterType.HPup].OnClick();
        Assert.Equal((PanelBoosterHandler.DescriptionOf(BoosterType.HPup), true), (row.lDes.Text, CacheGameStatic.IsBoosterActived(BoosterType.HPup)));
    }

    [Fact]
    public void Time_that_is_won_above_the_page_of_a_level_counts_for_it_and_outlives_what_ran_before()
    {
        _ = PopupRoom.Open();
        OrrinCacheGame.AddBoosterTimer(BoosterType.HPup, 2);
        _ = Templates.Spawn("BoosterRow", Canvas.Create().Object).Need<PanelBoosterHandler>();
        foreach (var type in (BoosterType[])[BoosterType.HPup, BoosterType.ATKup]) OrrinCacheGame.AddBoosterTimer(type, 600);
        Assert.True(CacheGameStatic.IsBoosterActived(BoosterType.ATKup) && CacheGameStatic.IsBoosterTimerActive(BoosterType.ATKup));
        World.Run(5);
        Assert.True(CacheGameStatic.IsBoosterTimerActive(BoosterType.HPup) && OrrinCacheGame.GetBoosterTimer()[(int)BoosterType.HPup] > 0);
    }
}
