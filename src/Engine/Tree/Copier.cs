using System.Collections;
using System.Linq.Expressions;
using System.Reflection;

namespace Quorvel.Engine;

/// <summary>Marks a property that templates may set and copies take over; public fields always are.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SettingAttribute : Attribute;

/// <summary>Marks a plain class whose public fields are settings, copied with the behaviour that holds it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SettingsGroupAttribute : Attribute;

/// <summary>A setting that knows how to copy itself, such as an event binding.</summary>
public interface ICopied
{
    object CopySelf();
}

/// <summary>Makes behaviours and copies their settings; each class is looked at once and compiled.</summary>
internal static class Copier
{
    private static readonly Dictionary<Type, Plan> Plans = [];

    public static Behaviour Create(Behaviour source, SceneObject owner)
    {
        var copy = PlanOf(source.GetType()).Create();
        copy.Attach(owner);
        copy.Enabled = source.Enabled;
        source.CopyTarget = copy;
        return copy;
    }

    public static void CopySettings(Behaviour source, Behaviour target) => PlanOf(source.GetType()).Copy(source, target);

    /// <summary>The copy that stands for an inner reference, or the reference itself when it is an outer one.</summary>
    public static object? Resolve(object? value) => value switch
    {
        SceneObject o => o.CopyTarget ?? o,
        Behaviour b => b.CopyTarget ?? b,
        ICopied c => c.CopySelf(),
        Array a => CopyArray(a),
        IList l => CopyList(l),
        not null when value.GetType().IsDefined(typeof(SettingsGroupAttribute), true) => CopyGroup(value),
        _ => value,
    };

    private static Plan PlanOf(Type type)
    {
        if (!Plans.TryGetValue(type, out var plan)) Plans[type] = plan = new Plan(type);
        return plan;
    }

    private static object CopyArray(Array source)
    {
        var copy = (Array)source.Clone();
        var element = source.GetType().GetElementType()!;
        if (IsPlain(element)) return copy;
        for (var i = 0; i < copy.Length; i++) copy.SetValue(Resolve(copy.GetValue(i)), i);
        return copy;
    }

    private static object CopyList(IList source)
    {
        var copy = (IList)Activator.CreateInstance(source.GetType())!;
        foreach (var item in source) copy.Add(Resolve(item));
        return copy;
    }

    private static object CopyGroup(object source)
    {
        var copy = Activator.CreateInstance(source.GetType())!;
        foreach (var field in source.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (!field.IsInitOnly) field.SetValue(copy, Resolve(field.GetValue(source)));
        return copy;
    }

    private static bool IsPlain(Type type) => type.IsValueType || type == typeof(string);

    private sealed class Plan
    {
        private static readonly MethodInfo ResolveMethod = typeof(Copier).GetMethod(nameof(Resolve))!;

        public Plan(Type type)
        {
            Create = Expression.Lambda<Func<Behaviour>>(Expression.New(type)).Compile();
            var source = Expression.Parameter(typeof(Behaviour));
            var target = Expression.Parameter(typeof(Behaviour));
            var from = Expression.Variable(type);
            var to = Expression.Variable(type);
            var steps = new List<Expression> { Expression.Assign(from, Expression.Convert(source, type)), Expression.Assign(to, Expression.Convert(target, type)) };
            foreach (var member in Settings(type))
            {
                var value = Expression.MakeMemberAccess(from, member);
                Expression taken = IsPlain(value.Type) || typeof(Delegate).IsAssignableFrom(value.Type)
                    ? value
                    : Expression.Convert(Expression.Call(ResolveMethod, Expression.Convert(value, typeof(object))), value.Type);
                steps.Add(Expression.Assign(Expression.MakeMemberAccess(to, member), taken));
            }
            Copy = Expression.Lambda<Action<Behaviour, Behaviour>>(Expression.Block([from, to], steps), source, target).Compile();
        }

        public Func<Behaviour> Create { get; }

        public Action<Behaviour, Behaviour> Copy { get; }

        private static IEnumerable<MemberInfo> Settings(Type type)
        {
            foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
                if (!field.IsInitOnly && !typeof(Delegate).IsAssignableFrom(field.FieldType)) yield return field;
            foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
                if (property.IsDefined(typeof(SettingAttribute), true) && property.CanWrite) yield return property;
        }
    }
}
