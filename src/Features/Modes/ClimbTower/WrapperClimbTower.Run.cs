namespace Quorvel.Game.Modes;

// A climb: its start, its rooms and what they sell, and its end.
public sealed partial class WrapperClimbTower
{
    public const int MAX_INDEX_WORLD_MODE = 1, MAX_INDEX_FLOOR = 9;

    private const int RewardsAnOption = 4, AnyKey = -1, ThisRoom = -1;

    /// <summary>By the kind of room.</summary>
    public static readonly int[] NumTokenRewardAfterOverRoom = [100, 100, 100, 150, 175, 200];

    public static readonly IReadOnlyList<RewardInfo> RewardItemRoomBase =
    [
        new(ItemTypeEnum.Gem, 10), new(ItemTypeEnum.Gold, 8000), new(ItemTypeEnum.Energy, 2000), new(ItemTypeEnum.Aircraft21Card, 7),
        new(ItemTypeEnum.ExpPilot, 54),
        new(ItemTypeEnum.AircraftRandomCard, 8), new(ItemTypeEnum.DroneRandomCard, 8), new(ItemTypeEnum.WingRandomCard, 8),
    ];

    public static readonly IReadOnlyList<ItemTypeEnum[]> BuffItemRoomBase =
        [[ItemTypeEnum.ItemBuffClimbRandom], [ItemTypeEnum.ItemBuffClimbRandom, ItemTypeEnum.ItemDeBuffClimbRandom],
            [ItemTypeEnum.ItemRemoveDeBuffClimbRandom]];

    private static readonly int[] ListFloorSpecial = [4, 9];
    private static readonly float[] CoEffRewardBasedOnDifficulty = [1, 1.1f, 1.2f, 1.3f, 1.4f];
    private static readonly float[][] CoEffRewardBasedOnShopType = [[0.9f, 0.9f], [1.1f, 1.1f], [1.2f, 1.1f]];
    private static readonly Dictionary<(int World, int Floor), float> CoEffRewardBasedOnWorld = new()
    {
        [(0, 4)] = 0.3f, [(0, 9)] = 0.8f, [(1, AnyKey)] = 1.2f
    };

    private static readonly Dictionary<(int World, int Floor), int[]> PriceTokenRewardRoom = new()
    {
        [(0, 4)] = [300, 300, 300], [(0, 9)] = [875, 875, 875], [(AnyKey, 4)] = [1225, 1225, 1225], [(AnyKey, 9)] = [1225, 1225, 1225],
    };

    public bool IsClimbing => client.curLv != 0;

    /// <summary>What the health of the enemies in the next room is multiplied by.</summary>
    public float PowerOfRoom => GetRateScalePowerEnemy(GetLevel(), client.curLv);

    /// <summary>A room of the tower is what is played, or about to be.</summary>
    public static bool IsChosen => GameContext.modeGamePlay == GameContext.ModeGamePlay.Events && GameContext.typeEvent == TypeEvent.ClimbTower;

    /// <summary>The floor that was reached, the tokens that end with the climb, and the prizes that wait for the player.</summary>
    public string EndOfClimb
    {
        get
        {
            List<string> lines = [$"[ffe08a]{ScriptLocalization.floor} {GetLevel()}[-]"];
            if (client.token > 0) lines.Add($"{ScriptLocalization.tower_tokens_lost.Caption()}{client.token:N0}");
            if (OpenAchievements + OpenMissions is > 0 and var prizes) lines.Add($"{ScriptLocalization.tower_prizes_waiting.Caption()}{prizes:N0}");
            return string.Join('\n', lines);
        }
    }

    private static bool IsInRoom => MainScene.Instance != null && IsChosen;

    private int NearFloor => ListFloorSpecial.MinBy(floor => Math.Abs(floor - client.floor));

    public static RewardInfo GetRewardAfterOverRoom(ClimbTowerRoomType roomType) => new(ItemTypeEnum.ItemToken, NumTokenRewardAfterOverRoom[(int)roomType]);

    /// <summary>Four places in the list of rewards; the gems come once at most.</summary>
    public static List<int> GetRandomRewardRoomType()
    {
        List<int> drawn = [];
        while (drawn.Count < RewardsAnOption) drawn.Add(Rng.Play.Range(drawn.Contains(0) ? 1 : 0, RewardItemRoomBase.Count));
        return drawn;
    }

    /// <summary>The next room, counted over both worlds from 1.</summary>
    public int GetLevel() => client.worldProcess * QuibCacheGame.MAX_FLOOR + client.floor + 1;

    public float GetCoEffTotalRoomReward(int option) =>
        CoEffRewardBasedOnDifficulty[Math.Max(1, client.curLv) - 1] * CoEffRewardBasedOnShopType[option][client.worldProcess]
            * CoEffRewardBasedOnWorld[client.worldProcess == 0 ? (0, NearFloor) : (1, AnyKey)];

