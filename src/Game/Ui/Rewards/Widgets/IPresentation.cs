using System.Reflection;

namespace Quorvel.Game.Ui;

/// <summary>Can show things of one class.</summary>
public interface IPresentation<in T>
{
    void Display(T item, int index);
}

public static class Presentation
{
    private static readonly Dictionary<(Type View, Type Item), MethodInfo?> Found = [];

    /// <summary>Shows a thing whose class is only known in play; false, and a line in the log, if the view cannot.</summary>
    public static bool Display(object view, object item)
    {
        var contract = RunTimeHelper.BuildTypeRunTime(typeof(IPresentation<>), item.GetType());
        var key = (view.GetType(), item.GetType());
        if (!Found.TryGetValue(key, out var display)) Found[key] = display = contract.IsInstanceOfType(view) ? contract.GetMethod(nameof(Display)) : null;
        if (display == null) Log.Error($"[{view.GetType().Name}][No Implement interface IPresentation<{item.GetType().Name}>]");
        display?.Invoke(view, BindingFlags.DoNotWrapExceptions, null, [item, 0], null);
        return display != null;
    }
}
