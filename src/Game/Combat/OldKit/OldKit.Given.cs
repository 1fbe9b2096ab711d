using static Quorvel.Game.Flow.GameContext;

namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BulletPlayerController
{
    /// <summary>Changes nothing: a bullet keeps its picture however far it has flown.</summary>
    public void SetSpriteMainWeaponPlane(string[] pictures, float distance)
    {
    }
}

public sealed partial class GetDataShopToMain
{
    /// <summary>Nothing that the shop sells changes a plain ship's values: the factor is 1 for all.</summary>
    public static int GetValueFromShop(string item, string upgrade, string plane, bool isPowerDrop, int planeBonus) => 1;

    /// <summary>Bullets beyond <see cref="mainWeaponQuantity"/>: none.</summary>
    public static int GetMainWeaponQuantity(bool isPowerDrop) => 0;
}
