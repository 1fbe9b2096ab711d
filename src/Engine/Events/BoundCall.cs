using System.Reflection;

namespace Quorvel.Engine;

/// <summary>"Call this method of that thing with these arguments", as a template says it.</summary>
public sealed class BoundCall
{
    private static readonly Dictionary<MethodInfo, MethodInvoker> Invokers = [];

    private readonly MethodInvoker _invoker;
    private readonly object?[] _arguments;

    /// <summary>The target is a behaviour or an object.</summary>
    public BoundCall(object target, MethodInfo method, params object?[] arguments) : this(target, method, InvokerOf(method), arguments) { }

    private BoundCall(object target, MethodInfo method, MethodInvoker invoker, object?[] arguments)
    {
        Target = target;
        Method = method;
        _invoker = invoker;
        _arguments = arguments;
    }

    public object Target { get; }

    public MethodInfo Method { get; }

    public IReadOnlyList<object?> Arguments => _arguments;

    /// <summary>Whose event it is: a delayed call ends when that one leaves play.</summary>
    public Behaviour? Owner { get; init; }

    /// <summary>Only for this parameter of the event; none means always.</summary>
    public int? When { get; init; }

    public float Delay { get; init; }

    public void Invoke()
    {
        if (!TargetLives) return;
        if (Delay <= 0) Call();
        else if ((Owner ?? Target as Behaviour) is { } starter) RoutineRunner.Delay(starter, Delay, this, call => call.Call());
    }

    internal BoundCall CopySelf() =>
        new(Copier.Resolve(Target)!, Method, _invoker, _arguments.Length == 0 ? _arguments : Array.ConvertAll(_arguments, Copier.Resolve))
        {
            Owner = (Behaviour?)Copier.Resolve(Owner), When = When, Delay = Delay,
        };

    private bool TargetLives => Target is Behaviour { Destroyed: false } or SceneObject { Destroyed: false };

    private static MethodInvoker InvokerOf(MethodInfo method)
    {
        if (!Invokers.TryGetValue(method, out var invoker)) Invokers[method] = invoker = MethodInvoker.Create(method);
        return invoker;
    }

    private void Call()
    {
        if (!TargetLives) return;
        try { _invoker.Invoke(Target, _arguments.AsSpan()); }
        catch (Exception e) when (Target is Behaviour behaviour) { World.Report(behaviour, e.InnerException ?? e); }
        catch (Exception e) { Log.Error(e.InnerException ?? e, $"{Method.Name} of {Target}"); }
    }
}
