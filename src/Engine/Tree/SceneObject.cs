using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A node of the scene tree: a place, a name, and the behaviours that make it do something.</summary>
public sealed partial class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Behaviour> _behaviours = [];
    private bool _active = true;
    private bool _activeInTree;
    private Scene? _scene;

    public SceneObject(string name = "", SceneObject? parent = null)
    {
        Name = name;
        if (parent != null) Attach(parent);
        else if (Scenes.Current is { } scene) scene.Adopt(this);
        _activeInTree = ShouldBeActive;
    }

    internal SceneObject(string name, Scene? scene)
    {
        Name = name;
        scene?.Adopt(this);
        _activeInTree = ShouldBeActive;
    }

    public string Name;

    /// <summary>What it counts as in contacts and searches; one text, compared exactly.</summary>
    public string Tag = "";

    /// <summary>0 to 31; decides which shapes can touch and which queries see it.</summary>
    public int Layer;

    /// <summary>How fast its own time runs: slowed bullets, frozen enemies.</summary>
    public float TimeScale = 1;

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public int IndexInParent
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null) return;
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
        }
    }

    public IReadOnlyList<Behaviour> Behaviours => _behaviours;

    /// <summary>The scene it belongs to; none for a template.</summary>
    public Scene? Scene => Parent == null ? _scene : Root._scene;

    public SceneObject Root => Parent == null ? this : Parent.Root;

    /// <summary>Its own switch; it is in play only while all its parents are on too.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value || Destroyed) return;
            _active = value;
            Refresh();
        }
    }

    public bool ActiveInTree => _activeInTree;

    public bool Destroyed { get; private set; }

    /// <summary>Goes up each time the object is taken from its pool again, so that old handles notice.</summary>
    public int LifeNumber { get; internal set; }

    internal Pool? Home { get; set; }
    internal SceneObject? Template { get; set; }
    internal bool IsOut { get; set; }
    internal int TweenCount { get; set; }
    internal RoutineJob? NewestRoutine { get; set; }

    private bool ShouldBeActive => _active && !Destroyed && (Parent?._activeInTree ?? _scene is { Awake: true });

    /// <summary>Adds a behaviour; it wakes inside the call when the object is in play.</summary>
    public T Add<T>() where T : Behaviour, new() => (T)Add(new T());

    public Behaviour Add(Behaviour behaviour)
    {
        if (behaviour.Object != null) throw new InvalidOperationException($"{behaviour.GetType().Name} already sits on {behaviour.Object.Name}");
        behaviour.Attach(this);
        _behaviours.Add(behaviour);
        if (_activeInTree) behaviour.EnterPlay();
        return behaviour;
    }

    /// <summary>A new child, in play at once when this object is.</summary>
    public SceneObject AddChild(string name = "") => new(name, this);

    /// <summary>Up to so many children can join it later without allocating.</summary>
    public void ReserveChildren(int count) => _children.EnsureCapacity(count);

    public void SetParent(SceneObject? parent, bool keepWorldPlace = true, int index = -1)
    {
        if (Destroyed) return;
        for (var p = parent; p != null; p = p.Parent)
            if (p == this) throw new InvalidOperationException($"{Name} cannot hang under itself");

        var (position, rotation, scale) = keepWorldPlace ? (Position, Rotation, Scale) : default;
        var (scene, wasInPlay, canvas) = (Scene, _activeInTree, GetInParent<Canvas>());
        Detach();
        if (parent != null) Attach(parent, index);
        else (scene ?? Scenes.Current)?.Adopt(this);
        Soil();
        if (keepWorldPlace) (Position, Rotation, Scale) = (position, rotation, scale);
        Refresh();
        if (!wasInPlay || canvas == GetInParent<Canvas>()) return;
        foreach (var drawable in GetAll<Drawable>())
            if (drawable.InPlay) drawable.FindDrawer();
        Layout.Soil();
    }

    /// <summary>Lets a root object live through scene changes.</summary>
    public void KeepAcrossScenes()
    {
        var root = Root;
        if (root._scene == Scenes.Kept) return;
        root._scene?.Drop(root);
        Scenes.Kept.Adopt(root);
        // Made before the first scene, it was in none until now.
        root.Refresh();
    }

    /// <summary>Leaves play now or at the end of the frame, and is gone after it.</summary>
    public void Destroy() => World.DestroyLater(this);

    public void DestroyNow()
    {
        if (Destroyed) return;
        Pool.SendGuestsHome(this);
        _active = false;
        Refresh();
        Bury();
        Detach();
        World.LetGo(this);
    }

    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";

    internal void MoveToScene(Scene? scene) => _scene = scene;

    /// <summary>Brings the in-play state of this object and all below into line with the switches.</summary>
    internal void Refresh()
    {
        var now = ShouldBeActive;
        if (now == _activeInTree) return;
        var touched = World.BorrowList();
        Flip(now, touched);
        foreach (var behaviour in touched)
        {
            // An earlier one may have switched it back meanwhile.
            if (behaviour.Object._activeInTree != now) continue;
            if (now) behaviour.EnterPlay();
            else behaviour.LeavePlay();
        }
        World.GiveBack(touched);
    }

    private void Flip(bool now, List<Behaviour> touched)
    {
        _activeInTree = now;
        if (!now) RoutineRunner.EndAll(this);
        touched.AddRange(_behaviours);
        for (var i = 0; i < _children.Count; i++)
            if (_children[i]._active && _children[i]._activeInTree != now) _children[i].Flip(now, touched);
    }

    private void Bury()
    {
        Destroyed = true;
        RoutineRunner.EndAll(this);
        for (var i = _children.Count - 1; i >= 0; i--) _children[i].Bury();
        for (var i = 0; i < _behaviours.Count; i++) _behaviours[i].Bury();
        Home?.Forget(this);
        Tweens.KillAll(this);
    }

    /// <summary>Whoever still holds a part of what was destroyed keeps that part alone, not the whole tree. Its place can still be asked for.</summary>
    internal void FallApart()
    {
        foreach (var child in _children) child.FallApart();
        _children.Clear();
        _behaviours.Clear();
        (_children.Capacity, _behaviours.Capacity) = (0, 0);
        Template = null;
    }

    private void Attach(SceneObject parent, int index = -1)
    {
        if (parent.Destroyed) throw new InvalidOperationException($"{parent.Name} is destroyed and takes no child {Name}");
        Parent = parent;
        if (index < 0 || index >= parent._children.Count) parent._children.Add(this);
        else parent._children.Insert(index, this);
    }

    private void Detach()
    {
        if (Parent != null) Parent._children.Remove(this);
        else _scene?.Drop(this);
        Parent = null;
        _scene = null;
    }

    internal void Remove(Behaviour behaviour) => _behaviours.Remove(behaviour);
}
