namespace Quorvel.Game.Flow;

/// <summary>The first scene: what holds for the whole run, behind doors that are closed already.</summary>
public sealed class LoadStartScene : Behaviour
{
    public bool enableLogSkypeTestVersion;

    public static bool LogSkypeTestVersion { get; private set; }

    /// <summary>Picks the home scene; -1 until the server has ever chosen one.</summary>
    public static int ABTestingValue { get; private set; } = -1;

    protected override void OnStart()
    {
        LogSkypeTestVersion = enableLogSkypeTestVersion;
        ABTestingValue = OrrinCacheGame.GetABTestingValue();
        DataLoader.LoadBeforeLoadScene();
        ChangeBackground.ReadAhead(CacheGame.GetCurrentWorld());
        SoundManager.ReadSwitch();
        PopupSetting.KeepFirstSensitivity();
        Time.LetAllGo();
        ContentStore.AddKept();
        _ = TutorialManager.Create();
        LoadingSceneManager.Instance.CoverAtOnce();
        Scenes.Load("LoadDataScene");
    }
}
