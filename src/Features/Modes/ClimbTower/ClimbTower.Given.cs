/*
 * Edits the effect lists of a climb's record. Both setters go through SetEffect, which reports
 * each call to Changed.
 */
namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WrapperClimbTower
{
    /// <summary>
    /// Adding does not check for duplicates, and removing takes out one entry; an id that is absent
    /// leaves the count as it was, as in "3 =&gt; 3".
    /// </summary>
    private void SetEffect(List<int> effects, string which, bool isAdd, int id)
    {
        var before = effects.Count;
        if (isAdd) effects.Add(id);
        else _ = effects.Remove(id);
        Changed($"[ check num effect {which}: {before} => {effects.Count}");
    }

    /// <summary>
    /// A new list, so changing it leaves the record alone.
    /// </summary>
    public List<int> GetListDeBuffReceived() => client.effReceive.FindAll(id => id > ClimbEffects.LastBuff);

    public static List<int> GetAllItem() => [.. Enumerable.Range(1, Effects)];

    public void SetEffectsReceived(bool isAdd, int id) => SetEffect(client.effReceive, "received", isAdd, id);

    public void SetEffectsAvailable(bool isAdd, int id) => SetEffect(client.effAvail, "available", isAdd, id);
}

public abstract partial class ItemEffectCT
{
    public virtual string NameSpriteIcon => "";

    public virtual void OnReceive() => SetEffectsClient(true);
}
