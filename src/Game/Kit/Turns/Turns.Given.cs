using System.Reflection;

namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public abstract partial class TurnManager
{
    public bool IsCalculatedReflectionParam => finalFields != null;

    public List<BaseEnemy> GetRandomAliveEnemy(int number) =>
        [.. GetAliveEnemy().OrderBy(_ => Dice.Range(0, 1000000)).Take(number)];
}
