using Simple;

namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed class PerkData
{
    public int id, level;
    public float percent;
    public string key = "";
}
