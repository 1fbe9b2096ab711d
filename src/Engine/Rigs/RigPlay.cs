namespace Quorvel.Engine;

/// <summary>
/// One run of an animation on a track of a rig; a routine can wait for its end. Once another has taken its place it is used again: keep none.
/// </summary>
public sealed class RigPlay : Job
{
    private const int FewestResting = 64;

    /// <summary>A queue: the run that has just been let go, and may still be in somebody's hands, is the last to be taken.</summary>
    private static readonly Queue<RigPlay> Resting = new(Enumerable.Range(0, 256).Select(_ => new RigPlay()));

    private RigPlay() { }

    public Rig Rig { get; private set; } = null!;

    public int Track { get; private set; }

    /// <summary>None while a track fades to nothing, and for an animation that the rig does not have.</summary>
    public RigClip? Clip { get; private set; }

    public string Name { get; private set; } = "";

    public bool Loops { get; private set; }

    /// <summary>Seconds into the animation.</summary>
    public float Time { get; internal set; }

    /// <summary>Its own pace, on top of the rig's.</summary>
    public float Speed { get; set; } = 1;

    internal float Seconds => Clip?.Seconds ?? Rig.SecondsOfMissingClip;
    internal float MixSeconds { get; set; }
    internal float MixTime { get; set; }
    internal int NextMark { get; set; }
    internal bool Over { get; set; }

    /// <summary>What it takes the place of, until the mix is over.</summary>
    internal RigPlay? Before { get; set; }

    internal bool IsEmpty => Clip == null && Name.Length == 0;

    internal float MixShare => MixSeconds <= 0 ? 1 : Math.Clamp(MixTime / MixSeconds, 0, 1);

    internal static RigPlay Of(Rig rig, int track, RigClip? clip, string name, bool loops, float mixSeconds)
    {
        var play = Resting.Count > FewestResting ? Resting.Dequeue() : new RigPlay();
        play.Use++;
        play.Rig = rig;
        play.Track = track;
        play.Clip = clip;
        play.Name = name;
        play.Loops = loops;
        play.MixSeconds = mixSeconds;
        play.Time = 0;
        play.Speed = 1;
        play.Finished = false;
        play.MixTime = 0;
        play.NextMark = 0;
        play.Over = false;
        return play;
    }

    /// <summary>It ran through once, or something else took its place.</summary>
    internal void Finish() => Finished = true;

    internal void DropBefore()
    {
        Before?.PutAway();
        Before = null;
    }

    /// <summary>No track shows it any more. Once for each run.</summary>
    internal void PutAway()
    {
        Finish();
        DropBefore();
        Resting.Enqueue(this);
    }
}
