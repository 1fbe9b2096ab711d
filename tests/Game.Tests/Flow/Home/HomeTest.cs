/*
 * Brings the game to its home screen for tests and clears up behind them. StartAtHome writes the
 * player's progress first, then opens the game, runs it for two seconds and asserts that home is
 * active and uncovered; StartOnline adds a login answered by a fake server. Templates made with
 * StandIn are listed per test, and Dispose forgets them along with static state that would
 * otherwise reach the next test.
 */
using Simple;

namespace Quorvel.Game.Tests.Flow;

/// <summary>Starts the game at home, and stands in for features by templates that are forgotten afterwards.</summary>
public abstract class HomeTest : GameTest
{
    private readonly List<string> _standIns = [];

    protected static PopupHome Home => HomeUIManager.Instance!.PopupHome;

    protected static string Toast => Notifier.Instance is { Showing: true } toast ? toast.lNotification.Text : "";

    public override void Dispose()
    {
        _standIns.ForEach(Templates.Forget);
        Center.Instance.Remove<HomeOffers>();
        (CachePvp.sCVersionConfig, PopupHighlightContent.showed) = (new SCVersionConfig(), false);
        WallClock.Set(null);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static void StartAtHome(int level, bool withLesson = false, bool withGifts = false)
    {
        if (!withGifts) TakeTodaysGifts();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, level);
        if (!withLesson) AnticheatCache.SetStatusLevelTutorial([level, 1]);
        if (!withLesson && level >= Constant.UNLOCK_PILOT) OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
        CacheGame.SetZizurShipIsUnlocked(1, 1);
        // Only a squad with aircraft type 0 is filled, with ship 1 and left drone 1; one that a
        // test has saved before the start stays as it is.
        if (CacheGame.GetSquadData(0).AircraftType == 0) CacheGame.SetSquadData(0, CacheGame.GetSquadData(0) with { AircraftType = 1, LeftDroneType = 1 });
        new GameStart().Open();
        World.Run(2);
        Assert.True(LoadingSceneManager.isHomeActive);
        Assert.False(LoadingSceneManager.IsCovering);
    }

    /// <summary>They would open by themselves at home.</summary>
    protected static void TakeTodaysGifts()
    {
        RuvoCacheGame.SetClaimWelcomeGift();
        CacheGame.SetLastDayLogin(CachePvp.dateTime.Day);
        OrrinCacheGame.SetLastDayOf30Days();
    }

    protected static void StartOnline(int level)
    {
        StartAtHome(level);
        GoOnline();
    }

    protected static void GoOnline()
    {
        (CachePvp.Code, CachePvp.Token) = ("4711", "first");
        FakeServer.Start().Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");
    }

    protected static void ComeHomeAgain()
    {
        LoadingSceneManager.Instance.LoadSceneHomeUI("Home");
        World.Run(2);
    }

    protected static void PressBack() => Press(GameKey.Back);

    protected static void Press(GameKey key)
    {
        // The key is down for a single step, then half a second passes for its effects to play
        // out.
        Input.FeedKey(key, true);
        World.Step();
        Input.FeedKey(key, false);
        World.Run(0.5);
    }

    protected void StandIn(string name, string behaviour = "")
    {
        _standIns.Add(name);
        // Without a behaviour the name itself becomes the inner element: "PopupX" gives a panel
        // holding <PopupX/>, so a class of that name is needed.
        Templates.Read(name, $"<Panel Size=\"720,1280\"><{(behaviour.Length > 0 ? behaviour : name)}/></Panel>");
    }
}

/// <summary>An empty page of a tab.</summary>
public sealed class PageStandIn : Behaviour, ITabNavigator
{
    public void Active() => Object.Active = true;

    public void DeActive() => Object.Active = false;
}

/// <summary>An offer that opens only with a product.</summary>
public sealed class PopupOfferStandIn : BasePopup<PopupOfferStandIn>, ITakesData
{
    public object? Product { get; private set; }

    /// <summary>
    /// Null is stored too, but answered with false.
    /// </summary>
    public bool Take(object? data) => (Product = data) != null;
}
