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

public sealed class CSOpenChestBattlePass : CSMessage
{
    public int eventId, count;

    public override string GetEvent() => Net.Events.OPEN_CHEST_EVENT;
}

public sealed class SCOpenChestBattlePass : SCMessage
{
    public const int successful = 0, notEnoughCurrency = 1, notEnoughLevel = 2, eventNotAvailable = 3;

    public int eventId, type, count;

    public override string GetEvent() => Net.Events.OPEN_CHEST_EVENT;

    public override void OnData()
    {
    }
}

public sealed partial class Popup_HBP_OpenBox
{
    /// <summary>For developers: four boxes to look at.</summary>
    public void InitTest()
    {
        RewardInfo[] samples = [new(ItemTypeEnum.Gold, 5000), new(ItemTypeEnum.Gem, 50), new(ItemTypeEnum.Energy, 800), new(ItemTypeEnum.KeyGolden, 1)];
        for (var count = samples.Length; count > 0; count--) Push(count % 2 == 0 ? red : violet, samples[..count].ToList());
        PresentNext();
    }
}
