/*
 * Builds and reads JSON trees whose nodes hold a map, a list, a text, a number or a truth value.
 * Adding a container with AddObject or AddList answers the child with its parent noted, so a chain
 * of calls goes down until Next climbs back; AddItem, RemoveItem and ClearItem stay on the same
 * node. ToJsonObject parses a text, and Read copies it into such nodes, with JSON null as a plain
 * null.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public sealed partial class JSONObject
{
    /// <summary>A new object inside; <see cref="Next"/> leads back out of it.</summary>
    public JSONObject AddObject(string key) => Enter(key, CreateObject());

    public JSONObject AddObject()
    {
        var child = CreateObject();
        ToList().Add(child);
        child._parent = this;
        return child;
    }

    public JSONObject AddList(string key) => Enter(key, CreateList());

    public JSONObject RemoveItem(string key)
    {
        ToDictionary().Remove(key);
        return this;
    }

    public JSONObject ClearItem()
    {
        ToDictionary().Clear();
        return this;
    }

    /// <summary>To an object; answers the object.</summary>
    public JSONObject AddItem(string key, object? value)
    {
        ToDictionary().Add(key, Wrap(value));
        return this;
    }

    public bool Contains(string key) => ToDictionary().ContainsKey(key);

    /// <summary>
    /// Dictionary.Add throws on a key already present, and as it runs first, the child then gets no
    /// parent.
    /// </summary>
    private JSONObject Enter(string key, JSONObject child)
    {
        ToDictionary().Add(key, child);
        child._parent = this;
        return child;
    }

    public static JSONObject CreateObject() => new(new Dictionary<string, JSONObject?>());

    /// <summary>The type of what is held.</summary>
    public new Type GetType() => _value.GetType();

    /// <summary>
    /// Whole numbers are widened to long and float to double, and _type changes together with
    /// _value; the two must stay in step.
    /// </summary>
    public void SetData(int value) => (_type, _value) = (TYPE.LONG, (long)value);

    public void SetData(byte value) => (_type, _value) = (TYPE.LONG, (long)value);

    public void SetData(long value) => (_type, _value) = (TYPE.LONG, value);

    public void SetData(float value) => (_type, _value) = (TYPE.DOUBLE, (double)value);

    public void SetData(double value) => (_type, _value) = (TYPE.DOUBLE, value);

    public void SetData(bool value) => (_type, _value) = (TYPE.BOOL, value);

    /// <summary>A map, a list or a text. Numbers have forms of their own.</summary>
    public void SetData(object value)
    {
        if (value == null) throw new ArgumentNullException("null");
        // A boxed number or bool arrives here as an object and is refused; the typed overloads
        // take those.
        if (value is not (Dictionary<string, JSONObject?> or List<JSONObject?> or string)) throw new ArgumentException(NoNumber);
        (_type, _value) = (new JSONObject(value)._type, value);
    }

    public JSONObject() : this(new Dictionary<string, JSONObject?>())
    {
    }

    public int Count => _value switch
    {
        Dictionary<string, JSONObject?> entries => entries.Count,
        List<JSONObject?> items => items.Count,
        _ => throw new ArgumentException(NoNumber),
    };

    /// <summary>
    /// Reading a missing key throws KeyNotFoundException. Writing adds or replaces, refuses null,
    /// and leaves the child's parent as it was, so Next does not lead back here.
    /// </summary>
    public JSONObject? this[string key]
    {
        get => _value is Dictionary<string, JSONObject?> entries ? entries[key] : throw new ArgumentException(NoNumber);
        set
        {
            if (_value is not Dictionary<string, JSONObject?> entries || value == null) throw new ArgumentException(NoNumber);
            entries[key] = value;
        }
    }

    public JSONObject? this[int index]
    {
        // On a map the index counts entries in the order they enumerate: with a and b added, 1
        // gives b's value, while 2 and -1 give null. A list throws for such an index.
        get => _value switch
        {
            List<JSONObject?> items => items[index],
            Dictionary<string, JSONObject?> entries => index < 0 ? null : entries.Values.Skip(index).FirstOrDefault(),
            _ => throw new ArgumentException(NoNumber),
        };
        set
        {
            if (_value is not List<JSONObject?> items) throw new ArgumentException(NoNumber);
            items[index] = value;
        }
    }

    /// <summary>
    /// Numbers follow the current culture, so 1.5 may read 1,5; a map or a list gives its type
    /// name, not JSON.
    /// </summary>
    public override string ToString() => Convert.ToString(_value, CultureInfo.CurrentCulture) ?? "";

    /// <summary>Back to the container that made this one; once only.</summary>
    public JSONObject Next()
    {
        // Throws for a root, for nodes as Read made them, and on a second call, since the parent
        // is forgotten below.
        var parent = _parent ?? throw new KeyNotFoundException("This value was not made by a container");
        _parent = null;
        return parent;
    }

    public static explicit operator Dictionary<string, JSONObject?>(JSONObject json) => json.ToDictionary();

    public static explicit operator List<JSONObject?>(JSONObject json) => json.ToList();

    public static explicit operator double(JSONObject json) => json.ToDouble();

    public static explicit operator float(JSONObject json) => json.ToFloat();

    public static explicit operator long(JSONObject json) => json.ToLong();

    public static explicit operator int(JSONObject json) => json.ToInt();

    public static explicit operator bool(JSONObject json) => json.ToBool();

    public float ToFloat() => (float)ToDouble();

    /// <summary>
    /// Keeps the low 32 bits instead of throwing: 4294967297 becomes 1.
    /// </summary>
    public int ToInt() => unchecked((int)ToLong());
}

public static partial class ExJSONExtensions
{
    /// <summary>The first value of the text; none for what is no JSON.</summary>
    public static JSONObject? ToJsonObject(this string? json)
    {
        if (string.IsNullOrEmpty(json)) return null;
        try
        {
            // ParseValue stops after one value, so text behind it is not checked: {"a":1} x still
            // gives the object.
            var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json));
            using var document = JsonDocument.ParseValue(ref reader);
            // Read has to copy the whole tree here, as elements can't be used once the document is
            // disposed.
            return Read(document.RootElement);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static JSONObject? Read(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var entries = JSONObject.CreateObject();
                // Assigning by key lets the last of repeated names win, where Add would throw.
                foreach (var entry in element.EnumerateObject()) entries.ToDictionary()[entry.Name] = Read(entry.Value);
                return entries;
            case JsonValueKind.Array:
                var items = JSONObject.CreateList();
                foreach (var item in element.EnumerateArray()) items.ToList().Add(Read(item));
                return items;
            case JsonValueKind.String: return new JSONObject(element.GetString()!);
            // 12 is held as long; 2.5, 1.0 and whole numbers too large for long become double,
            // which may round them.
            case JsonValueKind.Number: return element.TryGetInt64(out var whole) ? new JSONObject(whole) : new JSONObject(element.GetDouble());
            case JsonValueKind.True or JsonValueKind.False: return new JSONObject(element.GetBoolean());
            default: return null;
        }
    }
}
