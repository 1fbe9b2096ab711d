using Simple;

namespace Quorvel.Game.Modes;

/// <summary>
/// The competition's screens with made-up players, by their names; "Board1", "Board4" and "Board7" show the board in that round, "Board1-bets" as somebody
/// sees it who only bets; "CompetitionFlight".
/// </summary>
public sealed class CompetitionExhibits : IExhibitFamily
{
    private const int OwnMatch = 9;

    private static readonly RewardInfo[] Prizes = [new(ItemTypeEnum.Gem, 1000), new(ItemTypeEnum.Gold, 200_000), new(ItemTypeEnum.AircraftGeneralCard, 100),
        new(ItemTypeEnum.Frame, 5, "14")];

    public bool Show(string name)
    {
        Action? show = name switch
        {
            nameof(PopupPvpCompetition) => () => Open<PopupPvpCompetition>(3),
            "CompetitionBets" => () => Open<PopupPvpCompetition>(3, seat: 70),
            "CompetitionDecided" => () => Open<PopupPvpCompetition>(7),
            nameof(PopupPvpCompetitionBoard) or "Board1" => () => Open<PopupPvpCompetitionBoard>(1),
            "Board1-bets" => () => Open<PopupPvpCompetitionBoard>(1, seat: 70),
            "Board4" => () => Open<PopupPvpCompetitionBoard>(4),
            "Board7" => () => Open<PopupPvpCompetitionBoard>(7),
            nameof(PopupPvpCompetitionProgress) => () => Open<PopupPvpCompetitionProgress>(7),
            nameof(PopupPvpCompetitionGuess) => () => Open<PopupPvpCompetitionGuess>(1, seat: 70),
            "CompetitionWonBets" => () => Open<PopupPvpCompetitionGuess>(2, seat: 70),
            "CompetitionLastBets" => () =>
            {
                var room = Room(6, seat: 70);
                Center.Instance.Add(new PvpCompetitionGuessData { newRound = 1, listGuess = [1, 0], betRewards = [] });
                room.GetPopup<PopupPvpCompetitionGuess>()!.ShowPopup();
            },
            "CompetitionPastBets" => () =>
            {
                var room = Room(2, seat: 70);
                Center.Instance.Add(new PvpCompetitionGuessData { rewardPreviousGuess = [.. Prizes[..2]] });
                room.GetPopup<PopupPvpCompetitionGuess>()!.ShowPopup();
            },
            nameof(PopupPvpCompetitionPrepare) => () => Match(isOwn: true),
            "CompetitionMatch" => () => Match(isOwn: false),
            nameof(PopupPvpCompetitionLeaderBoard) => Leaders,
            nameof(PopupPvpCompetitionRewardInfo) => () =>
            {
                Open<PopupPvpCompetition>(3, 1);
                new SCPvpCompetitionRewardSeason
                {
                    rewardTop1 = [.. Prizes], rewardTop2 = [.. Prizes], rewardTop3_4 = [.. Prizes], rewardTop5_8 = [.. Prizes],
                    rewardTop9_64 = [.. Prizes[..3]]
                }.OnData();
            },
            nameof(PopupPvpCompetitionReward) => () =>
            {
                var popup = Room(3, 1).GetPopup<PopupPvpCompetitionReward>()!;
                foreach (var (slot, prize) in popup.listReward.Zip(Prizes)) PopupPvpCompetitionRewardInfo.Show(slot, prize.CreateRewardDisplay()!);
                popup.lStartIn.Text = CompetitionTexts.Countdown(5000, isToStart: true);
                popup.ShowPopup();
            },
            nameof(PopupPvpCompetitionSeasonReward) =>
                () => Room(3, 1).GetPopup<PopupPvpCompetitionSeasonReward>()!.SetDataEndSeason([.. Prizes], 1, Short(SamplePlayers.Take(1)[0])).ShowPopup(),
            "CompetitionFlight" => Fly,
            "CompetitionSections" =>
                () => Sections("CompetitionSection", new TopSectionCompetitionInfo { top = 1 }, new TopSectionCompetitionInfo { indicate = 2, top = 4 }),
            "CompetitionLeaderSections" =>
                () => Sections("CompetitionLeaderSection", new TopSectionLeaderBoardPvpCompetition { top = 1 },
                    new TopSectionLeaderBoardPvpCompetition { indicate = 1, top = 4 }),
            _ => null,
        };
        show?.Invoke();
        return show != null;
    }

    private static void Open<T>(int round, int seat = 19) where T : PopupBase => Room(round, seat).GetPopup<T>()!.ShowPopup();

    private static PopupRoom Room(int round, int seat)
    {
        (CachePvp.Code, CachePvp.Name, CachePvp.PlayerLevel) = ("100042", "Ada", DuelLadder.At(1237));
        var board = BoardAt(round, isSeated: seat <= PvpCompetitionData.LastSeat);
        (WexoCacheGame.roundPvpCompetition, WexoCacheGame.rankStartpvpCompetition, WexoCacheGame.timeMatchPvpCompetition) = (round, seat, 1);
        var own = board.MatchesOf(round).FindIndex(match => match.SideOf(CachePvp.Code) != null);
        WexoCacheGame.idMatchPvpCompetition = own;
        Center.Instance.Add(new PvpCompetitionData
        {
            rank = seat, season = 12, canPlay = seat <= PvpCompetitionData.LastSeat ? 1 : 0, timeRemain = 400_000, pvpCompetitionInfo = board,
            old_Champion = Short(SamplePlayers.Take(2)[1]),
        });
        Center.Instance.Add(round == 1 ? new PvpCompetitionGuessData
            {
                newRound = 1, listGuess = [1, 0, 2, .. new int[29]], betRewards = [[new(ItemTypeEnum.Gold, 3000), new(ItemTypeEnum.Gem, 2)]]
            }
            : new PvpCompetitionGuessData
            {
                round = 1, confirmGuess = 1, listGuess = [1, 1, 2, 2, .. new int[28]], rewardPreviousGuess = [new(ItemTypeEnum.Gold, 3000)]
            });
        var room = PopupRoom.Open();
        var clocks = Center.Instance.GetOrCreate<ScheduleManager>()!;
        clocks.AddOverride(SCPvpCompetitionHome.EndOfRound, 40_000, null, null);
        clocks.AddOverride(SCPvpCompetitionHome.EndOfSeason, 400_000, null, null);
        return room;
    }

