namespace Quorvel.Game.Meta;

/// <summary>A word beside something in the shop; any touch puts it away.</summary>
public sealed class ToolTipShop : Behaviour
{
    public Label lToolTip = null!;

    protected override void OnUpdate()
    {
        if (Input.Touches.Any(touch => touch.Phase == TouchPhase.Began)) Object.Active = false;
    }

    public void ChangeToolTipOpen(float x, float y, float z, string keyLocalization) =>
        (Object.LocalPosition, Object.Z, lToolTip.Text) = (new Vector2(x, y), z, keyLocalization);
}
