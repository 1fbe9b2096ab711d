namespace Quorvel.Game.Events;

/// <summary>A pack of a day's page.</summary>
public interface IQuorvelPack
{
    /// <summary>How often it can be taken on its page.</summary>
    int Limit { get; }
}

/// <summary>One reward, once a page.</summary>
public abstract class SinglePack : IQuorvelPack
{
    /// <summary>A list of one, so that a template can name its kind.</summary>
    public ISource[] reward = [];

    public ISource source => reward[0];

    public int Limit => 1;
}

[SettingsGroup]
public sealed class FreePack : SinglePack;

[SettingsGroup]
public sealed class AdsPack : SinglePack;

/// <summary>A pack from the store, of any season.</summary>
[SettingsGroup]
public sealed class IAPMidAutumnPack : IQuorvelPack
{
    public string iap = "";
    public int limit;

    /// <summary>Percent; only shown.</summary>
    public int saleOff;

    public ISource[] sources = [];

    public int Limit => limit;
}

/// <summary>The packs of one page. Every screen has its own copy, so that a player's choices may be written into them.</summary>
public sealed class PackContainerSource : Behaviour
{
    public IQuorvelPack[] packs = [];
}
