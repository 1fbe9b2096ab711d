/*
 * Turns the names and texts that a level gives for a turn's enemies into reflected fields, methods
 * and ready arguments. CalculateReflectionParam looks the names up on the type of SettingsTarget,
 * fills finalFields and finalEvents, and clears the raw lists. InitEnemy then applies the results
 * to each enemy before its restart, so decoding has to come before the spawning for the settings
 * to take effect.
 */
using System.Collections;
using System.Reflection;

namespace Quorvel.Game.Kit;

public abstract partial class TurnManager
{
    /// <summary>What the level writes into each enemy; emptied once decoded.</summary>
    public List<EnemyFieldInfo> enemyFields = [];

    /// <summary>What the level lets happen at the enemies' moments; emptied once decoded.</summary>
    public List<EnemyEventInfo> enemyEvents = [];

    /// <summary>
    /// Null until decoding begins, which also marks whether it has been asked for; InitEnemy skips
    /// it while null.
    /// </summary>
    public List<EnemyFinalField>? finalFields { get; private set; }

    /// <summary>
    /// Keyed by the event's field, so that several entries for one event gather in one list, in the
    /// level's order.
    /// </summary>
    public Dictionary<FieldInfo, List<EnemyFinalEvent>>? finalEvents { get; private set; }

    /// <summary>Whose fields and methods the settings name.</summary>
    public virtual BaseEnemy? SettingsTarget => enemy;

    /// <summary>Decodes the settings once, if asked over several frames. What does not fit is logged and left out.</summary>
    public virtual IEnumerator CalculateReflectionParam(bool runOverMultipleFrames)
    {
        // The result lists are created before anything is decoded, so a second call ends here even
        // while the first is spread over frames.
        if (finalFields != null) yield break;
        World.FirstUses++;
        finalFields = [];
        finalEvents = [];
        if (enemyFields.Count + enemyEvents.Count == 0) yield break;
        // Without a template only the members of BaseEnemy can be found.
        var type = SettingsTarget?.GetType() ?? typeof(BaseEnemy);
        foreach (var info in enemyFields)
            if (!string.IsNullOrWhiteSpace(info.name)) DecodeField(type, info);
        enemyFields.Clear();
        // Fields are decoded together in one frame; the events after them take a frame each.
        if (runOverMultipleFrames) yield return null;
        foreach (var info in enemyEvents)
        {
            if (!string.IsNullOrWhiteSpace(info.name)) DecodeEvent(type, info);
            if (!runOverMultipleFrames) continue;
            yield return null;
            World.FirstUses++;
        }
        enemyEvents.Clear();
    }

    /// <summary>For a start that must not wait.</summary>
    public void DecodeNow()
    {
        var steps = CalculateReflectionParam(runOverMultipleFrames: false);
        // Without the frame breaks no yield is reached, so a single step runs the decoding to its
        // end.
        _ = steps.MoveNext();
        Routine.Discard(steps);
    }

    private void DecodeField(Type type, EnemyFieldInfo info)
    {
        var field = type.GetField(info.name);
        if (field == null)
        {
            TwlLog.ReflectionLogError($"Không có Field: {info.name} Turn: {Object.Name}");
            return;
        }
        // Objects only need fitting to the field's type, while texts are parsed into it. A null
        // from either is logged, and the field is not written.
        var value = info.isEngineObject ? Fit(info.objectValue, field.FieldType) : ReflectionUtils.Decode(field.FieldType, info.stringValue);
        if (value == null) TwlLog.ReflectionLogError($"{info.name} đang để trống Turn: {Object.Name}");
        else finalFields!.Add(new EnemyFinalField(field, value));
    }

    private void DecodeEvent(Type type, EnemyEventInfo info)
    {
        var field = type.GetField(info.name);
        if (field == null)
        {
            TwlLog.ReflectionLogError($"Không có Event: {info.name} Turn: {Object.Name}");
            return;
        }
        if (info.listAction.Count == 0)
        {
            TwlLog.ReflectionLogError($"Event {info.name} không có action nào cả");
            return;
        }
        var final = new EnemyFinalEvent();
        if (info.hasParameter)
        {
            // A given object wins over the text, which is decoded as the event's own parameter
            // type. If neither yields a value, the whole entry is dropped, actions included.
            final.param = info.parameter?.objectValue
                ?? (ReflectionUtils.GetEventParamType(field) is { } key ? ReflectionUtils.Decode(key, info.parameter?.stringValue) : null);
            if (final.param == null)
            {
                TwlLog.ReflectionLogError($"Có lỗi khi decode tham số của Event: {info.name} Turn: {Object.Name}");
                return;
            }
        }
        foreach (var action in info.listAction)
            if (!string.IsNullOrWhiteSpace(action.name)) DecodeAction(type, action, final);
        if (!finalEvents!.TryGetValue(field, out var list)) finalEvents[field] = list = [];
        // An action that fails to decode is left out alone; the entry is still added with the
        // others.
        list.Add(final);
    }

    private void DecodeAction(Type type, EnemyActionInfo action, EnemyFinalEvent final)
    {
        // The level names a method without its signature, so an overloaded name is as unusable as
        // a missing one.
        var methods = type.GetMethods().Where(method => method.Name == action.name).ToArray();
        if (methods.Length != 1)
        {
            var problem = methods.Length == 0 ? "Không có Hàm" : "Có nhiều hàm";
            TwlLog.ReflectionLogError($"{problem} {action.name} Turn: {Object.Name}");
            return;
        }
        // Arguments follow the method's parameter order, whatever order the level lists them in.
        final.AddFinalActions(methods[0], [.. methods[0].GetParameters().Select(parameter => Argument(parameter, action))]);
    }

    private static object? Argument(ParameterInfo parameter, EnemyActionInfo action)
    {
        var info = action.parameters.Find(one => one.name == parameter.Name);
        // A parameter that the level leaves out takes its declared default: an int declared with =
        // 3 gets 3.
        if (info == null) return parameter.HasDefaultValue ? parameter.DefaultValue : ReflectionUtils.GetDefault(parameter.ParameterType);
        return ReflectionUtils.IsEngineObject(parameter.ParameterType)
            ? Fit(info.objectValue, parameter.ParameterType)
            : ReflectionUtils.Decode(parameter.ParameterType, info.stringValue);
    }

    /// <summary>An object stands for its behaviours and they for it, so that levels need not tell them apart.</summary>
    private static object? Fit(object? value, Type wanted) => value switch
    {
        null or SceneObject { Destroyed: true } or Behaviour { Destroyed: true } => null,
        _ when wanted.IsInstanceOfType(value) => value,
        string turnName => Fit(FreeWave.Instance?.turnDic.GetValueOrDefault(turnName)?[0], wanted),
        SceneObject thing => thing.Behaviours.FirstOrDefault(wanted.IsInstanceOfType),
        Behaviour behaviour when wanted == typeof(SceneObject) => behaviour.Object,
        _ => null,
    };
}
