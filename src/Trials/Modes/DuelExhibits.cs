namespace Quorvel.Game.Modes;

/// <summary>
/// The duels' screens with made-up players, by their names; "Search2v2", "Result-lose" (win, draw, tournament, 2v2, 2v2lost), "Invitation-Partner", "Match-pvp"
/// (PVP2vs2, Tournament) and "DuelDevTools".
/// </summary>
public sealed class DuelExhibits : IExhibitFamily
{
    private static List<Player> Players => SamplePlayers.Take(12).ConvertAll(player =>
    {
        player.profile = new() { squads = [new() { AircraftType = 6, LeftDroneType = 2, RightDroneType = 4, WingType = 1 },
            new() { AircraftType = 3, LeftDroneType = 1 }, new()], listLevelPlane = [9, 9, 44, 0, 0, 61] };
        return player;
    });

    public bool Show(string name)
    {
        Action? show = name.Split('-') switch
        {
            [nameof(PopupMainPvP1v1)] => Open<PopupMainPvP1v1>,
            [nameof(PopupMainPvP2v2)] => Open<PopupMainPvP2v2>,
            [nameof(PopupPvpDailyReward)] => Open<PopupPvpDailyReward>,
            [nameof(PopupRankReward2v2)] => Open<PopupRankReward2v2>,
            [nameof(PopupCongratulationPVP)] => () => Result<PopupCongratulationPVP>(PlayerResult.WIN, MatchKind.Duel),
            [nameof(PopupRoomPvP)] => () => Room().GetPopup<PopupRoomPvP>()!.ShowPopupRoom(PopupRoomPvP.RoomType.Create),
            [nameof(PopupInviteFriends)] => Friends<PopupInviteFriends>,
            [nameof(PopupInviteFriends2v2)] => Friends<PopupInviteFriends2v2>,
            [nameof(PopupFindPvP)] => () => Search(MatchKind.Duel),
            ["Search2v2"] => () => Search(MatchKind.Teams),
            [nameof(WinLosePvP)] or ["Result", "win"] => () => Result<WinLosePvP>(PlayerResult.WIN, MatchKind.Duel),
            ["Result", "lose"] => () => Result<WinLosePvP>(PlayerResult.LOSE, MatchKind.Duel),
            ["Result", "draw"] => () => Result<WinLosePvP>(PlayerResult.DRAWN, MatchKind.Duel),
            ["Result", "tournament"] => () => Result<WinLosePvP>(PlayerResult.WIN, MatchKind.Tournament),
            ["Result", "2v2"] => () => Result<WinLosePvP>(PlayerResult.WIN, MatchKind.Teams),
            ["Result", "2v2lost"] => () => Result<WinLosePvP>(PlayerResult.LOSE, MatchKind.Teams),
            [nameof(PopupPVPInvite)] => () => Invitation(InviteKind.DuelOffer),
            ["Invitation", var kind] when Enum.TryParse<InviteKind>(kind, out var known) => () => Invitation(known),
            ["Match", "pvp"] => () => Match(GameContext.ModeGamePlay.pvp),
            ["Match", "Tournament"] => () => Match(GameContext.ModeGamePlay.Tournament),
            ["Match", "PVP2vs2"] => () => Match(GameContext.ModeGamePlay.PVP2vs2),
            ["Match", "win"] => () => Match(GameContext.ModeGamePlay.pvp, PlayerResult.WIN),
            ["Match", "lose"] => () => Match(GameContext.ModeGamePlay.pvp, PlayerResult.LOSE),
            [nameof(PopupMainPvP) or "DuelDevTools"] => () => Templates.Spawn(name, Room().Object),
            _ => null,
        };
        show?.Invoke();
        return show != null;
    }

    private static void Open<T>() where T : PopupBase => Room().GetPopup<T>()!.ShowPopup();

    private static PopupRoom Room()
    {
        Pretend();
        var room = PopupRoom.Open();
        room.onlineManager = room.Object.Add<OnlineManagerYarrokm>();
        return room;
    }

    private static void Pretend()
    {
        CachePvp.Code = "100042";
        CachePvp.Name = "Ada";
        CachePvp.Win = 31;
        CachePvp.Lose = 19;
        CachePvp.timeEndSession = 400_000;
        CachePvp.PlayTime = 120;
        CachePvp.PlayerLevel = DuelLadder.At(1237);
        (CachePvp.PlayerLevel.trophy, CachePvp.PlayerLevel.claimReward) = (12, [0]);
        CachePvp.PvP2vs2SeasonData = new() { score = 425, win = 18, lose = 6 };
        ItemTypeEnum[] kinds = [ItemTypeEnum.Gold, ItemTypeEnum.Gem, ItemTypeEnum.AircraftGeneralCard, ItemTypeEnum.DroneGeneralCard,
            ItemTypeEnum.WingGeneralCard];
        CachePvp.PvPRewardInfo =
            new() { rewardInfos = [.. kinds[..4].SelectMany(kind => new RewardInfo[] { new(kind, kind == ItemTypeEnum.Gold ? 1000 : 3), new(kind, 8) })] };
        CachePvp.SCPvPSeasonReward = new()
        {
            rank = 27, topRewards = [new(ItemTypeEnum.Frame, 4, "14")],
            rewardInfos = [.. Enumerable.Range(0, 195).Select(place => new RewardInfo(kinds[place % 5], place % 5 == 0 ? 4000 : 12))]
        };
        var chests = CachePvp.dictionaryRank.Keys.Take(5)
            .Select((name, i) => new PvP2vs2SeasonRewardData
            {
                name = name, scoreReward = 10 + 300 * i, scoreWin = 25, scoreLose = -5 * i, gold = 6250 << i, gem = 10 << i, wing = 3 << i
            });
        CachePvp.coopPvPTournamentInfo =
            new() { info = new()
            {
                state = PvP2vs2TournamentInfo.START, endTimeRemain = 400_000, chestName = "GOLD", gold = 20_000, gem = 50, wingGeneral = 15,
                rewards = [.. chests]
            } };
    }

