namespace Quorvel.Game.Events;

/// <summary>Pieces of an event's picture. Its text is also the name of the piece's picture.</summary>
public record struct PieceData(string idCollectionWrapper, int trueIndexPiece, int amount, int indexReward = 0)
{
    public override readonly string ToString() => $"{idCollectionWrapper}_{trueIndexPiece}";
}

/// <summary>A piece on its way to the event that collects it.</summary>
public sealed class PieceReward(PieceData pieceData) : IReward
{
    public PieceData pieceData = pieceData;

    public PieceReward(string idCollectionWrapper, int trueIndexPiece, int amount) : this(new PieceData(idCollectionWrapper, trueIndexPiece, amount))
    {
    }

    public UIHandle Handle(IUIHandleManage manage) => manage.Get<UIItemReward>().Show(pieceData);

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        CollectionPiecesLogic.Find(pieceData.idCollectionWrapper)?.CollectRewardPieces(pieceData, why, where);
}