    public int GetPriceRoomReward(int option) => PriceTokenRewardRoom[(client.worldProcess == 0 ? 0 : AnyKey, NearFloor)][option];

    /// <summary>Takes a ticket and draws the first world's map.</summary>
    public void StartRun(int difficulty) => Prefs.Together(() =>
    {
        SetTicket(client.ticket - 1);
        SetCurLevel(difficulty);
        LevelCounters.Tell(1, "climb_tower_once", "climb_tower_many_time");
        _ = QuibCacheGame.InitMap();
    });

    /// <summary>Pays the room and notes that it is won, so that no way of leaving lets it pay again.</summary>
    public void WinRoom(ClimbTowerRoomType roomType) => Prefs.Together(() =>
    {
        client.isRoomWon = true;
        _ = new BaseCollector().Claim(GetRewardAfterOverRoom(roomType), typeof(MainScene), Where_SourceSink.Event, Why_SourceSink.EventClimbDoneRoom);
        Changed();
    });

    /// <summary>Grants what is due after a won room, and goes a floor up. Nothing happens unless one is won.</summary>
    public IReadOnlyList<IReward> CompleteRoom()
    {
        IReadOnlyList<IReward> granted = [];
        if (client.isRoomWon) Prefs.Together(() =>
        {
            client.isRoomWon = false;
            Flight.Choose(Flight.Current with { RoomPlayed = default });
            if (ReceiveRewardRoom() is { Count: > 0 } due)
                granted = new BaseCollector().Claim(due, typeof(WrapperClimbTower), Where_SourceSink.Event, Why_SourceSink.EventClimbRoomReward);
            if (IsClimbing) SetGameWin();
        });
        return granted;
    }

    /// <param name="indexChosen">-1 for the end of this room, 0 for that of this world, 1 for that of the tower.</param>
    public void StoreRewardRoom(IEnumerable<RewardInfo> rewards, int indexChosen)
    {
        var (before, when) = (client.lsRewardShopRoom.Count, indexChosen < 0 ? ThisRoom : Math.Min(indexChosen + client.worldProcess, MAX_INDEX_WORLD_MODE));
        client.lsRewardShopRoom.AddRange(
            rewards.Select(reward => new ObscuredRewardShopRoom
            {
                rewardString = reward.rewardString, rewardAmount = reward.rewardAmount, whereFloor = when
            }));
        Changed($"[Store reward buy in shop room]: {before} -> {client.lsRewardShopRoom.Count}");
    }

    public List<RewardInfo> ReceiveRewardRoom()
    {
        var store = client.lsRewardShopRoom;
        var due = store.FindAll(reward => reward.whereFloor == ThisRoom || client.floor >= MAX_INDEX_FLOOR && reward.whereFloor == client.worldProcess);
        if (due.Count == 0) return [];
        _ = store.RemoveAll(due.Contains);
        MissionWrapper.AddMission("get_number_reward_in_a_tower", due.Count);
        Changed($"[get reward from store in shop room]: {store.Count + due.Count} -> {store.Count}");
        return due.ConvertAll(reward => (RewardInfo)reward);
    }

    public void AddFloor()
    {
        client.maxFloor[client.curLv - 1] = Math.Max(client.maxFloor[client.curLv - 1], GetLevel());
        Changed($"[to next floor]: {client.floor} => {++client.floor}");
        MissionWrapper.AddMissionReplace("clear_floor_1", client.floor);
        MissionWrapper.AddMissionReplace("clear_floor_2", client.floor);
        AchievementNotify(client.curLv - 1);
    }

    public void ResetFloor() => SetMessage($"[reset floor]: {client.floor} => {client.floor = 0}");

    public void SetGameWin()
    {
        AddFloor();
        if (client.floor <= MAX_INDEX_FLOOR) return;
        ResetFloor();
        if (client.worldProcess < MAX_INDEX_WORLD_MODE)
        {
            _ = QuibCacheGame.InitMap();
            Changed($"[world]: {client.worldProcess} => {++client.worldProcess}");
            return;
        }

        if (client.numRevive < 1) MissionWrapper.AddMission("clear_tower_clearly", 1);
        if (client.maxLv < ModeScreens.Difficulties) AddMaxLevel();
        SetGameLoseOrGiveUp();
    }

    /// <summary>The climb is over. Tickets, records and what was bought for later stay.</summary>
    public void SetGameLoseOrGiveUp() => Prefs.Together(() =>
    {
        client.isRoomWon = false;
        SetHP(MaxHp);
        ResetFloor();
        SetCurLevel(0);
        AddNumRevive(-client.numRevive);
        Changed($"[world]: {client.worldProcess} => {client.worldProcess = 0}");
        AddToken(-client.token, Why_SourceSink.Event);
    });
}
