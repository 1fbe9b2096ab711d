namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class SCPackShowHome
{
    public static bool is_x2_gem_shop => HomeOffers.IsOffered(DoubleGems);
}
