namespace Quorvel.Engine;

/// <summary>Keeps its object on a bone: guns on arms, flames on engines.</summary>
public sealed class BoneRider : Behaviour
{
    public string Bone = "";

    /// <summary>The nearest rig above it unless another is named.</summary>
    public Rig? Rig;

    protected override void OnWake() => Rig ??= Object.GetInParent<Rig>();

    protected override void OnLateUpdate()
    {
        if (!Rig.Alive()) return;
        Object.Position = Rig.PlaceOf(Bone, out var rotation);
        Object.Rotation = rotation;
    }
}
