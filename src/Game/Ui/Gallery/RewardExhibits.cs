namespace Quorvel.Game.Ui;

/// <summary>Rewards in all amounts: "gallery Reward1", "Reward4", "Reward12", and "ItemInfo".</summary>
public sealed class RewardExhibits : IExhibitFamily
{
    private static readonly RewardInfo[] Some =
    [
        new(ItemTypeEnum.Gold, 12_500), new(ItemTypeEnum.Gem, 80), new(ItemTypeEnum.Aircraft1Card, 20), new(ItemTypeEnum.Energy, 100),
        new(ItemTypeEnum.Drone2Card, 10), new(ItemTypeEnum.Wing1Card, 5), new(ItemTypeEnum.KeyMystic, 1), new(ItemTypeEnum.EpicEngineBox, 1),
        new(ItemTypeEnum.AircraftGeneralCard, 15), new(ItemTypeEnum.TicketLuckyWheel, 3), new(ItemTypeEnum.Life, 2), new(ItemTypeEnum.KeyEngine, 1),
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
