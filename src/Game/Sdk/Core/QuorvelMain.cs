/*
 * Finds the modules of the statistics, sorts them by priority and starts them in turn. Init
 * collects them on the calling thread, then leaves StartModules to the work queue. A module that
 * needs the main thread is handed back to it, and the others wait until it is done. The Start
 * object holds the state of one run of the game and is shared by both threads.
 */
namespace Quorvel.Game.Sdk;

/// <summary>A module of the statistics. The start finds every class that names this interface.</summary>
public interface IQuorvelInit
{
    void Init();

    /// <summary>The lower starts first.</summary>
    int GetPriority();

    bool InitInMainThread();
}

/// <summary>Starts the modules of the statistics once, one after the other, beside the game.</summary>
public static partial class QuorvelMain
{
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromMilliseconds(100);
    private static readonly PerRun<Start> Current = new(() => new());

    public static SortedDictionary<int, List<IQuorvelInit>> PriorityToInstances => Current.Value.Modules;

    public static bool InitComplete => Current.Value.IsComplete;

    public static void Init()
    {
        var start = Current.Value;
        if (start.HasBegun) return;
        try
        {
            QuorvelLogUtils.Info("Sdk Initialize Started");
            (start.Thread, start.IsComplete) = (Environment.CurrentManagedThreadId, false);
            FindModules(QuorvelHostUtils.Instance.Object);
            QuorvelLogUtils.Info("Quorvel Main start initializing");
            QuorvelThreadUtils.Execute(() => StartModules(start));
            start.HasBegun = true;
        }
        catch (Exception e) { QuorvelLogUtils.Error(e); }
    }

    private static void FindModules(SceneObject host)
    {
        PriorityToInstances.Clear();
        foreach (var type in Classes.That<IQuorvelInit>().Where(type => type.GetConstructor([]) != null))
        {
            // A module already on the host is used again, otherwise a new one is made. So the
            // QuorvelData started here is not QuorvelData.Instance, but both work on the same
            // static store.
            var module = host.Behaviours.FirstOrDefault(type.IsInstanceOfType) as IQuorvelInit ?? (IQuorvelInit)Activator.CreateInstance(type)!;
            if (module is Behaviour { Object: null } loose) host.Add(loose);
            PriorityToInstances.TryAdd(module.GetPriority(), []);
            PriorityToInstances[module.GetPriority()].Add(module);
        }
    }

    private static void StartModules(Start start)
    {
        try
        {
            foreach (var module in start.Modules.Values.SelectMany(modules => modules))
            {
                // On the main thread itself Init is called directly: waiting there would block the
                // thread that has to do the work.
                if (module.InitInMainThread() && Environment.CurrentManagedThreadId != start.Thread) AwaitMainThread(module);
                else module.Init();
                QuorvelLogUtils.Info($"{module.GetType().Name} init complete");
            }
            QuorvelLogUtils.Info("Initialize complete");
            start.IsComplete = true;
        }
        catch (Exception e)
        {
            QuorvelLogUtils.Error(e);
            // Allows another Init after a failure. That starts all modules anew, including those
            // that had succeeded, so a module's Init must bear a second call.
            start.HasBegun = false;
        }
    }

    private static void AwaitMainThread(IQuorvelInit module)
    {
        var asked = QuorvelThreadUtils.MainThread(module.Init);
        while (!asked.IsDone) QuorvelThreadUtils.Rest(BetweenLooks);
        // The queued work keeps its exception instead of throwing it. Thrown again here, it stops
        // the start before the next module.
        if (asked.Exception != null) throw new AggregateException(asked.Exception);
    }

    private sealed class Start
    {
        public readonly SortedDictionary<int, List<IQuorvelInit>> Modules = [];
        /// <summary>
        /// Written on one thread and read on another, hence volatile.
        /// </summary>
        public volatile bool HasBegun, IsComplete;
        public int? Thread;
    }
}
