namespace Quorvel.Game.Flow;

/// <summary>An interface piece with several animations: each is a child object of that name whose tweens play while it is shown.</summary>
public sealed class NamedAnimations : Behaviour
{
    /// <summary>Their common parent.</summary>
    public SceneObject Clips = null!;

    private Routine? _plays;

    /// <summary>Told with the name of one that does not loop, when its longest tween is over.</summary>
    public event Action<string>? Completed;

    public string Current { get; private set; } = "";

    public void Play(string name, bool loops = false)
    {
        Stop(_plays);
        Current = name;
        foreach (var clip in Clips.Children) clip.Active = false;
        var shown = Clips.Child(name)!;
        shown.Active = true;
        if (!loops) _plays = Delay(shown.GetAll<TweenPart>().Max(part => part.StartDelay + part.Duration), () => Completed?.Invoke(name), Clock.Real);
    }
}
