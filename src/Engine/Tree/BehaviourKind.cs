/*
 * Finds by reflection which engine calls a behaviour class overrides and keeps the answers as
 * flags. Of is the way in: it returns the stored instance for a type, or builds one on first
 * request. The constructor does the lookups once, and the flags stay fixed after it.
 */
using System.Reflection;

namespace Quorvel.Engine;

/// <summary>Which calls a class of behaviours answers, so that the others cost nothing.</summary>
internal sealed class BehaviourKind
{
    /// <summary>
    /// Keyed by exact type, so a derived class has its own entry, which also counts overrides made
    /// by a class between it and Behaviour.
    /// </summary>
    private static readonly Dictionary<Type, BehaviourKind> Known = [];

    private readonly Type _type;

    private BehaviourKind(Type type)
    {
        _type = type;
        Wakes = Overrides("OnWake");
        Enables = Overrides("OnEnable");
        Starts = Overrides("OnStart");
        Updates = Overrides("OnUpdate");
        UpdatesLate = Overrides("OnLateUpdate");
        Disables = Overrides("OnDisable");
        Enters = Overrides("OnTriggerEnter", typeof(Contact));
        Stays = Overrides("OnTriggerStay", typeof(Contact));
        Exits = Overrides("OnTriggerExit", typeof(Contact));
        // One flag serves both calls, so overriding just one of them is enough.
        Sees = Overrides("OnSeen") || Overrides("OnUnseen");
        ReusedSteps.Stock(type);
    }

    public bool Wakes { get; }
    public bool Enables { get; }
    public bool Starts { get; }
    public bool Updates { get; }
    public bool UpdatesLate { get; }
    public bool Disables { get; }
    public bool Enters { get; }
    public bool Stays { get; }
    public bool Exits { get; }
    public bool Sees { get; }

    public static BehaviourKind Of(Type type)
    {
        if (!Known.TryGetValue(type, out var kind)) Known[type] = kind = new BehaviourKind(type);
        return kind;
    }

    /// <summary>A class may have a method of its own by the same name, with other parameters.</summary>
    private bool Overrides(string method, params Type[] parameters) =>
        _type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, parameters)!.DeclaringType != typeof(Behaviour);
}
