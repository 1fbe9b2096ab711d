/*
 * Resolves a raw RewardInfo into the reward that is paid or shown; rewards of other types pass
 * through unchanged. Draw gives one result for one reward and settles its chance, and falls back
 * on Display for types that need no draw. DrawEach gives a list: it splits or repeats the amount
 * and calls Draw or a more special draw for each part. Nothing is granted here, so what the player
 * owns does not change between the draws of one call.
 */
using Simple;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Core;

/// <summary>What a reward turns into when it is paid or shown.</summary>
public static partial class RewardDesk
{
    /// <summary>
    /// Used when an owned unit's data gives no single number, being empty or a range.
    /// </summary>
    private const int CardsForOwned = 100;
    private const int Engines = 18;
    private const int OldEngines = 12;

    /// <summary>What the player really gets: chance is drawn, and what he owns already becomes its cards. A broken data text is a FormatException.</summary>
    public static IReward? Draw(IReward? obj) => obj is RewardInfo item ? Draw(item.rs, item.ra, item.dt) : obj;

    /// <summary>
    /// A name that parses to None is paid as 0 gold here, while Display turns None into null.
    /// </summary>
    public static IReward? Draw(string name, int amount, string data) => Draw(EnumUltils.Parse(name, None), amount, data);

    /// <summary>
    /// The cast checks nothing: a number without a member goes on as it is.
    /// </summary>
    public static IReward? Draw(int type, int amount, string data) => Draw((ItemTypeEnum)type, amount, data);

    public static IReward? Draw(ItemTypeEnum typeEnum, int amount, string data)
    {
        // Amount 0 with "100-200" ends here as the same type with the drawn amount; boxes and
        // random types are not opened on this path. DrawEach does open them after its draw.
        if (RewardData.DrawAmount(amount, data) is { } drawn) return new RewardInfo(typeEnum, drawn, data);
        // A kind with a draw of its own comes before the switch, so an arm below has no effect for
        // such a type.
        if (RewardKinds.Of(typeEnum).Draw is { } draw) return draw(amount, data);
        // The star pilot arms and the engine chest ignore the amount and give one result; DrawEach
        // repeats them. Types without an arm go to Display, where an owned ship, drone or wing
        // becomes cards.
        return typeEnum switch
        {
            None => new RewardInfo(Gold, 0),
            BoxCard1 or BoxCard2 or BoxCard3 or BoxCard4 => new RewardInfo(CardManager.AllCard.GetRandom(), amount),
            AircraftRandomCard => new RewardInfo(CardManager.CardAirCraft.GetRandom(), amount),
            DroneRandomCard => new RewardInfo(CardManager.CardDrone.GetRandom(), amount),
            WingRandomCard => new RewardInfo(CardManager.CardWing.GetRandom(), amount),
            not RandomEngineBox when VondraGeneralExtension.IsEngineBox(typeEnum) => VondraGeneralExtension.OpenEngineBox(typeEnum, data),
            RandomEngineChestRate => DropEngine(),
            Random3StarPilot => DrawPilot(3),
            Random4StarPilot => DrawPilot(4),
            Random5StarPilot => DrawPilot(5),
            RandomPilot => DrawPilot(RewardData.Number(data, 0)),
            PieceHLWRandom or PieceTGVRandom => DrawPiece(CollectionPiecesLogic.Find(typeEnum), amount),
            SpecialItemLNY2023 => null,
            _ => Display(typeEnum, amount, data),
        };
    }

    /// <summary>What a list of prizes shows; nothing is drawn. With an event a ship stands there even for whoever owns it.</summary>
    public static IReward? Display(IReward? obj, bool haveEvent = false) =>
        obj is RewardInfo item ? Display(item.rs, item.ra, item.dt, haveEvent) : obj;

    public static IReward? Display(string name, int amount, string data, bool haveEvent = false) =>
        Display(EnumUltils.Parse(name, None), amount, data, haveEvent);

    /// <summary>
    /// What amount and data mean depends on the type. For a unit, avatar or frame the amount is its
    /// number; for a pilot it is the count, and data must hold the pilot's number. A piece reads
    /// "abc_7" as piece 7 of collection "abc", so an id with an underscore of its own would fail as
    /// a FormatException.
    /// </summary>
    public static IReward? Display(ItemTypeEnum typeEnum, int amount, string data, bool haveEvent = false) => typeEnum switch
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

    /// <summary>A reward as all the things it becomes: each box is opened, each pilot and piece drawn by itself.</summary>
    public static IEnumerable<IReward?> DrawEach(IReward? obj) => obj is RewardInfo item ? DrawEach(item.rs, item.ra, item.dt) : [obj];

    public static IEnumerable<IReward?> DrawEach(string name, int amount, string data) => DrawEach(EnumUltils.Parse(name, None), amount, data);

