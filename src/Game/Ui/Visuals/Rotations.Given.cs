namespace Quorvel.Game.Ui;

/// <summary>Turns against another object, so that what hangs under that one stays upright.</summary>
public sealed class RotateFollowObject : Behaviour
{
    public bool isRotate = true;
    public SceneObject? parentTranform;

    protected override void OnUpdate()
    {
        if (isRotate && parentTranform.Alive()) Object.LocalRotation = -parentTranform.LocalRotation;
    }
}

/// <summary>Appears at some angle between two.</summary>
public sealed class RotateRandom : Behaviour
{
    public float start, end;

    protected override void OnEnable() => Object.Rotation = Rng.Looks.Range(start, end);
}

/// <summary>Appears at any whole angle.</summary>
public sealed class RandomRotation : Behaviour
{
    protected override void OnEnable() => Object.Rotation = Rng.Looks.Range(0, 360);
}
