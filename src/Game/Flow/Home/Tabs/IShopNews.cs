namespace Quorvel.Game.Flow;

/// <summary>Something free that may wait in the shop; its tab wears a dot then. The tab finds these classes by itself.</summary>
public interface IShopNews
{
    bool Waits { get; }
}
