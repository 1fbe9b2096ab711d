namespace Quorvel.Game.Flow;

/// <summary>Asks before the game ends.</summary>
public sealed class PopupExitGame : BasePopup<PopupExitGame>
{
    public void ButtonYes() => World.Quit();
}
