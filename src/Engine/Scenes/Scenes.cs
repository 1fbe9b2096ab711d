namespace Quorvel.Engine;

/// <summary>Which scenes are there, and how one gives way to the next.</summary>
public static class Scenes
{
    private static readonly List<Scene> Loaded = [];
    private static readonly List<SceneLoad> Waiting = [];
    private static Scene? _building;

    /// <summary>Puts the objects of a named scene together; none for an unknown name. Scene files of content/ unless a test sets another.</summary>
    public static Func<string, Action?> Source { get; set; } = Templates.SceneNamed;

    /// <summary>Raised after the old scene is gone and before the new one wakes.</summary>
    public static event Action<Scene>? Changing;

    public static event Action<Scene>? Woken;

    /// <summary>The scene that new root objects join: the first loaded, or the one being put together.</summary>
    public static Scene? Current => _building ?? (Loaded.Count > 0 ? Loaded[0] : null);

    /// <summary>In the order in which they were loaded.</summary>
    public static IReadOnlyList<Scene> All => Loaded;

    /// <summary>Home of what survives every change.</summary>
    public static Scene Kept { get; private set; } = NewKept();

    /// <summary>Takes the place of all loaded scenes at the end of this frame.</summary>
    public static SceneLoad Load(string name) => Ask(new SceneLoad(name));

    /// <summary>Prepares at once, but does not wake before AllowActivation is set.</summary>
    public static SceneLoad LoadInBackground(string name) =>
        Ask(new SceneLoad(name) { AllowActivation = false });

    /// <summary>An empty scene with these objects, awake when the call returns. For tests and tools.</summary>
    public static Scene Open(string name, Action? build = null, bool onTop = false)
    {
        if (!onTop) LeaveAll();
        var scene = new Scene(name);
        Enter(scene, build);
        return scene;
    }

    /// <summary>The first active behaviour of a type in all scenes, the surviving objects last.</summary>
    public static T? Find<T>(bool alsoInactive = false) where T : class
    {
        foreach (var scene in Loaded)
            if (scene.Find<T>(alsoInactive) is { } found) return found;
        return Kept.Find<T>(alsoInactive);
    }

    public static SceneObject? FindTag(string tag) => FindObject(tag, SceneObject.HasTag);

    public static SceneObject? FindObject(string name) => FindObject(name, SceneObject.HasName);

    public static void Unload(Scene scene)
    {
        if (!Loaded.Remove(scene)) return;
        scene.Clear();
    }

    internal static void Advance()
    {
        for (var i = 0; i < Waiting.Count; i++)
        {
            var load = Waiting[i];
            if (!load.AllowActivation) continue;
            Waiting.RemoveAt(i--);
            Open(load);
        }
    }

    internal static void Reset()
    {
        Waiting.Clear();
        foreach (var scene in Loaded.ToArray()) Unload(scene);
        Kept.Clear();
        Kept = NewKept();
        (Source, Changing, Woken, _building) = (Templates.SceneNamed, null, null, null);
    }

    private static SceneLoad Ask(SceneLoad load)
    {
        load.Build = Source(load.Name);
        if (load.Build == null)
        {
            Log.Error($"There is no scene {load.Name}");
            load.Fail();
            return load;
        }
        Waiting.Add(load);
        return load;
    }

    private static void Open(SceneLoad load)
    {
        LeaveAll();
        var scene = new Scene(load.Name);
        Enter(scene, load.Build);
        load.Complete(scene);
    }

    private static void LeaveAll()
    {
        Chain.StopAll();
        Tweens.StopForSceneChange();
        Sound.LetGoUnused();
        Templates.LetGoUnused();
        foreach (var scene in Loaded.ToArray()) Unload(scene);
        Pools.ForgetDead();
    }

    private static void Enter(Scene scene, Action? build)
    {
        _building = scene;
        try { build?.Invoke(); }
        finally { _building = null; }
        Loaded.Add(scene);
        Changing?.Invoke(scene);
        scene.WakeUp();
        Woken?.Invoke(scene);
        Prefs.Save();
    }

    private static SceneObject? FindObject(string word, Func<SceneObject, string, bool> test)
    {
        foreach (var scene in Loaded)
            foreach (var root in scene.Roots.Each())
                if (root.FindWhere(word, test, alsoInactive: false) is { } found) return found;
        foreach (var root in Kept.Roots.Each())
            if (root.FindWhere(word, test, alsoInactive: false) is { } found) return found;
        return null;
    }

    private static Scene NewKept()
    {
        var scene = new Scene("Kept");
        scene.WakeUp();
        return scene;
    }
}
