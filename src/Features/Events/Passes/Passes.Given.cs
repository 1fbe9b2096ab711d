namespace BattlePassSlayer;

// What these classes offer besides, and the game itself never calls.

public sealed partial class GroupElementRewardUA
{
    public void OnUpdateReceiveReward(int indexPack) => elements[indexPack].OnUpdateReceiveReward();
}
