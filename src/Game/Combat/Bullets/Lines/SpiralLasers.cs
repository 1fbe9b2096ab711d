namespace Quorvel.Game.Combat;

/// <summary>A boss's bullet that stops after a time and grows curved lines.</summary>
public class BulletSpiralLaserBossHydra : Behaviour
{
    public SceneObject? effect;
    public BulletSpiralLaserElementBossHydra[] drawLines = [];
    public float timeShoot;

    protected override void OnEnable()
    {
        effect.Light();
        _ = Delay(MathF.Max(timeShoot, Time.StepSeconds), Draw);
    }

    public void Draw()
    {
        Get<BrxBullet>()?.StopMoving();
        effect.Light();
        foreach (var line in drawLines) line.StartDrawLine();
    }
}

/// <summary>One of those lines: it leaves a diamond where it first meets a wall.</summary>
public class BulletSpiralLaserElementBossHydra : DrawLine
{
    public Particles? effectBase;
    public SceneObject? bossHydraDiamonCirclePrefab;

    private readonly Held[] _diamonds = new Held[4];
    private bool _mayLeaveDiamond;

    public override void StartDrawLine()
    {
        ReflectWalls.Raise();
        _mayLeaveDiamond = true;
        base.StartDrawLine();
    }

    protected override void Arrive() => Delay(0.2f, () => effectBase?.Stop());

    protected override void OnTriggerEnter(Contact contact)
    {
        if (!_mayLeaveDiamond || !ReflectWalls.IsWall(contact.Object) || lineRenderer.Points.Count == 0) return;
        _mayLeaveDiamond = false;
        var free = Array.FindIndex(_diamonds, static diamond => diamond.Object == null);
        if (free < 0 || bossHydraDiamonCirclePrefab == null || Inwards(contact.Object.Name) is not { } offset) return;
        var met = contact.Other.ClosestPoint(Object.ToWorld(lineRenderer.Points[^1]));
        _diamonds[free] = new Held(BattlePools.ItemPool.Spawn(bossHydraDiamonCirclePrefab, met + offset));
    }

    private static Vector2? Inwards(string wall) => wall switch
    {
        "LeftBound" => new(0.35f, 0),
        "RightBound" => new(-0.5f, 0),
        "BottomBound" => new(0, 0.35f),
        "TopBound" => new(0, -0.35f),
        _ => null,
    };
}

/// <summary>The sixteenth world's boss has the same bullet, with diamonds of its own.</summary>
public sealed class BulletSpiralLaserBossW16 : BulletSpiralLaserBossHydra;

/// <summary>A line of that bullet.</summary>
public sealed class BulletSpiralLaserElementBossW16 : BulletSpiralLaserElementBossHydra;
