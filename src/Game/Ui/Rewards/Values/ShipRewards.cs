namespace Quorvel.Game.Ui;

/// <summary>A ship, drone or wing as a prize.</summary>
public abstract class ShipReward : IReward
{
    /// <summary>What its owner gets instead.</summary>
    public int numCardIfHad;

    /// <summary>Its type, as the enum of its kind.</summary>
    public abstract Enum Unit { get; }

    /// <summary>None while the player does not own it.</summary>
    public RewardInfo? CardsInstead =>
        HangarUnit.Of(Unit) is { Exists: true, IsOwned: true } unit && numCardIfHad > 0 ? new RewardInfo(unit.Card, numCardIfHad) : null;

    public UIHandle Handle(IUIHandleManage manage) => manage.Get<UIShip>().Set(Unit).WhenTapped(() => UIItemReward.ShowInfo(this));

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        GrantBy(new BaseCollector(), from, where, why, detail);

    public IReadOnlyList<IReward> GrantBy(BaseCollector collector, Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        if (CardsInstead is { } cards) return collector.Claim(cards, from, where, why, detail);
        HangarUnit.Of(Unit).Unlock();
        return [this];
    }
}

public sealed class AircraftReward : ShipReward
{
    public AircraftTypeEnum type;

    public override Enum Unit => type;
}

public sealed class DroneReward : ShipReward
{
    public WingmanTypeEnum type;

    public override Enum Unit => type;
}

public sealed class WingReward : ShipReward
{
    public WingTypeEnum type;

    public override Enum Unit => type;
}
