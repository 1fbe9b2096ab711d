namespace Quorvel.Game.Combat;

/// <summary>One kind of power-up: what taking it does.</summary>
public abstract class PUBase(powerupName name)
{
    public powerupName pName { get; } = name;

    public abstract void Execute(Aircraft airCraft, Vector2 position);

    /// <summary>What the item that is being taken carries.</summary>
    public virtual void SetData(PUMonoData monoData)
    {
    }

    public virtual void StopCoroutine()
    {
    }

    protected static BattleLoot Loot => BattleLoot.Current;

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

/// <summary>A kind whose items carry something of their own.</summary>
public abstract class PUWithData<T>(powerupName name) : PUBase(name) where T : PUMonoData, new()
{
    protected T data { get; private set; } = new();

    public override void SetData(PUMonoData monoData) => data = monoData as T ?? data;
}
