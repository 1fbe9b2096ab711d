namespace Quorvel.Game.Tests;

/// <summary>An event that collects pictures, in the <see cref="Simple.Center"/> until it is disposed of.</summary>
public sealed class Album : ICollectPieces, IDisposable
{
    public Album() => Simple.Center.Instance.Add(this);

    public CollectionPiecesLogic CollectionPiecesLogic { get; } = new();

    public void Dispose() => Simple.Center.Instance.Remove<Album>();
}
