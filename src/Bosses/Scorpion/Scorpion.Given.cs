namespace BossScorpion;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossScorpionStats
{
    public void TestIncreasePower(int value) => IndexPower += value;
}
