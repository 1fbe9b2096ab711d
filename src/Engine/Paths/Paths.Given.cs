namespace Quorvel.Engine;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PathMover
{
    public void Reverse()
    {
        _now.Forward = !_now.Forward;
        _now.Next += _now.Forward ? 1 : -1;
    }
}
