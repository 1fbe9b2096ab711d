/*
 * Prizes that are one fixed engine, one drone or one wing. Origin is constantly true for an
 * engine, but for a drone or wing only while the hangar does not own it; Handle then passes the
 * source and that flag to the manager under its concrete type.
 */
namespace Quorvel.Game.Meta;

/// <summary>One certain engine as a prize.</summary>
[SettingsGroup]
public sealed class EngineSource : ISource
{
    public string name = "";
    public EngineTypeEnum type;
    public string id = "";
    public int star;
    public EngineRarity rarity;

    public bool Origin() => true;

    /// <summary>
    /// The flag changes nothing here.
    /// </summary>
    public IReward To(bool origin) => new BaseEngine(id, star, rarity, type);

    public IReward? ToClaim() => To(true);

    public void Handle(ISourceHandle manager, bool origin) => manager.Pass(this, origin);
}

[SettingsGroup]
public sealed class DroneSource : ShipSource<WingmanTypeEnum>
{
    public override bool Origin() => !HangarShelf.Drones.IsOwned((int)name);

    public override void Handle(ISourceHandle manager, bool origin) => manager.Pass(this, origin);
}

[SettingsGroup]
public sealed class WingSource : ShipSource<WingTypeEnum>
{
    public override bool Origin() => !HangarShelf.Wings.IsOwned((int)name);

    public override void Handle(ISourceHandle manager, bool origin) => manager.Pass(this, origin);
}
