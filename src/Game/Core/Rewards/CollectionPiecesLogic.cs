using Simple;

namespace Quorvel.Game.Events;

/// <summary>An event whose players collect the pieces of pictures.</summary>
public interface ICollectPieces
{
    CollectionPiecesLogic CollectionPiecesLogic { get; }
}

/// <summary>One picture: its pieces, how often it pays (below 1: without end), its weight in the draw, and what it pays.</summary>
public readonly record struct CollectionData(int NumPieces, int NumClaimMax, float WeightRate, RewardInfo Reward);

/// <summary>One event's pieces, over two arrays of its record. Pieces are numbered through all pictures: that is their true index.</summary>
public sealed class CollectionPiecesLogic : ICastReward
{
    public const int SoldOut = 0, Incomplete = 1, Ready = 2;

    public Action<string>? SetMessage;
    public Action? SaveAndSend;

    /// <summary>Pieces held, by true index; claims made, by picture.</summary>
    public int[] ProgressCollection = [], StageCollection = [];
    public List<CollectionData> Source = [];

    /// <summary>A weight for each piece.</summary>
    public float[] ListRateCollection = [];
    public string IDCollectionWrapper = "";

    /// <summary>The item that draws one of its pieces; most pictures have none.</summary>
    public ItemTypeEnum RandomPiece;

    /// <summary>Stands in for a piece that cannot be given.</summary>
    public static RewardInfo RewardAlter => new(ItemTypeEnum.Gold, 2000);

    /// <summary>The state of each picture, from the record as it is now.</summary>
    public int[] CollectionNotify => [.. Enumerable.Range(0, Source.Count).Select(NotifyUpdate)];

    /// <summary>None while its event does not run.</summary>
    public static CollectionPiecesLogic? Find(string id) =>
        Center.Instance.All<ICollectPieces>().Select(wrapper => wrapper.CollectionPiecesLogic).FirstOrDefault(logic => logic.IDCollectionWrapper == id);

    public static CollectionPiecesLogic? Find(ItemTypeEnum randomPiece) =>
        Center.Instance.All<ICollectPieces>().Select(wrapper => wrapper.CollectionPiecesLogic).FirstOrDefault(logic => logic.RandomPiece == randomPiece);

    public static float[] InitRate(List<CollectionData> table) =>
        [.. table.SelectMany(picture => Enumerable.Repeat(picture.WeightRate / picture.NumPieces, picture.NumPieces))];

    public static (int indexReward, int indexPiece) ToFakeIndex(List<CollectionData> table, int trueIndex)
    {
        for (var (reward, rest) = (0, trueIndex); reward < table.Count && rest >= 0; rest -= table[reward++].NumPieces)
            if (rest < table[reward].NumPieces) return (reward, rest);
        return (0, 0);
    }

    public int ToTrueIndex(int indexReward, int indexPiece)
    {
        for (var picture = 0; picture < indexReward && picture < Source.Count; picture++) indexPiece += Source[picture].NumPieces;
        return indexPiece;
    }

    public int GetRandomPieceTrueIndex() => Enumerable.Range(0, ListRateCollection.Length).GetRandomByWeight(ListRateCollection, out _);

    public bool IsClaimDone(int indexReward) => Source[indexReward].NumClaimMax is > 0 and var most && StageCollection.ElementAtOrDefault(indexReward) >= most;

    public bool IsCollectedThisPiece(int trueIndex) => IsClaimDone(ToFakeIndex(Source, trueIndex).indexReward) || Held(trueIndex) > 0;

    public int Held(int trueIndex) => ProgressCollection.ElementAtOrDefault(trueIndex);

    public int NotifyUpdate(int indexReward) =>
        IsClaimDone(indexReward) ? SoldOut : indexReward < StageCollection.Length && PiecesOf(indexReward).All(piece => Held(piece) > 0) ? Ready : Incomplete;

    public RewardInfo RewardOf(int indexReward) =>
        RewardOf(indexReward, !IsClaimDone(indexReward) && this.CastToDisplay(Source[indexReward].Reward) is LookReward { IsOwnedForGood: true });

    /// <summary>A look that the player already has for good is paid as all its pieces would be.</summary>
    public RewardInfo RewardOf(int indexReward, bool isOwned) =>
        isOwned ? new(RewardAlter, Source[indexReward].NumPieces * RewardAlter.ra) : Source[indexReward].Reward;

    public int[] NumPiecePerReward() => [.. Enumerable.Range(0, Source.Count).Select(reward => PiecesOf(reward).Sum(Held))];

    public void CollectRewardPieces(PieceData piece, Why_SourceSink why, Where_SourceSink where)
    {
        if (piece.amount < 1) return;
        if ((uint)piece.trueIndexPiece >= ProgressCollection.Length)
        {
            Log.Error("trueIndex lớn hơn số progress collection rồi. Kiểm tra lại đi");
            return;
        }

        var (reward, place) = ToFakeIndex(Source, piece.trueIndexPiece);
        var held = ProgressCollection[piece.trueIndexPiece] += piece.amount;
        SetMessage?.Invoke($"[collect pieces[{reward}][{place}]: {held - piece.amount} -> {held}");
        SaveAndSend?.Invoke();
        PelloGeneralExtension.LogResourcePiece_Source(IDCollectionWrapper, piece with { indexReward = reward }, NumPiecePerReward(), where, why);
    }

    /// <summary>Trades one of each piece for the picture's reward.</summary>
    public void ClaimRewardCollection(int indexReward, Why_SourceSink why)
    {
        if (NotifyUpdate(indexReward) is not Ready and var state)
        {
            Notifier.Tell(state == SoldOut ? ScriptLocalization.sold_out : ScriptLocalization.not_enough_currency, clickSuccess: false);
            return;
        }

        var reward = RewardOf(indexReward);
        Prefs.Together(() =>
        {
            var stage = Trade(indexReward);
            SetMessage?.Invoke($"[claim collected reward[{indexReward}]: {stage - 1} -> {stage}");
            SaveAndSend?.Invoke();
            this.ClaimOneReward(reward, why, Where_SourceSink.Event);
        });
        PelloGeneralExtension.LogResourcePiece_Sink(IDCollectionWrapper, indexReward, Source[indexReward].NumPieces, Where_SourceSink.Event, why);
        QuorvelFirebaseLogger.LogCompleteProgressEvent(IDCollectionWrapper);
    }

    /// <summary>
    /// One of each piece goes; answers how often the picture has paid now. The caller has looked whether it is ready, and grants the reward.
    /// </summary>
    public int Trade(int indexReward)
    {
        foreach (var piece in PiecesOf(indexReward)) ProgressCollection[piece]--;
        return ++StageCollection[indexReward];
    }

    private IEnumerable<int> PiecesOf(int indexReward) => Enumerable.Range(ToTrueIndex(indexReward, 0), Source[indexReward].NumPieces);
}
