using Simple;

namespace Quorvel.Game.Events;

/// <summary>An event whose players collect the pieces of pictures.</summary>
public interface ICollectPieces
{
    CollectionPiecesLogic CollectionPiecesLogic { get; }
}

/// <summary>One event's pieces: how often each is drawn, and which the player holds.</summary>
public abstract class CollectionPiecesLogic
{
    /// <summary>Stands in for a piece that cannot be given.</summary>
    public static RewardInfo RewardAlter => new(ItemTypeEnum.Gold, 2000);

    public abstract string IDCollectionWrapper { get; }

    /// <summary>A weight for each piece.</summary>
    public abstract IReadOnlyList<float> ListRateCollection { get; }

    /// <summary>None while its event does not run.</summary>
    public static CollectionPiecesLogic? Find(string id) =>
        Center.Instance.All<ICollectPieces>().Select(wrapper => wrapper.CollectionPiecesLogic).FirstOrDefault(logic => logic.IDCollectionWrapper == id);

    public int GetRandomPieceTrueIndex() => Enumerable.Range(0, ListRateCollection.Count).GetRandomByWeight(ListRateCollection, out _);

    public abstract bool IsCollectedThisPiece(int trueIndex);

    public abstract void CollectRewardPieces(PieceData piece, Why_SourceSink why, Where_SourceSink where);
}
