/*
 * Checks when popups that wait for home are shown, and in which order. One test plays the real
 * start and covers home with another screen; the other works on the queue and its manager
 * directly, without starting the game.
 */
namespace Quorvel.Game.Tests.Flow;

public class StartupPopupsTests : GameTest
{
    [Fact]
    public void A_notice_that_came_too_early_waits_for_the_player_at_home()
    {
        // Set before the game starts, so the notice is already there when home opens. It is
        // static, hence the reset in the finally block even if an assertion fails.
        SCNewNotify.data = ("Servers rest tonight", "");
        try
        {
            CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 4);
            new GameStart().Open();
            World.Run(2);
            HomeUIManager.Instance!.PopupHome.OnClickBtnAirCraft();
            World.Run(3);
            // Nothing opens over another screen.
            Assert.Equal(typeof(PopupSquad), PopupStageManager.Current);
            HomeUIManager.Instance.GetPopup<PopupSquad>()!.OnClickBtnBack();
            World.Run(1);
            Assert.Equal("Servers rest tonight", HomeUIManager.Instance.GetPopup<PopupNotice>()!.oldContent);
        }
        finally { SCNewNotify.data = null; }
    }

    [Fact]
    public void Notices_come_before_offers_and_new_players_get_no_offers()
    {
        var queue = new StartupPopups();
        queue.Enqueue(StartupQueue.Sale, new BaseStartupPopupData(typeof(PopupRate), null));
        queue.Enqueue(StartupQueue.Notify, new BaseStartupPopupData(typeof(PopupNotice), null));
        // The sale went in first, yet the notice comes out first: the kind decides, not the order
        // of arrival. The third call finds the queue empty and gets Ended.
        Assert.Equal([StartupQueue.Notify, StartupQueue.Sale, StartupQueue.Ended], [queue.Dequeue().Kind, queue.Dequeue().Kind, queue.Dequeue().Kind]);
        var home = Canvas.Create().Object.AddChild("popups");
        home.Active = false;
        var manager = (HomeUIManager)home.Add(new HomeUIManager());
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 6);
        manager.EnqueuePopup(StartupQueue.Sale, new BaseStartupPopupData(typeof(PopupRate), null));
        // At level 6 the offer is dropped, so the queue still counts as completed; at level 7 the
        // same call leaves it waiting.
        Assert.True(manager.startup.completed);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 7);
        manager.EnqueuePopup(StartupQueue.Sale, new BaseStartupPopupData(typeof(PopupRate), null));
        Assert.False(manager.startup.completed);
    }
}
