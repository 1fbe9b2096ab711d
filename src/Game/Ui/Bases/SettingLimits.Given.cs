namespace Quorvel.Game.Ui;

/// <summary>Both ends of a <see cref="MinMax"/> setting lie between two limits.</summary>
public sealed class MinMaxRangeAttribute(float minLimit, float maxLimit) : LimitAttribute
{
    public float minLimit { get; } = minLimit;

    public float maxLimit { get; } = maxLimit;

    public override string? Complaint(object? value) =>
        value is MinMax range && minLimit <= range.Min && range.Min <= range.Max && range.Max <= maxLimit
            ? null : $"both ends lie between {minLimit} and {maxLimit}, the lower one first";
}
