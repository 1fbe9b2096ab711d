/*
 * Turns the node tree of a rig's file into the RigSheet that Rig plays and draws. Read is the way
 * in: it puts down a root bone, walks bones and parts depth first, then reads skins and
 * animations, which refer to those by name and are stored with list indices. The draw order, reach
 * and area come last, since they need the finished parts. One reader serves one sheet, and its
 * methods share that sheet and the caller's list of mistakes. Mistakes in the text are noted there
 * while reading goes on with a default or without the entry.
 */
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Reads a rig's file; lengths in it are pixels of the pictures, y up.</summary>
internal sealed class RigReader
{
    private readonly RigSheet _sheet = new();
    private readonly List<TemplateMistake> _mistakes;

    private RigReader(List<TemplateMistake> mistakes) => _mistakes = mistakes;

    public static RigSheet Read(TemplateNode root, List<TemplateMistake> mistakes)
    {
        var reader = new RigReader(mistakes);
        var sheet = reader._sheet;
        // Bone 0 has no parent and leaves its children where they are. Bones and parts at the top
        // of the file hang on it, and an animation can move the whole figure by naming "root".
        sheet.Bones.Add(new RigBone("root", -1, default, 0, Vector2.One));
        foreach (var node in root.Children) reader.ReadFigure(node, 0);
        // A second pass, so that a skin or animation may stand in the file before the parts it
        // names.
        foreach (var node in root.Children)
        {
            if (node.Name == "Skin") reader.ReadSkin(node);
            if (node.Name == "Animation") reader.ReadClip(node);
        }
        // Equal orders stay as they stand in the file.
        sheet.DrawOrder = [.. Enumerable.Range(0, sheet.Parts.Count).OrderBy(i => sheet.Parts[i].Order)];
        foreach (var part in sheet.Parts)
            (sheet.Reach, sheet.Area) = (MathF.Max(sheet.Reach, ReachOf(part, sheet.Bones)), sheet.Area + AreaOf(part));
        return sheet;
    }

    /// <summary>However the joints turn, the part gets no farther from the middle.</summary>
    private static float ReachOf(RigPart part, List<RigBone> bones)
    {
        // From the part outwards: a part at (3, 4) with radius 1 reaches 5 + 1 = 6; on a bone of
        // scale 2 that stands 1 from its parent, 6 * 2 + 1 = 13.
        var reach = part.Place.Length() + Radius(part) * Largest(part.Scale);
        for (var bone = bones[part.Bone]; ; bone = bones[bone.Parent])
        {
            reach = reach * Largest(bone.Scale) + bone.Place.Length();
            if (bone.Parent < 0) return reach;
        }
    }

    private static float AreaOf(RigPart part)
    {
        // A given size wins over the picture's trimmed one; with neither, the area is 0. The
        // scales of the bones are not counted.
        var size = part.Size != default || !Sprites.Has(part.Picture) ? part.Size : Sprites.Find(part.Picture).TrimSize / SpriteInfo.PixelsPerUnit;
        return MathF.Abs(size.X * size.Y * part.Scale.X * part.Scale.Y);
    }

    private static float Radius(RigPart part)
    {
        if (part.Size != default || !Sprites.Has(part.Picture)) return MathF.Max(part.Size.Length() / 2, 0.5f);
        var sprite = Sprites.Find(part.Picture);
        // The trimmed picture may lie off centre, so the corner farthest from the middle counts.
        // For 100 by 100 pixels, trimmed from (10, 20) by (80, 30), start is (40, 30) and end (40,
        // 0), which gives 50 pixels.
        var start = Vector2.Abs(sprite.TrimStart - sprite.Size / 2);
        var end = Vector2.Abs(sprite.TrimStart + sprite.TrimSize - sprite.Size / 2);
        return Vector2.Max(start, end).Length() / SpriteInfo.PixelsPerUnit;
    }

    private static float Largest(Vector2 scale) => MathF.Max(MathF.Abs(scale.X), MathF.Abs(scale.Y));

    private void ReadFigure(TemplateNode node, int parent)
    {
        // Left for the second pass at the top level; deeper down, both fall through and are noted
        // as mistakes.
        if (node.Name is "Skin" or "Animation" && parent == 0) return;
        var at = Value(node, "at", default(Vector2)) / SpriteInfo.PixelsPerUnit;
        var (turn, scale) = (Value(node, "turn", 0f), Value(node, "scale", Vector2.One));
        if (node.Name == "Part")
        {
            Only(node, "name picture at turn scale size tint blend order");
            var picture = node["picture"] ?? "";
            CheckPicture(node, picture);
            _sheet.Parts.Add(new RigPart(node["name"] ?? picture, parent, picture, at, turn, scale,
                Value(node, "size", default(Vector2)) / SpriteInfo.PixelsPerUnit,
                Value(node, "tint", Colour.White), Value(node, "blend", Blend.Normal), Value(node, "order", 0)));
            return;
        }
        if (node.Name != "Bone")
        {
            Wrong(node, $"a rig has no {node.Name}: write Bone, Part, Skin or Animation");
            return;
        }
        Only(node, "name at turn scale");
        // Added before its children, so a parent's index is always the lower one. Rig.Bend relies
        // on this when it places the bones in a single run through the list.
        _sheet.Bones.Add(new RigBone(node["name"] ?? "", parent, at, turn, scale));
        var bone = _sheet.Bones.Count - 1;
        foreach (var child in node.Children) ReadFigure(child, bone);
    }

