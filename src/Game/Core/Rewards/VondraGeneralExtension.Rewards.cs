using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    private const int CardsForOwned = 100;
    private const int Engines = 18;
    private const int OldEngines = 12;

    /// <summary>What the player really gets: chance is drawn, and what he owns already becomes its cards. A broken data text is a FormatException.</summary>
    public static IReward? CastToClaim(this ICastReward? context, IReward? obj) =>
        obj is RewardInfo item ? context.CastToClaim(item.rs, item.ra, item.dt) : obj;

    public static IReward? CastToClaim(this ICastReward? context, string name, int amount, string data) =>
        context.CastToClaim(EnumUltils.Parse(name, None), amount, data);

    public static IReward? CastToClaim(this ICastReward? context, int type, int amount, string data) => context.CastToClaim((ItemTypeEnum)type, amount, data);

    public static IReward? CastToClaim(this ICastReward? context, ItemTypeEnum typeEnum, int amount, string data)
    {
        if (RewardData.DrawAmount(amount, data) is { } drawn) return new RewardInfo(typeEnum, drawn, data);
        if (RewardKinds.Of(typeEnum).Draw is { } draw) return draw(amount, data);
        return typeEnum switch
        {
            None => new RewardInfo(Gold, 0),
            BoxCard1 or BoxCard2 or BoxCard3 or BoxCard4 => new RewardInfo(CardManager.AllCard.GetRandom(), amount),
            AircraftRandomCard => new RewardInfo(CardManager.CardAirCraft.GetRandom(), amount),
            DroneRandomCard => new RewardInfo(CardManager.CardDrone.GetRandom(), amount),
            WingRandomCard => new RewardInfo(CardManager.CardWing.GetRandom(), amount),
            not RandomEngineBox when IsEngineBox(typeEnum) => OpenEngineBox(typeEnum, data),
            RandomEngineChestRate => DropEngine(),
            Random3StarPilot => DrawPilot(3),
            Random4StarPilot => DrawPilot(4),
            Random5StarPilot => DrawPilot(5),
            RandomPilot => DrawPilot(RewardData.Number(data, 0)),
            PieceHLWRandom or PieceTGVRandom => DrawPiece(CollectionPiecesLogic.Find(typeEnum), amount),
            SpecialItemLNY2023 => null,
            _ => context.CastToDisplay(typeEnum, amount, data),
        };
    }

    /// <summary>What a list of prizes shows; nothing is drawn. With an event a ship stands there even for whoever owns it.</summary>
    public static IReward? CastToDisplay(this ICastReward? context, IReward? obj, bool haveEvent = false) =>
        obj is RewardInfo item ? context.CastToDisplay(item.rs, item.ra, item.dt, haveEvent) : obj;

    public static IReward? CastToDisplay(this ICastReward? context, string name, int amount, string data, bool haveEvent = false) =>
        context.CastToDisplay(EnumUltils.Parse(name, None), amount, data, haveEvent);

    public static IReward? CastToDisplay(this ICastReward? context, ItemTypeEnum typeEnum, int amount, string data, bool haveEvent = false) => typeEnum switch
    {
        None => null,
        ItemTypeEnum.Aircraft or ItemTypeEnum.Drone or ItemTypeEnum.Wing => UnitOrCards(new HangarUnit(typeEnum, amount), data, haveEvent),
        ItemTypeEnum.Engine => data.ToEngine(),
        Avatar => new AvatarReward { id = amount, day = RewardData.Number(data, -1) },
        Frame => new FrameReward { id = amount, day = RewardData.Number(data, -1) },
        ItemTypeEnum.Pilot => new PilotReward((PilotTypeEnum)RewardData.Number(data), amount),
        PieceCollection =>
            data.Split('_') is [var id, var index, ..]
                ? new PieceReward(id, RewardData.Number(index), amount) : throw new FormatException($"\"{data}\" is no piece"),
        _ => RewardKinds.Of(typeEnum).Display?.Invoke(amount, data) ?? new RewardInfo(typeEnum, amount, data),
    };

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
        var type when dontChange && HangarUnit.IsKind(type) => CastToDisplay(null, type, keyValueItem.value, keyValueItem.item, haveEvent: true),
        _ => MailDisplay(keyValueItem, keyValueItem),
    };

    public static IReward? CreateRewardDisplay(this RewardInfo rewardInfo) =>
        EngineSupport.IsBoxEngine(rewardInfo) ? new RewardInfo(rewardInfo.rs, 1, rewardInfo.data) : MailDisplay(rewardInfo, rewardInfo);

    internal static bool IsEngineBox(ItemTypeEnum type) => EngineBox.GetBoxInTemp(type, 0) != null;

    public static BaseEngine OpenEngineBox(ItemTypeEnum type, string data) => EngineBox.GetBoxInTemp(type, RewardData.Star(data))!.Open();

    private static IReward? MailClaim(RewardInfo item, IReward same) =>
        (ItemTypeEnum)item is AircraftRandomCard or DroneRandomCard or WingRandomCard or Random4StarPilot or Random5StarPilot
            ? CastToClaim(null, item.rs, item.ra, "")
            : MailDisplay(item, same);

    private static IReward? MailDisplay(RewardInfo item, IReward same)
    {
        ItemTypeEnum type = item;
        if (HangarUnit.IsKind(type) && new HangarUnit(type, item.ra) is { IsOwned: false } unit) return unit.AsReward(0);
        var isNamed = HangarUnit.IsKind(type) || type is ItemTypeEnum.Engine or Avatar or Frame || (type == ItemTypeEnum.Pilot && item.data.Length > 0);
        return isNamed ? CastToDisplay(null, item) : same;
    }

    private static IReward UnitOrCards(HangarUnit unit, string data, bool keepsUnit)
    {
        if (!unit.Exists) throw new FormatException($"There is no {unit.Kind} {unit.Number}");
        return keepsUnit || !unit.IsOwned ? unit.AsReward(RewardData.Number(data, 0)) : new RewardInfo(unit.Card, RewardData.Number(data, CardsForOwned));
    }

    /// <summary>Star 0 is any pilot, by the rates of recruitment.</summary>
    private static PilotReward DrawPilot(int star) => new((PilotTypeEnum)(star == 0 ? PilotDraws.Draw().Id : PilotDraws.OneOf(star)), 1);

    private static IReward DrawPiece(CollectionPiecesLogic? collection, int amount) =>
        collection == null
            ? CollectionPiecesLogic.RewardAlter : new PieceReward(collection.IDCollectionWrapper, PickByWeight(collection.ListRateCollection), amount);

    /// <summary>An engine as the player's highest world drops them. The last six come five times as often as the others.</summary>
    private static BaseEngine DropEngine()
    {
        var id = 1 + OrrinUtils.RandomIndexByWeight([.. Enumerable.Range(0, Engines).Select(place => place < OldEngines ? 4f : 20f)]);
        return new BaseEngine($"{id}", EngineDraws.GetEngineStar(GameContext.MAXWORLD), EngineDraws.GetEngineRarity(GameContext.MAXWORLD),
            EngineSupport.GetTypeFromID(id));
    }
}
