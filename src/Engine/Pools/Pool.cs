using System.Buffers;
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Hands out copies of templates and takes them back, so that nothing is made in the heat of a fight.</summary>
public sealed partial class Pool
{
    private readonly Dictionary<SceneObject, Stack<SceneObject>> _free = [];
    private readonly Dictionary<SceneObject, int> _made = [];
    private SceneObject? _holder;

    internal Pool(string name) => Name = name;

    public string Name { get; }

    /// <summary>How many are handed out now.</summary>
    public int OutCount { get; private set; }

    /// <summary>How many copies of each template this scene has taken so far: as many as were ever out at once, or were made ahead.</summary>
    public IReadOnlyDictionary<SceneObject, int> Made => _made;

    /// <summary>Raised right after one came into play, and right before one leaves it.</summary>
    public event Action<SceneObject>? Spawned;

    public event Action<SceneObject>? Despawning;

    /// <summary>Where its things rest, and where they live when no other parent is named.</summary>
    public SceneObject Holder
    {
        get
        {
            // One that was made while a scene was being cleared away belongs to none, and would never come into play.
            if (_holder.Alive() && _holder.Scene == null && Scenes.Current != null) _holder.DestroyNow();
            return _holder.Alive() ? _holder : _holder = new SceneObject(Name);
        }
    }

    /// <summary>Places a copy, then activates it: wake and enable run inside the call. The place is local to the parent.</summary>
    public SceneObject Spawn(SceneObject template, Vector2 position = default, float rotation = 0, SceneObject? parent = null)
    {
        var home = parent ?? Holder;
        var thing = Take(template);
        if (thing.Parent != home) thing.SetParent(home, keepWorldPlace: false);
        thing.LocalPosition = position;
        thing.LocalRotation = rotation;
        thing.LocalScale = template.LocalScale;
        thing.LifeNumber++;
        thing.IsOut = true;
        OutCount++;
        thing.Active = true;
        Spawned?.Invoke(thing);
        return thing;
    }

    /// <summary>Takes one back. Strangers and what is home already are ignored.</summary>
    public bool Despawn(SceneObject? thing)
    {
        if (!Holds(thing)) return false;
        thing!.IsOut = false;
        OutCount--;
        Despawning?.Invoke(thing);
        SendGuestsHome(thing);
        thing.Active = false;
        Tweens.KillTree(thing);
        if (thing.Destroyed) return true;
        if (thing.Parent != Holder) thing.SetParent(Holder, keepWorldPlace: false);
        FreeOf(thing.Template!).Push(thing);
        return true;
    }

    /// <summary>It came from this pool and has not gone back.</summary>
    public bool Holds(SceneObject? thing) => thing is { Destroyed: false, IsOut: true } && thing.Home == this;

    /// <summary>Makes some ahead, woken once, so that the first use costs nothing.</summary>
    public void Prepare(SceneObject template, int count)
    {
        var free = FreeOf(template);
        // Those that died with an earlier scene are no stock.
        if (free.Any(thing => thing.Destroyed)) _free[template] = free = new(free.Where(thing => !thing.Destroyed).Reverse());
        while (free.Count < count) free.Push(Make(template));
    }

    /// <summary>Makes one more, however many rest; it is the next to be handed out.</summary>
    public void Grow(SceneObject template) => FreeOf(template).Push(Make(template));

    public void DespawnAll()
    {
        // They come and go meanwhile. A borrowed list, for it happens in the midst of fights.
        var count = Holder.Children.Count;
        var all = ArrayPool<SceneObject>.Shared.Rent(count);
        for (var i = 0; i < count; i++) all[i] = Holder.Children[i];
        for (var i = 0; i < count; i++) Despawn(all[i]);
        ArrayPool<SceneObject>.Shared.Return(all, clearArray: true);
    }

    internal static void SendGuestsHome(SceneObject host)
    {
        for (var i = host.Children.Count - 1; i >= 0; i--)
        {
            if (i >= host.Children.Count) continue;
            var child = host.Children[i];
            if (child is { Home: { } home, IsOut: true }) home.Despawn(child);
            else if (child.Children.Count > 0) SendGuestsHome(child);
        }
    }

    internal void Forget(SceneObject thing)
    {
        if (!thing.IsOut) return;
        thing.IsOut = false;
        OutCount--;
    }

    // What is out under another parent lives on, and counts until it goes home or dies.
    internal void Clear()
    {
        if (_holder.Alive()) _holder.DestroyNow();
        _free.Clear();
        _made.Clear();
    }

    /// <summary>A holder without a scene was made while that one was being cleared away.</summary>
    internal void ForgetDead()
    {
        if (_holder is not { Destroyed: false, Scene: not null }) Clear();
    }

    private SceneObject Take(SceneObject template)
    {
        var free = FreeOf(template);
        while (free.TryPop(out var thing))
            if (!thing.Destroyed) return thing;
        return Make(template);
    }

    private SceneObject Make(SceneObject template)
    {
        var thing = template.CopySwitchedOff(Holder);
        thing.Home = this;
        _made[template] = _made.GetValueOrDefault(template) + 1;
        // Room for its return, so that only growing costs anything.
        var free = FreeOf(template);
        free.EnsureCapacity(free.Count + OutCount + 1);
        return thing;
    }

    private Stack<SceneObject> FreeOf(SceneObject template)
    {
        if (!_free.TryGetValue(template, out var free)) _free[template] = free = new Stack<SceneObject>();
        return free;
    }
}
