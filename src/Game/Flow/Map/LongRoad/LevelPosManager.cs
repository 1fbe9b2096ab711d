/*
 * Shows a road of TOTAL_LEVEL levels with a fixed set of nodes, each moved up or down by whole
 * rounds of DELTA_Y. OnWake notes the first places and builds one way per node, and OnStart
 * scrolls to the current level. After that OnLateUpdate compares the view with _lastY and, if it
 * moved, renumbers nodes and shifts the background. When the world in view changes, a message
 * tells the listeners.
 */
namespace Quorvel.Game.Flow;

/// <summary>The whole campaign as one long road: fourteen nodes that take new numbers as they leave the view.</summary>
public sealed partial class LevelPosManager : Behaviour
{
    /// <summary>The height of one round of all nodes.</summary>
    public const float DELTA_Y = 3278;

    private static LevelPosManager? _instance;

    public ScrollView scrollview = null!;

    /// <summary>From the bottom up, at their places in the first round.</summary>
    public LevelNode[] listLevelNode = [];
    public SceneObject endNode = null!;

    /// <summary>Where the ways hang: behind the levels.</summary>
    public SceneObject Way = null!;

    public ParallaxScrollController parallax = null!;
    public PlanetsPosController planets = null!;

    public SceneObject backgroundFriends = null!;
    public Label lFriendsPass = null!;
    public UIAvatar[] listSpriteAvatar = [];

    private Vector2[] _initLocalPos = [];
    private MapWay[] _ways = [];
    private List<Player> _listPlayer = [];
    private float _lastY;
    private int _maxLevel;

    public static LevelPosManager? Instance => _instance.OrNull();

    public int currentLevel { get; private set; } = 1;

    public int currentWorld { get; private set; }

    /// <summary>The height of the road that is in the middle of the view.</summary>
    private float Centre => -scrollview.Rows.LocalPosition.Y;

    private int Round => listLevelNode.Length;

    protected override void OnWake()
    {
        _instance = this;
        // Read before any node moves: PlaceOf builds on these first places, and the next two
        // statements already call it.
        _initLocalPos = Array.ConvertAll(listLevelNode, node => node.Object.LocalPosition);
        // The last way ends at PlaceOf(Round + 1), the first place raised by DELTA_Y, so its shape
        // still fits after a move by whole rounds.
        _ways = [.. Enumerable.Range(1, Round).Select(level => new MapWay(Way, PlaceOf(level), PlaceOf(level + 1), level))];
        endNode.LocalPosition = new Vector2(0, PlaceOf(GameContext.TOTAL_LEVEL).Y + DELTA_Y / Round * 1.5f);
        Listen(MessageID.ON_CHANGE_DIFFICULT_MODE, _ => OnChangeDifficultMode());
        Listen("Leaderboard", _ => OnLoadedFacebookRank());
    }

    protected override void OnStart() => ReloadScrollview();

    protected override void OnLateUpdate()
    {
        var moved = Centre - _lastY;
        if (moved == 0) return;
        (_lastY, backgroundFriends.Active) = (Centre, false);
        SetLevelsNumber(all: false);
        parallax.Move(moved);
        planets.Move(moved, Centre, DELTA_Y);
    }

    protected override void OnDestroy()
    {
        // A newer road may have taken the field in its own OnWake, and must keep it.
        if (_instance == this) _instance = null;
    }

    /// <summary>Shows the chosen difficulty at its furthest level.</summary>
    public void ReloadScrollview()
    {
        UpdateCurrentLevel();
        ReloadScrollUI();
        SetLevelsNumber(all: true);
        planets.Reset(Centre, DELTA_Y);
    }

    public void ReloadScroll()
    {
        foreach (var node in listLevelNode) node.ReloadData();
    }

    public void OnChangeDifficultMode()
    {
        // Forgetting the world lets SetLevelsNumber announce it again even if the new difficulty
        // opens in the same one; MSLManager recounts its stars on that message.
        currentWorld = 0;
        ReloadScrollview();
    }

