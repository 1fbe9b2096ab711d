using System.Reflection;

namespace Quorvel.Engine;

/// <summary>What a template may set on a class: public fields, and properties marked as settings.</summary>
internal sealed class SettingsOf
{
    private static readonly Dictionary<Type, SettingsOf> Known = [];

    private readonly Dictionary<string, Member> _members = new(StringComparer.Ordinal);

    private SettingsOf(Type type)
    {
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (!field.IsInitOnly && !typeof(Delegate).IsAssignableFrom(field.FieldType))
                _members[field.Name] = new Member(field.Name, field.FieldType, field, field.SetValue, field.GetValue);
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (property.CanWrite && (property.IsDefined(typeof(SettingAttribute), true) || property.Name == nameof(Behaviour.Enabled)))
                _members[property.Name] = new Member(property.Name, property.PropertyType, property, property.SetValue, property.GetValue);
    }

    public IEnumerable<string> Names => _members.Keys;

    public static SettingsOf Class(Type type)
    {
        if (!Known.TryGetValue(type, out var settings)) Known[type] = settings = new SettingsOf(type);
        return settings;
    }

    public Member? Find(string name) => _members.GetValueOrDefault(name);

    public static bool PointsElsewhere(Type type) =>
        type == typeof(SceneObject) || type == typeof(EventCalls) || typeof(Behaviour).IsAssignableFrom(type)
        || (type.IsInterface && !type.IsGenericType) || (EntryOf(type) is { } entry && PointsElsewhere(entry));

    public static Type? EntryOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    public sealed record Member(string Name, Type Type, MemberInfo Info, Action<object, object?> Set, Func<object, object?> Get)
    {
        /// <summary>Points at other things, so it can be filled only once they are there.</summary>
        public bool Refers { get; } = PointsElsewhere(Type);

        /// <summary>Turns text into its value.</summary>
        public Func<string, object?> Read { get; } = Values.ReaderOf(Type, Name);

        /// <summary>What its text must be the name of.</summary>
        public NameOfAttribute? NameOf { get; } = Info.GetCustomAttribute<NameOfAttribute>(true);

        /// <summary>The class of one entry when it is a list or an array.</summary>
        public Type? Entry { get; } = EntryOf(Type);
    }
}
