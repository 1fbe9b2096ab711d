using System.Collections;
using System.Reflection;

namespace Quorvel.Engine;

/// <summary>
/// The base that the build gives to the compiler's class of each routine, so that one which has ended serves the next call of its method.
/// No code names it: see the Weaver project.
/// </summary>
public abstract class ReusedSteps
{
    /// <summary>Few fights run more of one at a time; where one does, as many come again.</summary>
    private const int StockOfEach = 16;

    private static readonly Dictionary<Type, Shelf> Shelves = [];

    internal bool IsResting { get; private set; }

    public static T Take<T>() where T : ReusedSteps, new()
    {
        if (!Shelves.TryGetValue(typeof(T), out var shelf)) shelf = Stock(typeof(T), static () => new T());
        if (shelf.Count == 0) Fill(shelf, static () => new T());
        var steps = shelf.Pop();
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
                if (!Shelves.ContainsKey(kind)) Stock(kind, () => (ReusedSteps)Activator.CreateInstance(kind)!);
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

    private static Shelf Stock(Type kind, Func<ReusedSteps> make)
    {
        var shelf = Shelves[kind] = new();
        Fill(shelf, make);
        return shelf;
    }

    private static void Fill(Shelf shelf, Func<ReusedSteps> make)
    {
        // Room for all that are out as well, so that coming home costs nothing.
        shelf.EnsureCapacity(shelf.Made += StockOfEach);
        for (var i = 0; i < StockOfEach; i++)
        {
            var steps = make();
            steps.IsResting = true;
            shelf.Push(steps);
        }
    }

    private void Rest()
    {
        Clear();
        IsResting = true;
        Shelves[GetType()].Push(this);
    }

    private sealed class Shelf : Stack<ReusedSteps>
    {
        /// <summary>With those that are out.</summary>
        public int Made;
    }
}
