namespace Quorvel.Game.Meta;

/// <summary>A word beside something in the shop; any touch puts it away.</summary>
public sealed partial class ToolTipShop : Behaviour
{
    public Label lToolTip = null!;

    protected override void OnUpdate()
    {
        if (Input.Touches.Any(touch => touch.Phase == TouchPhase.Began)) Object.Active = false;
    }
}
