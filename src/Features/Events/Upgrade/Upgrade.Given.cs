namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed class PerkData
{
    public int id, level;
    public float percent;
    public string key = "";
}

public sealed partial class ElementUpgradeReward
{
    public (int IndexPack, int IndexElement) GetData() => (indexPack, indexElement);
}
