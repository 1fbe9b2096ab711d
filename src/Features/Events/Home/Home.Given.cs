namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class UIECenter
{
    /// <summary>The column follows the events by itself.</summary>
    public void UpdateList()
    {
    }
}
