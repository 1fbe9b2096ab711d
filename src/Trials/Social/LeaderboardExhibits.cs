/*
 * Opens leaderboard and live score screens and answers them with made-up replies. Show splits the
 * name at its dashes, picks an action and runs it, while the replies mostly follow after a short
 * delay, as they would from a server. Popups go through Open, which prepares, shows and then
 * answers; bare panels and lists are placed on a page by OnPage. EventBoards sends replies for
 * many events at once, each filled with players and prizes by Filled.
 */
namespace Quorvel.Game.Social;

/// <summary>The boards with made-up players on them: "Ranking-home" (pvp, _2v2, tournament), "EventBoard-UISummerLeaderboard" and those named below.</summary>
public sealed class LeaderboardExhibits : IExhibitFamily
{
    /// <summary>
    /// Real seconds between showing a screen and answering it. The Thanksgiving season board waits
    /// twice, once before its tab is switched and once more after, so its data arrives after about
    /// 0.8 seconds.
    /// </summary>
    private const float SecondsToAnswer = 0.4f;

    /// <summary>
    /// Builds a new list at each read, so no two replies share one.
    /// </summary>
    private static List<RewardInfo> Prize => [new(ItemTypeEnum.Gem, 120), new(ItemTypeEnum.Gold, 25_000), new(ItemTypeEnum.KeyMystic, 3)];

    public bool Show(string name)
    {
        // The number of parts counts as well as their text: "Ranking" alone matches nothing, and
        // "ThanksgivingBoard" and "ThanksgivingBoard-season" are separate cases. For "Ranking-pvp"
        // the second part goes to popup.Take, and the reply is then chosen by the mode the popup
        // holds when the answer is due.
        Action? show = name.Split('-') switch
        {
            ["Ranking", var mode] => () => Open<PopupLeaderboard>(popup => popup.Take(mode), popup => Players(popup.mode)),
            ["RankingNewbie"] => () => Open<PopupLeaderboard>(AsNewbie, _ => Newbies()),
            ["RankingFriends"] => Friends,
            ["NewbiePrize" or nameof(PopupLeaderboardNewbieReward)] => () =>
                Open<PopupLeaderboardNewbieReward>(_ => new SCNewbieRankReward { rank = 7, rewards = Prize }.OnData(), _ => { }),
            ["EventBoard", var panel] => () => Panel(panel),
            ["BoardPieces"] => Pieces,
            ["LiveScore" or nameof(PopupLiveScore)] => () => Open<PopupLiveScore>(_ => CachePvp.LoadLiveScore = LiveScoreKind.TYPE_PVP, _ => Matches()),
            ["LiveScore2v2"] => () => Open<PopupLiveScore>(_ => CachePvp.LoadLiveScore = LiveScoreKind.TYPE_PVP_2VS2, _ => Matches()),
            ["MidAutumnBoard"] => () => Popup<PopupMidAutumnLeaderboard>(),
            ["ThanksgivingBoard"] => () => Popup<Popup_Thanksgiving_Leaderboard>(),
            ["ThanksgivingBoard", "season"] => () => Open<Popup_Thanksgiving_Leaderboard>(_ => { }, board =>
            {
                board.Object.Find("seasonTab")!.Need<Toggle>().On = true;
                board.Delay(SecondsToAnswer, EventBoards, Clock.Real);
            }),
            ["UpgradeBoard"] => () => Popup<Popup_Event_Upgrade_Leaderboard>(),
            _ => null,
        };
        show?.Invoke();
        return show != null;
    }

    /// <summary>
    /// What the popup needs while it is being shown belongs in prepare, such as the newbie prize or
    /// CachePvp.LoadLiveScore. What should reach a popup already on screen belongs in answer.
    /// </summary>
    private static void Open<T>(Action<T> prepare, Action<T> answer) where T : PopupBase
    {
        var room = PopupRoom.Open();
        var popup = room.GetPopup<T>()!;
        prepare(popup);
        popup.ShowPopup();
        room.Delay(SecondsToAnswer, () => answer(popup), Clock.Real);
    }

    private static void Popup<T>() where T : PopupBase => Open<T>(_ => { }, _ => EventBoards());

