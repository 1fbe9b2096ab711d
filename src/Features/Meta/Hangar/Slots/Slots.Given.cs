namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BtnSquadEngine
{
    public string? GetFrameName() => sFrameAnim.Object.Active ? sFrameAnim.prefix : null;

    public string? GetIconName() => goNotEmpty.Active ? sEngine.Sprite : null;
}