    private void ReadSkin(TemplateNode node)
    {
        var parts = _sheet.SkinParts[node["name"] ?? ""] = [];
        // Parts of the same name all get the picture. Without one it is "", which hides the part
        // under this skin, as drawing skips empty pictures.
        foreach (var child in node.Children)
            foreach (var part in PartsNamed(child)) parts.Add((part, child["picture"] ?? ""));
        foreach (var child in node.Children) CheckPicture(child, child["picture"] ?? "");
    }

    private void ReadClip(TemplateNode node)
    {
        Only(node, "name seconds");
        // Never shorter than a step: Rig takes a looping run back by this length until it fits,
        // which would not end with 0. The count before adding is the clip's place in the file.
        var clip = new RigClip(node["name"] ?? "", MathF.Max(Value(node, "seconds", 1f), Time.StepSeconds), _sheet.Clips.Count);
        _sheet.Clips.Add(clip);
        foreach (var child in node.Children)
        {
            if (child.Name == "Mark") clip.Marks.Add(new RigMark(Value(child, "at", 0f), child["call"] ?? ""));
            else if (child.Name == "Bone") ReadBoneKeys(clip, child);
            else if (child.Name == "Part") ReadPartKeys(clip, child);
            else Wrong(child, $"an animation has no {child.Name}: write Bone, Part or Mark");
        }
        // Rig.TellMarks goes forward and stops at the first mark still to come, so an earlier one
        // behind it would be told late.
        clip.Marks.Sort((a, b) => a.Time.CompareTo(b.Time));
    }

    private void ReadBoneKeys(RigClip clip, TemplateNode node)
    {
        Only(node, "name move turn scale ease");
        var ease = Value(node, "ease", Ease.InOutSine);
        var move = Keys(node, "move", ease, text => Values.Vector(text) / SpriteInfo.PixelsPerUnit, RigKeys.Between);
        var turn = Keys(node, "turn", ease, text => (float)Values.Read(typeof(float), text)!, RigKeys.Between);
        var scale = Keys(node, "scale", ease, Values.Vector, RigKeys.Between);
        var found = false;
        // No stop at the first match: bones that share a name share the same keys.
        for (var i = 0; i < _sheet.Bones.Count; i++)
        {
            if (_sheet.Bones[i].Name != node["name"]) continue;
            clip.Bones.Add(new RigBoneKeys(i, move, turn, scale));
            found = true;
        }
        if (!found) Wrong(node, $"no bone is called {node["name"]}.{Spelling.Hint(node["name"] ?? "", _sheet.Bones.Select(b => b.Name))}");
    }

    private void ReadPartKeys(RigClip clip, TemplateNode node)
    {
        Only(node, "name picture tint ease");
        // Always linear, whatever ease the node names: Step changes over once the share reaches 1,
        // so the earlier picture must hold until the next key.
        var pictures = Keys(node, "picture", Ease.Linear, text => Checked(node, text), RigKeys.Step);
        var tints = Keys(node, "tint", Value(node, "ease", Ease.Linear), Colour.Parse, Colour.Between);
        foreach (var part in PartsNamed(node)) clip.Parts.Add(new RigPartKeys(part, pictures, tints));
    }

    private List<int> PartsNamed(TemplateNode node)
    {
        var found = new List<int>();
        for (var i = 0; i < _sheet.Parts.Count; i++)
            if (_sheet.Parts[i].Name == node["name"]) found.Add(i);
        if (found.Count == 0) Wrong(node, $"no part is called {node["name"]}.{Spelling.Hint(node["name"] ?? "", _sheet.Parts.Select(p => p.Name))}");
        return found;
    }

    private RigKeys<T>? Keys<T>(TemplateNode node, string name, Ease ease, Func<string, T> parse, Func<T, T, float, T> between)
    {
        // Null, for a setting that is absent or malformed, makes Rig leave that value alone during
        // the clip.
        if (node[name] is not { } text) return null;
        try { return RigKeys.Read(text, ease, parse, between); }
        catch (FormatException e) { Wrong(node, $"{name}: {e.Message}"); }
        return null;
    }

    private T Value<T>(TemplateNode node, string name, T otherwise)
    {
        if (node[name] is not { } text) return otherwise;
        try { return (T)Values.Read(typeof(T), text)!; }
        catch (FormatException e) { Wrong(node, $"{name}: {e.Message}"); }
        return otherwise;
    }

    private string Checked(TemplateNode node, string picture)
    {
        CheckPicture(node, picture);
        return picture;
    }

    private void CheckPicture(TemplateNode node, string picture)
    {
        // An empty name is allowed and means that nothing is drawn.
        if (TemplateCheck.Running && picture.Length > 0 && !Sprites.Has(picture))
            Wrong(node, $"there is no picture {picture}.{Spelling.Hint(picture, Sprites.Names)}");
    }

    private void Only(TemplateNode node, string names)
    {
        var known = names.Split(' ');
        foreach (var setting in node.Settings)
            if (!known.Contains(setting.Name)) Wrong(node, $"a {node.Name} has no {setting.Name}.{Spelling.Hint(setting.Name, known)}");
    }

    private void Wrong(TemplateNode node, string text) => _mistakes.Add(new TemplateMistake(node.File, node.Line, text));
}
