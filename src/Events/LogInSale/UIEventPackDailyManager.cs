/*
 * Runs a day's page of packs and stands between its elements and the sale's record. On waking it
 * gives itself to the elements, which bind their packs. Showing the page finds the sale, listens
 * for its announcements and loads the elements. A purchase is counted in the record, sent, saved
 * and announced, which loads the page again.
 */
using Simple;
using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Events;

/// <summary>A day's page of packs: tells its elements which day it is, whether that has come, and how often each pack was taken.</summary>
public abstract class UIEventPackDailyManager : SimpleSerializedBehaviour
{
    public PackContainerSource source = null!;
    public UIEventPackElement[] elements = [];

    protected override void OnWake()
    {
        foreach (var element in elements)
        {
            // Must come before OnAwake, where an element fetches its pack through the manager.
            element.manager = this;
            element.OnAwake();
        }
    }

    protected override void OnEnable() => Array.ForEach(elements, element => element.OnInitialize());

    protected override void OnDisable() => Array.ForEach(elements, element => element.OnDispose());

    public abstract int GetBuyTime(int indexPack);

    /// <summary>Counts one purchase, saves and sends.</summary>
    public abstract void UpdateBuyTime(int indexPack, string message);

    /// <summary>From 1.</summary>
    public abstract int GetDay();

    public abstract bool Available();

    /// <summary>Whose packs they are.</summary>
    public abstract IEWrapper? Event { get; }

    public T GetPack<T>(int indexPack) where T : class, IQuorvelPack =>
        source.packs[indexPack] as T ?? throw new InvalidOperationException($"in valid type {typeof(T).Name} <=> {source.packs[indexPack].GetType().Name}");
}

/// <summary>A day of the log-in sale.</summary>
public class UIEventDailyLoginSalePackManager : UIEventPackDailyManager
{
    /// <summary>From 0.</summary>
    public int dayIndex;

    public login_event_type type;

    public override IEWrapper? Event => wrapper?.Module;

    protected WrapperLogInSale? wrapper { get; private set; }

    protected override void OnEnable()
    {
        // Found before the base class initialises the elements, so that they can already ask for
        // counts and the day.
        wrapper = WrapperLogInSale.Of(type);
        base.OnEnable();
        Messenger.Subscribe<login_event_type, WrapperLogInSale>(LoadUI);
        if (wrapper == null) return;
        LoadUI(type, wrapper);
        // Available() is false for an ended event as well, so the end is checked first and gets
        // its own message.
        if (Event is { Available: false }) EventSale.Refuse(ScriptLocalization.msg_event_ended);
        else if (!Available()) HomeWays.TellNotYet();
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<login_event_type, WrapperLogInSale>(LoadUI);
        base.OnDisable();
    }

    /// <summary>
    /// Zero also stands for no sale, a day that the record lacks or an index beyond its counts;
    /// Available() keeps such packs from being sold.
    /// </summary>
    public override int GetBuyTime(int indexPack) => wrapper?.TakenOn(dayIndex).ElementAtOrDefault(indexPack) ?? 0;

    public override void UpdateBuyTime(int indexPack, string message)
    {
        wrapper!.builder.Append(" day ").Append(GetDay()).Append(' ').Append(message);
        // TakenOn hands out the record's own array, so the count is in what is sent next. For a
        // day that the record lacks the array is empty and the index throws.
        wrapper.TakenOn(dayIndex)[indexPack]++;
        wrapper.SendAndSaveAndReload();
    }

    public override int GetDay() => dayIndex + 1;

    // What the record cannot count is not sold.
    public override bool Available() =>
        wrapper is { client.remainTime: > 0 } && wrapper.HasOpened(dayIndex) && wrapper.TakenOn(dayIndex).Length >= source.packs.Length;

    public virtual void LoadUI(login_event_type announced, WrapperLogInSale sale)
    {
        // The sales of all seasons reach the same listeners, so one of another type is dropped
        // here.
        if (announced != type) return;
        wrapper = sale;
        foreach (var element in elements) element.LoadUI();
    }
}

/// <summary>Which sources of a pack are the day's engines.</summary>
[SettingsGroup]
public sealed class MixedEngines
{
    public int Pack;
    public int[] Sources = [];
}

/// <summary>Such a day whose packs hold the engines that the record names.</summary>
public sealed class UIEventDailyLoginSalePackManager_MixEngine : UIEventDailyLoginSalePackManager
{
    public List<MixedEngines> mixEngineIndex = [];

    public override void LoadUI(login_event_type announced, WrapperLogInSale sale)
    {
        if (announced != type) return;
        foreach (var mixed in mixEngineIndex)
        {
            foreach (var index in mixed.Sources)
            {
                // Counted from the pack's first listed source: Sources of 2, 3 and 4 take idEngine
                // 0, 1 and 2.
                var id = $"{sale.client.idEngine?.ElementAtOrDefault(index - mixed.Sources[0])}";
                // An id that the engine sheet does not know leaves the source as it was.
                if (EnginesSheetSource.GetDictionary().ContainsKey(id) && GetPack<IAPMidAutumnPack>(mixed.Pack).sources[index] is EngineSource engine)
                    (engine.id, engine.type) = (id, HangarValue.EngineTypeByID(id));
            }
        }

        // Comes last, so that the elements draw the engines just written.
        base.LoadUI(announced, sale);
    }
}