    private static PvpCompetitionInfo BoardAt(int round, bool isSeated)
    {
        List<PvpCompetitionPlayer> standing = [.. SamplePlayers.Take(PvpCompetitionData.LastSeat)
            .Select((player, place) => new PvpCompetitionPlayer { player = Short(player), rank = place + 1 })];
        if (isSeated) standing[2 * OwnMatch].player = new ShortPlayerInfo { name = "Ada", code = CachePvp.Code, avatar = "UI_Avt_3", frameId = 2 };
        var rounds = new List<PvpCompetitionMatch>[PvpCompetitionInfo.Rounds];
        for (var stage = 1; stage <= PvpCompetitionInfo.Rounds; stage++)
        {
            rounds[stage - 1] = [];
            if (stage > round) continue;
            rounds[stage - 1] = [.. standing.Chunk(2).Select((pair, place) =>
            {
                // The own side wins, else the first.
                int[] results = stage >= round ? [0, 0] : pair[1].player!.code == CachePvp.Code ? [-1, 1] : [1, -1];
                return new PvpCompetitionMatch { iDmatch = place, player1 = Side(pair[0], results[0]), player2 = Side(pair[1], results[1]) };
            })];
            standing = [.. rounds[stage - 1].Select(match => match.Winner ?? match.player1!)];
        }
        return new()
        {
            round = round, timeEndRound = round == PvpCompetitionInfo.Decided ? 0 : 40_000, listPlayerTop = SamplePlayers.Take(10),
            pvpCompetitionMatchRound1 = rounds[0], pvpCompetitionMatchRound2 = rounds[1], pvpCompetitionMatchRound3 = rounds[2],
            pvpCompetitionMatchRound4 = rounds[3], pvpCompetitionMatchRound5 = rounds[4], pvpCompetitionMatchRound6 = rounds[5],
        };
    }

    private static PvpCompetitionPlayer Side(PvpCompetitionPlayer side, int result)
    {
        int[] ships = [6, 1, 3, 7, 0, 2, 8, 9, 10];
        return new()
        {
            player = side.player, rank = side.rank, result = result, timePlay = result == 0 ? 1 : 3,
            aircraftUseData = [.. ships.Select(type => new AircraftUseData { aircraftType = type, aircraftRank = type == 0 ? 0 : 4 })],
            score = result == 0 ? [48_200, 0, 0] : result > 0 ? [48_200, 39_100, 52_000] : [44_100, 41_000, 12_300],
        };
    }

    private static ShortPlayerInfo Short(Player player) =>
        new() { name = player.name, code = player.code, avatar = player.currentAvatar, frameId = player.currentFrame };

    private static void Match(bool isOwn)
    {
        var popup = Room(isOwn ? 1 : 2, 19).GetPopup<PopupPvpCompetitionPrepare>()!;
        var match = PvpCompetitionData.Now!.pvpCompetitionInfo!.MatchesOf(1)[isOwn ? OwnMatch : 2];
        popup.ResetBoolMyData(1).SetShowPowerBuff(isOwn).SetDataCompetition1(match.player1, !isOwn).SetDataCompetition2(match.player2, !isOwn).ShowPopup();
    }

    /// <summary>The pilot flies a play with the saved squads' ships.</summary>
    private static void Fly()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PvpCompetition));
        (WexoCacheGame.timePlayPvpCompetition, WexoCacheGame.timeMatchPvpCompetition) = (120, 1);
        WexoCacheGame.listAircraftUseDataPvpCompetition = [new() { aircraftType = 1, aircraftRank = 1 }];
        LoadingSceneManager.Instance.LoadSceneBaseLevel("PVPCompetition", Flight.Current);
        LoadingSceneManager.Instance.Delay(5, () => MainScene.Instance?.Object.Add<Pilot>(), Clock.Real);
    }

    private static void Leaders()
    {
        Open<PopupPvpCompetitionLeaderBoard>(3);
        PopupRoom.Instance!.Delay(0.4f, () => new SCLeaderBoardPvpCompetition { listPlayers = SamplePlayers.Take(64) }.OnData(), Clock.Real);
    }

    /// <summary>The headers, which no list of the game has.</summary>
    private static void Sections(string header, Lindro.SectionData first, Lindro.SectionData second)
    {
        Leaders();
        PopupRoom.Instance!.Delay(0.6f, () =>
        {
            var list = PopupRoom.Instance.GetPopup<PopupPvpCompetitionLeaderBoard>()!.list;
            (list.sectionPrefab, list.sectionData) = (Templates.Get(header), [first, second]);
            list.Init();
        }, Clock.Real);
    }
}
