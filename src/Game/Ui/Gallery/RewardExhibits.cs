namespace Quorvel.Game.Ui;

/// <summary>Rewards in all amounts: "gallery Reward1", "Reward4", "Reward12", "Reward16", and "ItemInfo".</summary>
public sealed class RewardExhibits : IExhibitFamily
{
    private static readonly object[] Some =
    [
        new RewardInfo(ItemTypeEnum.Gold, 12_500), new RewardInfo(ItemTypeEnum.Gem, 80), new RewardInfo(ItemTypeEnum.Aircraft1Card, 20), new RewardInfo(ItemTypeEnum.Energy, 100),
        new RewardInfo(ItemTypeEnum.Drone2Card, 10), new RewardInfo(ItemTypeEnum.Wing1Card, 5), new RewardInfo(ItemTypeEnum.KeyMystic, 1), new RewardInfo(ItemTypeEnum.EpicEngineBox, 1),
        new RewardInfo(ItemTypeEnum.AircraftGeneralCard, 15), new RewardInfo(ItemTypeEnum.TicketLuckyWheel, 3), new RewardInfo(ItemTypeEnum.Life, 2), new RewardInfo(ItemTypeEnum.KeyEngine, 1),
        new BaseEngine("7", 3, EngineRarity.Epic, EngineTypeEnum.MainGunDamage), new PilotReward(PilotTypeEnum.Amelia, 1),
        new AvatarReward { id = 12, day = -1 }, new FrameReward { id = 2, day = -1 },
    ];

    public bool Show(string name)
    {
        var isInfo = name == "ItemInfo";
        if (!isInfo && !(name.StartsWith("Reward", StringComparison.Ordinal) && int.TryParse(name[6..], out _))) return false;
        var room = PopupRoom.Open();
        Templates.Spawn("WidgetsShow", room.Object);
        if (isInfo) room.GetPopup<PopupItemInfo>()!.SetContent(Some[2]).ShowPopup();
        else room.GetPopup<PopupRewardItem>()!.AutoClaim(false).SetRewards(Some.Take(int.Parse(name[6..]))).ShowPopup();
        return true;
    }
}
