namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class AircraftAnimations
{
    public void PlayAnimationsExtraMode() => SpriteAnim.Play(HangarValue.HoloFrames);
}
