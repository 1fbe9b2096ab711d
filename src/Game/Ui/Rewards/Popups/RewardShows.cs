namespace Quorvel.Game.Ui;

/// <summary>The popup that reveals new pilots, one after the other. Its class is found by itself.</summary>
public interface IPilotReveal : IPopup
{
    /// <summary>Fills it. With something to follow the last pilot, that takes its place; else it closes.</summary>
    IPilotReveal SetData(IEnumerable<int> pilotIds, Action? actionOnComplete);
}

/// <summary>The popup of a gift box that opens before its gift is named. Its class is found by itself.</summary>
public interface IRewardBox : IPopup
{
    /// <summary>Granting is the caller's business, and so is what comes after the player has taken the gift.</summary>
    void Open(IReward gift, Action taken);
}
