/*
 * Adds handlers without doubling them; delegates are immutable, so the caller must store what
 * comes back.
 */
namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    /// <summary>Adds a handler unless it is in already.</summary>
    public static Action<T> Add<T>(this Action<T>? callback, Action<T> action) => (Action<T>)Join(callback, action);

    public static Action Add(this Action? callback, Action action) => (Action)Join(callback, action);

    /// <summary>
    /// Delegates are equal by target and method, so handlers bound to two different objects both
    /// get in.
    /// </summary>
    private static Delegate Join(Delegate? callback, Delegate action) =>
        callback != null && callback.GetInvocationList().Contains(action) ? callback : Delegate.Combine(callback, action);
}
