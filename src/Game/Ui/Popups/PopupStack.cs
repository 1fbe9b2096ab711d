namespace Quorvel.Game.Ui;

/// <summary>The open popups; the player looks at the top one.</summary>
public static partial class PopupStack
{
    // The last one is the top.
    private static readonly List<IPopup> Open = [];

    public static int PopupStackCount => Open.Count;

    /// <summary>A popup that is in already comes to the top. Only one that shows something else each time stands there twice.</summary>
    public static void Push(IPopup popup)
    {
        PopupStackNext.Forget(popup);
        if (Open.Count > 0 && Open[^1] == popup) return;
        if (popup is not PopupBase { KeepsPlaceBelow: true }) Open.Remove(popup);
        Open.Add(popup);
    }

    public static IPopup? Pop()
    {
        if (Peek() is not { } top) return null;
        Open.RemoveAt(Open.Count - 1);
        if (Open.Contains(top)) top.NeedBack = true;
        return top;
    }

    public static IPopup? Peek()
    {
        if (Open.Count > 0) return Open[^1];
        Log.Error("PopupStack has no popup!!!");
        return null;
    }

    public static bool IsTopType(IPopup popup) => IsTopType(popup.GetType());

    public static bool IsTopType(Type type) => Open.Count > 0 && Open[^1].GetType() == type;

    public static bool Contains(IPopup popup) => Open.Contains(popup);

    /// <summary>From the top down.</summary>
    public static IPopup[] ToArray() => [.. Enumerable.Reverse(Open)];

    /// <summary>What was to come back later does not: the player has gone elsewhere.</summary>
    public static void ForceCloseAllPopupsAbove(Type type)
    {
        PopupStackNext.ClearImmediate();
        while (Open.Count > 0 && !IsTopType(type)) Pop()!.OnForceClosePopup();
        PopupStageManager.GiveToTop();
    }

    public static void ClearImmediate() => Open.Clear();
}
