namespace Quorvel.Game.Events;

/// <summary>The event of a player's first seven days; registered only while it runs.</summary>
public sealed class WrapperEvent7Days
{
    private const int DayOfSpending = 6;
    private const int MostPurchases = 12;

    public ObscureEvent7DaysClient Client { get; set; } = new();

    public int dayEventCurrent { get; set; } = 1;

    public static string GetTag(string label) => typeof(WrapperEvent7Days).GetTag(label);

    public void AddScoreLevelAircraft(int value)
    {
        if (value < 1 || Client.remainTimeEndReward < 1) return;
        Client.scoreLevelAircraft += value;
        Client.scoreLevelAircraftDay += value;
    }

    /// <summary>The missions about what the squads hold measure anew.</summary>
    public void CheckMissionEquip()
    {
        QuibCacheGame.GetStarAircraftEquip();
        QuibCacheGame.GetNumberEngineEquip();
        QuibCacheGame.GetStarComboEngineEquip();
        QuibCacheGame.GetStarSquadEquip();
        QuibCacheGame.GetNumPilotEquip();
        QuibCacheGame.GetNumEngineRareEquip();
    }

    /// <summary>Purchases count while its missions are open; on the sixth day their price does too.</summary>
    public void AddIAPBuy(float value)
    {
        if (value < 0 || Client.remainTimeEndReward < 1) return;
        if (dayEventCurrent == DayOfSpending) Client.iap += value;
        if (Client.purchase < MostPurchases) Client.purchase++;
    }
}
