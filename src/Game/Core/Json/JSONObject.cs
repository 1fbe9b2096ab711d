namespace Quorvel.Game.Core;

/// <summary>A JSON value whose kind is known only when it is there: object, list, text, number or truth value.</summary>
public sealed partial class JSONObject
{
    private const string NoNumber = "stupid type";

    private TYPE _type;
    private object _value;

    /// <summary>The container that made this one, until <see cref="Next"/> goes back to it.</summary>
    private JSONObject? _parent;

    public JSONObject(object value) => (_type, _value) = value switch
    {
        null => throw new ArgumentNullException("null"),
        Dictionary<string, JSONObject?> => (TYPE.OBJECT, value),
        List<JSONObject?> => (TYPE.LIST, value),
        float number => (TYPE.DOUBLE, (double)number),
        double => (TYPE.DOUBLE, value),
        long => (TYPE.LONG, value),
        string => (TYPE.STRING, value),
        int number => (TYPE.LONG, (long)number),
        byte number => (TYPE.LONG, (long)number),
        bool => (TYPE.BOOL, value),
        _ => throw new ArgumentException($"stupid type : {value} - {value.GetType().Name}"),
    };

    public enum TYPE
    {
        OBJECT = 0,
        LIST = 1,
        STRING = 2,
        DOUBLE = 3,
        LONG = 4,
        BOOL = 5,
        NULL = 6,
    }

    public TYPE Kind => _type;

    public static JSONObject CreateList() => new(new List<JSONObject?>());

    public static JSONObject CreateList<T>(IEnumerable<T> items) => items.Aggregate(CreateList(), (list, item) => list.AddItem(item));
}