    private static SceneObject OnPage(string template)
    {
        var page = Templates.Spawn("FullPage", PopupRoom.Open().Object);
        page.Child("title")!.Need<Label>().Term = "leaderboard";
        page.Child("body")!.Need<Widget>().Top = 200;
        return Templates.Spawn(template, page.Child("body"));
    }

    private static void Panel(string template)
    {
        // The event is set to playing and its first week started before the panel is spawned, so
        // the panel finds a running event from its first moment.
        Simple.Center.Instance.GetOrCreate<DailyEventCenter>()!.server.statePlayer[0] = DailyStatePlayer.playing;
        RegularEventExhibits.StartFirstWeek();
        OnPage(template).Need<Widget>().Delay(SecondsToAnswer, EventBoards, Clock.Real);
    }

    private static void Players(LeaderboardMode mode)
    {
        // The number tells the reply which board it is for: pvp gives 1 and _2v2 gives 10, and a
        // mode not named here falls to 7.
        var type = mode switch { LeaderboardMode.home => 4, LeaderboardMode.pvp => 1, LeaderboardMode._2v2 => 10, _ => 7 };
        new SCLeaderboard { leaderboard = new(type, SamplePlayers.Take(100)) }.OnData();
    }

    /// <summary>
    /// Replaces the popup's own newbie check with one that is true for anyone, before the popup is
    /// shown.
    /// </summary>
    private static void AsNewbie(PopupLeaderboard popup)
    {
        popup.SetMode(LeaderboardMode.home);
        popup.IsNewbie = () => true;
    }

    /// <summary>
    /// The player's rank, 57, lies past the 40 players listed but inside the last band, "11 - 100".
    /// The bands' prizes shrink: three rewards, then gems and gold, then the gold alone.
    /// </summary>
    private static void Newbies() => new SCLeaderboardNewbie
    {
        players = SamplePlayers.Take(40), myRank = 57, remainSeconds = 400_000, ranks = ["1 - 3", "4 - 10", "11 - 100"], rewards1 = Prize,
        rewards2 = Prize[..2], rewards3 = Prize[1..2],
    }.OnData();

    private static void Friends()
    {
        var list = OnPage("FriendBoardList").Need<InfiniteListPopulatorFacebook>();
        // The players must be in the list before it is told that they have loaded; the sections
        // are built last. No delay is needed, as nothing here waits for a reply.
        list.listFacebookPlayer = SamplePlayers.Take(40);
        list.LoadedCacheFacebookRank();
        list.ThreeSections();
    }

    private static void Pieces()
    {
        var shelf = OnPage("BoardPiecesShow");
        // Zip stops at the shorter side, so a fourth effect on the shelf would be left as it is.
        foreach (var (effect, tier) in shelf.GetAll<EffectVipLeaderboard>(alsoInactive: true).Zip((string[])["gold", "silver", "bronze"]))
            effect.SetData(tier);
        var list = shelf.GetInChildren<Lindro.InfiniteList>(alsoInactive: true)!;
        // The sections are set before ShowBoard fills the list: one for the top 3, and one that
        // starts its indication at 3.
        list.sectionData = [new TopSectionLeaderBoard { top = 3 }, new TopSectionLeaderBoard { indicate = 3 }];
        list.ShowBoard(Filled(new SCLeaderBoardBase(), LeaderboardType.lunar_event), _ => { });
    }

    // Each screen takes its own out of these.
    internal static void EventBoards()
    {
        // The whole set is built before the first reply goes out. The Thanksgiving reply appears
        // twice, filled once as daily and once as season. A new event board has to be added here
        // to get data through Popup or Panel.
        SCEventBoard[] boards =
        [
            Filled(new SCChristmas2022_Leaderboard(), LeaderboardType.christmas_event),
            Filled(new SCHalloween2022_Leaderboard(), LeaderboardType.halloween_event),
            Filled(new SCSummer2022_Leaderboard(), LeaderboardType.summer_event),
            Filled(new SCZeziRuvuzed2022_Leaderboard(), LeaderboardType.zezi_ruvuzed_event),
            Filled(new SCLunar_LeaderBoard(), LeaderboardType.lunar_event), Filled(new SCLeaderBoardEventWeekly(), LeaderboardType.weekly_event),
            Filled(new SCGaChaChristmas_Leaderboard(), LeaderboardType.ga_cha_christmas_event),
            Filled(new SCMidAutumnLeaderboard(), LeaderboardType.mid_autumn),
            Filled(new SCThanksgivingLeaderboard(), LeaderboardType.thanksgiving_daily),
            Filled(new SCThanksgivingLeaderboard(), LeaderboardType.thanksgiving_season),
            Filled(new SC7DaysLeaderboard { timeRemain = 30_000 }, LeaderboardType.event_7_day_campaign_day),
            Filled(new SCLeaderBoardUpgradeEvent { leaderboardType = 25 }, LeaderboardType.upgrade_event_upgrade_t1),
            Filled(new SCDailyEventLeaderBoard { missionData = new() { key = "kill_enemies_fastest", value = 1500, timeRemain = 1200 } },
                LeaderboardType.daily_event_half_hour),
        ];
        foreach (var board in boards) board.OnData();
    }

