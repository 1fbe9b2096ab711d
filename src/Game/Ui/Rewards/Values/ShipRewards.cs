namespace Quorvel.Game.Ui;

/// <summary>A ship, drone or wing that the player does not own yet.</summary>
public abstract class ShipReward : IReward
{
    /// <summary>Only told: the cards themselves are a reward of their own, made when the player has it already.</summary>
    public int numCardIfHad;

    /// <summary>Its type, as the enum of its kind.</summary>
    public abstract Enum Unit { get; }

    public UIHandle Handle(IUIHandleManage manage) => manage.Get<UIShip>().Set(Unit).WhenTapped(() => UIItemReward.ShowInfo(this));

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail) => HangarUnit.Of(Unit).Unlock();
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
