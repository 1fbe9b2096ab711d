namespace Quorvel.Game.Flow;

/// <summary>A world's page of the map: seven levels along a dotted way.</summary>
public sealed class TabLevelController : Behaviour
{
    private const int LevelsInWorld = 7;

    public LevelNode[] listLevelNode = [];

    /// <summary>Where the dots of the way hang: behind the levels.</summary>
    public SceneObject Way = null!;

    /// <summary>The world's planet and its boss.</summary>
    public Picture Planet = null!, Boss = null!;

    private readonly List<MapWay> _ways = [];

    public int World { get; private set; }

    /// <summary>Beyond the last world comes the first one again.</summary>
    public void ChangeWorld(int world)
    {
        World = Wrapped(world);
        ShowLevels((node, level, highest) => node.SetLevel(level, highest));
    }

    public void ChangeUIMode(int world)
    {
        World = Wrapped(world);
        ShowLevels((node, level, highest) => node.ChangeModeUI(level, highest));
    }

    public void StopEffectNode()
    {
        foreach (var node in listLevelNode)
        {
            node.levelObject.StopEffect();
            node.miniChestClone.StopFx();
        }
    }

    public static int Wrapped(int world) => world < 1 ? GameContext.TOTAL_WORLD : world > GameContext.TOTAL_WORLD ? 1 : world;

    protected override void OnWake()
    {
        for (var i = 0; i + 1 < listLevelNode.Length; i++) _ways.Add(new MapWay(Way, listLevelNode[i].Object.LocalPosition, listLevelNode[i + 1].Object.LocalPosition, i));
    }

    private void ShowLevels(Action<LevelNode, int, int> show)
    {
        var (first, highest) = (LevelsInWorld * (World - 1) + 1, CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN));
        for (var i = 0; i < listLevelNode.Length; i++) show(listLevelNode[i], first + i, highest);
        for (var i = 0; i < _ways.Count; i++) _ways[i].Show(isPassed: first + i < highest);
        Planet.Sprite = $"planet_{(World - 1) % 12 + 1}";
        ChangeBossByWorld(isReached: first + LevelsInWorld - 1 <= highest);
    }

    private void ChangeBossByWorld(bool isReached) =>
        (Boss.Sprite, Boss.Tint) = (WorldRecipe.Of(World).PictureOn(Difficulty.Named(GameContext.DIFFICULT_CAMPAIGN)), isReached ? Colour.White : new Colour(0.35f, 0.4f, 0.6f));
}
