using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Makes the play scene ready for its level: the world's sky, the squad, and the level if nobody has put one on top.</summary>
public sealed class LevelOnTop : Behaviour
{
    private const string Squad = "PlayerSquad";

    protected override void OnWake()
    {
        GameContext.inSceneTutorial = FirstFlight.IsDue;
        BattleState.Begin();
        BattleLoot.Begin();
        if (AllPlayerManager.Instance == null && Templates.Has(Squad)) _ = Templates.Spawn(Squad);
    }

    protected override void OnDestroy() => GameContext.inSceneTutorial = false;

    protected override void OnStart()
    {
        ChangeBackground.Instance?.ShowWorld(GameContext.CURRENTWORLD);
        Run(PutLevel());
    }

    private static IEnumerator PutLevel()
    {
        // Whoever loads a level scene on top does so within the next frames.
        yield return null;
        yield return null;
        if (LevelManager.Instance != null) yield break;
        if (Levels.Build("Level" + GameContext.CURRENTLEVEL) is { } level) level.Active = true;
    }
}
