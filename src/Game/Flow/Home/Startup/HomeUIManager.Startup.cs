using System.Collections;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>A feature that has something to show when the player comes home. Home finds these classes by itself.</summary>
public interface IStartupSource
{
    /// <summary>Asked once a visit, as soon as home is there.</summary>
    void EnqueueAtOnce(HomeUIManager home) { }

    /// <summary>Asked once a visit, when the player has had a moment of rest.</summary>
    void Enqueue(HomeUIManager home) { }
}

/// <summary>Opens what wants attention, one thing at a time and only while the player rests on the Home tab.</summary>
public sealed partial class HomeUIManager
{
    private const int LevelOfOffers = 6;
    private const int LevelOfCalendar = 5;
    private const int LevelOfHighlights = 8;
    private const string EvolveFirstKey = "last_upgrade0_evolve1_trigger";

    private bool _hasRunOut;

    /// <summary>The server has asked for a newer version than this one.</summary>
    public static bool forceupdate_cant_play_offline { get; private set; }

    /// <summary>A visit with a lesson is left to the lesson.</summary>
    public static bool IsStartupHeldBack => NewUserTut.IsPilotLessonDue || TutorialManager.HasLesson;

    public StartupPopups startup { get; } = new();

    private bool IsAtRest => PopupStageManager.isTop(typeof(PopupHome)) && PopupHome.tabNavigator.NavigatorType == TabNavigatorType.Home
        && !LoadingSceneManager.isLoadingScene && PanelNavigateResource.Instance is not { IsOpen: true };

    /// <summary>Before level 7 only notices get through.</summary>
    public void EnqueuePopup(StartupQueue startupQueue, BaseStartupPopupData type)
    {
        if (startupQueue == StartupQueue.Notify || HomeWays.BestLevel > LevelOfOffers) startup.Enqueue(startupQueue, type);
    }

    /// <summary>For news that may come at any time: it is shown also when the queue has run out already.</summary>
    public void EnqueueLate(StartupQueue startupQueue, BaseStartupPopupData type)
    {
        EnqueuePopup(startupQueue, type);
        if (_hasRunOut) Run(ShowQueued());
    }

    /// <summary>The video that waits is worth a whole bundle to whoever watches it.</summary>
    public void OfferHighValueVideo(int tier)
    {
        if (Named("PopupVideoHighValue", tier) is { } offer) EnqueueLate(StartupQueue.NewInfo, offer);
    }

    /// <summary>Reminds of an update that the server asked for: in its turn, or at once if nothing goes without it.</summary>
    public void CheckForceupdateCantPlay(bool enqueue)
    {
        if (!ServerNotices.IsOutdated(out var notice)) return;

        forceupdate_cant_play_offline = true;
        if (enqueue) startup.Enqueue(StartupQueue.Notify, new BaseStartupPopupData(typeof(PopupNotice), notice));
        else if (notice.type == SCNewNotify.forceupdate_cant_offline) ServerNotices.Show(GetPopup<PopupNotice>()!, notice);
    }

    public IEnumerator IEShowStartup()
    {
        var highlight = !PopupHighlightContent.showed && HomeWays.BestLevel >= LevelOfHighlights;
        yield return null;
        startup.Reset();
        EnqueueAtOnce();
        yield return Wait.RealSeconds(startup.countdownActive);
        EnqueueAfterRest(highlight);
        yield return ShowQueued();
        IntertistialAdManager.Instance.ShowIntertistial(IntertistialAdManager.Localtion.Home);
    }

    private IEnumerator ShowQueued()
    {
        _hasRunOut = false;
        while (!startup.completed)
        {
            if (IsAtRest) ShowNext();
            yield return null;
        }
        _hasRunOut = true;
    }

    private void ShowNext()
    {
        if (startup.Dequeue() is (var queue, { } entry) && UnaskedPopups.MayOpen(queue, entry) && TryOpen(entry))
            UnaskedPopups.Remember(queue, entry.type);
    }

