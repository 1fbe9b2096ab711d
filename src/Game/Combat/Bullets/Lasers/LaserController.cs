namespace Quorvel.Game.Combat;

/// <summary>Steers a beam: keeps it on a target, at once or with a lag, and passes its hits on.</summary>
public sealed class LaserController : Behaviour
{
    public Beam beam = null!;
    public SceneObject? targetGo;
    public bool laserActive = true;
    public bool laserRotationEnabled = true;

    /// <summary>Turns after the target instead of pointing at it at once.</summary>
    public bool lerpLaserRotation;
    public float turningRate = 3;

    /// <summary>Glows where the beam ends while it meets something.</summary>
    public Particles? hitSparkParticleSystem;

    /// <summary>At once, and then at every interval of the beam.</summary>
    public event Action<RayHit>? OnLaserHitTriggered;

    protected override void OnWake() => beam.Hit += hit => OnLaserHitTriggered?.Invoke(hit);

    protected override void OnEnable() => SetLaserState(laserActive);

    public void SetLaserState(bool enabledStatus)
    {
        if (enabledStatus) beam.TurnOn();
        else beam.TurnOff();
        if (hitSparkParticleSystem == null) return;
        if (enabledStatus) hitSparkParticleSystem.Play();
        else hitSparkParticleSystem.Stop();
    }

    protected override void OnUpdate()
    {
        if (!beam.IsOn) return;
        if (laserRotationEnabled && targetGo is { Destroyed: false, ActiveInTree: true } target) TurnTo(target.Position);
        if (hitSparkParticleSystem != null) hitSparkParticleSystem.Object.Position = beam.Object.Position + beam.Object.Right * beam.ShownLength;
    }

    private void TurnTo(Vector2 place)
    {
        var wanted = Angles.Of(place - beam.Object.Position);
        var gap = Angles.Difference(beam.Object.Rotation, wanted);
        beam.Object.Rotation += lerpLaserRotation ? gap * MathF.Min(1, Time.Delta * turningRate) : gap;
    }
}
