namespace Quorvel.Engine;

/// <summary>The behaviours that want a call each step, in the order in which they came into play.</summary>
internal sealed class UpdateList(bool late)
{
    private Behaviour?[] _items = new Behaviour?[256];
    private int _count;
    private int _holes;

    public void Add(Behaviour behaviour)
    {
        if (_count == _items.Length) Array.Resize(ref _items, _count * 2);
        SetSlot(behaviour, _count);
        _items[_count++] = behaviour;
    }

    public void Remove(Behaviour behaviour)
    {
        var slot = late ? behaviour.LateSlot : behaviour.UpdateSlot;
        if (slot < 0) return;
        _items[slot] = null;
        _holes++;
        SetSlot(behaviour, -1);
    }

    public void Run()
    {
        if (_holes > 64 && _holes > _count / 4) CloseHoles();
        // Whoever comes into play during the run waits for the next one.
        var end = _count;
        for (var i = 0; i < end; i++)
        {
            var behaviour = _items[i];
            if (behaviour is not { Started: true }) continue;
            try
            {
                if (late) behaviour.CallLateUpdate();
                else behaviour.CallUpdate();
            }
            catch (Exception e) { World.Report(behaviour, e); }
        }
    }

    private void CloseHoles()
    {
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            if (_items[i] is not { } behaviour) continue;
            SetSlot(behaviour, kept);
            _items[kept++] = behaviour;
        }
        Array.Clear(_items, kept, _count - kept);
        _count = kept;
        _holes = 0;
    }

    private void SetSlot(Behaviour behaviour, int slot)
    {
        if (late) behaviour.LateSlot = slot;
        else behaviour.UpdateSlot = slot;
    }
}
