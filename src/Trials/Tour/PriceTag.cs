using System.Text.RegularExpressions;

namespace Quorvel.Game.Flow;

/// <summary>What a button says that it costs, and what the player had before he pressed it.</summary>
internal sealed partial record PriceTag(string Currency, int Amount, int Held)
{
    /// <summary>By the pictures that stand before prices; rewards have others.</summary>
    private static readonly Dictionary<string, Func<int>> Purse = new()
    {
        ["icon_gold"] = () => CacheGame.GetTotalCoin(), [SpriteNameConst.GOLD_SMALL] = () => CacheGame.GetTotalCoin(),
        ["icon_gem"] = () => CacheGame.GetTotalGem(), [SpriteNameConst.GEM_GREEN_SMALL] = () => CacheGame.GetTotalGem(),
        ["icon_energy"] = () => CacheGame.GetTotalEnergy(), [SpriteNameConst.ENERGY_SMALL] = () => CacheGame.GetTotalEnergy(),
    };

    /// <summary>None as long as nothing was paid: a question may come first.</summary>
    public string? Fault => Held - Purse[Currency]() is > 0 and var paid && paid != Amount ? $"A price of {Amount} {Currency} took {paid}" : null;

    public static PriceTag[] On(Button button)
    {
        var shown = button.Object.GetAll<Widget>().Where(widget => widget.InPlay).ToArray();
        return [.. shown.Zip(shown.Skip(1), Read).OfType<PriceTag>()];
    }

    private static PriceTag? Read(Widget picture, Widget amount) =>
        picture is Picture { Sprite: { } sprite } && Purse.TryGetValue(sprite, out var held) && amount is Label label
        && Markup().Replace(label.Text, "") is var text && WholeNumber().IsMatch(text)
        && int.TryParse(string.Concat(text.Where(char.IsAsciiDigit)), out var price)
            ? new PriceTag(sprite, price, held()) : null;

    [GeneratedRegex(@"\[[^\]]*\]")]
    private static partial Regex Markup();

    // Thousands are separated in many ways.
    [GeneratedRegex(@"^\d[\d\p{Zs}.,'’]*$")]
    private static partial Regex WholeNumber();
}
