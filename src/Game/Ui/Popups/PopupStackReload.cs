using System.Reflection;

namespace Quorvel.Game.Ui;

/// <summary>Leads the player back to the screen that a level was started from.</summary>
public sealed class PopupStackReload
{
    private static readonly Dictionary<ReloadPopupEnum, Type[]> StackRemind = Classes.Marked<ReopensAfterAttribute>()
        .SelectMany(popup => popup.GetCustomAttributes<ReopensAfterAttribute>(), (popup, way) => (way.Kind, Popups: (Type[])[.. way.Below, popup]))
        .ToDictionary(way => way.Kind, way => way.Popups);

    public PopupStackReload(ReloadPopupEnum kind, bool clearHead)
    {
        CurrentStack = StackOf(kind);
        if (kind == ReloadPopupEnum.None || !clearHead) return;
        (HeadStackReloadOld, HeadStackReload) = (kind, ReloadPopupEnum.None);
    }

    /// <summary>Set by whoever leaves home; taken over at the next arrival.</summary>
    public static ReloadPopupEnum HeadStackReload { get; set; }

    /// <summary>The popup of <see cref="ReloadPopupEnum.Own"/>.</summary>
    public static Type? OwnPopup { get; set; }

    /// <summary>What the last arrival took over.</summary>
    public static ReloadPopupEnum HeadStackReloadOld { get; private set; }

    /// <summary>Still to be opened, the next one on top.</summary>
    public static Stack<Type> CurrentStack { get; private set; } = new();

    public static void TerminateStack() => CurrentStack.Clear();

    private static Stack<Type> StackOf(ReloadPopupEnum kind) =>
        new(kind == ReloadPopupEnum.Own && OwnPopup != null ? [OwnPopup] : StackRemind.GetValueOrDefault(kind, []).Reverse());
}
