namespace Quorvel.Game.Ui;

/// <summary>A setting that is a set of its enumeration's flags, and of no others.</summary>
public sealed class EDFlagAttribute : LimitAttribute
{
    public override string? Complaint(object? value)
    {
        if (value is not Enum flags) return "flags belong to an enumeration";
        var known = Enum.GetValues(flags.GetType()).Cast<Enum>().Aggregate(0L, (all, flag) => all | Convert.ToInt64(flag));
        return (Convert.ToInt64(flags) & ~known) == 0 ? null : $"{flags} is no set of {string.Join(", ", Enum.GetNames(flags.GetType()))}";
    }
}
