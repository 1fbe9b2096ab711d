using System.Globalization;

namespace Quorvel.Engine;

/// <summary>The poses of a thing, the first one to begin with; what stands higher up wins when several are wanted.</summary>
public sealed class PoseSet : Behaviour
{
    public List<Pose> Poses = [];

    public Pose? Find(string name)
    {
        foreach (var pose in Poses)
            if (pose.Name == name) return pose;
        return null;
    }
}

/// <summary>One state of a thing: what it shows, what leads there and what it calls meanwhile.</summary>
[SettingsGroup]
public sealed class Pose
{
    public string Name = "";

    /// <summary>The rig's animation or the flip-book's frames; the pose's own name when empty.</summary>
    public string Clip = "";
    public bool Loops;
    public float Speed = 1;

    /// <summary>0 takes the clip's own time.</summary>
    public float Seconds;

    /// <summary>Triggers that lead here, any of them.</summary>
    public string[] On = [];

    /// <summary>All must hold, and the pose is left when one does not any more: "isStun !isDead speed>0.5".</summary>
    public PoseCondition[] If = [];

    /// <summary>Only from these poses; empty is from any.</summary>
    public string[] From = [];

    /// <summary>Where it goes at its end; the first pose when empty.</summary>
    public string Next = "";

    /// <summary>"0.4:Shoot 0.8:Shoot(2)": calls on the object or its parents, seconds after the start.</summary>
    public PoseMark[] Marks = [];

    /// <summary>Names of objects below whose tweens start with the pose.</summary>
    public string[] Tweens = [];

    internal bool CanFollow(Pose? current) => From.Length == 0 || (current != null && Array.IndexOf(From, current.Name) >= 0);

    internal bool Holds(Poses poses)
    {
        foreach (var condition in If)
            if (!condition.Holds(poses)) return false;
        return true;
    }
}

/// <summary>A call at a moment of a pose.</summary>
public readonly record struct PoseMark(float Time, string Call)
{
    public static PoseMark Parse(string text)
    {
        var colon = text.IndexOf(':');
        var call = text[(colon + 1)..];
        // A mark finds its method by name alone: "@gun.Shoot" would never be called.
        if (colon < 0 || !float.TryParse(text.AsSpan(0, colon), CultureInfo.InvariantCulture, out var time)
            || CallReader.Parts(call).Name.IndexOfAny(['@', '.']) >= 0)
            throw new FormatException($"\"{text}\" is no mark: write seconds:Method");
        return new PoseMark(time, call);
    }
}

/// <summary>A flag that is set, one that is not, or a number beyond a limit.</summary>
public readonly record struct PoseCondition(string Name, char Test, float Limit)
{
    public static PoseCondition Parse(string text)
    {
        if (text.StartsWith('!')) return new PoseCondition(text[1..], '!', 0);
        var sign = text.IndexOfAny(['<', '>']);
        if (sign < 0) return new PoseCondition(text, '=', 0);
        if (!float.TryParse(text.AsSpan(sign + 1), CultureInfo.InvariantCulture, out var limit))
            throw new FormatException($"\"{text}\" is no condition: write name>number");
        return new PoseCondition(text[..sign], text[sign], limit);
    }

    public bool Holds(Poses poses)
    {
        var value = poses.Number(Name);
        return Test switch { '!' => value == 0, '<' => value < Limit, '>' => value > Limit, _ => value != 0 };
    }
}
