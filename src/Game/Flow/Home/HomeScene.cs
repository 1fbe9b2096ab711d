using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>A feature whose counters begin anew each day. Home finds these classes by itself.</summary>
public interface IDailyReset
{
    /// <summary>Saved in one write with the new day.</summary>
    void ResetDay();
}

/// <summary>A mode that notes its prizes during a run and grants them at its end. Home finds these classes by itself.</summary>
public interface IRunDebt
{
    /// <summary>Grants, once, what a run had earned when the game was killed.</summary>
    IReadOnlyList<IReward> PayOwed();
}

/// <summary>What entering the home screen means for the rest of the game: no level runs, boosters are used up, a new day begins anew.</summary>
public sealed class HomeScene : Behaviour
{
    private const float SecondsToNewDay = 0.5f;
    private const float SecondsToRest = 0.68f;
    private const float SecondsToGift = 1;
    private const int InfinityGold = 1000;
    private const int EndlessQuests = 3;

    /// <summary>A premium pack that ends later than this was written by a wrong clock.</summary>
    private static readonly TimeSpan LongestPremium = TimeSpan.FromDays(9);

    /// <summary>Boosters are chosen anew for each level.</summary>
    public static void ResetBooster()
    {
        for (var type = BoosterType.ATKup; type <= BoosterType.HPup; type++) CacheGameStatic.DisableBooster(type);
    }

    /// <summary>The counters of a day start again at the first visit of the next.</summary>
    public static void ChangeDataByDate()
    {
        if (WexoCacheGame.DifficultBossAssault == -1) Prefs.Together(() =>
        {
            ClearDataBossAssault();
            ClearDataEndless();
        });

        CacheGame.isWeekend = CachePvp.dateTime.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday && RemoteConfigManager.Config.onOffX2Weeken == 1;
        // First, or a new day would forget yesterday's run.
        Show([.. Classes.That<IRunDebt>().SelectMany(mode => ((IRunDebt)Activator.CreateInstance(mode)!).PayOwed())],
            ScriptLocalization.title_last_run_rewards);
        if (NewDay.IsToday) return;

        PvpUtil.ComesByItself(() =>
        {
            DailyCounters.Reset();
            foreach (var feature in Classes.That<IDailyReset>()) ((IDailyReset)Activator.CreateInstance(feature)!).ResetDay();
            NewDay.Begin();
            GetRewardVipNewDay();
            // Last, or the server's copy would have the new date with some of yesterday's counters.
            PvpUtil.SendUpdatePlayer(PvpUtil.WHY_NEW_DAY, "");
        });
    }

    public static void ClearDataBossAssault() => WexoCacheGame.ClearDataBossAssault();

    /// <summary>The endless mode's quests as they are before its first run.</summary>
    public static void ClearDataEndless()
    {
        for (var slot = 1; slot <= EndlessQuests; slot++)
        {
            RuvoCacheGame.SetEndlessQuest(slot, "");
            RuvoCacheGame.SetTypeEndlessReward(slot, 1);
            RuvoCacheGame.SetValueEndlessReward(slot, 1);
            RuvoCacheGame.SetMaxLevel(slot, 1);
        }

        RuvoCacheGame.SetMaxPointEndless(100);
        RuvoCacheGame.SetNextTimeReplace(CachePvp.dateTime.AddDays(-1));
    }

    /// <summary>Granted at once, with the new day; shown a moment later unless something else is on.</summary>
    public static void GetRewardVipNewDay()
    {
        RewardInfo[] perks =
        [
            new(ItemTypeEnum.Gold, CacheGame.GetBuyInfinityPack() == 1 ? InfinityGold : 0),
            new(ItemTypeEnum.AircraftRandomCard, VipBonusValue.aircraftRandomCard), new(ItemTypeEnum.DroneRandomCard, VipBonusValue.droneRandomCard),
            new(ItemTypeEnum.TicketLuckyWheel, VipBonusValue.ticketLuckyWheel), new(ItemTypeEnum.WingRandomCard, VipBonusValue.wingRandomCard),
            new(ItemTypeEnum.KeyEngine, VipBonusValue.dailyKeyEngine), new(ItemTypeEnum.KeyMystic, VipBonusValue.dailyKeyMystic),
            new(ItemTypeEnum.KeyGolden, VipBonusValue.dailyKeyGolden),
        ];
        if (perks.Where(perk => perk.rewardAmount > 0).ToArray() is not { Length: > 0 } gifts) return;

        Show(new BaseCollector().Claim(gifts, typeof(HomeScene), Where_SourceSink.Home, Why_SourceSink.VipBonus), ScriptLocalization.vip_daily_rewards);
    }

