using System.Net;
using MorvaneGame.Tools;

namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ConnectManager
{
    public static Dictionary<int, BaseEnemy> dictionaryEnemy => CoopEnemies.Met;
    public static Dictionary<int, long> dictionaryCurrentHPEnemy => CoopEnemies.Health;
    public static HashSet<int> hashSetIdDieEnemey => CoopEnemies.Dead;
}
