namespace Quorvel.Game.Flow;

/// <summary>Stops the level and opens the pause popup.</summary>
public sealed class PauseButton : Button
{
    protected override void OnClick() => MainScene.Instance?.PauseButtonClick();
}