    /// <summary>
    /// The results are drawn before this returns, so going through them twice does not draw again.
    /// </summary>
    public static IEnumerable<IReward?> DrawEach(ItemTypeEnum typeEnum, int amount, string data)
    {
        // The empty text ends the recursion: a range such as "0-3" can draw 0, and with its text
        // kept it would be drawn once more.
        if (RewardData.DrawAmount(amount, data) is { } drawn) return DrawEach(typeEnum, drawn, "");
        // 450 random cards become two draws of 225, each with a card of its own. An engine that
        // cannot be read throws here, where Draw would return null.
        return typeEnum switch
        {
            AircraftRandomCard or DroneRandomCard or WingRandomCard =>
                [.. PelloGeneralExtension.DivideNumber(amount).Select(part => Draw(typeEnum, part, data))],
            PieceHLWRandom or PieceTGVRandom => DrawPieces(amount, null, CollectionPiecesLogic.Find(typeEnum)),
            ItemTypeEnum.Engine => [Draw(typeEnum, amount, data) ?? throw new FormatException($"\"{data}\" is no engine")],
            _ when VondraGeneralExtension.IsEngineBox(typeEnum) => Times(amount, () => VondraGeneralExtension.OpenEngineBox(typeEnum, data)),
            _ when IsDrawnOneByOne(typeEnum) => Times(amount, () => Draw(typeEnum, 1, data)),
            _ => [Draw(typeEnum, amount, data)],
        };
    }

    /// <summary>
    /// For these types the amount is a number of draws: 3 of Random4StarPilot means three separate
    /// pilots.
    /// </summary>
    private static bool IsDrawnOneByOne(ItemTypeEnum type) => VondraGeneralExtension.IsEngineBox(type)
        || type is Random3StarPilot or Random4StarPilot or Random5StarPilot or RandomPilot or RandomEngineChestRate or PieceHLWRandom or PieceTGVRandom;

    internal static List<IReward> DrawPieces(int amount, IReadOnlyList<float>? rates, CollectionPiecesLogic? collection)
    {
        // Without a running event the whole amount is replaced by a single RewardAlter, not one
        // for each piece.
        if (collection == null) return amount > 0 ? [CollectionPiecesLogic.RewardAlter] : [];
        // Held pieces are counted only once a reward is claimed, so repeats within this batch have
        // to be remembered here. If 4, 4 and 9 are drawn and none was held, the result is piece 4,
        // RewardAlter and piece 9.
        var taken = new HashSet<int>();
        return Times<IReward>(amount, () =>
        {
            // Given rates replace the collection's own and must follow the same order, since the
            // place picked is used as the true index.
            var index = Lists.PickByWeight(rates ?? collection.ListRateCollection);
            return collection.IsCollectedThisPiece(index) || !taken.Add(index)
                ? CollectionPiecesLogic.RewardAlter : new PieceReward(collection.IDCollectionWrapper, index, 1);
        });
    }

    /// <summary>
    /// Enumerable.Range throws on a negative count, so a negative amount is taken as none.
    /// </summary>
    private static List<T> Times<T>(int amount, Func<T> draw) => [.. Enumerable.Range(0, Math.Max(0, amount)).Select(_ => draw())];

    private static IReward UnitOrCards(HangarUnit unit, string data, bool keepsUnit)
    {
        if (!unit.Exists) throw new FormatException($"There is no {unit.Kind} {unit.Number}");
        // The same data serves two ends: "30" goes to AsReward for a unit that is not owned, but
        // means 30 cards for one that is.
        return keepsUnit || !unit.IsOwned ? unit.AsReward(RewardData.Number(data, 0)) : new RewardInfo(unit.Card, RewardData.Number(data, CardsForOwned));
    }

    /// <summary>Star 0 is any pilot, by the rates of recruitment.</summary>
    internal static PilotReward DrawPilot(int star) => new((PilotTypeEnum)(star == 0 ? PilotDraws.Draw().Id : PilotDraws.OneOf(star)), 1);

    /// <summary>
    /// One pick carries the whole amount, and a piece that is already held can come up.
    /// </summary>
    private static IReward DrawPiece(CollectionPiecesLogic? collection, int amount) =>
        collection == null
            ? CollectionPiecesLogic.RewardAlter : new PieceReward(collection.IDCollectionWrapper, Lists.PickByWeight(collection.ListRateCollection), amount);

    /// <summary>An engine as the player's highest world drops them. The last six come five times as often as the others.</summary>
    private static BaseEngine DropEngine()
    {
        // Places count from 0 and engine ids from 1. The weights add up to 12 * 4 + 6 * 20 = 168,
        // so the last six together take 120 of 168, about 71 percent.
        var id = 1 + OrrinUtils.RandomIndexByWeight([.. Enumerable.Range(0, Engines).Select(place => place < OldEngines ? 4f : 20f)]);
        return new BaseEngine($"{id}", EngineDraws.GetEngineStar(GameContext.MAXWORLD), EngineDraws.GetEngineRarity(GameContext.MAXWORLD),
            EngineSupport.GetTypeFromID(id));
    }
}
