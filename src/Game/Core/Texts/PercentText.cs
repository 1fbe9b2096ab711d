namespace Quorvel.Game.Core;

/// <summary>"25%", with the sign on the side where the language has it.</summary>
public static class PercentText
{
    private const string Gap = "%{number}";

    /// <summary>Whole ones are kept, since battle writes them again in every step.</summary>
    public static string Of(int number) => KeptText.With(ScriptLocalization.unit_percent, Gap, number);

    public static string Of(double number) => Of($"{number:0.##}");

    public static string Of(string number) => ScriptLocalization.unit_percent.Replace(Gap, number);

    /// <summary>What stands before and behind a number that has a label of its own.</summary>
    public static (string Before, string Behind) Sides =>
        ScriptLocalization.unit_percent.Split(Gap) is [var before, var behind] ? (before, behind) : ("", "%");

    /// <summary>0.25 reads "25%".</summary>
    public static string OfShare(double share) => Of(100 * share);

    /// <summary>0.25 reads "25", for texts that have the sign themselves.</summary>
    public static string Number(double share) => $"{100 * share:0.##}";

    /// <summary>"25 %": where English sets the sign apart.</summary>
    public static string Apart(int number) => KeptText.With(ScriptLocalization.unit_percent_apart, Gap, number);
}
