namespace Quorvel.Game.Flow;

/// <summary>The first seven worlds as a fixed list, a button for each level.</summary>
public sealed class GetListLevel : Behaviour
{
    /// <summary>How far the list is scrolled for the levels up to each of these.</summary>
    private static readonly (int Level, float Share)[] Scrolled =
    [
        (4, 1), (8, 0.9239663f), (12, 0.8362192f), (16, 0.7462564f), (20, 0.6681119f), (23, 0.592087f), (26, 0.5229135f),
        (30, 0.4396975f), (33, 0.3658711f), (37, 0.2831288f), (40, 0.2092554f), (43, 0.142517f), (46, 0.07668328f),
    ];

    public ScrollView scrollBar = null!;
    public SceneObject listLevel = null!, levelItem = null!;
    public int Levels = 49;

    /// <summary>From one level to the next; it winds from side to side.</summary>
    public Vector2 Step = new(200, 190);

    private readonly List<LevelNode> _nodes = [];

    protected override void OnWake()
    {
        SetNumLevel();
        Listen(MessageID.ON_CHANGE_DIFFICULT_MODE, _ => ChangeDataFollowDifficult());
    }

    protected override void OnStart()
    {
        ChangeScrollBarByLevel(1);
        SetScrollBarBySceneFrom();
    }

    public void SetNumLevel()
    {
        for (var level = _nodes.Count + 1; level <= Levels; level++)
        {
            var made = levelItem.Copy(listLevel);
            (made.Name, made.LocalPosition) = ($"LevelIns {level}", new Vector2(MathF.Sin(level * 1.1f) * Step.X, level * Step.Y));
            _nodes.Add(made.Need<LevelNode>());
        }
        ChangeDataFollowDifficult();
    }

    public void ChangeDataFollowDifficult()
    {
        var highest = CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN);
        for (var i = 0; i < _nodes.Count; i++) _nodes[i].SetLevel(i + 1, highest);
    }

    /// <summary>Who comes from a level finds the list at that level.</summary>
    public void SetScrollBarBySceneFrom()
    {
        if (GameContext.typeShowBarFromScene == GameContext.TypeShowBarFromScene.Main && GameContext.CURRENTLEVEL > 0)
            ChangeScrollBarByLevel(GameContext.CURRENTLEVEL);
    }

    public void ChangeScrollBarByLevel(int level) => scrollBar.DragAmount = new Vector2(0, Array.Find(Scrolled, step => level <= step.Level).Share);
}
