namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public abstract partial class UIEventSalePack<W>
{
    public IReadOnlyList<RewardInfo> LsReward => lsReward;

    /// <summary>What it has loaded stays.</summary>
    public void SetIndexPack(int index) => packIndex = index;
}
