namespace Quorvel.Game.Kit;

/// <summary>The part of an enemy that drops coins when it dies.</summary>
public interface IDropsCoins
{
    void SetCoinDrop(int amount, BaseEnemy enemy);
}

/// <summary>The part of an enemy that knows how hard its shots hit.</summary>
public interface IHoldsShotDamage
{
    void ResetDamage(float coeff);
}
