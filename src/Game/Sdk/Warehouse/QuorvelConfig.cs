/*
 * Creates one object of each concrete settings class and sets its fields by name from a reply of
 * the server. Init applies the reply saved last, then UpdateFromWeb asks for a new one, applies
 * and saves it. Apply notes the running test and hands the values on to Take for each object. The
 * results are shared through one State per run, from which QuorvelMessageInit takes the test's
 * name and values for the header.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace Quorvel.Game.Sdk;

/// <summary>Settings that a test of two variants may change: each received value goes into the field of its name.</summary>
public abstract class QuorvelConfig : IQuorvelInit
{
    public const string Config = "QUORVEL_CONFIG";

    private const BindingFlags AnyField = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    private static readonly PerRun<State> Current = new(() => new());
    private static readonly Lazy<Type[]> Kinds = new(() => [.. Classes.All.Where(type => type.IsSubclassOf(typeof(QuorvelConfig)) && !type.IsAbstract)]);

    public static IReadOnlyList<QuorvelConfig> Configs => Current.Value.Configs;

    /// <summary>The request was answered or has failed: the values hold for this run.</summary>
    public static bool UpdatedFromNet => Current.Value.IsUpdated;

    public static IReadOnlyList<ConfigObject> TestingConfigs => Current.Value.Testing;

    public static string RunningAbTesting => Current.Value.Test;

    /// <summary>
    /// Read settings through this. The objects in Configs are created by Init and are the ones that
    /// receive values; a module on which Init is called is not among them. Null before Init or for
    /// an unknown class.
    /// </summary>
    public static T? Instance<T>() where T : QuorvelConfig => (T?)Configs.FirstOrDefault(config => config.GetType() == typeof(T));

    public void Init()
    {
        var state = Current.Value;
        lock (state)
        {
            // Init can be called on several settings modules. The first does the work for all; the
            // others wait at the lock until the request is over, then return.
            if (state._inited) return;
            Outside.Try(() => state.Configs = [.. Kinds.Value.Select(type => (QuorvelConfig)Activator.CreateInstance(type)!)]);
            // The saved reply comes first, so that a failed request leaves the last known values
            // and not the defaults.
            QuorvelData.Instance.ComputeIfPresent<ReceiveConfig>(Config, Apply);
            UpdateFromWeb();
            state._inited = true;
        }
    }

    public int GetPriority() => 60;

    public bool InitInMainThread() => false;

    public static void UpdateFromWeb()
    {
        try
        {
            var reply = new SendConfig().Connect();
            // Applied before it is saved: a reply that throws here is not kept for the next start.
            Apply(reply);
            QuorvelData.Instance.Save(Config, reply);
        }
        catch (Exception e) { QuorvelLogUtils.Error(e.Message, QuorvelLogUtils.AnalyticsColour); }
        // Outside the try, so it is set after a failure too. It comes last, so whoever reads true
        // also sees the values written before it.
        Current.Value.IsUpdated = true;
    }

    public static void UpdateFromReceivedConfigObjList(IEnumerable<ReceiveConfigObject?> received)
    {
        // Empty entries and those without a name are dropped. If a name comes twice, the later
        // value wins.
        var named = received.OfType<ReceiveConfigObject>().Where(one => one.Name != null).ToList();
        foreach (var config in Configs)
            foreach (var one in named) config.Take(one);
        Current.Value.Testing = [.. named.Where(one => one.AbTesting).Select(one => new ConfigObject(one.Name, one.Value))];
    }

    private static void Apply(ReceiveConfig reply)
    {
        Current.Value.Test = reply.RunningAbTesting ?? "";
        UpdateFromReceivedConfigObjList(reply.Configs ?? []);
    }

    private void Take(ReceiveConfigObject received)
    {
        // The name must match exactly, including case. A class without such a field ignores the
        // value.
        if (GetType().GetField(received.Name, AnyField) is not { } field) return;
        // A number goes through double, so an int field gets 3 from 3.0 and 2 from 2.5, as Convert
        // rounds halves to the even number. A string field takes the number's own text instead.
        var value = received.Value is JsonElement { ValueKind: JsonValueKind.Number } number && field.FieldType != typeof(string)
            ? number.GetDouble() : (object?)received.Value?.ToString();
        // A value that doesn't fit, such as "abc" or null for an int, leaves the field unchanged,
        // and the remaining values are still tried.
        try { field.SetValue(this, Convert.ChangeType(value, field.FieldType, CultureInfo.InvariantCulture)); }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException or FieldAccessException)
        {
            QuorvelLogUtils.Warning($"{received.Name} stays as it is: {e.Message}", QuorvelLogUtils.AnalyticsColour);
        }
    }

    private sealed class State
    {
        /// <summary>
        /// Arrays are replaced whole and never changed in place, so readers without the lock see
        /// either the old list or the new one.
        /// </summary>
        public volatile QuorvelConfig[] Configs = [];
        public volatile ConfigObject[] Testing = [];
        public volatile string Test = "";
        public volatile bool IsUpdated;
        public bool _inited;
    }
}

/// <summary>Shows how it is done. It names the interface itself, or the start would not find a module among the settings.</summary>
public sealed class RealConfig : QuorvelConfig, IQuorvelInit
{
    /// <summary>
    /// The field names are the keys that Take looks for: renaming one cuts it off from its value.
    /// What is assigned here holds until a value arrives.
    /// </summary>
    public int config1;
    public string config2 = "ashdgauig";
    public double configFloat = 1;
    public string? configTest2;
    public int dayCalculationChange;
}
