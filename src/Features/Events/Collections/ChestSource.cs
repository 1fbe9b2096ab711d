namespace Quorvel.Game.Events;

/// <summary>The weighted prizes of an event's chest.</summary>
public sealed class ChestSource
{
    public KeyValueSource[] sources = [];

    /// <summary>The running sums of their weights.</summary>
    public List<float> ratios { get; } = [];

    public void Validate()
    {
        ratios.Clear();
        foreach (var source in sources) ratios.Add(ratios.LastOrDefault() + source.ratio);
    }

    public List<IReward> GetRandom(int count)
    {
        if (ratios.Count != sources.Length) Validate();
        return [.. Enumerable.Range(0, count).Select(_ => SourceAt(Rng.Play.Range(0f, ratios[^1])).ToClaim()).OfType<IReward>()];
    }

    /// <summary>A draw on the total itself takes the last.</summary>
    public ISource SourceAt(float draw) => sources[Math.Min(ratios.Count(sum => sum <= draw), sources.Length - 1)].source;
}
