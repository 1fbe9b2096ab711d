namespace Quorvel.Game.Ui;

/// <summary>Popups that made room for another and come back when that one is closed.</summary>
public static class PopupStackNext
{
    // The last one comes back first.
    private static readonly List<IPopup> Kept = [];

    // So many popups lay below them.
    private static int _below;

    public static int PopupStackCount => Kept.Count;

    /// <summary>The popup that took their place has closed, and not just a notice that lay on it.</summary>
    internal static bool IsDue => Kept.Count > 0 && PopupStack.PopupStackCount <= _below;

    /// <summary>Called when it has left the stack.</summary>
    public static void Push(IPopup popup)
    {
        Kept.Remove(popup);
        Kept.Add(popup);
        _below = PopupStack.PopupStackCount;
    }

    public static IPopup? Pop()
    {
        if (Kept.Count == 0)
        {
            Log.Error("PopupStack has no popup!!!");
            return null;
        }
        var next = Kept[^1];
        Kept.RemoveAt(Kept.Count - 1);
        return next;
    }

    public static bool Contains(IPopup popup) => Kept.Contains(popup);

    public static void ClearImmediate()
    {
        var dropped = Kept.ToArray();
        Kept.Clear();
        foreach (var popup in dropped) (popup as PopupBase)?.AnswerIfGone();
    }

    /// <summary>It was opened anew meanwhile.</summary>
    internal static void Forget(IPopup popup) => Kept.Remove(popup);
}
