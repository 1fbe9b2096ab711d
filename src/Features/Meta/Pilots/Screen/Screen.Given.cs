/*
 * Adds a guarded way to activate the list again with the cached cells, squad and current tier, and
 * a roster lookup by index that gives null outside the range.
 */
namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupSquadLogic_P
{
    public void Select(PilotItemGenerator generator)
    {
        if (!Presses.MayAct() || generator == curGenerator) return;
        Activate(cacheListItem, cacheSquadIndex, pilotPhase1.Certificate);
        if (cacheInfoBar != null) LoadInfoBar(cacheInfoBar, cacheItem, ActionLoadInfoBar.None);
    }
}

public abstract partial class PilotItemGenerator
{
    protected override PilotData? TakeDataByIndex(int index) => QuibCacheGame.Pilots.ElementAtOrDefault(index);
}
