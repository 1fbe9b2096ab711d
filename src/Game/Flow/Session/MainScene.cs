namespace Quorvel.Game.Flow;

/// <summary>
/// The running level's session: the screen's borders, its counters, and the flags that everything in a level reads. What differs by mode it asks its rules.
/// </summary>
public sealed partial class MainScene : Behaviour
{
    private const int PlaySceneIndex = 2;

    private static MainScene? _instance;

    public SceneObject posAnchorLeft = null!;
    public SceneObject posAnchorRight = null!;
    public SceneObject posAnchorTop = null!;
    public SceneObject posAnchorBottom = null!;
    public SceneObject posAnchorTopLeft = null!;
    public SceneObject posAnchorTopRight = null!;
    public SceneObject posAnchorBottomRight = null!;

    /// <summary>Says that the fight is over, in modes whose result is shown at home.</summary>
    public SceneObject? popupClanWar;

    /// <summary>What each wave of a campaign level adds to the score's bonus.</summary>
    public float percent = 0.05f;
    public float percentBonus;

    public bool playerReloading, playerStopMove;
    public bool useRevival;

    /// <summary>The clan's boss takes no more damage from this fight.</summary>
    public bool stopClanWar;

    /// <summary>The anniversary's box was picked up.</summary>
    public bool isHaveBoxEvent;

    /// <summary>What lay in it: the player's already, but the result opens it.</summary>
    public IReward? BoxedGift;

    /// <summary>Enemies of the whole level; the share that was killed decides whether a victory counts.</summary>
    public int totalEnemy;

    /// <summary>Pick-ups that the achievement has not heard of yet.</summary>
    public int collectItemNum;

    [SoundName] public string soundElite_Enemy = "EliteDie";

    public LevelManager? levelManagerNew;

    private PlayerInit? _side;
    private double _began;
    private LevelNotice _notice = null!;

    public static MainScene? Instance => _instance.OrNull();

    /// <summary>A wave is about to start, in a level of either kit; tells its index.</summary>
    public event Action<int>? NextWave;

    public ModeRules Rules { get; private set; } = null!;

    /// <summary>What is flown, also once home has offered something else.</summary>
    public Flight Flight => Rules.Flight;

    public bool HasBegun { get; private set; }

    /// <summary>A level that has no list of waves says it here.</summary>
    public int WaveCount { get => levelManagerNew?.WaveCount ?? field; set; }

    /// <summary>The index of the wave that runs.</summary>
    public int Wave { get; private set; }

    /// <summary>All squads of the side, the lost ones too.</summary>
    public IReadOnlyList<Squad> Squads => _side?.Squads.squads ?? [];

    /// <summary>Defeats of the whole side in this level.</summary>
    public int numUseRevival { get; private set; }

    /// <summary>The time that ships, player shots and items live in; a time sphere slows the rest.</summary>
    public Clock clockPlayer { get; } = Clock.Named("Player");

    /// <summary>A popup holds the level.</summary>
    public bool gameStopping { get => BattleState.GameStopping; set => BattleState.GameStopping = value; }

    /// <summary>The end-of-level flow has run.</summary>
    public bool gameFinished { get => BattleState.GameFinished; set => BattleState.GameFinished = value; }

    public bool activeSkillIsPlaying { get => BattleState.SkillIsPlaying; set => BattleState.SkillIsPlaying = value; }

    public bool completeWithoutDying { get => numUseRevival == 0 && BattleState.Untouched; set => BattleState.Untouched = value; }

    /// <summary>Hazards and enemies that don't count never hold the level back, however they end.</summary>
    public int NumEnemyKilledToPassLevel => numEnemyKilled + EnemyTally.Current.Excused;

    /// <summary>Those that the player could have killed; the level's whole number while none has ended yet.</summary>
    public int totalEnemyCanDie => EnemyTally.Current.totalEnemyDie > 0 ? EnemyTally.Current.totalEnemyCanDie : totalEnemy;

