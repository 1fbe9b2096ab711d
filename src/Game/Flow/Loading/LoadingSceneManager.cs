using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Every change of scene: doors close over the old one, and open when the new one is ready. All in real time, so nothing that stops the game keeps them closed.</summary>
public sealed partial class LoadingSceneManager : Behaviour
{
    private const string LevelScene = "BaseLevel";

    private static LoadingSceneManager? _instance;

    public SceneObject objLoading = null!;
    public Label lToolTip = null!;

    private bool _hasAsked;

    /// <summary>The one of this run; it survives all scenes.</summary>
    public static LoadingSceneManager Instance => _instance.OrNull() ?? Create();

    /// <summary>A change is under way and the new scene is not there yet: buttons do nothing.</summary>
    public static bool isLoadingScene { get; private set; }

    /// <summary>The change leads into a level.</summary>
    public static bool isLoadBaseLevel { get; private set; }

    public static bool isHomeActive => isActiveScene("Home") || isActiveScene("HomeAB");

    public static bool isActiveScene(string name) => Scenes.All.Count > 0 && Scenes.All[0].Name == name;

    public void LoadSceneHomeUI(string sceneName) => Change(sceneName, toLevel: false);

    /// <summary>The level comes on top of what all levels share.</summary>
    public void LoadSceneBaseLevel(string sceneName) => Change(sceneName, toLevel: true);

    /// <summary>A new scene keeps the doors closed until it calls <see cref="EndFadeLoading"/>; one that never does gets them opened after a minute.</summary>
    public void StartFadeLoading()
    {
        _hasAsked = true;
        CoverAtOnce();
        _opening?.Stop();
        _opening = Run(OpenAfter(LongestSilence));
    }

    /// <summary>Run by the new scene when it is ready: after the delay and the action the doors open.</summary>
    public IEnumerator EndFadeLoading(float timeDelay, Action? action)
    {
        yield return Wait.RealSeconds(timeDelay);
        action?.Invoke();
        PlayAnimOpen();
    }

    protected override void OnWake() => _instance ??= this;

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
        (isLoadingScene, isLoadBaseLevel) = (true, toLevel);
        GameContext.sceneLoad = sceneName;
        SoundManager.StopSoundMinuteBossRubik();
        CoroutineChain.StopAll();
        _opening?.Stop();
        Run(ChangeScene(toLevel ? LevelScene : sceneName));
    }

    private IEnumerator ChangeScene(string sceneName)
    {
        yield return PlayAnimClose();
        SoundManager.ClearDictionary();
        _hasAsked = false;
        Time.LetAllGo();
        var load = Scenes.Load(sceneName);
        yield return load;
        isLoadingScene = false;
        if (load.Scene == null) Log.Error($"The scene {sceneName} could not be opened: the old one goes on");
        // Scenes that say nothing are ready once they have drawn themselves.
        if (!_hasAsked) _opening = Run(OpenAfter(UsualPause));
    }

    private IEnumerator OpenAfter(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        PlayAnimOpen();
    }
}