    /// <summary>The friends' ranking has arrived.</summary>
    public void OnLoadedFacebookRank() => ReloadScroll();

    public void ShowFriends(IReadOnlyList<Player> players, int level)
    {
        _listPlayer = [.. players.Take(listSpriteAvatar.Length)];
        lFriendsPass.Text = ScriptLocalization.msg_friends_passed_level.Replace("%{level_info}", $"{level}");
        backgroundFriends.Active = true;
        for (var i = 0; i < listSpriteAvatar.Length; i++)
        {
            listSpriteAvatar[i].Object.Active = i < _listPlayer.Count;
            if (i < _listPlayer.Count) listSpriteAvatar[i].Show(_listPlayer[i].currentAvatar, _listPlayer[i].code);
        }
    }

    /// <summary>
    /// Needs a friend at this index in the list last given to ShowFriends, which hides the avatars
    /// past its end.
    /// </summary>
    public void ShowProfile0() => FriendsOnMap.ShowProfile(_listPlayer[0]);

    public void ShowProfile1() => FriendsOnMap.ShowProfile(_listPlayer[1]);

    public void ShowProfile2() => FriendsOnMap.ShowProfile(_listPlayer[2]);

    public void ShowProfile3() => FriendsOnMap.ShowProfile(_listPlayer[3]);

    public void ShowProfile4() => FriendsOnMap.ShowProfile(_listPlayer[4]);

    private void UpdateCurrentLevel() => currentLevel = Math.Min(_maxLevel = CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN), GameContext.TOTAL_LEVEL);

    private void ReloadScrollUI()
    {
        scrollview.PutContentAt(new Vector2(0, -PlaceOf(currentLevel).Y));
        scrollview.KeepInside();
        // Taken after KeepInside, which may shift the content; otherwise OnLateUpdate would take
        // the jump for scrolling and move the background.
        _lastY = Centre;
    }

    /// <summary>Each node shows the one of its levels that is nearest to the view, however far that has jumped.</summary>
    private void SetLevelsNumber(bool all)
    {
        var ahead = GameContext.TOTAL_LEVEL;
        for (var i = 0; i < Round; i++)
        {
            // The upper bound is the last round in which this node's level still exists. With 14
            // nodes and 20 levels, i = 5 may reach round 1 (level 20), but i = 6 stays in round 0
            // (level 7).
            var round = Math.Clamp((int)MathF.Round((Centre - _initLocalPos[i].Y) / DELTA_Y), 0, (GameContext.TOTAL_LEVEL - 1 - i) / Round);
            var (node, level) = (listLevelNode[i], round * Round + i + 1);
            if (PlaceOf(level).Y >= Centre) ahead = Math.Min(ahead, level);
            // A node that keeps its number is skipped while scrolling. A new difficulty needs all:
            // true, because the number may stay while locks, stars and pictures change.
            if (!all && node.LevelTest == level) continue;
            node.Object.LocalPosition = _ways[i].Object.LocalPosition = PlaceOf(level);
            _ways[i].Object.Active = level < GameContext.TOTAL_LEVEL;
            _ways[i].Show(isPassed: level < _maxLevel);
            node.SetLevel(level, _maxLevel);
        }
        // The argument is evaluated before the call, so currentWorld is already new when listeners
        // run.
        if (GameContext.WorldOf(ahead) != currentWorld) Messages.Send(MessageID.ON_CHANGE_SELECT_LEVEL_WORLD, currentWorld = GameContext.WorldOf(ahead));
    }

    /// <summary>
    /// Whole division gives the round, the remainder the node: with 14 nodes, level 16 lies at the
    /// second node's first place plus one DELTA_Y.
    /// </summary>
    private Vector2 PlaceOf(int level) => _initLocalPos[(level - 1) % Round] + new Vector2(0, (level - 1) / Round * DELTA_Y);
}
