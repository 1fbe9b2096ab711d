namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class MissionNotification
{
    /// <summary>For developers: two empty turns.</summary>
    public void Add()
    {
        _dataQueue.Push(null);
        _dataQueue.Push(null);
        Show(null);
    }
}