    /// <summary>What an offer wall owed the player. The server tells it once, so it is granted wherever he is.</summary>
    public static void OnRewardedInfo(SCOfferWallReward answer)
    {
        if (answer is not { status: SCMessage.SUCCESS, promotionItems.Count: > 0 }) return;

        const Why_SourceSink why = Why_SourceSink.Offerwall;
        const Where_SourceSink where = Where_SourceSink.StartGame;
        List<KeyValueItem> items = [.. answer.promotionItems.Select(item => new KeyValueItem(item.itemIndex, item.volume))];
        if (InGameUIManager.Instance?.PopupClaim is { } claim)
            claim.ShowPopup2().GetReward(items, why, where, caption: ScriptLocalization.msg_offerwall_reward);
        else RewardDesk.Claim(items, why, where);
    }

    protected override void OnWake()
    {
        // A level that is on its way keeps the day that it was chosen on: the next visit begins the new one.
        Listen(SecondTicker.NewDay, _ =>
        {
            if (!LoadingSceneManager.isLoadingScene) ChangeDataByDate();
        });
        World.Paused += OnPaused;
        GameContext.isInGameCampaign = false;
        Flight.Choose(Flight.Current with { Road = CacheGame.GetDifficultCampaign(), Level = CacheGame.GetCurrentLevel() });
        SoundManager.ConfigBgHome();
        CheckPremiumPack();
        ResetBooster();
    }

    protected override void OnStart()
    {
        Messages.Send(MessageID.ON_HOME_START);
        Flight.Choose(Flight.AtHome);
        Run(ReadyClickButtonShowPopup());
        SoundManager.PlayHomeBG();
        ChangeBackground.Instance?.ShowLevel(CacheGame.GetMaxLevel3Difficult());
        Delay(SecondsToNewDay, ChangeDataByDate, Clock.Real);
        RememberVersion();
        foreach (var line in ISideLine.All) line.Close();
        if (CachePvp.isConnectServer) new CSSceneLoaded { sceneIndex = 0 }.Send(false);
        SCOfferWallReward.Ask();
    }

    protected override void OnDestroy() => World.Paused -= OnPaused;

    private static IEnumerator ReadyClickButtonShowPopup()
    {
        GameContext.readyClickShowPopup = false;
        yield return Wait.RealSeconds(SecondsToRest);
        GameContext.readyClickShowPopup = true;
    }

    private static void Show(IReadOnlyList<IReward> got, string title)
    {
        if (got.Count == 0 || HomeUIManager.IsStartupHeldBack) return;
        UnaskedPopups.Remember(StartupQueue.Reward, typeof(PopupRewardItem));
        HomeUIManager.Instance?.Run(ShowWhenFree(got, title));
    }

    /// <summary>What the player has got already: a lesson or another gift comes first.</summary>
    public static IEnumerator ShowWhenFree(IReadOnlyList<IReward> got, string title)
    {
        yield return Wait.RealSeconds(SecondsToGift);
        yield return Wait.While(() => HomeWays.IsBusy || TutorialManager.HoldsInput || PopupRewardItem.IsTelling);
        PopupRewardItem.titleBonus = title;
        HomeUIManager.Instance?.GetPopup<PopupRewardItem>()?.AutoClaim(false).SetRewards(got).ShowPopup();
    }

    private static void OnPaused(bool paused)
    {
        if (!paused) TimeServer.Get(TimeServer.CountTimeRemainDay);
    }

    /// <summary>Its end stays stored: on a wrong date the pack only rests.</summary>
    private static void CheckPremiumPack()
    {
        var left = OrrinCacheGame.GetPremiumPackTimeExpiredTime() - WallClock.Now;
        var runs = left > TimeSpan.Zero && left <= LongestPremium;
        if (runs == OrrinCacheGame.IsAlreadyPurchasePremiumPack()) return;

        OrrinCacheGame.SetAlreadyPurchasePremiumPack(runs ? 1 : 0);
        // It is nothing that the player did: without a line it must not make this save look further than another machine's.
        if (CachePvp.isConnectServer) UpdateDataHandler.Instance.Add(PlayerDataKey.ALREADY_PURCHASE_PREMIUM_PACK, runs ? "1" : "0").Send();
    }

    /// <summary>From the third version on, the server hears which ones this save has seen. A desktop has no platform name here.</summary>
    private static void RememberVersion()
    {
        var entry = $"-{AppConfig.Version}-{AppConfig.buildId}";
        var history = AnticheatCache.GetLogVersion().Split(';', StringSplitOptions.RemoveEmptyEntries);
        if (history.LastOrDefault() == entry) return;

        history = [.. history, entry];
        if (history.Length > 2) new CSLogVersion { listVersion = [.. history] }.Send(false);
        AnticheatCache.SetLogVersion(string.Join(';', history));
    }
}
