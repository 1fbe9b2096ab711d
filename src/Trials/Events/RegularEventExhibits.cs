/*
 * Shows the daily and weekly events, login calendars and upgrade shop in sample states. Show
 * splits the name at the dash and picks an action; most actions first fill an event, by a faked
 * server message, a wrapper or the saved game, and then open a popup or spawn a template. Open
 * joins these steps for popups with tabs. What a server would answer later, such as a leaderboard,
 * is sent after a short delay in real time, when the popup is already up.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>
/// The events of every day and week in the middle of a run. A popup's name, with a tab after a dash where it has some: Popup_Event_Weekly-info,
/// PopupEvent7Days-gems, Popup_Event_Upgrade-perks, SubEvent-login, SubEvent-slot_machine. Other states: Popup_Daily_Event-running and -won,
/// Popup7DaysLogin-video, ClosedUpgradeShop, SlotJackpot, MedalToast. Also SeasonCalendar, PilotEvent14Days, OlderLoginCells and RegularEventIcons.
/// </summary>
public sealed class RegularEventExhibits : IExhibitFamily
{
    /// <summary>
    /// About 4.6 days. Shorter times are fractions of it, such as a quarter for the open upgrade
    /// shop.
    /// </summary>
    private const long SecondsLeft = 400_000;
    /// <summary>
    /// The wait before a faked answer or a follow-up step, so that the popup or page is on screen
    /// first.
    /// </summary>
    private const float SecondsToAnswer = 0.4f;

    public bool Show(string name)
    {
        // Null when the name has no dash, which the actions read as "no tab" or "no special
        // state".
        var tab = name.Split('-').ElementAtOrDefault(1);
        Action? show = name.Split('-')[0] switch
        {
            nameof(Popup_Daily_Event) => () => ShowRace(tab),
            nameof(Popup_Event_Weekly) => () => Open<Popup_Event_Weekly>(StartWeek, tab),
            nameof(PopupEvent7Days) => () => Open<PopupEvent7Days>(StartFirstWeek, tab),
            nameof(Popup_Event_Upgrade) => () => Open<Popup_Event_Upgrade>(() => StartUpgrades(isOpenShop: true), tab),
            "ClosedUpgradeShop" => () => Open<Popup_Event_Upgrade>(() => StartUpgrades(isOpenShop: false), "shop"),
            "SlotJackpot" => ShowJackpot,
            "MedalToast" => ShowMedalToast,
            nameof(Popup7DaysLogin) => () => Open<Popup7DaysLogin>(ComeOnThirdDay, null).Find("video")!.Active = tab == "video",
            nameof(Popup30DaysLogin) => () => Open<Popup30DaysLogin>(() => OrrinCacheGame.SetRewardIndexOf30Days(9), null),
            nameof(PopupWelcomeGift) => () => Get<PopupWelcomeGift>().ShowPopup2()
                .GetReward([new((int)ItemTypeEnum.Gem, 200), new((int)ItemTypeEnum.Drone, 2), new((int)ItemTypeEnum.Wing, 0)], Why_SourceSink.StartVip,
                    Where_SourceSink.StartGame),
            "SubEvent" => () => ShowSubEvent(Enum.Parse<EData.Type>(tab ?? nameof(EData.Type.login))),
            "SeasonCalendar" => ShowSeasonCalendar,
            "OlderLoginCells" => ShowOlderCells,
            nameof(PilotEvent14Days) => () => Templates.Spawn(name),
            "RegularEventIcons" => ShowIcons,
            _ => null,
        };
        show?.Invoke();
        return show != null;
    }

    /// <summary>
    /// The event began two days ago, so today is its third day. Progress and stage of the missions
    /// go side by side: 16 numbers in one, and 6 plus 10 zeros in the other. Keep the lengths equal
    /// when adding a mission.
    /// </summary>
    internal static void StartFirstWeek() => new SCEvent7Day
    {
        timeServer = Now, client = new()
        {
            forceUpdate = true, remainTimeEnd = SecondsLeft, remainTimeEndReward = SecondsLeft / 2, day = (int)TimeServer.ToDay,
            dayStart = (int)TimeServer.ToDay - 2,
            score = 340, checkpointGem = 1400, purchase = 2, progressMission = [3, 11, 7, 640, 2, 1, 2, 14, 0, 3, 9000, 0, 4, 0, 0, 0],
            stageMission = [2, 2, 1, 2, 2, 1, .. new int[10]],
            timeDaily = new int[7], timeSupply = [0, 1, 0, 0, 0, 0], timeBox = [1, .. new int[6]], timeChallenge = [1, 1, .. new int[6]],
            checkPointReward = [1, .. new int[6]],
        },
    }.OnData();

    private static long Now => TimeServer.totalSeconds * 1000;

    private static T Get<T>() where T : class, IPopup => PopupRoom.Open().GetPopup<T>()!;

    /// <summary>
    /// The event is filled before the popup is fetched, so that the popup finds its data. The
    /// popup's object is returned for callers that change something more, as Popup7DaysLogin does
    /// with its video button.
    /// </summary>
    private static SceneObject Open<T>(Action start, string? tab) where T : BasePopup<T>
    {
        start();
        var popup = Get<T>().ShowPopup2().Object;
        // The tab "info" opens the child "infoPage", which must exist and carry an ITab.
        if (tab != null) popup.Need<TabSelector>().Open(popup.Find(tab + "Page")!.Need<ITab>());
        // The "board" tab also needs rankings, which come later like an answer to its request.
        if (tab == "board") Tweens.Later(SecondsToAnswer, LeaderboardExhibits.EventBoards, Clock.Real);
        return popup;
    }

    private static void ShowRace(string? state)
    {
        // The rank counts from 1, so the player's own row is at index 1 of the ranking.
        const int Race = DailyEventType.half_hour, OwnRank = 2;
        var races = Center.Instance.GetOrCreate<DailyEventCenter>()!.server;
        (races.timeRemainRegister[Race], races.timeNextRegister[Race]) = (95, SecondsLeft / 10);
        // Any other state, and none at all, leaves the player outside the race.
        races.statePlayer[Race] = state switch { "running" => DailyStatePlayer.playing, "won" => DailyStatePlayer.done, _ => DailyStatePlayer.zero };
        Get<Popup_Daily_Event>().Set(Race).ShowPopup();
        // Without a state the popup shows registration alone, and no leaderboard is sent.
        if (state == null) return;

        // A won race has no time left, while a running one has 1200 seconds, or 20 minutes.
        var board = new SCDailyEventLeaderBoard { missionData = new() { key = "kill_most_enemies", timeRemain = state == "won" ? 0 : 1200 } };
        // The player's own row is taken from the filled ranking, so both show the same name and
        // score.
        board.player = LeaderboardExhibits.Filled(board, LeaderboardType.daily_event_half_hour, OwnRank).topRanking![OwnRank - 1];
        Tweens.Later(SecondsToAnswer, board.OnData, Clock.Real);
    }

    private static void ShowMedalToast()
    {
        // The week has to run first: the delayed call takes IWeeklyMedals.Running for granted. The
        // banners are spawned before the medals come, so that they are there to react.
        StartWeek();
        Templates.Spawn("HomeBanners", PopupRoom.Open().Object);
        Tweens.Later(SecondsToAnswer, () => IWeeklyMedals.Running!.Add(120, Why_SourceSink.Event, Where_SourceSink.Event, ""), Clock.Real);
    }

    private static void ComeOnThirdDay()
    {
        // Two days are counted and claimed, and the last login is put at day 0 instead of today,
        // which leaves today as the third day still to be counted.
        CacheGame.SetTotalDayLogin(2);
        CacheGame.SetLastDayLogin(0);
        foreach (var day in (int[])[1, 2]) CacheGame.SetStatusClaimDailyLogin(day, SevenDayLogin.Claimed);
    }

    private static void StartWeek()
    {
        // Four plain rewards and one card make a group of five, and three groups give the 15
        // rewards that the 15 medal steps need.
        RewardInfo[] plain = [new(ItemTypeEnum.Gold, 2000), new(ItemTypeEnum.Gem, 20), new(ItemTypeEnum.Energy, 400), new(ItemTypeEnum.KeyGolden, 2)];
        new SCWeeklyEvent
        {
            // The steps rise by 180. With 1240 medals six are reached (1080) and the seventh
            // (1260) is not. Four are received, so the fifth and sixth wait to be claimed.
            timeServer = Now, client = new() { forceUpdate = true, medal = 1240, listReceived = [1, 1, 1, 1] },
            server = new()
            {
                state = 1, remainTime = SecondsLeft, listMedalRequired = [.. Enumerable.Range(1, 15).Select(step => step * 180)],
                listReward = [.. plain, new("Splasher", 20, "Drone6Card"), .. plain, new("WingOfDestruction", 25, "Wing4Card"), .. plain,
                    new("StarBomb", 40, "Aircraft8Card")],
                listKeyIAP = ["inapp_event_2_usd", "inapp_event_10_usd", "inapp_event_20_usd"], listNumberIAP = [150, 900, 2000],
            },
        }.OnData();
    }

    internal static void StartUpgrades(bool isOpenShop)
    {
        // The two ships are unlocked and levelled before the event starts, so that it opens on
        // ships the player owns.
        foreach (var ship in (int[])[24, 25])
        {
            CacheGame.SetZizurShipIsUnlockedRuvoQB(ship, 1);
            CacheGame.SetZizurShipLevelRuvoQB(ship, 34);
        }
        List<int> scores = [5, 10, 20, 30, 45, 60, 75, 90];
        // An open shop has 100,000 seconds left and no next opening; a closed one has none left
        // and opens in 50,000. One of the two times is 0 in either state.
        Center.Instance.GetOrCreate<WrapperUpgrade>()!.Initialize(
            new()
            {
                level = [scores, scores, scores, scores], itemShopsTab0 = Packs(), itemShopsTab1 = Packs(), itemShopsTab2 = Packs(), itemShopsTab3 = Packs(),
                isOpenShop = isOpenShop, remainTimeShop = isOpenShop ? SecondsLeft / 4 : 0, nextTimeShop = isOpenShop ? 0 : SecondsLeft / 8,
            },
            new() { forceUpdate = true, remainTimeEndEvent = SecondsLeft, packTime1 = [1, 0, 0, 0, 0], packTime2 = new int[5] });

        // Each call builds new packs, so the four tabs share no pack. The division is whole, so
        // buyNum is 0 for sizes 1 and 10, and 1 for 50. Rewards follow the eight scores: score 5
        // in size 10 gives 5 * 10 * 40 = 2000 gold. Those for scores 5 and 10 are already claimed.
        List<ItemShop> Packs() => [.. ((int[])[1, 10, 50]).Select(size => new ItemShop
        {
            productID = $"inapp_event_{size}_usd", vip = size, buyNum = size / 50,
            rewards =
                [.. scores.Select(score => new RewardInfo(ItemTypeEnum.Gold, score * size * 40,
                    score < 20 ? UpgradeServer.Claimed : UpgradeServer.Unclaimed))],
        })];
    }

    private static void StartSubEvents()
    {
        // The rewards run from day 1 to MAX_STREAK, one for each day that the streak can reach.
        new WrapperSurpriseLogin(new()
        {
            remainTime = SecondsLeft, dayLogin = 4, dayLoginReward = 2, dayStreak = 4, dayStreakReward = 3, rewardStreak = new(ItemTypeEnum.Gem, 20),
            rewards = [.. Enumerable.Range(1, WrapperSurpriseLogin.MAX_STREAK).Select(ThirtyDayLogin.RewardOf)],
        }).Register();
        // The two packs scale with their price: size 5 gives 10 cards and 5 tickets, size 20 gives
        // 40 and 20.
        new WrapperSlotMachine(new()
        {
            remainTime = SecondsLeft, tickFreeTime = 9000, tickBuy = 3, cards = [1, 2, 3, 5, 10, 30, 100],
            packs = [.. ((int[])[5,
                20]).Select(size => new ItemShop
                {
                    productID = $"inapp_event_{size}_usd", rewards = [new(ItemTypeEnum.Wing7Card, 2 * size), new(ItemTypeEnum.EventTicket, size)]
                })],
        }).Register();
    }

    /// <summary>
    /// Both events are registered whichever page is asked for, and before SetEvent chooses the
    /// page.
    /// </summary>
    private static PopupEvent2020 ShowSubEvent(EData.Type type)
    {
        StartSubEvents();
        return Get<PopupEvent2020>().SetEvent(type).ShowPopup2();
    }

    private static void ShowJackpot()
    {
        // The page may be inactive, so the search includes those. Single throws unless there is
        // exactly one.
        var page = ShowSubEvent(EData.Type.slot_machine).Object.GetAll<SubEventSlotMachine>(alsoInactive: true).Single();
        // Twice the usual wait, so that the page has settled before its mask goes and the effect
        // plays.
        Tweens.Later(2 * SecondsToAnswer, () =>
        {
            page.mask.Active = false;
            page.lucky777.Play();
        }, Clock.Real);
    }

    private static void ShowIcons()
    {
        // The home popup draws from events that are running, so the three starts come before it.
        StartWeek();
        StartUpgrades(isOpenShop: true);
        StartSubEvents();
        Get<Popup_Event_Home_2022>().Active();
    }

    private static void ShowSeasonCalendar()
    {
        // The reward list has 15 places, three ones and twelve zeros, to fit the calendar's 15
        // days.
        new SCEvent15Login
        {
            type = (int)define.login_event_type.module_of_summer,
            event15Login = new()
            {
                forceUpdate = true, day = (int)TimeServer.ToDay, dayClaim = 4, streak = 4, remainTime = SecondsLeft, reward = [1, 1, 1, .. new int[12]]
            },
        }.OnData();
        Templates.Spawn("SeasonCalendarShow", PopupRoom.Open().Object);
    }

    private static void ShowOlderCells()
    {
        StartFirstWeek();
        ComeOnThirdDay();
        // Today is counted after the two earlier days are written, so that the count builds on
        // them.
        SevenDayLogin.CountToday();
        var days = Templates.Spawn("OlderLoginCellsShow", PopupRoom.Open().Object).GetAll<ThirtyDaysItem>().ToList();
        // Days count from 1 and cells from 0, so cell 0 gets day 1.
        foreach (var (i, cell) in days.Index()) cell.InitData(i + 1);
        // These four looks are set after InitData, so that they replace what it chose. The
        // template must hold at least four cells, or the index throws.
        days[0].SetAsClaimed();
        days[1].SetAsClaimedToDay();
        days[2].SetAsCurrentReward();
        days[3].SetAsNormal();
    }
}
