namespace Quorvel.Game.Combat;

/// <summary>One kind of power-up: what taking it does.</summary>
public abstract class PUBase
{
    private PUMonoData? _carried;

    protected PUBase(powerupName name) => (pName, Kind) = (name, GetType().Name);

    public powerupName pName { get; }

    /// <summary>Its class's name. Kept, since the runtime forgets it now and then and would make it anew in the midst of a fight.</summary>
    protected string Kind { get; }

    public abstract void Execute(Aircraft airCraft, Vector2 position);

    /// <summary>Whether taking it does anything for this ship in the mode that is played. What would do nothing is never dropped.</summary>
    public virtual bool Helps(Aircraft ship) => true;

    /// <summary>What the item that is being taken carries.</summary>
    public virtual void SetData(PUMonoData monoData) => _carried = monoData;

    public virtual void StopCoroutine()
    {
    }

    protected static BattleLoot Loot => BattleLoot.Current;

    /// <summary>The same for a kind whose items carry something of their own.</summary>
    protected T Carried<T>() where T : PUMonoData, new() => _carried as T ?? new T();

    /// <summary>Counts towards the achievement for things collected.</summary>
    protected static void CountCollected()
    {
        if (MainScene.Instance is { } session) session.collectItemNum++;
    }

    protected static void ShowItem(Aircraft ship)
    {
        SoundManager.SoundGetItem();
        PUController.Pool_EffectTriggerItem(ship.Object);
    }

    protected static void ShowFind(Aircraft ship)
    {
        SoundManager.SoundGetReSource();
        PUController.Pool_EffectTriggerItem(ship.Object);
    }
}
