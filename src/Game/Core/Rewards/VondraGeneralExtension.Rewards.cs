using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    public static IReward? CastToClaim(this ICastReward? context, IReward? obj) => RewardDesk.Draw(obj);

    public static IReward? CastToClaim(this ICastReward? context, string name, int amount, string data) => RewardDesk.Draw(name, amount, data);

    public static IReward? CastToClaim(this ICastReward? context, int type, int amount, string data) => RewardDesk.Draw(type, amount, data);

    public static IReward? CastToClaim(this ICastReward? context, ItemTypeEnum typeEnum, int amount, string data) => RewardDesk.Draw(typeEnum, amount, data);

    public static IReward? CastToDisplay(this ICastReward? context, IReward? obj, bool haveEvent = false) => RewardDesk.Display(obj, haveEvent);

    public static IReward? CastToDisplay(this ICastReward? context, string name, int amount, string data, bool haveEvent = false) =>
        RewardDesk.Display(name, amount, data, haveEvent);

    public static IReward? CastToDisplay(this ICastReward? context, ItemTypeEnum typeEnum, int amount, string data, bool haveEvent = false) =>
        RewardDesk.Display(typeEnum, amount, data, haveEvent);

    /// <summary>Back to a plain reward, for whoever stores what was drawn.</summary>
    public static RewardInfo? Convert(this ICastReward? context, IReward? reward)
    {
        switch (reward)
        {
            case BaseEngine engine: return new RewardInfo(ItemTypeEnum.Engine, 1, $"{engine}");
            case LookReward look: return new RewardInfo(look.Kind, look.id, $"{look.day}");
            case PilotReward pilot: return new RewardInfo(ItemTypeEnum.Pilot, pilot.data.amount, $"{(int)pilot.data.type}");
            case ShipReward ship: return new RewardInfo(HangarUnit.Of(ship.Unit).Kind, HangarUnit.Of(ship.Unit).Number, $"{ship.numCardIfHad}");
            case RewardInfo plain: return plain;
            default:
                Log.Error($"Not find {reward?.GetType().Name}");
                return null;
        }
    }

    public static IReward? CreateRewardClaim(this RewardInfo rewardInfo) =>
        EngineSupport.IsBoxEngine(rewardInfo) ? OpenEngineBox(rewardInfo, rewardInfo.data) : MailClaim(rewardInfo, rewardInfo);

    /// <summary>Unchanged, a ship stands there even for whoever owns it.</summary>
    public static IReward? CreateRewardDisplay(this KeyValueItem keyValueItem, bool dontChange = false) => (ItemTypeEnum)keyValueItem.key switch
    {
        var type when EngineSupport.IsBoxEngine(type) => keyValueItem.AsGiven(),
        var type when dontChange && HangarUnit.IsKind(type) => RewardDesk.Display(type, keyValueItem.value, keyValueItem.item, haveEvent: true),
        _ => MailDisplay(keyValueItem, keyValueItem),
    };

    public static IReward? CreateRewardDisplay(this RewardInfo rewardInfo) =>
        EngineSupport.IsBoxEngine(rewardInfo) ? new RewardInfo(rewardInfo.rs, 1, rewardInfo.data) : MailDisplay(rewardInfo, rewardInfo);

    internal static bool IsEngineBox(ItemTypeEnum type) => EngineBox.GetBoxInTemp(type, 0) != null;

    public static BaseEngine OpenEngineBox(ItemTypeEnum type, string data) => EngineBox.GetBoxInTemp(type, RewardData.Star(data))!.Open();

    private static IReward? MailClaim(RewardInfo item, IReward same) =>
        (ItemTypeEnum)item is AircraftRandomCard or DroneRandomCard or WingRandomCard or Random4StarPilot or Random5StarPilot
            ? RewardDesk.Draw(item.rs, item.ra, "")
            : MailDisplay(item, same);

    private static IReward? MailDisplay(RewardInfo item, IReward same)
    {
        ItemTypeEnum type = item;
        if (HangarUnit.IsKind(type) && new HangarUnit(type, item.ra) is { IsOwned: false } unit) return unit.AsReward(0);
        var isNamed = HangarUnit.IsKind(type) || type is ItemTypeEnum.Engine or Avatar or Frame || (type == ItemTypeEnum.Pilot && item.data.Length > 0);
        return isNamed ? RewardDesk.Display(item) : same;
    }
}
