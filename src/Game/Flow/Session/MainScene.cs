namespace Quorvel.Game.Flow;

/// <summary>The running level's session: the screen's borders, its counters, and the flags that everything in a level reads.</summary>
public sealed partial class MainScene : Behaviour
{
    private static MainScene? _instance;

    public SceneObject posAnchorLeft = null!;
    public SceneObject posAnchorRight = null!;
    public SceneObject posAnchorTop = null!;
    public SceneObject posAnchorBottom = null!;
    public SceneObject posAnchorTopLeft = null!;
    public SceneObject posAnchorTopRight = null!;
    public SceneObject posAnchorBottomRight = null!;

    /// <summary>The pause popup holds the level.</summary>
    public bool gameStopping;

    /// <summary>The end-of-level flow has run.</summary>
    public bool gameFinished;

    /// <summary>Enemies of the whole level; the share that was killed decides whether a victory counts.</summary>
    public int totalEnemy;

    public LevelManager? levelManagerNew;

    /// <summary>Defeats of the whole side in this level; the third ends it.</summary>
    public int numUseRevival { get; private set; }

    private double _began;

    public static MainScene? Instance => _instance.OrNull();

    /// <summary>The time that ships, player shots and items live in; a time sphere slows the rest.</summary>
    public Clock clockPlayer { get; } = Clock.Named("Player");

    public int NumEnemyKilledToPassLevel => levelManagerNew == null ? 0 : levelManagerNew.EnemyKilled.Values.Sum();

    /// <summary>Seconds since the level began, pauses included.</summary>
    public int timePlayLevel => (int)(Time.RealNow - _began);

    public bool completeWithoutDying => numUseRevival == 0 && BattleState.Untouched;

    protected override void OnWake()
    {
        if (!_instance.Alive()) _instance = this;
        const float right = View.Width / 2, top = View.Height / 2;
        posAnchorLeft ??= Anchor("left", -right, 0);
        posAnchorRight ??= Anchor("right", right, 0);
        posAnchorTop ??= Anchor("top", 0, top);
        posAnchorBottom ??= Anchor("bottom", 0, -top);
        posAnchorTopLeft ??= Anchor("topLeft", -right, top);
        posAnchorTopRight ??= Anchor("topRight", right, top);
        posAnchorBottomRight ??= Anchor("bottomRight", right, -top);
        World.Paused += OnApplicationPause;
        World.Quitting += BankAll;
    }

    protected override void OnDestroy()
    {
        World.Paused -= OnApplicationPause;
        World.Quitting -= BankAll;
        BankAll();
        Hold(false);
    }

    /// <summary>The level is about to begin.</summary>
    public void StartMainScene()
    {
        gameStopping = false;
        SoundManager.SoundIngameBG();
        GameContext.isInGameCampaign = true;
        _began = Time.RealNow;
        SubtractBooster();
        GetTimePlayLevel();
        if (AllPlayerManager.Instance?.playerCampaign.Squads is { } squads) squads.onAllSquadDead += () => levelManagerNew?.EndLevel(false);
    }

    private SceneObject Anchor(string name, float x, float y) => new(name, Object) { LocalPosition = new Vector2(x, y) };
}
