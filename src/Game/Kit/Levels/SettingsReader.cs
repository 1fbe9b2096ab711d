/*
 * Turns the Set and On elements of a turn into the enemyFields and enemyEvents of its TurnManager.
 * Names are matched against the turn's SettingsTarget, and an unknown one is noted as a mistake
 * with a spelling hint while reading goes on. ReadFields makes one entry of each setting it knows;
 * ReadEvents splits a setting into calls, which Event and Action take apart. Both ways end in
 * Value, which settles how a written value is stored. The turn must have its enemies first:
 * without a target nothing is read.
 */
using System.Reflection;

namespace Quorvel.Game.Kit;

/// <summary>Reads what a level sets on a turn's enemies and what it lets happen at their moments.</summary>
internal static class SettingsReader
{
    /// <summary>Set newSpeed="3" point="0,4"</summary>
    public static void ReadFields(TurnManager turn, LevelNode node)
    {
        if (turn.SettingsTarget is not { } target) return;
        foreach (var setting in node.Settings)
        {
            // The target's own list is asked first, then the public fields of its class. Upper and
            // lower case must match.
            var field = target.GetFields().FirstOrDefault(field => field.Name == setting.Name) ?? target.GetType().GetField(setting.Name);
            if (field == null)
                node.Wrong($"{target.GetType().Name} has no {setting.Name}.{Spelling.Hint(setting.Name, target.GetFields().Select(f => f.Name))}");
            else turn.enemyFields.Add(Value(setting.Name, field.FieldType, setting.Text, node));
        }
    }

    /// <summary>On started="ShootLoop(2)" afterSecond="3: ChargeShoot(true); 5: Shoot"</summary>
    public static void ReadEvents(TurnManager turn, LevelNode node)
    {
        if (turn.SettingsTarget is not { } target) return;
        // "for" is no event: TurnReader.ReadCommon has already used it to decide whether this
        // element counts.
        foreach (var setting in node.Settings.Where(setting => setting.Name != "for"))
        {
            var field = target.GetEvents().FirstOrDefault(field => field.Name == setting.Name);
            if (field == null)
            {
                node.Wrong($"{target.GetType().Name} has no event {setting.Name}.{Spelling.Hint(setting.Name, target.GetEvents().Select(f => f.Name))}");
                continue;
            }
            // One entry for each call, in the order written: "3: ChargeShoot(true); 5: Shoot" adds
            // two, with the parameters 3 and 5.
            foreach (var call in Split(setting.Text, ';')) turn.enemyEvents.Add(Event(field, call, target, node));
        }
    }

    private static EnemyEventInfo Event(FieldInfo field, string text, BaseEnemy target, LevelNode node)
    {
        var info = new EnemyEventInfo(field);
        if (info.hasParameter)
        {
            // "3: ChargeShoot(true)" gives the parameter "3" and leaves "ChargeShoot(true)".
            // Without a colon the mistake is noted, the parameter stays empty and the whole text
            // is read as the call.
            var colon = text.IndexOf(':');
            if (colon < 0) node.Wrong($"{field.Name} needs a number before its call: {field.Name}=\"2: {text}\"");
            info.parameter!.stringValue = text[..Math.Max(0, colon)].Trim();
            text = text[(colon + 1)..].Trim();
        }
        var bracket = text.IndexOf('(');
        var name = bracket < 0 ? text : text[..bracket];
        // Up to the last bracket, so that a point in brackets among the arguments stays whole.
        var arguments = bracket < 0 ? [] : Split(text[(bracket + 1)..text.LastIndexOf(')')], ',');
        var method = target.GetMethods().FirstOrDefault(method => method.Name == name);
        if (method == null) node.Wrong($"{target.GetType().Name} cannot {name}.{Spelling.Hint(name, target.GetMethods().Select(m => m.Name))}");
        else info.listAction.Add(Action(method, arguments, node));
        return info;
    }

    private static EnemyActionInfo Action(MethodInfo method, List<string> arguments, LevelNode node)
    {
        var parameters = method.GetParameters();
        if (arguments.Count > parameters.Length) node.Wrong($"{method.Name} takes {parameters.Length} values at most");
        // Zip stops at the shorter list: surplus arguments are dropped, and parameters without an
        // argument get no entry.
        return new EnemyActionInfo
        {
            name = method.Name,
            parameters = [.. parameters.Zip(arguments, (parameter, text) => Value(parameter.Name!, parameter.ParameterType, text, node))],
        };
    }

    /// <summary>Paths and templates by name, all else in the form that enemies' settings are kept in.</summary>
    private static EnemyFieldInfo Value(string name, Type type, string text, LevelNode node)
    {
        // Plain values stay text until the settings are decoded. A string is kept as written,
        // while "0,4" or "(0,4)" becomes "0;4".
        if (!ReflectionUtils.IsEngineObject(type)) return new EnemyFieldInfo { name = name, stringValue = type == typeof(string) ? text : Kept(text) };

        // A turn may stand further down in the file: it is looked up when the settings are decoded.
        if (typeof(TurnManager).IsAssignableFrom(type)) return new EnemyFieldInfo { name = name, isEngineObject = true, objectValue = text };
        object? thing = type == typeof(WaypointPath) ? FlightLibrary.Path(text) : Templates.Find(text);
        if (thing == null) node.Wrong($"{name}: there is no {text}");
        return new EnemyFieldInfo { name = name, isEngineObject = true, objectValue = thing };
    }

    /// <summary>Points are written x,y as everywhere; inside calls they stand in brackets.</summary>
    private static string Kept(string text) => text.Trim('(', ')').Replace(',', ';').Replace(' ', '~');

    /// <summary>
    /// Splits only outside brackets: "(1,2),3" at a comma gives "(1,2)" and "3". Empty parts are
    /// left out, so a separator at the end does no harm.
    /// </summary>
    private static List<string> Split(string text, char at)
    {
        var parts = new List<string>();
        var (depth, start) = (0, 0);
        // Runs one step past the end, where the last part is added.
        for (var i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && text[i] == '(') depth++;
            if (i < text.Length && text[i] == ')') depth--;
            if (i < text.Length && (text[i] != at || depth > 0)) continue;
            if (text[start..i].Trim() is { Length: > 0 } part) parts.Add(part);
            start = i + 1;
        }
        return parts;
    }
}
