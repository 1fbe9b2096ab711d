/*
 * Gathers the copyable members of one type when constructed, then carries their values from one
 * instance to another. Copy starts with reflection and hands the work to a compiled delegate once
 * a background task has stored it. Both ways follow the same list of settings, and what is not
 * plain goes through Copier.Resolve. Resolve finds inner copies by their CopyTarget, so a tree's
 * copies must exist before its settings are copied.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Quorvel.Engine;

/// <summary>Copies the settings of one class: slowly for the first few, so that a first use costs nothing, then as compiled code.</summary>
internal sealed class CopyPlan
{
    private const int CopiesBeforeCompiling = 20;

    private static readonly MethodInfo ResolveAny = typeof(Copier).GetMethod(nameof(Copier.Resolve), [typeof(object)])!;
    private static readonly MethodInfo ResolveObject = typeof(Copier).GetMethod(nameof(Copier.Resolve), [typeof(SceneObject)])!;
    private static readonly MethodInfo ResolveBehaviour = typeof(Copier).GetMethod(nameof(Copier.Resolve), [typeof(Behaviour)])!;

    private readonly Type _type;
    private readonly Setting[] _settings;
    /// <summary>
    /// Written by a pool thread and read by whoever copies; volatile makes sure that a reader who
    /// sees the delegate sees it complete.
    /// </summary>
    private volatile Action<object, object>? _compiled;
    private int _copies;

    public CopyPlan(Type type)
    {
        _type = type;
        _settings = [.. Settings(type)];
    }

    /// <summary>
    /// Plain values are assigned without Resolve. A struct counts as plain whatever it holds, so a
    /// reference inside one still points at the source's object.
    /// </summary>
    public static bool IsPlain(Type type) =>
        type.IsValueType || type == typeof(string) || type == typeof(Curve) || type == typeof(Clock) || typeof(Delegate).IsAssignableFrom(type);

    public void Copy(object source, object target)
    {
        if (_compiled is { } copy)
        {
            copy(source, target);
            return;
        }
        // The test for equality starts the task once: copy 20 triggers it and still runs by
        // reflection itself, as do later ones until the delegate is there.
        if (++_copies == CopiesBeforeCompiling) Task.Run(() => _compiled = Compile());
        foreach (var setting in _settings)
            if (setting.Member is FieldInfo field) field.SetValue(target, setting.Plain ? field.GetValue(source) : Copier.Resolve(field.GetValue(source)));
            else if (setting.Member is PropertyInfo property)
                property.SetValue(target, setting.Plain ? property.GetValue(source) : Copier.Resolve(property.GetValue(source)));
    }

    private Action<object, object> Compile()
    {
        var (source, target) = (Expression.Parameter(typeof(object)), Expression.Parameter(typeof(object)));
        var (from, to) = (Expression.Variable(_type), Expression.Variable(_type));
        var steps = new List<Expression> { Expression.Assign(from, Expression.Convert(source, _type)),
            Expression.Assign(to, Expression.Convert(target, _type)) };
        foreach (var setting in _settings)
        {
            var value = Expression.MakeMemberAccess(from, setting.Member);
            steps.Add(Expression.Assign(Expression.MakeMemberAccess(to, setting.Member), setting.Plain ? value : Resolved(value)));
        }
        return Expression.Lambda<Action<object, object>>(Expression.Block([from, to], steps), source, target).Compile();
    }

    private static Expression Resolved(MemberExpression value)
    {
        // This overload already returns a SceneObject. The other two return Behaviour or object,
        // so their result must be cast back to the member's type before it can be assigned.
        if (value.Type == typeof(SceneObject)) return Expression.Call(ResolveObject, value);
        var resolve = typeof(Behaviour).IsAssignableFrom(value.Type) ? ResolveBehaviour : ResolveAny;
        return Expression.Convert(Expression.Call(resolve, value), value.Type);
    }

    /// <summary>
    /// Readonly fields and delegate fields are left out, so a copy keeps what its own constructor
    /// gave them. Properties take part only when marked with SettingAttribute and writable.
    /// </summary>
    private static IEnumerable<Setting> Settings(Type type)
    {
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (!field.IsInitOnly && !typeof(Delegate).IsAssignableFrom(field.FieldType)) yield return new Setting(field, IsPlain(field.FieldType));
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (property.IsDefined(typeof(SettingAttribute), true) && property.CanWrite) yield return new Setting(property, IsPlain(property.PropertyType));
    }

    private readonly record struct Setting(MemberInfo Member, bool Plain);
}
