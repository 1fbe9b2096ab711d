namespace Quorvel.Game.Ui;

/// <summary>Says which popup owns input. While anybody holds a lock, nobody does.</summary>
public static partial class PopupStageManager
{
    public static readonly Type Waiting = typeof(Waiting);

    private static readonly List<StageLock> Locks = [];

    // Taken by ChangeTo(Waiting), which has no handle to keep.
    private static readonly Stack<StageLock> Unnamed = new();

    private static Type? _owner = Waiting;
    private static Type? _ownerBefore = Waiting;

    /// <summary>A popup's class, Waiting, or none when no popup is open.</summary>
    public static Type? Current => Locks.Count > 0 ? Waiting : _owner;

    /// <summary>Whoever answers a tap asks this first, and does nothing when it is true.</summary>
    public static bool isWaiting => Current == Waiting;

    public static bool isTop(Type type) => Current == type;

    /// <summary>Holds input off until the answer is disposed.</summary>
    public static StageLock Lock()
    {
        var taken = new StageLock();
        Locks.Add(taken);
        return taken;
    }

    /// <summary>A new scene begins: locks of the old one are void.</summary>
    public static void StartWith(Type? type)
    {
        Locks.Clear();
        Unnamed.Clear();
        (_owner, _ownerBefore) = (type, type);
    }

    /// <summary>The popup that is on top now owns input, once all locks are gone.</summary>
    internal static void GiveToTop() => Give(PopupStack.PopupStackCount > 0 ? PopupStack.Peek()!.GetType() : null);

    internal static void Release(StageLock held) => Locks.Remove(held);

    private static void Give(Type? type)
    {
        if (_owner != type) (_ownerBefore, _owner) = (_owner, type);
    }
}
