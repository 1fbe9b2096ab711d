namespace Quorvel.Engine;

/// <summary>Marks a text setting that names something, so that the check of all content finds misspelt ones.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class NameOfAttribute(string kind) : Attribute
{
    public string Kind { get; } = kind;

    public abstract bool Exists(string name);

    public abstract IEnumerable<string> All { get; }
}

/// <summary>The setting names a picture of the atlases.</summary>
public sealed class PictureNameAttribute() : NameOfAttribute("picture")
{
    public override IEnumerable<string> All => Sprites.Names;

    public override bool Exists(string name) => Sprites.Has(name);
}

/// <summary>The setting names a template that is looked up in play.</summary>
public sealed class TemplateNameAttribute() : NameOfAttribute("template")
{
    public override IEnumerable<string> All => Assets.PathsOf(".xml").Select(path => Path.GetFileNameWithoutExtension(path));

    public override bool Exists(string name) => Templates.Look(name) != null;
}

/// <summary>The setting names a rig's file.</summary>
public sealed class RigNameAttribute() : NameOfAttribute("rig")
{
    public override IEnumerable<string> All => Assets.PathsOf(".xml").Select(path => Path.GetFileNameWithoutExtension(path)).Where(Exists);

    public override bool Exists(string name) => Templates.NodeOf(name) is { Name: "Rig" };
}

/// <summary>The setting names the pictures of a flip-book by what their names have in common.</summary>
public sealed class FramesNameAttribute() : NameOfAttribute("flip-book")
{
    public override IEnumerable<string> All => Sprites.Names;

    public override bool Exists(string name) => !Sprites.FindFrames(name)[0].IsMissing;
}

/// <summary>The setting names an effect or a piece of music.</summary>
public sealed class SoundNameAttribute() : NameOfAttribute("sound")
{
    public override IEnumerable<string> All => Sound.Names;

    public override bool Exists(string name) => Sound.Exists(name);
}

/// <summary>The setting is the key of a text in all languages.</summary>
public sealed class TermNameAttribute() : NameOfAttribute("text")
{
    public override IEnumerable<string> All => [];

    public override bool Exists(string name) => Terms.Has(name);
}
