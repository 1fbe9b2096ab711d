namespace Quorvel.Game.Flow;

/// <summary>The pause button. In a match against others it works only once the match has begun.</summary>
public sealed class MainButton : Behaviour
{
    protected override void OnEnable()
    {
        CachePvp.canPause = false;
        Listen(nameof(EventName.PVP.StartGamePVP), OnStartGamePVP);
        Listen(nameof(EventName.PVP.StartGamePVP2v2), OnStartGamePVP);
    }

    public void PauseButtonClick() => MainScene.Instance?.PauseButtonClick();

    /// <summary>For a developer's own button: swaps the ship in the middle of a fight.</summary>
    public static void ButtonInitPlayerTest() => AllPlayerManager.Instance?.playerCampaign.InitAircraftBackup(AircraftTypeEnum.RozereraR);

    private static void OnStartGamePVP(Message message) => CachePvp.canPause = true;
}
