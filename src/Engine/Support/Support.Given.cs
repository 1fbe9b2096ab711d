namespace Quorvel.Engine;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Listeners<T>
{
    public void Remove(Action<T> handler)
    {
        for (var i = 0; i < _count; i++)
        {
            if (_all[i].Handler != handler) continue;
            RemoveAt(i);
            return;
        }
    }
}
