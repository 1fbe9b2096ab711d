namespace Quorvel.Engine;

/// <summary>
/// Who listens to an event of a thing that is used again and again. What was added inside an OnEnable ends when the thing leaves play, so that a second life
/// does not hear everything twice; all else stays.
/// </summary>
public sealed partial class Listeners<T>
{
    /// <summary>Who is told may come and go meanwhile, so each telling works on a copy; those of nested tellings lie one upon the other.</summary>
    private static readonly List<Action<T>> Told = new(16);

    private (Action<T> Handler, bool ForThisStay)[] _all = [];
    private int _count;

    public bool Any => _count > 0;

    public void Add(Action<T> handler)
    {
        if (_count == _all.Length) Array.Resize(ref _all, Math.Max(2, 2 * _count));
        _all[_count++] = (handler, Behaviour.IsEnabling);
    }

    public void EndStay()
    {
        for (var i = _count - 1; i >= 0; i--)
            if (_all[i].ForThisStay) RemoveAt(i);
    }

    public void Tell(T what)
    {
        var (first, count) = (Told.Count, _count);
        for (var i = 0; i < count; i++) Told.Add(_all[i].Handler);
        for (var i = 0; i < count; i++)
        {
            var handler = Told[first + i];
            try { handler(what); }
            catch (Exception e) when (handler.Target is Behaviour behaviour) { World.Report(behaviour, e); }
            catch (Exception e) { Log.Error(e); }
        }
        Told.RemoveRange(first, count);
    }

    private void RemoveAt(int index)
    {
        Array.Copy(_all, index + 1, _all, index, --_count - index);
        _all[_count] = default;
    }
}
