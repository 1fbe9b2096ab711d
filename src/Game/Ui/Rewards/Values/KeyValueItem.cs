using System.Text.Json.Serialization;

namespace Quorvel.Game.Ui;

/// <summary>A reward as numbers, the way mails and messages carry it.</summary>
public sealed class KeyValueItem : IPlainReward
{
    [JsonInclude, JsonPropertyOrder(0)] public string item = "";
    [JsonInclude, JsonPropertyOrder(1)] public int v;
    [JsonInclude, JsonPropertyOrder(2)] public int k;

    public KeyValueItem()
    {
    }

    public KeyValueItem(int key, int value, string item = "")
    {
        k = key;
        v = value;
        this.item = item;
    }

    [JsonIgnore]
    public int key => k;

    [JsonIgnore]
    public int value => v;

    /// <summary>
    /// What is really given. An engine box without a text is one, and its value the star of its engine; with a text, which is the star then, there are so many
    /// of them.
    /// </summary>
    public RewardInfo AsGiven() => !EngineSupport.IsBoxEngine((ItemTypeEnum)k) ? this
        : item.Length > 0 ? new RewardInfo((ItemTypeEnum)k, Math.Max(1, v), item) : new RewardInfo((ItemTypeEnum)k, 1, $"{v}");

    public static implicit operator int(KeyValueItem item) => item.k;

    public static implicit operator RewardInfo(KeyValueItem item) => new((ItemTypeEnum)item.k, item.v, item.item);

    IReadOnlyList<IReward> IReward.GrantBy(BaseCollector collector, Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        collector.Claim(this, from, where, why, detail);
}
