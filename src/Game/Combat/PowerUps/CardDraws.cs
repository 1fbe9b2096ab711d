namespace Quorvel.Game.Combat;

/// <summary>A running event that makes one card drop more often; it registers in the locator.</summary>
public interface ICardDropPerk
{
    /// <summary>The type it features among ships (1), drones (2) or wings (3), and by what percent of all weights it is favoured.</summary>
    (int Type, float Percent) FeaturedCard(int kind);
}

/// <summary>A card that is nobody's until it is taken; then it is drawn with the odds of the diamond chest.</summary>
public abstract class PuMonoCardData : PUMonoData
{
    public static float[] WeightsOf<T>(IReadOnlyList<T> candidates, int kind) where T : Enum
    {
        float[] weights = [.. candidates.Select((_, i) => CardManager.WeightAt(CardManager.EvenWeights, i))];
        var sum = weights.Sum();
        foreach (var (type, percent) in Simple.Center.Instance.All<ICardDropPerk>().Select(perk => perk.FeaturedCard(kind)))
            if (candidates.ToList().IndexOf((T)Enum.ToObject(typeof(T), type)) is >= 0 and var place) weights[place] += (int)(sum * percent / 100);
        return weights;
    }

    protected static T Draw<T>(IReadOnlyList<T> candidates, int kind) where T : struct, Enum =>
        candidates.GetRandomByWeight(WeightsOf(candidates, kind), out _);
}

public sealed class PuMonoAircraftCardData : PuMonoCardData
{
    public static AircraftTypeEnum GetRandomAircraftCard() => Draw(CardManager.AircraftTypeEnumsTier1, 1);
}

public sealed class PuMonoDroneCardData : PuMonoCardData
{
    public static WingmanTypeEnum GetRandomWingmanCard() => Draw(CardManager.WingmanTypeEnumsTier1, 2);
}

public sealed class PuMonoWingCardData : PuMonoCardData
{
    public static WingTypeEnum GetRandomWingCard() => Draw(CardManager.WingTypeEnumsTier1, 3);
}
