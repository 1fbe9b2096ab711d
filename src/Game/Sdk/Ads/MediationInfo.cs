namespace QuorvelSDK;

public enum MediationAdsNetwork { IronSource = 0, AdMob = 1, Facebook = 2, EngineAds = 3, Vungle = 4, Other = 5 }

/// <summary>One network of advertisements, and whether it has something to show.</summary>
public sealed class AdsInformation(string name, string state, string id)
{
    /// <summary>In the order of <see cref="MediationAdsNetwork"/>; the first that a name contains wins.</summary>
    private static readonly string[] Marks = ["Supersonic", "AdMob", "Facebook", "Engine", "Vungle", ""];

    public string Name { get; } = name;

    public bool Available { get; } = state == "1";

    public string Id { get; } = id;

    public MediationAdsNetwork Mediation => (MediationAdsNetwork)Array.FindIndex(Marks, mark => Name.Contains(mark, StringComparison.Ordinal));

    public override string ToString() => $"{Name};{Available};{Id};{Mediation}";
}

/// <summary>Asks the mediation which networks it has.</summary>
public static class MediationInfo
{
    public static string? GetAdsInformationString() => Outside.Services.Ads.Information;

    public static List<AdsInformation>? GetAdsInformation() => GetAdsInformationString() is { Length: > 0 } text
        ? [.. text.Split(';', StringSplitOptions.RemoveEmptyEntries).Chunk(3).Where(three => three.Length == 3)
            .Select(three => new AdsInformation(three[0], three[1], three[2]))]
        : null;

    public static AdsInformation? GetAvailableAdsInformation() => GetAdsInformation()?.Find(network => network.Available);
}
