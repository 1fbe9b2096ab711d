namespace QuorvelSDK.CrossPromotion;

/// <summary>A behaviour that is there once. The latest to wake counts, and it ends with its scene.</summary>
public abstract class Singleton<T> : Behaviour where T : Singleton<T>, new()
{
    protected static T? _instance;

    public static T Instance => _instance = _instance.OrNull() ?? Scenes.Find<T>() ?? new SceneObject().Add<T>();

    protected override void OnWake() => _instance = (T)this;
}

/// <summary>The first stays through all scenes; a later one goes with its whole object.</summary>
public abstract class PersistentSingleton<T> : Singleton<T> where T : PersistentSingleton<T>, new()
{
    protected override void OnWake()
    {
        if (_instance.Alive() && _instance != this)
        {
            Object.Destroy();
            return;
        }
        _instance = (T)this;
        Object.KeepAcrossScenes();
    }
}

/// <summary>The newest stays through all scenes; older ones make way for it.</summary>
public abstract class PersistentHumbleSingleton<T> : Singleton<T> where T : PersistentHumbleSingleton<T>, new()
{
    public float InitializationTime { get; private set; } = float.MaxValue;

    protected override void OnWake()
    {
        InitializationTime = (float)Time.Now;
        Object.KeepAcrossScenes();
        foreach (var other in Scenes.Kept.Roots.SelectMany(root => root.GetAll<T>()))
            if (other.InitializationTime < InitializationTime) other.Object.Destroy();
        _instance = _instance.OrNull() ?? (T)this;
    }
}
