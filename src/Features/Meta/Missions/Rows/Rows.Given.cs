namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class HBP_UI_Mission_Daily_Filter
{
    public void ActiveChange() => ShowSwaps(true);
}
