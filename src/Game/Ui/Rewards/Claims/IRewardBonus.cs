namespace Quorvel.Game.Ui;

/// <summary>Adds something of its own to rewards that others give: an event that runs beside the campaign.</summary>
public interface IRewardBonus
{
    void AddReward(string key, int data, List<IReward> rewards);
}
