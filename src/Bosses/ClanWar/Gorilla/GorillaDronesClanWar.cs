using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A drone of the clan war's gorilla.</summary>
public sealed class BossCyberpunkGorillaClanWarDroneMachine : BossCyberpunkGorillaDroneMachine;

/// <summary>Its hit side: so many hits destroy it, whatever their power.</summary>
public sealed class BossCyberpunkGorillaClanWarDroneCollision : BossCyberpunkGorillaDroneCollision
{
    public int maxHit = 30;

    public BossCyberpunkGorillaClanWarDroneCollision() => hpBackup = 30;

    // He can be beaten without it.
    public override bool IsPart => false;

    protected override long FullHealth => maxHit;

    protected override long BeforeTakeDamage(BulletDataBase damage) => 1;
}

/// <summary>Four drones that sink down the screen, with lightning between two of them at a time.</summary>
public sealed class BossCyberpunkGorillaClanWarSurpriseAttackDroneController : Behaviour
{
    /// <summary>The drones.</summary>
    public SceneObject[] ChildElement = [];

    /// <summary>The strikes, used again in this order.</summary>
    public BossCyberpunkGorillaClanWarSurpriseAttackDroneLightningElement[] bossCyberpunkGorillaClanWarSurpriseAttackDroneLightningElement = [];

    /// <summary>Units a second.</summary>
    public float speed = 2;

    private const float SecondsToSink = 0.25f;

    private static readonly Vector2 Below = new(0, -12);
    private static readonly (int Start, int End)[] point = [(0, 2), (0, 3), (1, 2), (1, 3)];

    private int index;

    public SceneObject pointStart => ChildElement[point[index].Start];

    public SceneObject pointEnd => ChildElement[point[index].End];

    protected override void OnEnable()
    {
        // The last net may have sunk in the middle of a strike.
        foreach (var strike in bossCyberpunkGorillaClanWarSurpriseAttackDroneLightningElement) strike.Object.Active = false;
        this.After(SecondsToSink, net => net.Sink());
    }

    protected override void OnDisable()
    {
        Tweens.KillAll(Object);
        // It falls with its boss.
        if (BossField.OwnerOf(Object) is not { bossFx: true }) return;
        foreach (var drone in ChildElement) Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, drone.Position);
    }

    /// <summary>Another pair than the last.</summary>
    public void GetPoint() => index = (index + Rng.Play.Range(1, point.Length)) % point.Length;

    /// <summary>Run by the boss: without it the strikes end, and the drones only sink.</summary>
    public IEnumerator ActiveLightning(float timeWarning, float timeLoop)
    {
        while (InPlay)
        {
            GetPoint();
            foreach (var strike in bossCyberpunkGorillaClanWarSurpriseAttackDroneLightningElement)
            {
                if (strike.Object.Active) continue;
                strike.Object.Active = true;
                _ = Run(strike.ActiveLightning(timeWarning, pointStart, pointEnd));
                break;
            }
            yield return Wait.Seconds(MathF.Max(timeLoop, Time.StepSeconds));
        }
    }

    private void Sink() => _ = Object.MoveTo(Below, 1).BySpeed(speed).Ease(Ease.Linear).WhenDone(() => Object.Active = false);
}

/// <summary>One strike of that net: a line warns between two drones, and then the bolt stands there.</summary>
public sealed class BossCyberpunkGorillaClanWarSurpriseAttackDroneLightningElement : Behaviour, IDanger
{
    public BossCyberpunkGorillaClanWarSurpriseAttackDroneController bossCyberpunkGorillaClanWarSurpriseAttackDroneController = null!;
    public LineDrawer lineWarning = null!;
    public Bolt lightningBoltPrefabScript = null!;
    public EdgeShape edgeCollider2D = null!;

    private const float SecondsOfBolt = 1.5f;

    private readonly Vector2[] _ends = new Vector2[2];

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable() => Clear();

    protected override void OnDisable() => Clear();

    protected override void OnUpdate()
    {
        var net = bossCyberpunkGorillaClanWarSurpriseAttackDroneController;
        if (lineWarning.Enabled) lineWarning.Show(net.pointStart.Position, net.pointEnd.Position);
    }

    public IEnumerator ActiveLightning(float timeWarning, SceneObject start, SceneObject end)
    {
        lineWarning.Show(start.Position, end.Position);
        SoundManager.Play("LaserCharge");
        yield return Wait.Seconds(timeWarning);
        CoShowHide(start, end);
    }

    public void CoShowHide(SceneObject start, SceneObject end)
    {
        lineWarning.Enabled = false;
        (_ends[0], _ends[1]) = (start.LocalPosition, end.LocalPosition);
        (edgeCollider2D.Points, edgeCollider2D.Enabled) = (_ends, true);
        lightningBoltPrefabScript.Object.Active = true;
        lightningBoltPrefabScript.Strike(start, end);
        SoundManager.Play("SkillThunder");
        _ = Run(HideLightningBolt());
    }

    public IEnumerator HideLightningBolt()
    {
        yield return Wait.Seconds(SecondsOfBolt);
        Object.Active = false;
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        var (start, end) = lineWarning.Enabled ? (lineWarning.Points[0], lineWarning.Points[^1]) : (Object.ToWorld(_ends[0]), Object.ToWorld(_ends[1]));
        if (lineWarning.Enabled || edgeCollider2D.Enabled) zones.Add(new DangerZone(start, end, 0.5f));
    }

    private void Clear()
    {
        (lineWarning.Enabled, edgeCollider2D.Enabled) = (false, false);
        lightningBoltPrefabScript.Object.Active = false;
    }
}
