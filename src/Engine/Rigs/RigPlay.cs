namespace Quorvel.Engine;

/// <summary>One run of an animation on a track of a rig; a routine can wait for its end.</summary>
public sealed class RigPlay : IAwaited
{
    internal RigPlay(Rig rig, int track, RigClip? clip, string name, bool loops) => (Rig, Track, Clip, Name, Loops) = (rig, track, clip, name, loops);

    public Rig Rig { get; }

    public int Track { get; private set; }

    /// <summary>None while a track fades to nothing, and for an animation that the rig does not have.</summary>
    public RigClip? Clip { get; private set; }

    public string Name { get; private set; }

    public bool Loops { get; private set; }

    /// <summary>Seconds into the animation.</summary>
    public float Time { get; internal set; }

    /// <summary>Its own pace, on top of the rig's.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>It ran through once, or something else took its place.</summary>
    public bool Finished { get; internal set; }

    internal float Seconds => Clip?.Seconds ?? Rig.SecondsOfMissingClip;
    internal float MixSeconds { get; set; }
    internal float MixTime { get; set; }
    internal int NextMark { get; set; }
    internal bool Over { get; set; }

    /// <summary>What it takes the place of, until the mix is over.</summary>
    internal RigPlay? Before { get; set; }

    internal bool IsEmpty => Clip == null && Name.Length == 0;

    internal float MixShare => MixSeconds <= 0 ? 1 : Math.Clamp(MixTime / MixSeconds, 0, 1);

    internal void Become(int track, RigClip clip, bool loops, float mixSeconds)
    {
        (Track, Clip, Name, Loops, MixSeconds) = (track, clip, clip.Name, loops, mixSeconds);
        Rewind();
    }

    internal void Rewind() => (Time, Speed, Finished, MixTime, NextMark, Over, Before) = (0, 1, false, 0, 0, false, null);
}
