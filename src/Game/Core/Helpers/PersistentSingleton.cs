namespace MorvaneGame.Tools;

/// <summary>A behaviour that exists once and stays through all scenes; later ones remove themselves.</summary>
public abstract class PersistentSingleton<T> : Behaviour where T : PersistentSingleton<T>, new()
{
    private static T? _instance;

    /// <summary>Whether this one is the one.</summary>
    protected bool _enabled;

    public static T Instance => _instance.OrNull() ?? Scenes.Find<T>() ?? new SceneObject(typeof(T).Name).Add<T>();

    protected override void OnWake()
    {
        if (!_instance.Alive())
        {
            _instance = (T)this;
            Object.Root.KeepAcrossScenes();
            _enabled = true;
        }
        else if (_instance != this) Object.Destroy();
    }
}
