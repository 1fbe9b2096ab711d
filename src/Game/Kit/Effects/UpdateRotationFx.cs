namespace Quorvel.Game.Kit;

/// <summary>Particles set out turned like the object that throws them.</summary>
public sealed class UpdateRotationFx : Behaviour
{
    public Particles[] child = [];

    protected override void OnUpdate()
    {
        foreach (var particles in child) particles.StartTurn = Object.Rotation;
    }
}
