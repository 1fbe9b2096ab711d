namespace Quorvel.Game.Combat;

/// <summary>One of its kind in a battle, made when it is first asked for.</summary>
public abstract class BrxSingletonMonoBehavior<T> : Behaviour where T : BrxSingletonMonoBehavior<T>, new()
{
    private static T? _instance;

    /// <summary>None while the program is quitting, so that late callers make nothing new.</summary>
    public static T? instance
    {
        get
        {
            if (_instance.Alive())
            {
                // One that was asked for while a battle was being cleared away belongs to none, and would stand still in the next.
                if (_instance.Object.Scene != null || Scenes.Current == null) return _instance;
                _instance.Object.DestroyNow();
            }
            if (World.IsQuitting) return null;
            return _instance = Scenes.Find<T>() ?? Create();
        }
    }

    protected override void OnWake()
    {
        if (_instance.Alive() && _instance != this) Object.Destroy();
        else _instance = (T)this;
    }

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }

    private static T Create()
    {
        Log.Info($"Created {typeof(T).Name}");
        return new SceneObject(typeof(T).Name).Add<T>();
    }
}
