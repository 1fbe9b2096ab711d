using System.Collections;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>
/// Every change of scene: doors close over the old one, and open when the new one is ready. All in real time, so nothing that stops the game keeps them
/// closed.
/// </summary>
public sealed partial class LoadingSceneManager : Behaviour
{
    /// <summary>Sent behind the closed doors, just before the old scene goes.</summary>
    public const string SceneLeft = "M_OnSceneLeft";

    private const string LevelScene = "BaseLevel";

    private static LoadingSceneManager? _instance;

    public SceneObject objLoading = null!;

    /// <summary>Goes as softly as the sign on the doors.</summary>
    public TweenAlpha lToolTip = null!;

    /// <summary>The one of this run; it survives all scenes.</summary>
    public static LoadingSceneManager Instance => _instance.OrNull() ?? Create();

    /// <summary>A change is under way and the new scene is not there yet: buttons do nothing.</summary>
    public static bool isLoadingScene { get; private set; }

    /// <summary>The change leads into a level.</summary>
    public static bool isLoadBaseLevel { get; private set; }

    /// <summary>A level is flown, or a scene is on its way: an answer that comes late must not open another in its place.</summary>
    public static bool IsAway => isLoadingScene || MainScene.Instance != null;

    /// <summary>The new scene does not keep the doors closed.</summary>
    public static bool isOpenAnim { get; private set; } = true;

    /// <summary>The doors hide something of the screen.</summary>
    public static bool IsCovering => _instance.OrNull()?.objLoading.Active == true;

    /// <summary>Nobody sees the scene behind the doors.</summary>
    public static bool IsClosed => _instance.OrNull()?.isClose == true;

    public static bool isHomeActive => isActiveScene("Home") || isActiveScene("HomeAB");

    internal static string Target => isLoadBaseLevel ? LevelScene : GameContext.sceneLoad;

    public static bool isActiveScene(string name) => Scenes.All.Count > 0 && Scenes.All[0].Name == name;

    public void LoadSceneHomeUI(string sceneName) => Change(sceneName, toLevel: false);

    /// <summary>The level comes on top of what all levels share.</summary>
    public void LoadSceneBaseLevel(string sceneName, Flight flight)
    {
        if (isLoadingScene) return;
        Flight.Choose(flight);
        Change(sceneName, toLevel: true);
    }

    /// <summary>A new scene keeps the doors closed until it calls <see cref="EndFadeLoading"/>; one that never does gets them opened after a minute.</summary>
    public void StartFadeLoading()
    {
        isOpenAnim = false;
        PlayAnimScroll();
        _opening?.Stop();
        _opening = Run(CheckOpenFadeLoading());
    }

    /// <summary>Run by the new scene when it is ready: after the delay and the action the doors open.</summary>
    public IEnumerator EndFadeLoading(float timeDelay, Action? action)
    {
        yield return Wait.RealSeconds(timeDelay);
        action?.Invoke();
        (isOpenAnim, isEndScroll) = (true, true);
    }

    /// <summary>Waits for the scene that the transit has asked for.</summary>
    internal IEnumerator Arrive(SceneLoad load)
    {
        yield return load;
        isLoadingScene = false;

        // Scenes that say nothing are ready once they have drawn themselves.
        if (isOpenAnim) _opening = Run(EndFadeLoading(UsualPause, null));
    }

    protected override void OnWake()
    {
        _instance ??= this;
        skeletonAnimation.Finished.Add(OnAnimComplete);
    }

    protected override void OnDestroy()
    {
        if (_instance == this) (_instance, isLoadingScene) = (null, false);
    }

    private static LoadingSceneManager Create()
    {
        (_instance, isLoadingScene) = (null, false);
        var made = Templates.Spawn("LoadingCurtain");
        made.KeepAcrossScenes();
        return _instance = made.Need<LoadingSceneManager>();
    }

    private void Change(string sceneName, bool toLevel)
    {
        if (isLoadingScene) return;

        if (!toLevel && Scenes.Source(sceneName) == null)
        {
            Log.Error($"The scene {sceneName} could not be opened: the old one goes on");
            return;
        }

        (isLoadingScene, isLoadBaseLevel, GameContext.sceneLoad) = (true, toLevel, sceneName);
        SoundManager.StopSoundMinuteBossRubik();
        WexoCacheGame.GetIndexToolTip(CacheGame.GetMaxLevel3Difficult());
        CoroutineChain.StopAll();
        if (!toLevel)
            foreach (var leftover in Center.Instance.All<IDisposableOnPlay>()) leftover.DisposeOnPlay();
        _opening?.Stop();
        Run(LoadSceneTemp());
    }

    /// <summary>An empty scene comes between the two, so that both are never in memory together.</summary>
    private IEnumerator LoadSceneTemp()
    {
        yield return PlayAnimClose();
        // Loading stops the picture: it has to show them closed by then.
        yield return null;
        Messages.Send(SceneLeft);
        isOpenAnim = true;
        Time.LetAllGo();
        _ = Scenes.Load("LoadTemp");
    }

    private IEnumerator CheckOpenFadeLoading()
    {
        yield return Wait.RealSeconds(LongestSilence);
        if (!isOpenAnim) yield return EndFadeLoading(PauseAfterSilence, null);
    }
}
