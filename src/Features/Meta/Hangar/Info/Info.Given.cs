namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class HangarInfoBar
{
    public HangarInfoBar SetResource(long value) => Write(lRightAds, $"{value}");
}
