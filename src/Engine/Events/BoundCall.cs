using System.Reflection;

namespace Quorvel.Engine;

/// <summary>"Call this method of that behaviour with these arguments", as a template says it.</summary>
public sealed class BoundCall(Behaviour target, MethodInfo method, params object?[] arguments)
{
    private readonly MethodInvoker _invoker = MethodInvoker.Create(method);

    public Behaviour Target { get; } = target;

    public MethodInfo Method { get; } = method;

    /// <summary>Only for this parameter of the event; none means always.</summary>
    public int? When { get; init; }

    public float Delay { get; init; }

    public void Invoke()
    {
        if (!Target.Alive()) return;
        if (Delay > 0) Target.Delay(Delay, Call);
        else Call();
    }

    internal BoundCall CopySelf() =>
        new((Behaviour)Copier.Resolve(Target)!, Method, Array.ConvertAll(arguments, Copier.Resolve)) { When = When, Delay = Delay };

    private void Call()
    {
        try { _invoker.Invoke(Target, arguments.AsSpan()); }
        catch (Exception e) { World.Report(Target, e.InnerException ?? e); }
    }
}
