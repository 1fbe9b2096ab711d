using System.Collections;
using System.Reflection;

namespace Quorvel.Engine;

/// <summary>
/// The base that the build gives to the compiler's class of each routine, so that one which has ended serves the next call of its method.
/// No code names it: see the Weaver project.
/// </summary>
public abstract class ReusedSteps
{
    private const int StockOfEach = 4;

    private static readonly Dictionary<Type, Stack<ReusedSteps>> Shelves = [];

    internal bool IsResting { get; private set; }

    public static T Take<T>() where T : ReusedSteps, new()
    {
        if (!ShelfOf(typeof(T)).TryPop(out var steps)) return new T();
        steps.IsResting = false;
        return (T)steps;
    }

    /// <summary>Makes some of each routine of a class ahead, so that a first call costs nothing either.</summary>
    internal static void Stock(Type owner)
    {
        for (var type = owner; type != null; type = type.BaseType)
            foreach (var nested in type.GetNestedTypes(BindingFlags.NonPublic))
            {
                if (nested.BaseType != typeof(ReusedSteps) || nested.GetGenericArguments().Length != type.GenericTypeArguments.Length) continue;
                var kind = nested.IsGenericType ? nested.MakeGenericType(type.GenericTypeArguments) : nested;
                while (ShelfOf(kind).Count < StockOfEach) ((ReusedSteps)Activator.CreateInstance(kind)!).Rest();
            }
    }

    /// <summary>Runs what a using or a finally still owes, and takes the steps back.</summary>
    internal static void End(IEnumerator steps)
    {
        if (steps is ReusedSteps { IsResting: true }) return;
        (steps as IDisposable)?.Dispose();
        (steps as ReusedSteps)?.Rest();
    }

    /// <summary>Puts every field back to nothing, which is how a new one begins.</summary>
    protected abstract void Clear();

    private static Stack<ReusedSteps> ShelfOf(Type kind) => Shelves.TryGetValue(kind, out var shelf) ? shelf : Shelves[kind] = new();

    private void Rest()
    {
        Clear();
        IsResting = true;
        ShelfOf(GetType()).Push(this);
    }
}
