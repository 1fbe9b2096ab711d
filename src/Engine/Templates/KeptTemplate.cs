namespace Quorvel.Engine;

/// <summary>
/// A template's tree as long as it is of use. One that was not asked for in a while is only remembered: it goes when nothing else
/// holds it, be it a copy, a pool or another template; until then it is the same one for everybody.
/// </summary>
/// <param name="tree">None where a name has no template.</param>
internal sealed class KeptTemplate(SceneObject? tree)
{
    /// <summary>Longer than most fights, so that the way back home finds what home was made of.</summary>
    private const double SecondsKept = 300;

    private readonly WeakReference<SceneObject>? _remembered = tree == null ? null : new(tree);
    private SceneObject? _tree = tree;
    private double _lastUse = Time.RealNow;

    /// <summary>False when the tree has gone and must be made again.</summary>
    public bool TryUse(out SceneObject? tree)
    {
        _lastUse = Time.RealNow;
        if (_tree == null) _remembered?.TryGetTarget(out _tree);
        tree = _tree;
        return tree != null || _remembered == null;
    }

    public bool IsFor(SceneObject template) => _remembered != null && _remembered.TryGetTarget(out var known) && known == template;

    public void LetGoIfUnused()
    {
        // The clock begins anew with each world of a test or a tool.
        if (Math.Abs(Time.RealNow - _lastUse) > SecondsKept) _tree = null;
    }
}
