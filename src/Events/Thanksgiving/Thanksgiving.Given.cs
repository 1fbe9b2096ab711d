using BattlePassSlayer;

namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WrapperThanksgiving2023
{
    public int HotSale => Enumerable.Range(0, HotPacks).Sum(GetNumSalePackAvailable);
}
