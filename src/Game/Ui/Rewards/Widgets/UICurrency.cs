using System.Collections;
using System.Reflection;
using Simple;

namespace Quorvel.Game.Ui;

/// <summary>A widget that follows an event's data while it is seen.</summary>
public abstract class UIFollower<T> : Behaviour where T : class
{
    public abstract void OnUpdate(T? data);

    protected override void OnEnable()
    {
        Messenger.Subscribe<T>(OnUpdate);
        OnUpdate(Center.Instance.Get<T>());
    }

    protected override void OnDisable() => Messenger.UnSubscribe<T>(OnUpdate);
}

/// <summary>One currency of an event: it counts to each new amount.</summary>
public abstract class UICurrency<T> : UIFollower<T> where T : class
{
    private const float SecondsAPiece = 0.02f;
    private const float LongestCount = 1;

    public Label label = null!;
    public string prefix = "", suffix = "";

    private readonly RunningNumber _number = new();

    public int value => _number.Value;

    public override void OnUpdate(T? data)
    {
        if (data != null) _number.CountTo(GetValue(data), label, SecondsAPiece, LongestCount, step => prefix + CalculatePower.FormatNumber(step) + suffix);
    }

    protected abstract int GetValue(T data);

    protected override void OnDisable()
    {
        base.OnDisable();
        _number.Reset(label);
    }
}

/// <summary>One label of a <see cref="UICurrencyList{T,S}"/>: the field that it shows is called like its resource type.</summary>
[SettingsGroup]
public sealed class ResourceUIData<S> where S : struct, Enum
{
    public Label label = null!;
    public string prefix = "", suffix = "";
    public S resourceType;

    /// <summary>The field is a list, and the index says which entry.</summary>
    public bool isArray;

    public int index;

    public int value => Number.Value;

    internal RunningNumber Number { get; } = new();
}

/// <summary>Several currencies of one record.</summary>
public abstract class UICurrencyList<T, S> : UIFollower<T> where T : class where S : struct, Enum
{
    private const float SecondsAPiece = 0.01f;
    private const float LongestCount = 0.5f;

    public List<ResourceUIData<S>> listResourceUI = [];

    /// <summary>By name: what the system's libraries make of an enum of our own is compiled when the popup opens.</summary>
    private readonly Dictionary<string, FieldInfo?> _fieldCache = [];

    protected object? DataClient { get; private set; }

    public override void OnUpdate(T? data)
    {
        if (data == null) return;
        var record = GetDataClient(data);
        if (record?.GetType() != DataClient?.GetType()) _fieldCache.Clear();
        DataClient = record;
        foreach (var entry in listResourceUI)
            entry.Number.CountTo(GetValue(data, entry), entry.label, SecondsAPiece, LongestCount,
                step => entry.prefix + CalculatePower.FormatNumber(step) + entry.suffix);
    }

    protected abstract object? GetDataClient(T data);

    /// <summary>Whatever is missing reads as 0.</summary>
    protected virtual int GetValue(T data, ResourceUIData<S> entry)
    {
        if (DataClient == null) return 0;
        var name = entry.resourceType.ToString();
        if (!_fieldCache.TryGetValue(name, out var field))
            _fieldCache[name] = field = DataClient.GetType().GetField(name, BindingFlags.Public | BindingFlags.Instance);
        var found = field?.GetValue(DataClient);
        if (entry.isArray) found = found is IList list && entry.index >= 0 && entry.index < list.Count ? list[entry.index] : null;
        return found is IConvertible number ? number.ToInt32(null) : 0;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        foreach (var entry in listResourceUI) entry.Number.Reset(entry.label);
    }
}
