using System.Reflection;

namespace Quorvel.Game.Kit;

/// <summary>A field of the enemy's class and the value that every enemy of a turn gets there.</summary>
public readonly record struct EnemyFinalField(FieldInfo field, object? value);

/// <summary>Calls bound actions on one enemy.</summary>
public delegate void FinalActionDelegate(BaseEnemy enemy);

/// <summary>The decoded form of an event setting, shared by all enemies of a turn.</summary>
public sealed class EnemyFinalEvent
{
    public object? param;
    public FinalActionDelegate? FinalAction;

    public void AddFinalActions(MethodInfo method, object?[]? arguments)
    {
        var invoker = MethodInvoker.Create(method);
        FinalAction += enemy =>
        {
            if (method.DeclaringType!.IsInstanceOfType(enemy)) invoker.Invoke(enemy, arguments.AsSpan());
        };
    }
}
