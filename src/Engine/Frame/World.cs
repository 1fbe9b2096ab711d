using System.Collections.Concurrent;

namespace Quorvel.Engine;

/// <summary>Runs the steps: everything that lives, in one fixed order, on one thread.</summary>
public static class World
{
    private static readonly ConcurrentQueue<Action> FromOtherThreads = new();
    private static readonly Stack<List<Behaviour>> Lists = new(Enumerable.Range(0, 8).Select(_ => new List<Behaviour>(256)));
    private static readonly List<SceneObject> Doomed = [];
    private static readonly List<Behaviour> DoomedBehaviours = [];
    private static readonly List<SceneObject> Dead = new(64);
    private static readonly UpdateList Updates = new(late: false);
    private static readonly UpdateList LateUpdates = new(late: true);
    private static List<Behaviour> _starters = [];
    private static List<Behaviour> _starting = [];

    /// <summary>
    /// Counts up whenever a behaviour is made or woken, a text first kept or data first decoded: the moments of setting up, which may allocate.
    /// </summary>
    public static long FirstUses { get; set; }

    /// <summary>Raised when a behaviour's call failed; the game goes on, a test may want to stop.</summary>
    public static event Action<Behaviour, Exception>? Failed;

    /// <summary>Raised before a program ends in good order: last chance to save.</summary>
    public static event Action? Quitting;

    /// <summary>Raised when the game loses (true) or gets back (false) the player's attention.</summary>
    public static event Action<bool>? Paused;

    /// <summary>Set by whoever presses every button and wants to go on after the one that ends the game.</summary>
    public static Action? InsteadOfQuitting { get; set; }

    public static bool IsQuitting { get; private set; }

    /// <summary>The player looks elsewhere.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>One sixtieth of a second of the game.</summary>
    public static void Step()
    {
        while (FromOtherThreads.TryDequeue(out var handOver)) Guard(handOver);
        // All is saved, and what is asked for now would not be made any more.
        if (IsQuitting) return;
        Time.Advance();
        Input.Advance();
        TextInput.HearBack();
        RunStarts();
        Fingers.Step();
        Contacts.Step();
        RunStarts();
        Updates.Run();
        Messages.Advance();
        RoutineRunner.Step();
        Tweens.Step();
        LateUpdates.Run();
        Visibility.Step();
        RoutineRunner.EndFrame();
        BreakUpDead();
        DestroyDoomed();
        Scenes.Advance();
        Sound.Advance();
        Prefs.Advance();
    }

    /// <summary>Steps until so much time has passed; for tests and runs without a window.</summary>
    public static void Run(double seconds)
    {
        for (var left = (int)Math.Round(seconds / Time.StepSeconds); left > 0; left--) Step();
    }

    /// <summary>Hands a result from another thread to the start of the next step.</summary>
    public static void Post(Action action) => FromOtherThreads.Enqueue(action);

    public static void TellPaused(bool paused)
    {
        IsPaused = paused;
        Paused?.Invoke(paused);
        if (paused) Prefs.Save();
    }

    public static void Quit()
    {
        InsteadOfQuitting?.Invoke();
        if (IsQuitting || InsteadOfQuitting != null) return;
        IsQuitting = true;
        // What began last ends first: a level is banked before the line closes that takes its last words.
        foreach (var listener in (Quitting?.GetInvocationList() ?? []).Reverse()) ((Action)listener)();
        Prefs.Flush();
    }

    /// <summary>An empty world at time 0, as at the program's start. For tests.</summary>
    public static void Reset()
    {
        (IsQuitting, IsPaused) = (false, false);
        Failed = null;
        Quitting = null;
        Paused = null;
        FromOtherThreads.Clear();
        Scenes.Reset();
        DestroyDoomed();
        Doomed.Clear();
        Dead.Clear();
        _starters.Clear();
        RoutineRunner.Reset();
        Chain.Reset();
        Pools.Reset();
        Tweens.Reset();
        Contacts.Reset();
        Messages.Reset();
        Visibility.Reset();
        Input.Reset();
        Prefs.Close();
        Fingers.Reset();
        Time.Reset();
        Rng.Play.Seed(1);
    }

    internal static void DestroyLater(SceneObject thing)
    {
        if (!thing.Destroyed) Doomed.Add(thing);
    }

    /// <summary>At the end of a frame, when nobody goes through its parts any more.</summary>
    internal static void LetGo(SceneObject dead) => Dead.Add(dead);

    internal static void DestroyLater(Behaviour thing)
    {
        if (!thing.Destroyed) DoomedBehaviours.Add(thing);
    }

    internal static void Enlist(Behaviour behaviour)
    {
        if (behaviour.Answers.Starts && !behaviour.Started) _starters.Add(behaviour);
        else behaviour.Started = true;
        if (behaviour.Answers.Updates) Updates.Add(behaviour);
        if (behaviour.Answers.UpdatesLate) LateUpdates.Add(behaviour);
    }

    internal static void Dismiss(Behaviour behaviour)
    {
        if (behaviour.Answers.Updates) Updates.Remove(behaviour);
        if (behaviour.Answers.UpdatesLate) LateUpdates.Remove(behaviour);
    }

    internal static List<Behaviour> BorrowList() => Lists.TryPop(out var list) ? list : new(256);

    internal static void GiveBack(List<Behaviour> list)
    {
        list.Clear();
        Lists.Push(list);
    }

    internal static void Guard(Behaviour behaviour, Action call)
    {
        try { call(); }
        catch (Exception e) { Report(behaviour, e); }
    }

    internal static void Guard(Behaviour behaviour, Action<Behaviour> call)
    {
        try { call(behaviour); }
        catch (Exception e) { Report(behaviour, e); }
    }

    internal static void Guard(Action call)
    {
        try { call(); }
        catch (Exception e) { Log.Error(e); }
    }

    internal static void Report(Behaviour behaviour, Exception e)
    {
        Log.Error(e, $"{behaviour.GetType().Name} on {behaviour.Object}");
        Failed?.Invoke(behaviour, e);
    }

    private static void RunStarts()
    {
        while (_starters.Count > 0)
        {
            (_starters, _starting) = (_starting, _starters);
            foreach (var behaviour in _starting)
            {
                if (behaviour.Started || !behaviour.InPlay) continue;
                behaviour.Started = true;
                try { behaviour.CallStart(); }
                catch (Exception e) { Report(behaviour, e); }
            }
            _starting.Clear();
        }
    }

    private static void BreakUpDead()
    {
        foreach (var thing in Dead) thing.FallApart();
        Dead.Clear();
    }

    private static void DestroyDoomed()
    {
        // A death may doom more: those go in the same frame.
        for (var i = 0; i < DoomedBehaviours.Count; i++)
        {
            DoomedBehaviours[i].StopAll();
            DoomedBehaviours[i].Bury();
            DoomedBehaviours[i].Object.Remove(DoomedBehaviours[i]);
        }
        DoomedBehaviours.Clear();
        for (var i = 0; i < Doomed.Count; i++) Doomed[i].DestroyNow();
        Doomed.Clear();
    }
}