    private bool TryOpen(BaseStartupPopupData entry)
    {
        if (entry.type == typeof(PopupNotice))
        {
            ServerNotices.Show(GetPopup<PopupNotice>()!, entry.data);
            return true;
        }
        if (Center.Instance.Get<NewUserTut>()?.IsDoing() == true || PopupFor(entry) is not { } popup) return false;
        popup.ShowPopup();
        return true;
    }

    private static PopupBase? PopupFor(BaseStartupPopupData entry) => entry.type.Name switch
    {
        // One of the twins stands in when the other's offer has ended meanwhile.
        "PopupUpgradePack" => HomeWays.Prepare("PopupUpgradePack") ?? HomeWays.Prepare("PopupEvolvePack"),
        "PopupEvolvePack" => HomeWays.Prepare("PopupEvolvePack") ?? HomeWays.Prepare("PopupUpgradePack"),
        // The server may still have been on its way when the gift was put into the queue.
        "Popup30DaysLogin" when !PopupSubFeature.notify.HasLogin() => null,
        "PopupWelcomeGift" => HomeWays.Prepare("PopupWelcomeGift", WelcomeGift()),
        "Popup7DaysLogin" when WexoCacheGame.IsClaimAllGifts7DayLogin() || CacheGame.GetLastDayLogin() == CachePvp.dateTime.Day => null,
        var name => HomeWays.Prepare(name, entry.data),
    };

    private static List<KeyValueItem> WelcomeGift()
    {
        List<KeyValueItem> gift = [new((int)ItemTypeEnum.Gem, 200)];
        if (CacheGame.GetWingManIsUnlocked(3) != 1) gift.Add(new((int)ItemTypeEnum.Drone, 2));
        if (CacheGame.GetWingIsUnlocked(1) != 1) gift.Add(new((int)ItemTypeEnum.Wing, 0));
        return gift;
    }

    private static IEnumerable<IStartupSource> StartupSources =>
        Classes.That<IStartupSource>().Select(type => (IStartupSource)Activator.CreateInstance(type)!);

    private static BaseStartupPopupData? Named(string popup, object? data = null) =>
        HomeWays.Has(popup) && ClassNames.Find(popup) is { } type ? new BaseStartupPopupData(type, data) : null;

    private void EnqueueAtOnce()
    {
        if (SCNewNotify.data != null) startup.Enqueue(StartupQueue.Notify, new BaseStartupPopupData(typeof(PopupNotice), null));
        else CheckForceupdateCantPlay(enqueue: true);

        if (!NetManager.Instance.IsOnline) CachePvp.InitRewardConfigManager();

        var hasGift = HomeWays.BestLevel >= LevelOfCalendar && PopupSubFeature.notify.HasGiftOfDay
            && HomeWays.Switches.popupDailyLogin30 == ForceUpdateType.Enable;
        if (hasGift && Named("Popup30DaysLogin") is { } calendar) startup.Enqueue(StartupQueue.Reward, calendar);
        foreach (var source in StartupSources) source.EnqueueAtOnce(this);
    }

    private void EnqueueAfterRest(bool highlight)
    {
        if (PopupHighlightContent.SetUpConditionOpenPopup() && highlight)
            EnqueuePopup(StartupQueue.NewInfo, new BaseStartupPopupData(typeof(PopupHighlightContent), null));

        // Upgrade and evolve offers take turns at being first.
        var evolveFirst = Prefs.GetInt(EvolveFirstKey) != 0;
        string[] packs = evolveFirst ? ["EvolvePack", "UpgradePack"] : ["UpgradePack", "EvolvePack"];
        if (packs.FirstOrDefault(HomeOffers.IsOffered) is { } pack && Named("Popup" + pack) is { } sale) EnqueuePopup(StartupQueue.Sale, sale);
        Prefs.SetInt(EvolveFirstKey, evolveFirst ? 0 : 1);

        foreach (var source in StartupSources) source.Enqueue(this);
    }
}
