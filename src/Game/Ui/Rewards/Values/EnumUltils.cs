namespace Quorvel.Game.Ui;

/// <summary>Turns stored names back into the values they name.</summary>
public static class EnumUltils
{
    /// <summary>The value of that name or number, in any case; <paramref name="orElse"/> for anything else.</summary>
    public static T Parse<T>(string? text, T orElse) where T : struct, Enum =>
        !string.IsNullOrEmpty(text) && !text.Contains(',') && Enum.TryParse<T>(text, ignoreCase: true, out var value)
            ? value
            : orElse;

    public static T Parse<T>(RewardInfo reward, T orElse) where T : struct, Enum => Parse(reward.rs, orElse);
}
