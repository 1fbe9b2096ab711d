namespace Quorvel.Game.Kit;

/// <summary>Keeps the picture of a time sphere moving while the time around it stands still.</summary>
public sealed class EffectTimeSphere : Behaviour
{
    protected override void OnWake()
    {
        foreach (var particles in Object.GetAll<Particles>(alsoInactive: true)) particles.Clock = Clock.Real;
    }
}
