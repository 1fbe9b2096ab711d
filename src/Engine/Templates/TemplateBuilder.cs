using System.Collections;
using System.Reflection;

namespace Quorvel.Engine;

/// <summary>Puts the tree of one content file together; what points at other things is filled in afterwards.</summary>
internal sealed class TemplateBuilder(List<TemplateMistake> mistakes)
{
    private static readonly string[] PlaceNames = ["name", "template", "tag", "layer", "at", "turn", "scale", "z", "timeScale", "active"];

    private readonly List<Open> _later = [];
    private readonly HashSet<string> _used = [];
    private References _references = null!;

    /// <summary>Whether an element makes an object of its own: plain objects, copies of other files and widgets.</summary>
    public static bool MakesObject(string element) =>
        element is "Object" or "Use" || (ClassNames.First(element) is { } type && typeof(Widget).IsAssignableFrom(type));

    public static bool MakesTemplate(string element) => element == "Scene" || MakesObject(element);

    public SceneObject Build(TemplateNode node, string name)
    {
        var root = node.Name == "Scene" ? MakeScene(node, name) : Make(node, null, name);
        _references = new References(root);
        return root;
    }

    /// <summary>Points references and events at their things, once all templates that take part have their trees.</summary>
    public void Connect()
    {
        foreach (var open in _later) Set(open.Target, open.Owner, open.Member, open.Setting);
        _later.Clear();
    }

    private SceneObject MakeScene(TemplateNode node, string name)
    {
        var holder = SceneObject.NewTemplate(name);
        foreach (var child in node.Children)
            if (MakesObject(child.Name)) Make(child, holder);
            else Wrong(child, $"a scene holds objects, not {child.Name}");
        return holder;
    }

    private SceneObject Make(TemplateNode node, SceneObject? parent, string fallbackName = "")
    {
        var expanded = new List<string>();
        while (node.Name == "Use") node = Expand(node, expanded);
        var name = node["name"] ?? fallbackName;
        var made = parent == null ? SceneObject.NewTemplate(name) : new SceneObject(name, parent);
        var widget = node.Name == "Object" ? null : Create(node);
        if (widget != null) made.Add(widget);
        foreach (var setting in node.Settings)
        {
            if (Array.IndexOf(PlaceNames, setting.Name) >= 0) Place(made, setting);
            else if (widget != null) Set(widget, widget, setting);
            else if (char.IsLower(setting.Name[0])) Wrong(setting, $"an object has no {setting.Name}.{Spelling.Hint(setting.Name, PlaceNames)}");
            else Wrong(setting, $"an object has no {setting.Name}; settings stand on its behaviours");
        }
        foreach (var child in node.Children) Add(child, made, widget);
        foreach (var used in expanded) _used.Remove(used);
        return made;
    }

    private void Add(TemplateNode node, SceneObject made, Behaviour? widget)
    {
        if (widget != null && SettingsOf.Class(widget.GetType()).Find(node.Name) is { } group) FillGroup(widget, widget, group, node);
        else if (MakesObject(node.Name)) Make(node, made);
        else if (Create(node) is { } behaviour)
        {
            made.Add(behaviour);
            Fill(behaviour, behaviour, node);
        }
    }

    private TemplateNode Expand(TemplateNode use, List<string> expanded)
    {
        var name = use["template"] ?? "";
        if (Templates.NodeOf(name) is not { } other) Wrong(use, $"there is no template {name}.{Templates.Hint(name)}");
        else if (!_used.Add(name)) Wrong(use, $"{name} uses itself");
        else
        {
            expanded.Add(name);
            return other.Under(use, MakesObject, name);
        }
        return use.AsObject();
    }

    private void Place(SceneObject made, TemplateSetting setting)
    {
        try
        {
            var text = setting.Text;
            switch (setting.Name)
            {
                case "tag": made.Tag = text; break;
                case "layer": made.Layer = Values.LayerOf(text); break;
                case "at": made.LocalPosition = Values.Vector(text); break;
                case "turn": made.LocalRotation = (float)Values.Read(typeof(float), text)!; break;
                case "scale": made.LocalScale = Values.Vector(text); break;
                case "z": made.Z = (float)Values.Read(typeof(float), text)!; break;
                case "timeScale": made.TimeScale = (float)Values.Read(typeof(float), text)!; break;
                case "active": made.Active = (bool)Values.Read(typeof(bool), text)!; break;
            }
        }
        catch (FormatException e) { Wrong(setting, e.Message); }
    }

