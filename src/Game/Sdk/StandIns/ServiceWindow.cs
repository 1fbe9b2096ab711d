namespace Quorvel.Game.Sdk;

/// <summary>What a stand-in shows: above all popups and not one of them, in any scene. It takes all input and holds the game while it is open.</summary>
public abstract class ServiceWindow : Behaviour
{
    private static readonly List<ServiceWindow> Open = [];

    private Slowdown? _standstill;
    private StageLock? _lock;

    /// <summary>Told once, when the game runs and takes input again.</summary>
    public event Action? Closed;

    /// <summary>The one in front, if it waits for the player. A clip ends by itself.</summary>
    public static ServiceWindow? Asking => Open is [.., not AdOverlay and var top] ? top : null;

    /// <summary>A clip runs.</summary>
    public static bool IsPlaying => Open is [.., AdOverlay];

    protected override void OnWake()
    {
        Object.KeepAcrossScenes();
        Open.Add(this);
        Fingers.LetGo();
        Hold();
    }

    protected override void OnLateUpdate()
    {
        // A new scene drops all requests.
        if (Time.Scale > 0 || !PopupStageManager.isWaiting) Hold();

        // After the screens below have seen the key, and found themselves locked.
        if (Input.IsPressed(GameKey.Back) && Open[^1] == this) World.Post(OnBack);
    }

    protected override void OnDestroy()
    {
        Open.Remove(this);
        LetGo();
    }

    /// <summary>Opens the template that is called like the class.</summary>
    public static T Show<T>() where T : ServiceWindow => Templates.Spawn(typeof(T).Name).Need<T>();

    public void Close()
    {
        if (Destroyed) return;
        Object.DestroyNow();
        Closed?.Invoke();
    }

    protected virtual void OnBack() => Close();

    private void Hold()
    {
        LetGo();
        (_standstill, _lock) = (Time.Slow(0, GetType().Name), PopupStageManager.Lock());
    }

    private void LetGo()
    {
        _standstill?.Dispose();
        _lock?.Dispose();
    }
}
