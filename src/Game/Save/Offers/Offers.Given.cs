namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public static partial class VipBonusValue
{
    public static int dailyRaid => Math.Max(0, Perks.dailyNumberRaid);
}