    private Behaviour? Create(TemplateNode node)
    {
        if (ClassOf(node, typeof(Behaviour)) is not { } type)
        {
            Wrong(node, $"there is no class {node.Name}.{ClassNames.Hint(node.Name, typeof(Behaviour))}");
            return null;
        }
        var made = (Behaviour)Activator.CreateInstance(type)!;
        if (TemplateCheck.Running) TemplateCheck.Note(made, node);
        return made;
    }

    /// <summary>A name that fits several is a mistake; the game goes on with the first.</summary>
    private Type? ClassOf(TemplateNode node, Type kind)
    {
        try { return ClassNames.Choose(node.Name, kind); }
        catch (FormatException e)
        {
            Wrong(node, e.Message);
            return ClassNames.First(node.Name) is { } first && kind.IsAssignableFrom(first) ? first : null;
        }
    }

    private void Fill(object target, Behaviour owner, TemplateNode node)
    {
        foreach (var setting in node.Settings) Set(target, owner, setting);
        foreach (var child in node.Children)
            if (SettingsOf.Class(target.GetType()).Find(child.Name) is { } group) FillGroup(target, owner, group, child);
            else Wrong(child, $"{target.GetType().Name} has no {child.Name}.{Spelling.Hint(child.Name, SettingsOf.Class(target.GetType()).Names)}");
    }

    private void Set(object target, Behaviour owner, TemplateSetting setting)
    {
        var settings = SettingsOf.Class(target.GetType());
        if (settings.Find(setting.Name) is not { } member)
        {
            Wrong(setting, $"{target.GetType().Name} has no {setting.Name}.{Spelling.Hint(setting.Name, settings.Names)}");
            return;
        }
        if (member.Refers) _later.Add(new Open(target, owner, member, setting));
        else Set(target, owner, member, setting);
        if (TemplateCheck.Running && member.NameOf is { } names && member.Get(target) is { } named) CheckNames(names, named, setting);
        if (TemplateCheck.Running && member.Limit?.Complaint(member.Get(target)) is { } complaint)
            Wrong(setting, $"{target.GetType().Name}.{member.Name}: {complaint}");
    }

    private void Set(object target, Behaviour owner, SettingsOf.Member member, TemplateSetting setting)
    {
        try { member.Set(target, member.Refers ? _references.Read(member.Type, setting.Text, owner) : member.Read(setting.Text)); }
        catch (Exception e) when (e is FormatException or NotSupportedException) { Wrong(setting, $"{target.GetType().Name}.{member.Name}: {e.Message}"); }
        catch (TargetInvocationException e) { Wrong(setting, $"{target.GetType().Name}.{member.Name}: {e.InnerException!.Message}"); }
    }

    private void CheckNames(NameOfAttribute names, object named, TemplateSetting setting)
    {
        foreach (var name in named as IEnumerable<string> ?? [named.ToString()!])
            if (name.Length > 0 && !names.Exists(name)) Wrong(setting, $"there is no {names.Kind} {name}.{Spelling.Hint(name, names.All)}");
    }

    /// <summary>Settings that hold settings: one group, or a list with an element for each.</summary>
    private void FillGroup(object target, Behaviour owner, SettingsOf.Member member, TemplateNode node)
    {
        if (member.Entry is not { } entry)
        {
            if (MakeGroup(member.Type, owner, node, member.Get(target)) is { } group) member.Set(target, group);
            return;
        }
        foreach (var setting in node.Settings) Wrong(setting, $"{member.Name} is a list: its entries stand in elements of their own");
        IList values = new List<object?>();
        foreach (var child in node.Children)
            if (MakeGroup(entry, owner, child, null) is { } value) values.Add(value);
        member.Set(target, Values.Gather(member.Type, entry, values));
    }

    private object? MakeGroup(Type type, Behaviour owner, TemplateNode node, object? known)
    {
        // An entry may be of a class derived from the one that the list asks for.
        if (ClassOf(node, type) is { } named && known?.GetType() != named) (type, known) = (named, null);
        if (type.IsAbstract || !type.IsDefined(typeof(SettingsGroupAttribute), true))
        {
            Wrong(node,
                type.IsAbstract
                    ? $"{node.Name} is no {type.Name}.{ClassNames.Hint(node.Name, type)}" : $"a {type.Name} stands in an attribute, not in an element");
            return null;
        }
        var group = known ?? Activator.CreateInstance(type)!;
        Fill(group, owner, node);
        return group;
    }

    private void Wrong(TemplateNode node, string text) => mistakes.Add(new TemplateMistake(node.File, node.Line, text));

    private void Wrong(TemplateSetting setting, string text) => mistakes.Add(new TemplateMistake(setting.File, setting.Line, text));

    /// <summary>A setting that waits for the things it points at.</summary>
    private readonly record struct Open(object Target, Behaviour Owner, SettingsOf.Member Member, TemplateSetting Setting);
}
