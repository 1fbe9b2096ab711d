namespace Quorvel.Engine;

/// <summary>Marks a setting that takes only some values; the check of the content holds every template to it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class LimitAttribute : Attribute
{
    /// <summary>What is wrong with a value; none when it will do.</summary>
    public abstract string? Complaint(object? value);
}
