namespace Quorvel.Game.Ui;

/// <summary>A prize of a table that may depend on what the player owns: a ship, or its cards.</summary>
public interface ISource
{
    /// <summary>True while it is the prize itself, false once something stands in for it.</summary>
    bool Origin();

    /// <summary>What to show.</summary>
    IReward To(bool origin);

    /// <summary>What to grant.</summary>
    IReward? ToClaim();

    void Handle(ISourceHandle manager, bool origin);
}

/// <summary>A screen that shows sources. It says which it can by being an <see cref="ISourceHandle{T}"/> of each.</summary>
public interface ISourceHandle
{
    ISourceHandle<T>? Get<T>() where T : ISource => this as ISourceHandle<T>;
}

public interface ISourceHandle<in T> where T : ISource
{
    void Handle(T source, bool origin);
}

/// <summary>A plain reward as a source.</summary>
[SettingsGroup]
public sealed class RewardInfoSource : ISource, ICastReward
{
    public ItemTypeEnum key;
    public int amount;
    public string data = "";

    public bool Origin() => true;

    public IReward To(bool origin) => new RewardInfo(key, amount, data);

    public IReward? ToClaim() => this.CastToClaim(key, amount, data);

    public void Handle(ISourceHandle manager, bool origin) => manager.Pass(this, origin);

    public override string ToString() => $"<{key} : {amount} : {data}>";
}

/// <summary>A ship, drone or wing, with the cards that take its place for whoever owns it.</summary>
public abstract class ShipSource<T> : ISource where T : struct, Enum
{
    public T name;
    public ItemTypeEnum key;
    public int cardAmount;

    public abstract bool Origin();

    public IReward To(bool origin) => origin ? HangarUnit.Of(name) : new RewardInfo(key, cardAmount);

    public IReward? ToClaim() => To(Origin());

    public abstract void Handle(ISourceHandle manager, bool origin);
}

[SettingsGroup]
public sealed class AircraftSource : ShipSource<AircraftTypeEnum>
{
    public override bool Origin() => CacheGame.GetZizurShipIsUnlocked((int)name) != 1;

    public override void Handle(ISourceHandle manager, bool origin) => manager.Pass(this, origin);
}

/// <summary>A source and how often it is drawn.</summary>
public sealed class KeyValueSource
{
    public float ratio;
    public ISource source = null!;
}

/// <summary>The prizes of one chest or wheel.</summary>
public sealed class RewardContainerSource
{
    public List<ISource> sources = [];
}

public static class SourceHandles
{
    public static void Pass<T>(this ISourceHandle manager, T source, bool origin) where T : ISource
    {
        if (manager.Get<T>() is { } handler) handler.Handle(source, origin);
        else Log.Error($"not implement {nameof(ISourceHandle)}<{typeof(T).Name}>");
    }
}
