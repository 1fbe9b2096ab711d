namespace Quorvel.Game.Core;

/// <summary>Picks with weights, angles to look along, and fair shares.</summary>
public static partial class HelperWexopp
{
    /// <summary>The rotation with which a thing drawn looking down looks along a direction, 0 to 360.</summary>
    public static float RotateLookAt(Vector2 direction) => (FacingAngle(direction) + 360) % 360;

    /// <summary>That rotation as -180 to 180, so that a limit to either side holds.</summary>
    public static float FacingAngle(Vector2 direction) => Angles.Difference(0, Angles.Of(direction) + 90);
}
