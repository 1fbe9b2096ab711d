/*
 * Carries work from other threads to the game's thread and runs hooks when the game pauses,
 * continues or quits. Trigger only puts a request in a queue, and OnUpdate on the host object
 * empties that queue. The host has to exist for this, and reading Instance finds or creates it,
 * which QuorvelMain.Init does at the start. Queue and hooks belong to one run of the game and
 * start empty in a new world.
 */
using System.Collections;

namespace Quorvel.Game.Sdk;

/// <summary>Where the statistics meet the game's own thread: runs what others hand over, and tells when the game stops and continues.</summary>
public sealed class QuorvelHostUtils : Behaviour
{
    private const string ObjectName = "Quorvel";

    /// <summary>
    /// The size is the largest int, so that no waiting request is dropped for want of room.
    /// </summary>
    private static readonly PerRun<LimitQueue<ActionRequest>> Waiting = new(() => new(int.MaxValue));
    private static readonly PerRun<Hooks> GameStopAction = new(() => new());
    private static readonly PerRun<Hooks> GameContinueAction = new(() => new());
    private static QuorvelHostUtils? _instance;

    public static QuorvelHostUtils Instance
    {
        get
        {
            var host = _instance.OrNull() ?? (Scenes.FindObject(ObjectName) ?? new SceneObject(ObjectName)).GetOrAdd<QuorvelHostUtils>();
            host.Enabled = true;
            return host;
        }
    }

    public static LimitQueue<ActionRequest> WaitingAction => Waiting.Value;

    public static int? MainThread { get; private set; }

    public static bool ApplicationRunning { get; private set; }

    public bool GameStop { get; private set; }

    protected override void OnWake()
    {
        // A second host leaves here, before it subscribes, or the hooks would be called through
        // two objects.
        if (!this.IsFirst(ref _instance)) return;
        (MainThread, ApplicationRunning) = (Environment.CurrentManagedThreadId, true);
        Object.KeepAcrossScenes();
        World.Paused += OnPaused;
        World.Quitting += OnQuit;
    }

    protected override void OnStart() => Run(QuorvelThreadUtils.Work());

    protected override void OnUpdate()
    {
        // Runs until the queue is empty, so a request made by one of these actions is still served
        // in this pass. A failure goes to the request's own callback or, without one, to the log,
        // and the loop goes on.
        while (WaitingAction.Dequeue() is { } request)
        {
            try { request.MainAction(); }
            catch (Exception e) when (request.ErrorCallBack != null) { request.ErrorCallBack(e); }
            catch (Exception e) { QuorvelLogUtils.Error(e); }
        }
    }

    protected override void OnDestroy()
    {
        World.Paused -= OnPaused;
        World.Quitting -= OnQuit;
    }

    /// <summary>From any thread: runs in the next frame.</summary>
    public static void Trigger(Action mainAction, Action<Exception>? errorCallBack = null) =>
        WaitingAction.Enqueue(new ActionRequest(mainAction, errorCallBack));

    public static void DoRoutine(IEnumerator routine) => Trigger(() => Instance.Run(routine));

    /// <summary>An owner has one hook; a second is ignored.</summary>
    public static void OnGameStop(Type owner, int priority, Action action) => GameStopAction.Value.Add(owner, priority, action);

    public static void OnGameContinue(Type owner, int priority, Action action) => GameContinueAction.Value.Add(owner, priority, action);

    private void OnPaused(bool paused)
    {
        // A repeated report of the same state is ignored, so the hooks run once for each change.
        if (GameStop == paused) return;
        GameStop = paused;
        QuorvelLogUtils.Info(paused ? "On Game Stop" : "On Game Continue");
        (paused ? GameStopAction : GameContinueAction).Value.Run();
    }

    private void OnQuit()
    {
        // A window without focus goes on working: what it did since its stop is kept too.
        OnPaused(false);
        (ApplicationRunning, GameStop) = (false, true);
        QuorvelLogUtils.Info("On Game Quit");
        GameStopAction.Value.Run();
        // The save hook only starts a write beside the game. Without this wait, of three seconds
        // at most, the process could end before the file is written.
        QuorvelData.AwaitFile();
    }

    private sealed class Hooks
    {
        private readonly List<(Type Owner, int Priority, Action Action)> _hooks = [];

        public void Add(Type owner, int priority, Action action)
        {
            lock (_hooks)
                if (!_hooks.Exists(hook => hook.Owner == owner)) _hooks.Add((owner, priority, action));
        }

        public void Run()
        {
            Action[] inOrder;
            // Lower priorities run first, equal ones in the order they were added; the data's
            // save, at 99, comes after a hook at 10. The list is copied under the lock and run
            // outside it, so other threads can add hooks meanwhile.
            lock (_hooks) inOrder = [.. _hooks.OrderBy(hook => hook.Priority).Select(hook => hook.Action)];
            foreach (var action in inOrder) Outside.Try(action);
        }
    }
}

public sealed record ActionRequest(Action MainAction, Action<Exception>? ErrorCallBack);
