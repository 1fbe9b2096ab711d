using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Moves a thing by the player's hand. Between two steps that is shown where the hand has it by now: on its way there it would come late.</summary>
public interface ISteers
{
    /// <summary>Who steers now.</summary>
    static ISteers? Now { get; set; }

    SceneObject? Steered { get; }

    /// <summary>Where the thing would be if so much of a step had passed since the last one; none while the hand has no say.</summary>
    Vector2? PlaceAfter(float share);
}
