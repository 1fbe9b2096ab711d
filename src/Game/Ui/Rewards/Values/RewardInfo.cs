using System.Text.Json.Serialization;

namespace Quorvel.Game.Ui;

/// <summary>One thing to hand to the player: what, how many, and what else that kind of item needs to know.</summary>
public sealed class RewardInfo : IPlainReward
{
    [JsonInclude, JsonPropertyOrder(0)] public string rs = "";
    [JsonInclude, JsonPropertyOrder(1)] public int ra;
    [JsonInclude, JsonPropertyOrder(2)] public string dt = "";

    public RewardInfo()
    {
    }

    public RewardInfo(string type, int amount, string data = "")
    {
        rs = type;
        ra = amount;
        dt = data;
    }

    public RewardInfo(ItemTypeEnum type, int amount, string data = "") : this(type.ToString(), amount, data)
    {
    }

    /// <summary>The item type as text: the name of its <see cref="ItemTypeEnum"/> value.</summary>
    [JsonIgnore]
    public string rewardString { get => rs; set => rs = value; }

    /// <summary>Mostly a count; for ships, drones, wings, avatars and frames the number of the type.</summary>
    [JsonIgnore]
    public int rewardAmount { get => ra; set => ra = value; }

    /// <summary>Engine boxes: the star, or a range like "2:4". Boxes of chosen cards: the number of cards.</summary>
    [JsonIgnore]
    public string data { get => dt; set => dt = value; }

    public static implicit operator ItemTypeEnum(RewardInfo reward) => EnumUltils.Parse(reward.rs, ItemTypeEnum.None);

    public static implicit operator KeyValueItem(RewardInfo reward) => new((int)(ItemTypeEnum)reward, reward.ra, reward.dt);

    public override string ToString() => $"{ra:N0} {rs}";

    /// <summary>An amount of 0 gives way to the data text.</summary>
    UIHandle? IReward.Handle(IUIHandleManage manage) => manage.Get<UIItemReward>().Show(this, customAmount: ra == 0 && dt is { Length: > 0 });

    IReadOnlyList<IReward> IReward.GrantBy(BaseCollector collector, Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        collector.Claim(this, from, where, why, detail);
}
