using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A jointed figure as its file describes it: bones, the pictures on them, skins and animations.</summary>
public sealed partial class RigSheet
{
    private static readonly Dictionary<string, RigSheet> Known = [];

    internal List<RigBone> Bones { get; } = [];
    internal List<RigPart> Parts { get; } = [];

    /// <summary>In the order of the file.</summary>
    public List<RigClip> Clips { get; } = [];

    /// <summary>Other pictures for some parts, by the skin's name.</summary>
    internal Dictionary<string, List<(int Part, string Picture)>> SkinParts { get; } = [];

    public IEnumerable<string> Skins => SkinParts.Keys;

    /// <summary>The parts from the back to the front.</summary>
    internal int[] DrawOrder { get; set; } = [];

    /// <summary>How far the figure reaches from its middle, in units.</summary>
    public float Reach { get; internal set; } = 0.5f;

    /// <summary>What its pictures cover when they are laid side by side, in square units.</summary>
    internal float Area { get; set; }

    public RigClip? Find(string name)
    {
        foreach (var clip in Clips)
            if (clip.Name == name) return clip;
        return null;
    }

    /// <summary>By file name; a missing one is told once in the log and stands there empty.</summary>
    public static RigSheet Get(string name)
    {
        if (Known.TryGetValue(name, out var sheet)) return sheet;
        var mistakes = new List<TemplateMistake>();
        if (Templates.NodeOf(name) is { Name: "Rig" } node) sheet = RigReader.Read(node, mistakes);
        else if (name.Length > 0) Assets.Miss("rig", name);
        foreach (var mistake in mistakes) Log.Error(mistake.ToString());
        return Known[name] = sheet ?? new RigSheet();
    }

    internal static void Forget() => Known.Clear();
}

internal sealed record RigBone(string Name, int Parent, Vector2 Place, float Turn, Vector2 Scale);

internal sealed record RigPart(string Name, int Bone, string Picture, Vector2 Place, float Turn, Vector2 Scale, Vector2 Size, Colour Tint, Blend Blend,
    int Order);

/// <summary>One animation of a rig.</summary>
public sealed class RigClip(string name, float seconds, int index)
{
    public string Name { get; } = name;

    public float Seconds { get; } = seconds;

    /// <summary>Its place in the file.</summary>
    public int Index { get; } = index;

    internal List<RigBoneKeys> Bones { get; } = [];
    internal List<RigPartKeys> Parts { get; } = [];
    internal List<RigMark> Marks { get; } = [];

    /// <summary>What it does with a bone, in whatever lines.</summary>
    internal (bool Move, bool Turn, bool Scale) OfBone(int bone)
    {
        var (move, turn, scale) = (false, false, false);
        foreach (var keys in Bones)
            if (keys.Bone == bone) (move, turn, scale) = (move || keys.Move != null, turn || keys.Turn != null, scale || keys.Scale != null);
        return (move, turn, scale);
    }

    internal (bool Picture, bool Tint) OfPart(int part)
    {
        var (picture, tint) = (false, false);
        foreach (var keys in Parts)
            if (keys.Part == part) (picture, tint) = (picture || keys.Picture != null, tint || keys.Tint != null);
        return (picture, tint);
    }
}

internal readonly record struct RigMark(float Time, string Call);

internal sealed record RigBoneKeys(int Bone, RigKeys<Vector2>? Move, RigKeys<float>? Turn, RigKeys<Vector2>? Scale);

internal sealed record RigPartKeys(int Part, RigKeys<string>? Picture, RigKeys<Colour>? Tint);
