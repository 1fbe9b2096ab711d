/*
 * Finds or builds, for a field's type, a function that turns text into a value of it. ReaderOf
 * first settles the cases that need more than a lookup by type (layers, masks and collections),
 * then turns to Readers, which MakeReader fills at the first use of a type. Collections go through
 * Split, read each entry by the same path and end in Gather. Text that doesn't fit is reported as
 * a FormatException, so errors of other kinds from parsers and layer lookups are turned into one.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Quorvel.Engine;

/// <summary>Turns the text of an attribute into a value of a field's type.</summary>
public static class Values
{
    /// <summary>
    /// Starts with the types that need their own notation and grows as ReaderOf meets others. The
    /// key is the type alone, so nothing that depends on a member's name may be kept here.
    /// </summary>
    private static readonly Dictionary<Type, Func<string, object?>> Readers = new()
    {
        [typeof(string)] = text => text,
        [typeof(bool)] = text => text switch
        {
            "true" or "yes" or "on" or "1" => true,
            "false" or "no" or "off" or "0" => false,
            _ => throw new FormatException($"\"{text}\" is neither true nor false"),
        },
        [typeof(Vector2)] = text => Vector(text),
        [typeof(Vector3)] = text => Numbers(text) is [var x, var y, var z]
            ? new Vector3(x, y, z) : throw new FormatException($"\"{text}\" is no point: write x,y,z"),
        [typeof(Vector4)] = text => Numbers(text) is [var x, var y, var z, var w]
            ? new Vector4(x, y, z, w) : throw new FormatException($"\"{text}\" are no four numbers: write a,b,c,d"),
        [typeof(Clock)] = text => text switch { "Game" => Clock.Game, "Real" => Clock.Real, _ => Clock.Named(text) },
        [typeof(Type)] = text => ClassNames.Choose(text, typeof(object))
            ?? throw new FormatException($"there is no class {text}.{ClassNames.Hint(text, typeof(object))}"),
    };

    /// <summary>What it gives back throws a FormatException that says what is wrong and how it is written.</summary>
    public static Func<string, object?> ReaderOf(Type type, string memberName = "")
    {
        // Must come before the lookup: the same int type is read as a layer or as a plain number,
        // depending on the member's name.
        if (type == typeof(int) && memberName.EndsWith("Layer", StringComparison.Ordinal)) return text => LayerOf(text);
        if (type == typeof(uint)) return text => IsNumber(text) ? Number(type, text) : MaskOf(text);
        if (SettingsOf.EntryOf(type) is { } entry) return text => List(type, entry, text, memberName);
        if (!Readers.TryGetValue(type, out var reader)) Readers[type] = reader = MakeReader(type);
        return reader;
    }

    public static object? Read(Type type, string text, string memberName = "") => ReaderOf(type, memberName)(text);

    /// <summary>
    /// A single number counts for both axes: "3" gives (3, 3), and "3,4" gives (3, 4).
    /// </summary>
    public static Vector2 Vector(string text)
    {
        var parts = Numbers(text);
        return parts.Length switch
        {
            1 => new Vector2(parts[0]),
            2 => new Vector2(parts[0], parts[1]),
            _ => throw new FormatException($"\"{text}\" is no point: write x,y"),
        };
    }

    public static int LayerOf(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var number)) return number;
        try { return Layers.Numbered(text); }
        catch (ArgumentException e) { throw new FormatException(e.Message); }
    }

    /// <summary>Entries part at semicolons; where there is none, at blanks.</summary>
    public static string[] Split(string text) =>
        text.Split(text.Contains(';') ? ';' : ' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    /// <summary>
    /// The type must be an array, or a list class that can be made without arguments.
    /// </summary>
    public static object Gather(Type type, Type entry, IList values)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(entry, values.Count);
            for (var i = 0; i < values.Count; i++) array.SetValue(values[i], i);
            return array;
        }
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var value in values) list.Add(value);
        return list;
    }

    private static object List(Type type, Type entry, string text, string memberName)
    {
        var parts = Split(text);
        var values = new object?[parts.Length];
        // The member's name goes along, so an int array whose name ends in "Layer" takes layer
        // names too. Empty text has no parts and gives an empty collection, not null.
        for (var i = 0; i < parts.Length; i++) values[i] = Read(entry, parts[i], memberName);
        return Gather(type, entry, values);
    }

    private static Func<string, object?> MakeReader(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            var read = ReaderOf(inner);
            return text => text is "" or "none" ? null : read(text);
        }
        if (type.IsEnum) return text => Choice(type, text);
        if (type.IsPrimitive || type == typeof(decimal)) return text => Number(type, text);
        var parse = type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]);
        // Thrown only when a text is read, so asking for the reader of such a type does no harm
        // yet.
        if (parse == null || parse.ReturnType != type) return _ => throw new NotSupportedException($"a {type.Name} cannot be written as text");
        // A delegate that returns a value type cannot pass as one that returns object. Those keep
        // their exact type and go through DynamicInvoke; classes are called directly.
        var call = (Delegate)parse.CreateDelegate(typeof(Func<,>).MakeGenericType(typeof(string), type.IsValueType ? type : typeof(object)));
        return call is Func<string, object?> direct ? direct : text => Unwrapped(() => call.DynamicInvoke(text));
    }

    private static object? Unwrapped(Func<object?> call)
    {
        // DynamicInvoke wraps what the parser throws, which would hide its message from whoever
        // catches FormatException.
        try { return call(); }
        catch (TargetInvocationException e) when (e.InnerException is { } inner) { throw inner as FormatException ?? new FormatException(inner.Message); }
    }

    private static object Choice(Type type, string text)
    {
        // Blanks become commas, which TryParse takes as a combination: with A = 1 and B = 2, "A B"
        // gives 3. A bare number passes only if a member has exactly that value, since TryParse
        // alone would accept numbers without a member.
        if (Enum.TryParse(type, text.Replace(' ', ','), out var value) && (!IsNumber(text) || Enum.IsDefined(type, value!))) return value!;
        throw new FormatException($"there is no {type.Name} {text}.{Spelling.Hint(text, Enum.GetNames(type))}");
    }

    private static object Number(Type type, string text)
    {
        try { return Convert.ChangeType(text, type, CultureInfo.InvariantCulture); }
        catch (Exception e) when (e is FormatException or OverflowException) { throw new FormatException($"\"{text}\" is no number that fits here"); }
    }

    private static float[] Numbers(string text)
    {
        // The count is left to the callers. Empty text still yields one empty part and so fails as
        // no number.
        var parts = text.Split(',');
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw new FormatException($"\"{text}\" holds something that is no number");
        return numbers;
    }

    private static uint MaskOf(string text)
    {
        // Layers 1 and 3 give 2 | 8 = 10, and empty text gives 0. Text that starts like a number
        // doesn't get here from ReaderOf, which takes it as the finished mask: "6" means layers 1
        // and 2, not layer 6.
        var mask = 0u;
        foreach (var name in Split(text)) mask |= name == "All" ? Contacts.AllLayers : 1u << LayerOf(name);
        return mask;
    }

    /// <summary>
    /// Looks at the first character only, to tell numbers from names; whether the rest is valid
    /// shows when it is parsed.
    /// </summary>
    private static bool IsNumber(string text) => text.Length > 0 && (char.IsAsciiDigit(text[0]) || text[0] is '-' or '.');
}