    /// <summary>
    /// The type is written only on boards derived from SCLeaderBoardBase; others skip that line.
    /// Medals fall with rank by integer division, 48,000 for rank 1 and 6,857 for rank 7, so a
    /// ranking of 0 would throw. The player's code goes on the entry whose ranking equals ownRank;
    /// if none does, the player isn't on the board. Of the eight prize tiers, the first adds 300
    /// gems and the last 37. Use the board that is returned, as Pack has the last word.
    /// </summary>
    internal static SCEventBoard Filled(SCEventBoard board, LeaderboardType type, int ownRank = 7)
    {
        (board as SCLeaderBoardBase)?.leaderboardType = (int)type;
        board.topRanking = [.. SamplePlayers.Take(50).Select(player => new LeaderBoardEventPlayerInfo
        {
            rank = player.ranking, medal = 48_000 / player.ranking,
            info = new()
            {
                code = player.ranking == ownRank ? CachePvp.Code : player.code, name = player.name, avatar = player.currentAvatar,
                frameId = player.currentFrame
            },
        })];
        return PrizeTiers.Of(type).Pack(board, [.. Enumerable.Range(1, 8).Select(tier => new RankPrize(0, 2, Prize, new(ItemTypeEnum.Gem, 300 / tier)))]);
    }

    /// <summary>
    /// One reply carries both duels and team rooms, so it serves either kind of live score. Room i
    /// seats sides 2i and 2i + 1, and the even side gets result 1, the odd one -1. Scores repeat
    /// after eight sides, so room 4 shows 300 to 100 like room 0. Room 3 is the only one ended, and
    /// the time left falls from 125 to 62.
    /// </summary>
    private static void Matches()
    {
        var players = SamplePlayers.Take(32);
        int[] scores = [300, 100, 4200, 5150, 0, 0, 9800, 2400];
        new SCLiveScoreJoin
        {
            rooms = [.. Enumerable.Range(0, 8)
                .Select(i => new RoomInfo
                {
                    roomId = $"{i}", state = i == 3 ? RoomInfo.END : RoomInfo.START, timeRemaining = 125 - i * 9,
                    playerResults = [Duellist(2 * i), Duellist(2 * i + 1)]
                })],
            roomDatas = [.. Enumerable.Range(0, 8)
                .Select(i => new CoopPvPRoomData
                {
                    id = $"{i}", state = i == 3 ? CoopPvPRoomData.END : CoopPvPRoomData.START, remainTime = 125 - i * 9, teams = [Team(2 * i), Team(2 * i + 1)]
                })],
        }.OnData();

        PlayerResult Duellist(int i) => new()
        {
            code = players[i].code, name = players[i].name, country = players[i].country, currentAvatar = players[i].currentAvatar, vipPoint = players[i].vip,
            playerLevel = players[i].playerLevel, spaceship = 1 + i % 3, score = scores[i % 8], result = 1 - i % 2 * 2, state = PlayerResult.OUT,
        };

        // Two players to a team: team 15 takes players 30 and 31, which is why 32 are needed.
        CoopPvPTeamData Team(int i) => new()
        {
            score = scores[i % 8], result = 1 - i % 2 * 2,
            members = [.. players[(2 * i)..(2 * i + 2)].Select(player => new CoopPvPPlayerData { player = player })]
        };
    }
}
