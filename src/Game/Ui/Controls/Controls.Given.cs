namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PanelTooltipInfo
{
    public PanelTooltipInfo SetLocalPosition(float x, float y, float z = 0)
    {
        (target.LocalPosition, target.Z) = (new Vector2(x, y), z);
        return Arrange();
    }
}
