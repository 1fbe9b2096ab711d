using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Ball;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Spear;
using GAME_ZIZUR._5Pello.Scripts.Weapon.Spear;

namespace GAME_ZIZUR._5Pello.Scripts.BossOwl.Boss;

/// <summary>Makes and holds an owl's spears and balls, and keeps the line spears that rest.</summary>
public sealed class BossOwlWeaponSpawner : Behaviour
{
    public SpearClone? spearPrefabs;
    public BallFire? ballFirePrefabs;
    public BallLaze? ballLazePrefabs;

    /// <summary>Line spears that are made before the fight needs them.</summary>
    public SpearLaserOnHitController? Ahead;

    public int CountAhead;

    private static BossOwlWeaponSpawner? _instance;

    private readonly Queue<SpearLaserOnHitController> _resting = new(32);

    public static BossOwlWeaponSpawner? Instance => _instance = _instance.OrNull() ?? Scenes.Find<BossOwlWeaponSpawner>();

    protected override void OnWake()
    {
        for (var i = 0; i < CountAhead && Ahead != null; i++) _resting.Enqueue(Copy(Ahead));
    }

    protected override void OnEnable()
    {
        // A trap's own holder must not take the place of the boss's.
        if (spearPrefabs != null) _instance = this;
    }

    protected override void OnDisable()
    {
        if (_instance == this) _instance = null;
    }

    public List<SpearClone> InitSpear(Vector2[] positions, float rotation, float scaleX, float scaleY, int number) =>
        [.. positions.Take(number).Select(place => Copy(spearPrefabs!).StandAt(place, rotation, new Vector2(scaleX, scaleY)))];

    public List<BallFire> InitBallFire(int num) => [.. Enumerable.Range(0, num).Select(_ => Copy(ballFirePrefabs!))];

    public List<BallLaze> InitBallLaze(int num) => [.. Enumerable.Range(0, num).Select(_ => Copy(ballLazePrefabs!))];

    /// <summary>The one that has rested longest, or a new one.</summary>
    public SpearLaserOnHitController GetSpear(SpearLaserOnHitController template, Vector2 position, float rotation)
    {
        var spear = _resting.TryDequeue(out var rested) ? rested : Copy(template);
        (spear.Object.LocalPosition, spear.Object.LocalRotation, spear.Object.Active) = (position, rotation, true);
        return spear;
    }

    public void ReleaseSpear(SpearLaserOnHitController? spear)
    {
        if (spear.OrNull() is not { Object.Active: true }) return;

        spear!.Object.Active = false;
        _resting.Enqueue(spear);
    }

    private T Copy<T>(T template) where T : Behaviour
    {
        var copy = template.Object.Copy(Object);
        copy.Active = false;
        return copy.Need<T>();
    }
}
