namespace Quorvel.Game.Combat;

/// <summary>The popup that opens a box found in a level. Its class is found by itself.</summary>
public interface IFoundBox : IPopup
{
    /// <summary>In the middle of a fight, which stands still until box and reward are gone.</summary>
    void ShowInFlight();
}
