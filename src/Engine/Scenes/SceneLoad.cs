namespace Quorvel.Engine;

/// <summary>A scene on its way; a routine can wait for it.</summary>
public sealed class SceneLoad : IAwaited
{
    internal SceneLoad(string name) => Name = name;

    public string Name { get; }

    /// <summary>While this is off the scene stays ready at 0.9.</summary>
    public bool AllowActivation { get; set; } = true;

    public float Progress => Finished ? 1 : 0.9f;

    public bool Finished { get; private set; }

    /// <summary>None until it is finished, and for a scene that does not exist.</summary>
    public Scene? Scene { get; private set; }

    internal Action? Build { get; set; }

    internal void Complete(Scene scene) => (Scene, Finished) = (scene, true);

    internal void Fail() => Finished = true;
}
