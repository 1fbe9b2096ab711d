using System.Reflection;

namespace Quorvel.Engine;

/// <summary>What a template may set on a class: public fields, and properties marked as settings.</summary>
internal sealed class SettingsOf
{
    private const BindingFlags Open = BindingFlags.Public | BindingFlags.Instance;

    private static readonly Dictionary<Type, SettingsOf> Known = [];

    private readonly Dictionary<string, Member?> _members = new(StringComparer.Ordinal);

    /// <summary>Asked for one by its name, the runtime looks through all of the class and its bases each time.</summary>
    private readonly ILookup<string, MemberInfo> _open;

    private SettingsOf(Type type) => _open = type.GetProperties(Open).Concat<MemberInfo>(type.GetFields(Open)).ToLookup(member => member.Name);

    public IEnumerable<string> Names => _open.SelectMany(members => members).Where(member => Read(member) != null).Select(member => member.Name);

    public static SettingsOf Class(Type type)
    {
        if (!Known.TryGetValue(type, out var settings)) Known[type] = settings = new SettingsOf(type);
        return settings;
    }

    public Member? Find(string name)
    {
        if (_members.TryGetValue(name, out var known)) return known;
        foreach (var member in _open[name]) known ??= Read(member);
        return _members[name] = known;
    }

    public static bool PointsElsewhere(Type type) =>
        type == typeof(SceneObject) || type == typeof(EventCalls) || typeof(Behaviour).IsAssignableFrom(type)
        || (type.IsInterface && !type.IsGenericType) || (EntryOf(type) is { } entry && PointsElsewhere(entry));

    public static Type? EntryOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    private static Member? Read(MemberInfo member) => member switch
    {
        FieldInfo { IsInitOnly: false } field when !typeof(Delegate).IsAssignableFrom(field.FieldType) =>
            new Member(field.Name, field.FieldType, field, field.SetValue, field.GetValue),
        PropertyInfo { CanWrite: true } property when property.IsDefined(typeof(SettingAttribute), true) || property.Name == nameof(Behaviour.Enabled) =>
            new Member(property.Name, property.PropertyType, property, property.SetValue, property.GetValue),
        _ => null,
    };

    public sealed class Member(string name, Type type, MemberInfo info, Action<object, object?> set, Func<object, object?> get)
    {
        private Func<string, object?>? _read;

        public string Name { get; } = name;

        public Type Type { get; } = type;

        public Action<object, object?> Set { get; } = set;

        public Func<object, object?> Get { get; } = get;

        /// <summary>Points at other things, so it can be filled only once they are there.</summary>
        public bool Refers { get; } = PointsElsewhere(type);

        /// <summary>The class of one entry when it is a list or an array.</summary>
        public Type? Entry { get; } = EntryOf(type);

        /// <summary>What its text must be the name of.</summary>
        public NameOfAttribute? NameOf => info.GetCustomAttribute<NameOfAttribute>(true);

        public LimitAttribute? Limit => info.GetCustomAttribute<LimitAttribute>(true);

        /// <summary>Turns text into its value.</summary>
        public object? Read(string text) => (_read ??= Values.ReaderOf(Type, Name))(text);
    }
}
