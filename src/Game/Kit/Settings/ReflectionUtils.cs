/*
 * Converts level-setting texts to values and back: Encode writes, Decode and TryDecode read, with
 * ';' between the numbers of a vector, quaternion or colour and '~' after each list element.
 * TryDecode lets Read pick the parser by type and falls back to GetDefault for an empty or
 * unreadable text; arrays and lists go back through Decode for each element. The two directions
 * share separators and the invariant culture, so they have to change together.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quorvel.Game.Kit;

/// <summary>Turns the texts of level settings into values of any type an enemy's fields and methods take, and back.</summary>
public static partial class ReflectionUtils
{
    /// <summary>
    /// In the invariant culture a comma separates groups and is no decimal point: "1.5" reads as
    /// 1.5, but "1,5" reads as 15.
    /// </summary>
    private const NumberStyles FloatStyle = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>The type's default for an empty text, and for one that cannot be read: that is logged.</summary>
    public static object? Decode(Type type, string? text)
    {
        // The result can be ignored because value already holds the default after a failure; for
        // string and arrays, which have no parameterless constructor, that is null.
        TryDecode(type, text, out var value);
        return value;
    }

    public static float DecodeFloat(string text) => float.Parse(text, FloatStyle, CultureInfo.InvariantCulture);

    /// <summary>
    /// Arrays and lists share the IList case. Each element ends in '~', so the numbers 1 and 2 give
    /// "1~2~"; the readers drop the empty piece at the end.
    /// </summary>
    public static string Encode(object? value) => value switch
    {
        null => "",
        string s => s,
        float f => f.ToString(CultureInfo.InvariantCulture),
        Vector2 v => Join(v.X, v.Y),
        Vector3 v => Join(v.X, v.Y, v.Z),
        Vector4 v => Join(v.X, v.Y, v.Z, v.W),
        Quaternion q => Join(q.X, q.Y, q.Z, q.W),
        Colour c => Join(c.R, c.G, c.B, c.A),
        IList list => string.Concat(list.Cast<object?>().Select(item => Encode(item) + "~")),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };

    public static object? GetDefault(Type type)
    {
        // The value is zeroed without running a constructor, so a Quaternion comes out as 0;0;0;0
        // and not as the identity.
        if (type.IsValueType) return RuntimeHelpers.GetUninitializedObject(type);
        if (type.IsAbstract || type.GetConstructor(Type.EmptyTypes) == null) return null;
        try { return Activator.CreateInstance(type); }
        catch (TargetInvocationException) { return null; }
    }

    public static string GetDefaultValue(Type type) => Encode(GetDefault(type));

    public static bool IsEngineObject(Type type) => typeof(SceneObject).IsAssignableFrom(type) || typeof(Behaviour).IsAssignableFrom(type);

    public static bool IsSupportedList(Type type) => type.IsConstructedGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    /// <summary>What an event's keys are, or none for an event without.</summary>
    public static Type? GetEventParamType(FieldInfo eventField) =>
        eventField.FieldType.IsConstructedGenericType && eventField.FieldType.GetGenericTypeDefinition() == typeof(EnemyEvent<>)
            ? eventField.FieldType.GenericTypeArguments[0]
            : null;

    /// <summary>
    /// TryImport relies on the result to keep its old text when the new one does not fit. As int,
    /// "7" gives 7 and true, an empty text gives 0 and true, and "abc" gives a log line, 0 and
    /// false.
    /// </summary>
    internal static bool TryDecode(Type type, string? text, out object? value)
    {
        value = null;
        if (!string.IsNullOrEmpty(text))
        {
            try
            {
                value = Read(type, text);
                return value != null;
            }
            catch (Exception e) when (e is FormatException or ArgumentException or OverflowException or IndexOutOfRangeException)
            {
                TwlLog.ReflectionLogError($"Error when try to parse {text} to {type.Name} \nMessage: {e.Message}");
            }
        }
        value = GetDefault(type);
        return string.IsNullOrEmpty(text) && value != null;
    }

    private static object? Read(Type type, string text)
    {
        if (type == typeof(string)) return text;
        if (type.IsEnum) return Enum.Parse(type, text);
        if (type == typeof(int)) return int.Parse(text, CultureInfo.InvariantCulture);
        if (type == typeof(bool)) return bool.Parse(text);
        if (type == typeof(float)) return DecodeFloat(text);
        if (type.IsArray) return ReadArray(type.GetElementType()!, text);
        if (IsSupportedList(type)) return ReadList(type, text);
        return ReadVector(type, text);
    }

    private static object? ReadVector(Type type, string text)
    {
        if (type == typeof(Vector2)) return new Vector2(Floats(text, 2));
        if (type == typeof(Vector3)) return new Vector3(Floats(text, 3));
        if (type == typeof(Vector4)) return new Vector4(Floats(text, 4));
        if (type == typeof(Quaternion)) return new Vector4(Floats(text, 4)).AsQuaternion();
        if (type != typeof(Colour)) return GetDefault(type);
        var parts = Floats(text, 4);
        return new Colour(parts[0], parts[1], parts[2], parts[3]);
    }

    private static float[] Floats(string text, int count)
    {
        var parts = text.Split(';');
        var values = new float[count];
        // Too few numbers raise IndexOutOfRangeException, which TryDecode turns into a log line
        // and the default: "1;2" fails as a Vector3. Numbers past count are ignored.
        for (var i = 0; i < count; i++) values[i] = DecodeFloat(parts[i]);
        return values;
    }

    private static Array ReadArray(Type element, string text)
    {
        var parts = text.Split('~', StringSplitOptions.RemoveEmptyEntries);
        var array = Array.CreateInstance(element, parts.Length);
        // Each element is decoded by itself, so a bad one is logged and becomes its default while
        // the others stay: "1~x~3" as int[] gives 1, 0, 3.
        for (var i = 0; i < parts.Length; i++) array.SetValue(Decode(element, parts[i]), i);
        return array;
    }

    private static IList ReadList(Type type, string text)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var part in text.Split('~', StringSplitOptions.RemoveEmptyEntries)) list.Add(Decode(type.GenericTypeArguments[0], part));
        return list;
    }

    private static string Join(params ReadOnlySpan<float> numbers)
    {
        var text = new string[numbers.Length];
        for (var i = 0; i < numbers.Length; i++) text[i] = Encode(numbers[i]);
        return string.Join(';', text);
    }
}
