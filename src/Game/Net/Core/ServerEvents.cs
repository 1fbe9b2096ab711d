using System.Runtime.CompilerServices;

namespace Quorvel.Game.Net;

/// <summary>Knows which classes wait for which event of the server.</summary>
internal sealed class ServerEvents
{
    private readonly Dictionary<string, List<Type>> _classes = new(StringComparer.Ordinal);

    public ServerEvents(IEnumerable<Type> types)
    {
        foreach (var type in types.Where(type => type.IsSubclassOf(typeof(SCMessage)) && !type.IsAbstract && !type.ContainsGenericParameters))
        {
            // Constructors may look at the save, and this runs beside the game.
            var name = ((SCMessage)RuntimeHelpers.GetUninitializedObject(type)).GetEvent();
            if (!_classes.TryGetValue(name, out var classes)) _classes[name] = classes = [];
            classes.Add(type);
        }
    }

    /// <summary>All classes of the game.</summary>
    public static ServerEvents OfGame() => new(Classes.All);

    /// <summary>One new object for each class that waits for the event.</summary>
    public IEnumerable<SCMessage> Read(string eventName, byte[] body)
    {
        foreach (var type in _classes.GetValueOrDefault(eventName, []))
            if (Wire.Read(type, body) is SCMessage message) yield return message;
    }
}
