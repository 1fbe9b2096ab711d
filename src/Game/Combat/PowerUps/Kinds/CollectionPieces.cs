namespace Quorvel.Game.Combat;

/// <summary>A piece of an event's picture, drawn when an enemy drops it.</summary>
public sealed class PuMonoCollectionPieceData : PUMonoData
{
    /// <summary>Filled only while one is drawn, in the midst of a fight.</summary>
    private static readonly List<ICollectPieces> Running = new(16);

    public TypeEvent Where { get; set; } = TypeEvent.All;

    public PieceData pieceData { get; private set; }

    /// <summary>A fresh draw; an empty piece when no such event collects.</summary>
    public PieceData PieceData
    {
        get
        {
            var logic = Where != TypeEvent.All ? CollectionPiecesLogic.Find($"{Where}") : AnyRunning();
            return logic == null ? default : new PieceData(logic.IDCollectionWrapper, logic.GetRandomPieceTrueIndex(), 1);
        }
    }

    /// <summary>False when there is no piece to drop.</summary>
    public bool SetData() => (pieceData = PieceData).idCollectionWrapper != null;

    private static CollectionPiecesLogic? AnyRunning()
    {
        Simple.Center.Instance.All(Running);
        // A game that stays open keeps events that are over, and nobody sees their pictures any more.
        Running.RemoveAll(static provider => provider is ILiveEvent { Available: false });
        var drawn = Running.Count == 0 ? null : Running[Rng.Play.Range(0, Running.Count)].CollectionPiecesLogic;
        Running.Clear();
        return drawn;
    }
}

public sealed class PuItemCollectionPiece() : PUBase(powerupName.cardCollectionPiece)
{
    private PuMonoCollectionPieceData data => Carried<PuMonoCollectionPieceData>();

    private static readonly PerRun<List<PieceData>> Found = new(() => []);

    /// <summary>Picked up and not yet turned into rewards.</summary>
    public static List<PieceData> listCachePiece => Found.Value;

    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        ShowFind(airCraft);
        if (data.pieceData.idCollectionWrapper != null) listCachePiece.Add(data.pieceData);
    }

    /// <summary>Empties the list. A piece that the player has, or found twice, turns into gold. While no event collects, the pieces wait.</summary>
    public static List<IReward> GetRewardPieceInGame()
    {
        if (!Simple.Center.Instance.All<ICollectPieces>().Any()) return [];
        var seen = new HashSet<PieceData>();
        List<IReward> rewards = [.. listCachePiece.Select(IReward (piece) =>
            CollectionPiecesLogic.Find(piece.idCollectionWrapper)?.IsCollectedThisPiece(piece.trueIndexPiece) == true || !seen.Add(piece)
                ? CollectionPiecesLogic.RewardAlter
                : new PieceReward(piece))];
        listCachePiece.Clear();
        return rewards;
    }
}
