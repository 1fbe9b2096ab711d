namespace Quorvel.Game.Flow;

/// <summary>The first object of each number lives through all scenes; a later one goes with its own.</summary>
public sealed class DontDestroy : Behaviour
{
    private static readonly Dictionary<int, DontDestroy> Survivors = [];

    public int index;

    protected override void OnWake()
    {
        if (Survivors.GetValueOrDefault(index).Alive())
        {
            Destroy();
            return;
        }

        Survivors[index] = this;
        Object.KeepAcrossScenes();
    }
}

/// <summary>The sounds of the purse for screens that have none of their own.</summary>
public sealed partial class DontDestroyManager : Behaviour
{
    private const int ManyAtOnce = 10;

    public static DontDestroyManager? Instance => Scenes.Find<DontDestroyManager>();
}

/// <summary>The day's races may have moved on while the window was away: asks anew when it is back.</summary>
public sealed class OnPauseApp : Behaviour
{
    protected override void OnEnable() => World.Paused += OnPaused;

    protected override void OnDisable() => World.Paused -= OnPaused;

    private void OnPaused(bool paused)
    {
        if (!paused) new CSDailyEventHome().Send(false);
    }
}
