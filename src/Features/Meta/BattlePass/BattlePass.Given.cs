using Simple;

namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class HBP_UI_Item_Tier_0
{
    public void ActiveIconAircraft(bool isShown) => iconAircraft.Active = isShown;
}

public sealed partial class HomeBattlePass
{
    /// <summary>For developers: opens every mission now.</summary>
    public void FakeData()
    {
        foreach (var mission in _season.dailyMission.Concat(_season.weeklyMission)) mission.remain = 0;
    }
}
