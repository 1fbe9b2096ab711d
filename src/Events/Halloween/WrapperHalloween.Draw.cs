namespace Quorvel.Game.Events;

public sealed partial class WrapperHalloween
{
    private const int PiecesOfPicture = 9;

    /// <summary>The five pictures; their last entries are the hardest to find.</summary>
    public static readonly List<CollectionData> sourceCollectedHLW =
    [
        new(PiecesOfPicture, 1, 47, new(ItemTypeEnum.Avatar, 19, "-1")), new(PiecesOfPicture, 1, 40, new(ItemTypeEnum.Frame, 18, "-1")),
        new(PiecesOfPicture, 1, 8, new(ItemTypeEnum.Pilot, 1, "20")), new(PiecesOfPicture, 1, 2, new(ItemTypeEnum.Engine, 1, "1_11_5_1")),
        new(PiecesOfPicture, 1, 3, new(ItemTypeEnum.Pilot, 1, "6")),
    ];

    private CollectionPiecesLogic? _collection;

    /// <summary>
    /// The rewards of each group of the pumpkins, and its weight, in the order in which the table first names them. The last three groups are the rare ones.
    /// </summary>
    public static Dictionary<int, (List<RewardInfo> Rewards, float Weight)> Rewards { get; } =
        Halloween_SpinnerSheetSource.GetDictionary().Values.OrderBy(row => row.ID).GroupBy(row => row.group)
            .ToDictionary(group => group.Key,
                group => (group.Select(row => new RewardInfo(row.gift, row.amount)).ToList(), (float)Halloween_GroupSheetSource.Get(group.Key).value));

    public static List<int> LsGroupSpin { get; } = [.. Rewards.Keys];
    public static List<float> LsRateSpin { get; } = [.. Rewards.Values.Select(group => group.Weight)];

    /// <summary>A weight for each piece of the collection.</summary>
    public static float[] RatioPiece { get; } = CollectionPiecesLogic.InitRate(sourceCollectedHLW);

    /// <summary>After so many smashes without it, a rare group is certain.</summary>
    public int[] MAX_SPIN { get; } = [60, 130, 305];

    public CollectionPiecesLogic CollectionPiecesLogic
    {
        get
        {
            _collection ??= new()
            {
                SetMessage = SetMessage, SaveAndSend = () => Commit(), IDCollectionWrapper = nameof(TypeEvent.Halloween),
                RandomPiece = ItemTypeEnum.PieceHLWRandom, Source = sourceCollectedHLW, ListRateCollection = RatioPiece
            };
            (_collection.ProgressCollection, _collection.StageCollection) = (client.progressCollection ?? [], client.stageCollection ?? []);
            return _collection;
        }
    }

    private int FirstRareGroup => LsGroupSpin.Count - MAX_SPIN.Length;

    public RewardInfo GetRandomReward()
    {
        var counters = client.timeSpin!;
        for (var rare = 0; rare < MAX_SPIN.Length; rare++) counters[rare]++;
        var due = Enumerable.Range(0, MAX_SPIN.Length).FirstOrDefault(rare => counters[rare] >= MAX_SPIN[rare], -1);
        var place = due >= 0 ? FirstRareGroup + due : PickGroup();
        if (place >= FirstRareGroup) counters[place - FirstRareGroup] = 0;
        return AnyOf(place);
    }

    /// <summary>Smashes so many pumpkins. For each there are candies, gems and a drawn reward, which the caller grants in the same write.</summary>
    public List<RewardInfo> GetRewardPumpkin(int time)
    {
        List<RewardInfo> rewards = [.. Enumerable.Range(0, time).SelectMany(_ => Smash(GetRandomReward()))];
        SubtractBroom(time * server.broomOpenOnePumpkin, "smash pumpkin");
        AddAchievement("use_broom_time", time, send: false);
        return rewards;
    }

    /// <summary>What another pumpkin might have held; nothing changes.</summary>
    public List<RewardInfo> GetRewardPumpkinFake() => [.. Smash(AnyOf(PickGroup()))];

    private static int PickGroup()
    {
        _ = LsGroupSpin.GetRandomByWeight(LsRateSpin, out var place);
        return place;
    }

    private static RewardInfo AnyOf(int place) => Rewards[LsGroupSpin[place]].Rewards.GetRandom()!;

    private static RewardInfo[] Smash(RewardInfo drawn) =>
        [new(ItemTypeEnum.ItemCandy, Rng.Play.Range(80, 121)), new(ItemTypeEnum.Gem, Rng.Play.Range(1, 3)), drawn];
}
