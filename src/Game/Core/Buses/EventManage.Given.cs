using System.Reflection;

namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EventManage
{
    public void ReleaseInstance() => _listeners.Clear();
}
