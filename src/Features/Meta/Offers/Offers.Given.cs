using Simple;

namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PackPopupCondition
{
    /// <summary>Nothing is offered outside of levels.</summary>
    public void TriggerOutGame() { }
}

public sealed partial class IAPPackManager
{
    public ItemShop? GetEventPack(TypeEvent type, string key) => dictEventPack.GetValueOrDefault(type)?.Find(offer => offer?.key == key);

    /// <summary>The first running offer among those places of an event's list; the last is left out.</summary>
    public ItemShop? GetEventPack(TypeEvent type, int from, int to) =>
        dictEventPack.TryGetValue(type, out var list) && from >= 0 && from < to && to <= list.Count
            ? list[from..to].Find(offer => offer?.IsActive() == true) : null;
}
