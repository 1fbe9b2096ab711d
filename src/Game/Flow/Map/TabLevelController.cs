/*
 * Fills one page of the campaign map for a world. OnWake builds the ground and the dotted ways;
 * ChangeWorld then stores the world and has ShowLevels lay everything along its MapRoad and set
 * nodes, ways and boss by the highest level of the current difficulty. OnWake has to run before
 * ChangeWorld, since LayRoad draws on _ground.
 */
namespace Quorvel.Game.Flow;

/// <summary>A world's page of the map: seven levels along the world's own <see cref="MapRoad"/>.</summary>
public sealed partial class TabLevelController : Behaviour
{
    private const float BossAboveLevel = 170;

    public LevelNode[] listLevelNode = [];

    /// <summary>Where the dots of the way hang: behind the levels.</summary>
    public SceneObject Way = null!;

    /// <summary>The world's planet and its boss.</summary>
    public Picture Planet = null!, Boss = null!;

    /// <summary>Where the boss hovers: above the last level.</summary>
    public SceneObject Lair = null!;

    private readonly List<MapWay> _ways = [];
    private MapGround _ground = null!;

    public int World { get; private set; }

    /// <summary>Beyond the last world comes the first one again.</summary>
    public void ChangeWorld(int world)
    {
        World = Wrapped(world);
        ShowLevels((node, level, highest) => node.SetLevel(level, highest));
    }

    public void StopEffectNode()
    {
        foreach (var node in listLevelNode)
        {
            node.levelObject.StopEffect();
            node.miniChestClone.StopFx();
        }
    }

    /// <summary>
    /// This is no modulo: anything below 1 becomes the last world and anything above TOTAL_WORLD
    /// becomes 1, which suits steps of one world.
    /// </summary>
    public static int Wrapped(int world) => world < 1 ? GameContext.TOTAL_WORLD : world > GameContext.TOTAL_WORLD ? 1 : world;

    protected override void OnWake()
    {
        _ground = new MapGround(Way.AddChild("ground"));
        // A way joins two neighbours, so seven levels get six ways.
        for (var i = 0; i + 1 < listLevelNode.Length; i++) _ways.Add(new MapWay(Way));
    }

    private void ShowLevels(Action<LevelNode, int, int> show)
    {
        // Levels are numbered through all worlds: with seven to a world, world 3 begins at 7 * 2 +
        // 1 = 15.
        var (first, highest) = (GameContext.LevelsInWorld * (World - 1) + 1, CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN));
        // An index on this page, not a level: in world 3 a highest level of 17 gives 2, the third
        // level. It stops at 6 once the player is further on, and is negative while the world is
        // still ahead.
        LayRoad(MapRoad.Of(World), reached: Math.Min(highest - first, GameContext.LevelsInWorld - 1));
        for (var i = 0; i < listLevelNode.Length; i++) show(listLevelNode[i], first + i, highest);
        // Way i starts at level first + i, so it lights up only when the highest level lies beyond
        // that one.
        for (var i = 0; i < _ways.Count; i++) _ways[i].Show(isPassed: first + i < highest);
        // Reaching the world's last level is enough, 21 in world 3; it need not be won.
        ChangeBossByWorld(isReached: first + GameContext.LevelsInWorld - 1 <= highest);
    }

    private void LayRoad(MapRoad road, int reached)
    {
        _ground.Show(road, reached);
        // The road is indexed by node, so a page must not have more nodes than its road has
        // levels.
        for (var i = 0; i < listLevelNode.Length; i++) listLevelNode[i].Object.LocalPosition = road.Levels[i];
        for (var i = 0; i < _ways.Count; i++) _ways[i].Lay(road.Line, i);
        Lair.LocalPosition = road.Levels[^1] + new Vector2(0, BossAboveLevel);
        (Planet.Sprite, Planet.Size) = ($"planet_{road.World}", new Vector2(road.Planet.Z));
        Planet.Object.LocalPosition = new Vector2(road.Planet.X, road.Planet.Y);
    }

    private void ChangeBossByWorld(bool isReached) =>
        (Boss.Sprite, Boss.Tint) = (WorldRecipe.Of(World).PictureOn(Difficulty.Named(GameContext.DIFFICULT_CAMPAIGN)),
            isReached ? Colour.White : new Colour(0.35f, 0.4f, 0.6f));
}
