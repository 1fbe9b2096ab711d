namespace Quorvel.Game.Meta;

/// <summary>The pooled effects of the highest ranks and of the campaign's map. One for a scene; it makes itself from its template.</summary>
public sealed class RankParticles : Behaviour
{
    private const string PoolName = "AircraftRankFX";

    private static RankParticles? _instance;

    /// <summary>X1 to X6.</summary>
    public SceneObject[] fxRanks = [];

    /// <summary>Normal, Hard, Hell; those of unlocks and stars have a fourth for extra levels.</summary>
    public SceneObject[] fxLevelBoss = [], fxUnLockLevel = [], fxReceiveStar = [], fxCurrentLevel = [];

    public static RankParticles Instance => _instance.OrNull() ?? Templates.Spawn(nameof(RankParticles)).Need<RankParticles>();

    protected override void OnWake()
    {
        if (_instance.Alive()) Object.Destroy();
        else _instance = this;
    }

    public static Particles Spawn(SceneObject template, SceneObject parent)
    {
        var effect = Pools.Named(PoolName).Spawn(template, parent: parent);
        (effect.LocalPosition, effect.LocalScale) = (Vector2.Zero, Vector2.One);
        return effect.Need<Particles>();
    }

    public static void Despawn(SceneObject? effect) => Pools.Named(PoolName).Despawn(effect);

    /// <summary>The one of a row of map effects that fits; none for an unknown difficulty.</summary>
    public static Particles? Spawn(SceneObject[] effects, string? difficulty, SceneObject parent, bool isExtra = false) =>
        effects.ElementAtOrDefault(isExtra ? 3
            : Array.IndexOf([GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_HARD, GameContext.DIFFICULT_HELL], difficulty)) is { } effect
            ? Spawn(effect, parent) : null;

    public Particles Spawn(Rank rank, SceneObject parent) => Spawn(fxRanks.ElementAtOrDefault(rank - Rank.X1) ?? fxRanks[^1], parent);

    public Particles? Spawn(string? difficulty, SceneObject parent) => Spawn(fxLevelBoss, difficulty, parent);
}

/// <summary>The aura of a ship above rank X, for as long as this object is shown.</summary>
public class PlayEffectAircraftByRank : Behaviour
{
    private (Rank Rank, int Order) _wanted;
    private SceneObject? _rankFX;

    protected override void OnEnable() => Spawn();

    protected override void OnDestroy() => Despawn();

    public void SpawnFx_Aircraft(Rank rank, int sortingOrder)
    {
        if (_wanted == (rank, sortingOrder)) return;
        _wanted = (rank, sortingOrder);
        if (InPlay) Spawn();
    }

    private void Spawn()
    {
        Despawn();
        if (_wanted.Rank <= Rank.X) return;
        _rankFX = RankParticles.Instance.Spawn(_wanted.Rank, Object).Object;
        foreach (var particles in _rankFX.GetAll<Particles>()) particles.Order = _wanted.Order;
    }

    private void Despawn()
    {
        if (_rankFX.OrNull()?.Parent == Object) RankParticles.Despawn(_rankFX);
        _rankFX = null;
    }
}

/// <summary>A ship's idle pictures together with its aura.</summary>
public sealed partial class AircraftAnimations : PlayEffectAircraftByRank
{
    public UISpriteAnimation2 SpriteAnim => Object.Need<UISpriteAnimation2>();
}
