using Simple;

namespace Quorvel.Game.Save;

/// <summary>An event in the <see cref="Center"/> that counts what is bought in the store.</summary>
public interface IScoresPurchases
{
    void OnPurchase(float price);
}

public static partial class QuibCacheGame
{
    /// <summary>Tells the running events of a purchase and its price.</summary>
    public static void AddIAPBuyPerDay(float value)
    {
        foreach (var scorer in Center.Instance.All<IScoresPurchases>()) scorer.OnPurchase(value);
    }
}
