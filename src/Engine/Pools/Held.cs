namespace Quorvel.Engine;

/// <summary>A reference to a pooled object that notices when the object began another life.</summary>
public readonly struct Held(SceneObject thing)
{
    private readonly SceneObject? _thing = thing;
    private readonly int _life = thing.LifeNumber;

    /// <summary>The object while it lives the same life, else none.</summary>
    public SceneObject? Object => _thing is { Destroyed: false, ActiveInTree: true } && _thing.LifeNumber == _life ? _thing : null;
}
