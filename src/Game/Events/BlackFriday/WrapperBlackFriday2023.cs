namespace Quorvel.Game.Events;

/// <summary>Black Friday; registered only while it runs.</summary>
public sealed class WrapperBlackFriday2023
{
    public ObscuredBF2023Client Client { get; set; } = new();

    /// <summary>Every purchase is a point, whatever it cost.</summary>
    public void UpdateScoreInApp() => Client.inAppTime++;
}
