using System.Numerics;

namespace Quorvel.Engine;

public sealed partial class SceneObject
{
    /// <summary>Set on the source while its tree is copied, so that inner references find their copies.</summary>
    internal SceneObject? CopyTarget;

    /// <summary>A root that is in no scene and never wakes: what copies are made from.</summary>
    public static SceneObject NewTemplate(string name) => new(name, (Scene?)null);

    /// <summary>Copies the whole tree. Inner references point at the copies; wake and enable run inside the call.</summary>
    public SceneObject Copy(SceneObject? parent = null, Vector2 localPosition = default, float localRotation = 0)
    {
        var copy = CopyAsleep(parent);
        (copy.LocalPosition, copy.LocalRotation) = (localPosition, localRotation);
        copy.Refresh();
        return copy;
    }

    /// <summary>
    /// The same for a pool: it keeps the template's own place, is switched off until the caller is ready, and has all that it needs in play.
    /// </summary>
    internal SceneObject CopySwitchedOff(SceneObject? parent)
    {
        var copy = CopyAsleep(parent);
        copy._active = false;
        copy.MakeRoom();
        return copy;
    }

    /// <summary>Copies what hangs under this template as roots of the scene that is being made.</summary>
    internal void CopyChildrenIntoScene()
    {
        var copies = new SceneObject[_children.Count];
        for (var i = 0; i < copies.Length; i++) copies[i] = _children[i].CopyTree();
        for (var i = 0; i < copies.Length; i++) _children[i].CopySettings();
        for (var i = 0; i < copies.Length; i++) _children[i].ForgetCopies();
        foreach (var copy in copies) Scenes.Current!.Adopt(copy);
    }

    private SceneObject CopyAsleep(SceneObject? parent)
    {
        var copy = CopyTree();
        CopySettings();
        ForgetCopies();
        if (parent != null) copy.Attach(parent);
        else Scenes.Current?.Adopt(copy);
        copy.Template = this;
        return copy;
    }

    private SceneObject CopyTree()
    {
        var copy = new SceneObject(Name, (Scene?)null)
        {
            Tag = Tag, Layer = Layer, TimeScale = TimeScale, Z = Z,
            _active = _active, _position = _position, _rotation = _rotation, _scale = _scale,
        };
        CopyTarget = copy;
        copy._behaviours.Capacity = _behaviours.Count;
        copy._children.Capacity = _children.Count;
        for (var i = 0; i < _behaviours.Count; i++) copy._behaviours.Add(Copier.Create(_behaviours[i], copy));
        for (var i = 0; i < _children.Count; i++)
        {
            var child = _children[i].CopyTree();
            child.Parent = copy;
            copy._children.Add(child);
        }
        return copy;
    }

    private void CopySettings()
    {
        for (var i = 0; i < _behaviours.Count; i++) Copier.CopySettings(_behaviours[i], _behaviours[i].CopyTarget!);
        for (var i = 0; i < _children.Count; i++) _children[i].CopySettings();
    }

    private void MakeRoom()
    {
        foreach (var behaviour in _behaviours) behaviour.MakeRoom();
        foreach (var child in _children) child.MakeRoom();
    }

    private void ForgetCopies()
    {
        CopyTarget = null;
        for (var i = 0; i < _behaviours.Count; i++) _behaviours[i].CopyTarget = null;
        for (var i = 0; i < _children.Count; i++) _children[i].ForgetCopies();
    }
}
