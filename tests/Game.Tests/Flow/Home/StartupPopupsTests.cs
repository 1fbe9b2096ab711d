namespace Quorvel.Game.Tests.Flow;

public class StartupPopupsTests : GameTest
{
    [Fact]
    public void A_notice_that_came_too_early_waits_for_the_player_at_home()
    {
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
        Assert.Equal([StartupQueue.Notify, StartupQueue.Sale, StartupQueue.Ended], [queue.Dequeue().Kind, queue.Dequeue().Kind, queue.Dequeue().Kind]);
        var home = Canvas.Create().Object.AddChild("popups");
        home.Active = false;
        var manager = (HomeUIManager)home.Add(new HomeUIManager());
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 6);
        manager.EnqueuePopup(StartupQueue.Sale, new BaseStartupPopupData(typeof(PopupRate), null));
        Assert.True(manager.startup.completed);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 7);
        manager.EnqueuePopup(StartupQueue.Sale, new BaseStartupPopupData(typeof(PopupRate), null));
        Assert.False(manager.startup.completed);
    }

    [Fact]
    public void A_morning_opens_two_popups_and_an_offer_only_once_a_day()
    {
        var (gift, sale, late, news) = (Entry("gift"), Entry("sale"), Entry("late"), Entry("news"));
        var morning = new StartupPace();
        Assert.Equal([gift, sale], Open(morning, (StartupQueue.Reward, gift), (StartupQueue.Sale, sale), (StartupQueue.Sale, late), (StartupQueue.NewInfo, news)));

        // An offer without room comes at the next visit; news is told anew, and a gift that was left comes again.
        Assert.Equal([late], StartupPace.TakeWaiting());
        Assert.Equal([gift, late], Open(new(), (StartupQueue.Reward, gift), (StartupQueue.Sale, sale), (StartupQueue.Sale, late), (StartupQueue.NewInfo, news)));
        Assert.Equal([news], Open(new(), (StartupQueue.Sale, sale), (StartupQueue.Sale, late), (StartupQueue.NewInfo, news)));

        WallClock.Shift += TimeSpan.FromDays(1);
        try { Assert.Equal([sale], Open(new(), (StartupQueue.Sale, sale))); }
        finally { WallClock.Shift = TimeSpan.Zero; }

        static BaseStartupPopupData Entry(string data) => new(typeof(PopupRate), data);
        static List<BaseStartupPopupData> Open(StartupPace pace, params (StartupQueue Kind, BaseStartupPopupData Entry)[] queue)
        {
            List<BaseStartupPopupData> opened = [];
            foreach (var (kind, entry) in queue.Where(next => pace.MayOpen(next.Kind, next.Entry)))
            {
                pace.CountOpened(kind, entry);
                opened.Add(entry);
            }
            return opened;
        }
    }
}
