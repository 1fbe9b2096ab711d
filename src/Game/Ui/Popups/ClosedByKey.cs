namespace Quorvel.Game.Ui;

/// <summary>A panel that lies over a part of its screen: the back key closes it before the screen.</summary>
public sealed class ClosedByKey : Behaviour
{
    private static readonly List<ClosedByKey> Open = [];

    /// <summary>False when the top screen has none open.</summary>
    public static bool CloseTop()
    {
        // A page of home is part of no popup but lies above home's own.
        var top = PopupStack.PopupStackCount > 1 ? PopupStack.Peek() : null;
        if (Open.FindLast(panel => top == null || panel.Object.GetInParent<IPopup>() == top) is not { } panel) return false;
        panel.Object.Active = false;
        return true;
    }

    protected override void OnEnable() => Open.Add(this);

    protected override void OnDisable() => Open.Remove(this);
}