    /// <summary>Those of them that got away.</summary>
    public int EnemiesMissed => Math.Max(0, EnemyTally.Current.totalEnemyCanDie - numEnemyKilled);

    public int numEnemyKilled
    {
        get
        {
            var killed = 0;
            if (levelManagerNew == null) return killed;
            foreach (var kills in levelManagerNew.EnemyKilled.Values) killed += kills;
            return killed;
        }
    }

    /// <summary>Seconds since the level began, pauses included.</summary>
    public int timePlayLevel => HasBegun ? (int)TimePlayGame : 0;

    private double TimePlayGame => Time.RealNow - _began;

    protected override void OnWake()
    {
        if (!_instance.Alive()) _instance = this;
        (gameFinished, gameStopping) = (false, false);
        GameContext.isInGameCampaign = true;
        UnaskedPopups.OnFlight();
        BattleLoot.Begin();
        Rules = ModeRules.Make(this);
        _bank = new LevelBank(BattleLoot.Current, Rules);
        _notice = new LevelNotice(Flight.Mode, Flight.Event, null, BattleLoot.Current);
        PlaceAnchors();
        World.Paused += OnApplicationPause;
        World.Quitting += Close;
    }

    protected override void OnDestroy()
    {
        World.Paused -= OnApplicationPause;
        World.Quitting -= Close;
        Close();
        Hold(false);
        GameContext.isInGameCampaign = false;
    }

    /// <summary>The level is about to begin.</summary>
    public void StartMainScene()
    {
        if (HasBegun) return;
        (HasBegun, gameStopping, _began) = (true, false, Time.RealNow);
        SoundManager.PlayMain2BG();
        GameContext.typeShowBarFromScene = GameContext.TypeShowBarFromScene.Main;
        GameContext.numItemPowerGet = 0;
        _side = AllPlayerManager.Instance?.playerCampaign;
        Follow(levelManagerNew);
        SetDataEvent();
        SetDataBattlePass();
        SubtractBooster();
        Rules.OnStart();
        PanelUITop.Instance?.SetUp(this);
        FirebaseLogVelkor.LogLevelStart();
        if (CachePvp.isConnectServer) new CSSceneLoaded { sceneIndex = PlaySceneIndex }.Send(false);
        _notice.Tell((listener, notice) => listener.OnLevelStart(notice));
    }

    /// <summary>For a level whose manager the session cannot listen to.</summary>
    public void TellNextWave(int index)
    {
        Wave = index;
        SoundManager.LeaveBossBG();
        NextWave?.Invoke(index);
    }

    public void AddScore(long points)
    {
        BattleLoot.Current.Score += points;
        Rules.OnScore(points);
        PanelUITop.Instance?.ShowScore();
    }

    public void SetDataEvent()
    {
        if (Rules.EventMission is { } mission) LevelCounters.Tell(1, mission);
    }

    public void SetDataBattlePass() => LevelCounters.Tell(1, ["play_any_level", .. Rules.PlayMissions.Where(mission => mission != Rules.EventMission)]);

    private void Follow(LevelManager? level)
    {
        if (level == null) return;
        level.onNextWave += TellNextWave;
        level.OnScoreChange += AddScore;
    }

    private void PlaceAnchors()
    {
        const float right = View.Width / 2, top = View.Height / 2;
        posAnchorLeft ??= Anchor("left", -right, 0);
        posAnchorRight ??= Anchor("right", right, 0);
        posAnchorTop ??= Anchor("top", 0, top);
        posAnchorBottom ??= Anchor("bottom", 0, -top);
        posAnchorTopLeft ??= Anchor("topLeft", -right, top);
        posAnchorTopRight ??= Anchor("topRight", right, top);
        posAnchorBottomRight ??= Anchor("bottomRight", right, -top);
    }

    private SceneObject Anchor(string name, float x, float y) => new(name, Object) { LocalPosition = new Vector2(x, y) };
}
