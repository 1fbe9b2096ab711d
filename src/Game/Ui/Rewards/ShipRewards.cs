namespace Quorvel.Game.Ui;

/// <summary>A ship itself; who has it already gets cards of it.</summary>
public sealed class AircraftReward : IReward
{
    public AircraftTypeEnum type;
    public int numCardIfHad;

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        if (CacheGame.GetZizurShipIsUnlocked((int)type) == 1) BaseCollector.GrantCards(type.ToRewardString(), ItemTypeEnum.AircraftGeneralCard, numCardIfHad, where, why, detail);
        else CacheGame.SetZizurShipIsUnlocked((int)type, 1);
    }
}

/// <summary>A drone itself; who has it already gets cards of it.</summary>
public sealed class DroneReward : IReward
{
    public WingmanTypeEnum type;
    public int numCardIfHad;

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        if (CacheGame.GetWingManIsUnlocked((int)type) == 1) BaseCollector.GrantCards(type.ToRewardString(), ItemTypeEnum.DroneGeneralCard, numCardIfHad, where, why, detail);
        else CacheGame.SetWingManIsUnlocked((int)type, 1);
    }
}

/// <summary>A wing itself; who has it already gets cards of it.</summary>
public sealed class WingReward : IReward
{
    public WingTypeEnum type;
    public int numCardIfHad;

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        if (CacheGame.GetWingIsUnlocked((int)type) == 1) BaseCollector.GrantCards(type.ToRewardString(), ItemTypeEnum.WingGeneralCard, numCardIfHad, where, why, detail);
        else CacheGame.SetWingIsUnlocked((int)type, 1);
    }
}
