namespace Quorvel.Engine;

/// <summary>
/// Who listens to an event of a thing that is used again and again. What was added inside an OnEnable ends when
/// the thing leaves play, so that a second life does not hear everything twice; all else stays.
/// </summary>
public sealed class Listeners<T>
{
    private (Action<T> Handler, bool ForThisStay)[] _all = [];

    public bool Any => _all.Length > 0;

    // A new array each time: who is told may come and go meanwhile.
    public void Add(Action<T> handler) => _all = [.. _all, (handler, Behaviour.IsEnabling)];

    public void Remove(Action<T> handler)
    {
        var index = Array.FindIndex(_all, entry => entry.Handler == handler);
        if (index >= 0) _all = [.. _all[..index], .. _all[(index + 1)..]];
    }

    public void EndStay()
    {
        if (_all.Length > 0) _all = Array.FindAll(_all, entry => !entry.ForThisStay);
    }

    public void Tell(T what)
    {
        foreach (var (handler, _) in _all)
        {
            try { handler(what); }
            catch (Exception e) when (handler.Target is Behaviour behaviour) { World.Report(behaviour, e); }
            catch (Exception e) { Log.Error(e); }
        }
    }
}
