namespace Quorvel.Game.Kit;

/// <summary>Keeps a picture upright while its parent spins.</summary>
public sealed class RotationChild : Behaviour
{
    public bool isRotate = true;

    protected override void OnUpdate()
    {
        if (isRotate && Object.Parent != null) Object.LocalRotation = -Object.Parent.LocalRotation;
    }
}
