using System.Globalization;

namespace Quorvel.Game.Core;

public static partial class PelloGeneralExtension
{
    private const int GoldForAPiece = 2000;
    private const int Engines = 18;

    /// <summary>What the player really gets for a reward: boxes are opened here, and all that is random is drawn.</summary>
    public static IEnumerable<object?> CastToClaim2(object? reward) => reward switch
    {
        KeyValueItem pair when EngineSupport.IsBoxEngine((ItemTypeEnum)pair.key) => CastToClaim2((ItemTypeEnum)pair.key, 1, $"{pair.value}"),
        KeyValueItem pair => CastToClaim2((RewardInfo)pair),
        RewardInfo item when (ItemTypeEnum)item != ItemTypeEnum.None => CastToClaim2(item, item.rewardAmount, item.data),
        _ => [reward],
    };

    public static IEnumerable<object?> CastToClaim2(ItemTypeEnum typeEnum, int amount, string data)
    {
        if (amount == 0 && RangeOf(data, '-') is var (least, most)) return CastToClaim2(typeEnum, Rng.Play.Range(least, most + 1), "");
        return typeEnum switch
        {
            ItemTypeEnum.BoxCard1 or ItemTypeEnum.BoxCard2 or ItemTypeEnum.BoxCard3 or ItemTypeEnum.BoxCard4 => [new RewardInfo(CardManager.AllCard.GetRandom(), amount)],
            ItemTypeEnum.AircraftRandomCard => DivideNumber(amount).Select(part => new RewardInfo(CardManager.CardAirCraft.GetRandom(), part)),
            ItemTypeEnum.DroneRandomCard => DivideNumber(amount).Select(part => new RewardInfo(CardManager.CardDrone.GetRandom(), part)),
            ItemTypeEnum.WingRandomCard => DivideNumber(amount).Select(part => new RewardInfo(CardManager.CardWing.GetRandom(), part)),

            // The player's own choice: cards that serve any of the kind.
            ItemTypeEnum.ItemSelectBoxAircraftCard => [new RewardInfo(ItemTypeEnum.AircraftGeneralCard, NumberOf(data, amount))],
            ItemTypeEnum.ItemSelectBoxDroneCard => [new RewardInfo(ItemTypeEnum.DroneGeneralCard, NumberOf(data, amount))],
            ItemTypeEnum.ItemSelectBoxWingCard => [new RewardInfo(ItemTypeEnum.WingGeneralCard, NumberOf(data, amount))],

            ItemTypeEnum.RandomEngineChestRate => Times(amount, DropEngine),
            ItemTypeEnum.Random3StarPilot => Times(amount, () => Pilot(WrapperRecruitPilot.GetRwByStarBasic(3))),
            ItemTypeEnum.Random4StarPilot => Times(amount, () => Pilot(WrapperRecruitPilot.GetRwByStarBasic(4))),
            ItemTypeEnum.Random5StarPilot => Times(amount, () => Pilot(WrapperRecruitPilot.GetRwByStarBasic(5))),
            ItemTypeEnum.RandomPilot => Times(amount, () => Pilot(NumberOf(data, 0) is > 0 and var star ? WrapperRecruitPilot.GetRwByStarBasic(star) : WrapperRecruitPilot.GetRandomPilot())),
            ItemTypeEnum.PieceHLWRandom or ItemTypeEnum.PieceTGVRandom => [new RewardInfo(ItemTypeEnum.Gold, GoldForAPiece)],
            _ when EngineBox.GetBoxInTemp(typeEnum, 0) != null => Times(amount, () => EngineBox.GetBoxInTemp(typeEnum, StarOf(data))!.Open()),
            _ => [Named(typeEnum, amount, data)],
        };
    }

    /// <summary>Many random cards are of up to three kinds. Together the parts are the number.</summary>
    public static int[] DivideNumber(int num)
    {
        var parts = num > 1000 ? 3 : num > 200 ? 2 : 1;
        return [.. Enumerable.Range(0, parts).Select(part => num / parts + (part < num % parts ? 1 : 0))];
    }

    /// <summary>Rewards whose amount or data names a certain thing.</summary>
    private static object Named(ItemTypeEnum type, int amount, string data) => type switch
    {
        ItemTypeEnum.Aircraft => new AircraftReward { type = (AircraftTypeEnum)amount, numCardIfHad = NumberOf(data, 0) },
        ItemTypeEnum.Drone => new DroneReward { type = (WingmanTypeEnum)amount, numCardIfHad = NumberOf(data, 0) },
        ItemTypeEnum.Wing => new WingReward { type = (WingTypeEnum)amount, numCardIfHad = NumberOf(data, 0) },
        ItemTypeEnum.Engine when data.ToEngine() is { } engine => engine,
        ItemTypeEnum.Avatar => new AvatarReward { id = amount, day = NumberOf(data, -1) },
        ItemTypeEnum.Frame => new FrameReward { id = amount, day = NumberOf(data, -1) },
        ItemTypeEnum.Pilot when PilotSheetSource.GetDictionary().ContainsKey(NumberOf(data, 0)) => new PilotReward((PilotTypeEnum)NumberOf(data, 0), amount),
        _ => new RewardInfo(type, amount, data),
    };

    private static PilotReward Pilot(int id) => new((PilotTypeEnum)id, 1);

    /// <summary>An engine as the player's highest world drops them.</summary>
    private static BaseEngine DropEngine()
    {
        var row = EngineDropInGameSheetSource.Get(GameContext.GetMaxWorldByDifficult(GameContext.DIFFICULT_NOMAL));
        var rarity = 1 + VondraGeneralExtension.PickByWeight(
            [row.rate_common, row.rate_uncommon, row.rate_rare, row.rate_epic, row.rate_legend, row.rate_immortal, row.rate_holy]);
        var star = 1 + VondraGeneralExtension.PickByWeight(
            [row.rate_star1, row.rate_star2, row.rate_star3, row.rate_star4, row.rate_star5, row.rate_star6, row.rate_star7, row.rate_star8, row.rate_star9, row.rate_star10]);

        // The last six come five times as often as the others.
        var id = 1 + VondraGeneralExtension.PickByWeight([.. Enumerable.Range(0, Engines).Select(place => place < 12 ? 4f : 20f)]);
        return new BaseEngine($"{id}", star, (EngineRarity)rarity, EngineSupport.GetTypeFromID(id));
    }

    private static List<object> Times(int amount, Func<object> draw)
    {
        var drawn = new List<object>();
        for (var i = 0; i < amount; i++) drawn.Add(draw());
        return drawn;
    }

    /// <summary>A star, or a range such as "2:4". A box that names none holds an engine of one star.</summary>
    private static int StarOf(string data) => RangeOf(data, ':') is var (least, most) ? Rng.Play.Range(least, most + 1) : Math.Max(1, NumberOf(data, 1));

    private static (int Least, int Most)? RangeOf(string data, char between) =>
        data.Split(between) is [var low, var high] && TryNumber(low, out var least) && TryNumber(high, out var most) && least <= most ? (least, most) : null;

    private static int NumberOf(string data, int orElse) => TryNumber(data, out var number) ? number : orElse;

    private static bool TryNumber(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
