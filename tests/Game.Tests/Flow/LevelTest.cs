namespace Quorvel.Game.Tests.Flow;

/// <summary>The real play scene with a level that sends no enemies, and an ear at its notices and missions.</summary>
public abstract class LevelTest : GameTest, ILevelListener
{
    protected const string Normal = GameContext.DIFFICULT_NOMAL;

    protected LevelTest()
    {
        Simple.Center.Instance.Add(this).Remove<Quest>().GetOrCreate<Quest>(out var missions);
        missions!.Counted += (key, amount) => Missions[key] = Missions.GetValueOrDefault(key) + amount;
        CacheGame.SetMaxLevel(Normal, 5);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        PopupStackReload.HeadStackReload = ReloadPopupEnum.None;
    }

    /// <summary>Each mode that is flown alone, and each event with levels of its own.</summary>
    public static TheoryData<GameContext.ModeGamePlay, string> Fights => new()
    {
        { GameContext.ModeGamePlay.Campaign, nameof(TypeEvent.Summer) },
        { GameContext.ModeGamePlay.EndLess, nameof(TypeEvent.Summer) },
        { GameContext.ModeGamePlay.TryPlane, nameof(TypeEvent.Summer) },
        { GameContext.ModeGamePlay.BossAssault, nameof(TypeEvent.Summer) },
        { GameContext.ModeGamePlay.Extra, nameof(TypeEvent.Summer) },
        { GameContext.ModeGamePlay.ClanWarBoss, nameof(TypeEvent.Summer) },
        { GameContext.ModeGamePlay.ClanWarCollection, nameof(TypeEvent.Summer) },
        { GameContext.ModeGamePlay.PvpCompetition, nameof(TypeEvent.Summer) },
        { GameContext.ModeGamePlay.Events, nameof(TypeEvent.Summer) },
        { GameContext.ModeGamePlay.Events, nameof(TypeEvent.Christmas) },
        { GameContext.ModeGamePlay.Events, nameof(TypeEvent.Lunar) },
        { GameContext.ModeGamePlay.Events, nameof(TypeEvent.Thanksgiving) },
        { GameContext.ModeGamePlay.Events, nameof(TypeEvent.MidAutumn) },
        { GameContext.ModeGamePlay.Events, nameof(TypeEvent.ClimbTower) },
    };

    protected List<LevelNotice> Ends { get; } = [];

    protected Dictionary<string, int> Missions { get; } = [];

    protected static MainScene Session => MainScene.Instance!;

    protected static PanelUITop Top => PanelUITop.Instance!;

    protected static InGameUIManager Popups => InGameUIManager.Instance!;

    protected static BattleLoot Loot => BattleLoot.Current;

    public void OnLevelEnd(LevelNotice level) => Ends.Add(level);

    public override void Dispose()
    {
        base.Dispose();
        TimeServer.totalSeconds = 0;
        Flight.Choose(Flight.Current with { Campaign = default, Kind = default, Event = default });
        PopupStackReload.HeadStackReload = ReloadPopupEnum.None;
    }

    /// <summary>Returns once the ship obeys.</summary>
    protected static void Open(GameContext.ModeGamePlay mode = GameContext.ModeGamePlay.Campaign, int level = 5)
    {
        Flight.Choose(Flight.Current with { Mode = mode, Level = level });
        _ = Scenes.Load("BaseLevel");
        while (MainScene.Instance == null) World.Step();
        _ = new SceneObject("level").Add(new LevelManager { startLevelDelay = -1 });
        World.Run(3);
        Session.totalEnemy = 10;
    }

    protected static void Open(GameContext.ModeGamePlay mode, TypeEvent typeEvent)
    {
        Flight.Choose(Flight.Current with { Event = typeEvent });
        WexoCacheGame.timePlayPvpCompetition = 60;
        Open(mode);
    }

    protected static void Win(int killed = 10)
    {
        Session.levelManagerNew!.EnemyKilled["Wasp"] = killed;
        Session.levelManagerNew.EndLevel(true);
    }

    protected static PopupPause Pause()
    {
        Session.PauseButtonClick();
        World.Run(0.5);
        return (PopupPause)PopupStack.Peek()!;
    }

    protected static FakeServer GoOnline()
    {
        var server = FakeServer.Start();
        (CachePvp.Code, CachePvp.Token) = ("4711", "first");
        server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");
        _ = server.TakeHeard();
        return server;
    }

    protected static Week BeginWeek() => Simple.Center.Instance.GetOrCreate<Week>()!;

    /// <summary>A weekly event that pays seven medals for a finished run.</summary>
    protected sealed class Week : IWeeklyMedals
    {
        public int Medals { get; private set; }

        public Dictionary<string, int> Plays { get; } = [];

        public int medalCollectInGame { get; set; }

        public void Add(int medals, Why_SourceSink why, Where_SourceSink where, string detail) => Medals += medals;

        public void AddMedalCollectInGame(int medals) => medalCollectInGame += medals;

        public void UpdateTime(string key, int plays) => Plays[key] = GetTimePlayMode(key) + plays;

        public int GetTimePlayMode(string key) => Plays.GetValueOrDefault(key);

        public int GetAmountMedal(string key) => 7;
    }
}
