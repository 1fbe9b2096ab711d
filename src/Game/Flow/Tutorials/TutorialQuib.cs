using Simple;

namespace Quorvel.Game.Flow;

/// <summary>Stands in the <see cref="Center"/> while a level's lesson runs; being made starts it.</summary>
public sealed class TutorialQuib : ITutorial
{
    public void OnStart()
    {
        if (TutorialManager.Instance is { } runner && runner.CheckLevelTutorial())
            runner.StartTutorial(HomeWays.BestLevel, TutorialManager.HandOffset, [], useClickFX: true);
        else Center.Instance.Remove<TutorialQuib>();
    }
}
