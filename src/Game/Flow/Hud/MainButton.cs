namespace Quorvel.Game.Flow;

/// <summary>The pause button. In a match against others it works only once the match has begun.</summary>
public sealed partial class MainButton : Behaviour
{
    protected override void OnEnable()
    {
        CachePvp.canPause = false;
        Listen(nameof(EventName.PVP.StartGamePVP), OnStartGamePVP);
        Listen(nameof(EventName.PVP.StartGamePVP2v2), OnStartGamePVP);
    }

    public void PauseButtonClick() => MainScene.Instance?.PauseButtonClick();

    private static void OnStartGamePVP(Message message) => CachePvp.canPause = true;
}
