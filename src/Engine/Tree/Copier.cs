using System.Collections;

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

/// <summary>Makes behaviours and copies their settings.</summary>
internal static class Copier
{
    private static readonly Dictionary<Type, CopyPlan?> Plans = [];

    public static Behaviour Create(Behaviour source, SceneObject owner)
    {
        var copy = (Behaviour)Activator.CreateInstance(source.GetType())!;
        copy.Attach(owner, source.Answers);
        if (!source.Enabled) copy.Enabled = false;
        source.CopyTarget = copy;
        return copy;
    }

    public static void CopySettings(Behaviour source, Behaviour target) => PlanOf(source.GetType())!.Copy(source, target);

    /// <summary>The copy that stands for an inner reference, or the reference itself when it is an outer one.</summary>
    public static object? Resolve(object? value) => value switch
    {
        null or string => value,
        SceneObject o => o.CopyTarget ?? o,
        Behaviour b => b.CopyTarget ?? b,
        ICopied c => c.CopySelf(),
        Array a => CopyArray(a),
        IList l => CopyList(l),
        _ => PlanOf(value.GetType()) is { } plan ? CopyGroup(value, plan) : value,
    };

    public static SceneObject? Resolve(SceneObject? value) => value?.CopyTarget ?? value;

    public static Behaviour? Resolve(Behaviour? value) => value?.CopyTarget ?? value;

    // Behaviours and groups of settings are copied part by part, everything else is taken as it is.
    private static CopyPlan? PlanOf(Type type)
    {
        if (!Plans.TryGetValue(type, out var plan))
            Plans[type] = plan = typeof(Behaviour).IsAssignableFrom(type) || type.IsDefined(typeof(SettingsGroupAttribute), true) ? new CopyPlan(type) : null;
        return plan;
    }

    private static Array CopyArray(Array source)
    {
        if (source.Length == 0) return source;
        var copy = (Array)source.Clone();
        if (CopyPlan.IsPlain(source.GetType().GetElementType()!)) return copy;
        for (var i = 0; i < copy.Length; i++) copy.SetValue(Resolve(copy.GetValue(i)), i);
        return copy;
    }

    private static IList CopyList(IList source)
    {
        var copy = (IList)Activator.CreateInstance(source.GetType())!;
        foreach (var item in source) copy.Add(Resolve(item));
        return copy;
    }

    private static object CopyGroup(object source, CopyPlan plan)
    {
        var copy = Activator.CreateInstance(source.GetType())!;
        plan.Copy(source, copy);
        return copy;
    }
}
