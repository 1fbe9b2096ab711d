namespace Quorvel.Game.Kit;

/// <summary>Keeps the picture of a time sphere moving while the time around it stands still.</summary>
public sealed class EffectTimeSphere : Behaviour
{
    private List<Particles> _all = [];

    protected override void OnWake() => _all = Object.GetAll<Particles>(alsoInactive: true);

    protected override void OnUpdate()
    {
        // In a pause it stands still like everything else.
        foreach (var particles in _all) particles.Clock = Time.Scale > 0 ? Clock.Real : Clock.Game;
    }
}