    private static CoopPvPRoomData TeamRoom(int state, bool isOwnLast = false)
    {
        int[] scores = [48_200, 31_900, 44_100, 20_400];
        List<CoopPvPPlayerData> members = [.. (isOwnLast ? Players[..3].Append<Player>(CachePvp.MyInfo) : Players[..3].Prepend<Player>(CachePvp.MyInfo))
            .Select((player, i) => new CoopPvPPlayerData { player = player, score = scores[i], goldBet = 300, seasonScoreRewards = i < 2 ? 25 : -5 })];
        return new()
        {
            id = "shown", state = state, playTime = 120, players = members[..3],
            teams = [.. members.Chunk(2)
                .Select((pair, i) => new CoopPvPTeamData { members = [.. pair], score = pair.Sum(one => one.score), result = 1 - 2 * i })]
        };
    }

    private static void Friends<T>() where T : PopupBase
    {
        Open<T>();
        PopupRoom.Instance!.Delay(0.4f, () =>
        {
            CachePvp.Opponent = Players[1];
            new SCMyFriends { total = Players.Count, players = Players }.OnData();
        }, Clock.Real);
    }

    private static void Search(int kind)
    {
        var room = Room();
        (CachePvp.typePVP, CachePvp.coopPvPRoomInfo) = (kind, new() { data = TeamRoom(CoopPvPRoomData.WAIT_FOR_MATCHING) });
        room.GetPopup<PopupFindPvP>()!.ShowPopup();
    }

    private static void Invitation(InviteKind kind) =>
        Room().GetPopup<PopupPVPInvite>()!.SetInformation("shown", Players[0], 500, kind, MatchKind.Duel).ShowPopup();

    private static void Result<T>(int result, int kind) where T : PopupBase
    {
        var room = Room();
        var after = DuelLadder.At(CachePvp.PlayerLevel.elo + 12 * result);
        after.exp = 12 * result;
        (CachePvp.cachedTypePvp, CachePvp.LevelBeforeMatch, CachePvp.Opponent, CachePvp.coopPvPRoomInfo) = (kind, CachePvp.PlayerLevel, Players[0],
            new() { data = TeamRoom(CoopPvPRoomData.END, isOwnLast: result < 0) });
        CachePvp.MyResult = new() { result = result, score = 48_200, goldBet = 500, playerLevel = after, tournamentInfo = new() { nextRewardIn = 2 } };
        CachePvp.OpponentResult = new() { result = -result, score = 48_200 - 6100 * result };
        room.GetPopup<T>()!.ShowPopup();
    }

    /// <summary>The pilot flies the real level; what the server would say is said here.</summary>
    /// <param name="result">Ends the match so, soon after it has begun.</param>
    private static void Match(GameContext.ModeGamePlay mode, int? result = null)
    {
        Pretend();
        var (isTeams, room) = (mode == GameContext.ModeGamePlay.PVP2vs2, TeamRoom(CoopPvPRoomData.START));
        CacheGame.SetSquadDataTournament(0, new SquadData { AircraftType = 6, LeftDroneType = 2, RightDroneType = 4, WingType = 1 });
        Flight.Choose(Flight.In(mode));
        (CachePvp.Opponent, CachePvp.myTeamIndex, CachePvp.myIndex) = (Players[0], 0, 0);
        (CachePvp.listPlayers2v2, PlayerInit.TeammateProfile, CachePvp.isConnectServer) = ([CachePvp.MyInfo, .. Players[..3]], Players[0].profile, true);
        PvPDataHelper.Instance.TakeRoom(room.id, isTeams ? MatchKind.Teams : MatchKind.Duel, -1, null, [0.3f], 1, 15);
        var level = isTeams ? "PVP2v2" : mode == GameContext.ModeGamePlay.Tournament ? "Tournament" : "PVPLevel";
        LoadingSceneManager.Instance.LoadSceneBaseLevel(level, Flight.Current);
        LoadingSceneManager.Instance.Delay(5, () =>
        {
            InGamePvP.Instance?.Object.Add<Pilot>();
            if (isTeams) Messages.Send(SCCoopPvPRoomInfo.News, new SCCoopPvPRoomInfo { data = room });
            else Messages.Send(nameof(EventName.PVP.StartGamePVP));
            InGamePvP.Instance?.ChangeOpponentScore(1300, 0, 1, CachePvp.Code);
            InGamePvP.Instance?.ChangeOpponentScore(900, 0, 2, "");
            if (result is { } end) LoadingSceneManager.Instance.Delay(2, () => InGamePvP.End(end), Clock.Real);
        }, Clock.Real);
    }
}
