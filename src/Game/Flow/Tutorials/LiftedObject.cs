namespace Quorvel.Game.Flow;

/// <summary>A thing taken out of its screen for a while. An empty widget keeps its place in rows and grids.</summary>
internal sealed class LiftedObject
{
    private readonly SceneObject _thing;
    private readonly SceneObject _placeholder;
    private readonly Widget? _widget;
    private readonly (float? Left, float? Right, float? Top, float? Bottom) _anchors;

    public LiftedObject(SceneObject thing, SceneObject layer)
    {
        // Out of a page that still slides in, it would stay beside its place.
        Entrance.FinishAround(thing);
        (_thing, _widget) = (thing, thing.Get<Widget>());
        _placeholder = new SceneObject("lifted", thing.Parent) { LocalPosition = thing.LocalPosition, IndexInParent = thing.IndexInParent };
        if (_widget != null)
        {
            _placeholder.Add(new Panel { Size = _widget.Size, Pivot = _widget.Pivot });
            _anchors = (_widget.Left, _widget.Right, _widget.Top, _widget.Bottom);
            _widget.Left = null;
            _widget.Right = null;
            _widget.Top = null;
            _widget.Bottom = null;
        }

        thing.SetParent(layer);
    }

    /// <summary>Its screen still shows.</summary>
    public bool HasHome => _placeholder.Alive() && _placeholder.ActiveInTree && _thing.ActiveInTree;

    public override string ToString() => $"Child : {_thing.Name}parent : {_placeholder.Parent?.Name}";

    public void PutBack()
    {
        if (!_placeholder.Alive())
        {
            _thing.DestroyNow();
            return;
        }

        _thing.SetParent(_placeholder.Parent, index: _placeholder.IndexInParent);
        _thing.LocalPosition = _placeholder.LocalPosition;
        if (_widget != null) (_widget.Left, _widget.Right, _widget.Top, _widget.Bottom) = _anchors;
        _placeholder.DestroyNow();
    }
}
