/*
 * Asks the current mode's rules for a level when PLAY is tapped and loads it, unless a scene is
 * already loading or no level comes back.
 */
namespace Quorvel.Game.Flow;

/// <summary>A PLAY button that needs no preparation.</summary>
public sealed class PopupBottomButtonSelectLevel : Behaviour
{
    public void Button_Play()
    {
        if (LoadingSceneManager.isLoadingScene) return;
        if (ModeRules.Now.TakePlay() is { } level) Launch(level);
    }

    private static void Launch(string level)
    {
        GameContext.isInGameCampaign = true;
        LoadingSceneManager.Instance.LoadSceneBaseLevel(level, Flight.Current);
    }
}
