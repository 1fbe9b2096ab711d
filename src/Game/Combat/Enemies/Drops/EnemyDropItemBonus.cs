namespace Quorvel.Game.Combat;

/// <summary>What the squad's engines add to the enemies' drops in this battle.</summary>
public static class EnemyDropItemBonus
{
    public static float percentBonusDropCoin { get; private set; }

    public static float percentBonusDropItemPower { get; private set; }

    public static float percentBonusDropEngine { get; private set; }

    /// <summary>Power-ups that a level may give beyond its own number.</summary>
    public static int valueDropItemPower { get; private set; }

    public static void SetBonusDropCoin(float percent) => percentBonusDropCoin = percent;

    public static void SetBonusDropItemPower(float percent) => percentBonusDropItemPower += percent;

    public static void SetBonusDropEngine(float percent) => percentBonusDropEngine += percent;

    public static void SetBonusValueDropItemPower(int value) => valueDropItemPower += value;

    public static void ResetDataInGame() => (percentBonusDropItemPower, percentBonusDropEngine, valueDropItemPower) = (0, 0, 0);

    public static void ResetDataOutGame() => percentBonusDropCoin = 0;
}
