using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Makes the play scene ready for its level: the sky, the squad, and the level that was asked for if nobody has put one on top.</summary>
public sealed class LoadingSceneBaseLevel : Behaviour
{
    private const string Squad = "PlayerSquad";
    private const float SecondsToSettle = 0.25f;

    /// <summary>The scene's own doors, there until the level is in.</summary>
    public SceneObject objLoadStart = null!;
    public Rig skeletonAnimation = null!;

    private static MainScene Session => MainScene.Instance!;

    /// <summary>A play scene that was opened by its own name gets the chosen campaign level.</summary>
    private static string Asked =>
        LoadingSceneManager.isLoadingScene && LoadingSceneManager.isLoadBaseLevel ? GameContext.sceneLoad : PopupSelectLvCampaign.SceneName;

    protected override void OnWake()
    {
        GameContext.sceneLoad = Asked;
        Session.Rules.Prepare(GameContext.sceneLoad);
        GameContext.inSceneTutorial = BattleContext.IsCampaign && GameContext.CURRENTLEVEL == 1 && FirstFlight.IsDue;
        BattleState.Begin();
        if (AllPlayerManager.Instance == null && Templates.Has(Squad)) _ = Templates.Spawn(Squad);
    }

    protected override void OnDestroy() => GameContext.inSceneTutorial = false;

    protected override void OnStart()
    {
        if (Session.Rules.IsCampaign) ChangeBackground.Instance?.ShowLevel(GameContext.CURRENTLEVEL);
        else ChangeBackground.Instance?.ShowWorld(Session.Rules.SkyWorld);
        skeletonAnimation.Finished.Add(OnAnimComplete);
        Run(LoadScene(GameContext.sceneLoad));
    }

    private void OnAnimComplete()
    {
        var played = skeletonAnimation.Current()?.Name;
        if (played == "Opened") objLoadStart.Active = false;
        else skeletonAnimation.Play(played == "Scroll" ? "Open" : "Opened");
    }

    private IEnumerator LoadScene(string name)
    {
        // Whoever loads a level scene on top does so within the next frames.
        yield return null;
        yield return null;
        if (LevelManager.Instance != null || Session.HasBegun)
        {
            objLoadStart.Active = false;
            yield break;
        }

        if (Session.Rules.BuildLevel(name) is { } level)
        {
            level.Active = true;
            Delay(SecondsToSettle, () => objLoadStart.Active = false);
            yield break;
        }
        Log.Error($"There is no level {name}");
        while (LoadingSceneManager.isLoadingScene) yield return null;
        Session.LeaveForHome(ReloadPopupEnum.None);
    }
}
