/*
 * Walks the button's widgets in order, remembering the sprite of the latest picture, until a label
 * passes as a price. The answer is that sprite's name, or an empty string if no picture came
 * before the label. Null means that no price was found or that the button is green.
 */
namespace Quorvel.Game.Ui;

/// <summary>Reads a button as a player does: a number beside a currency's picture, or where prices stand, is what it costs. Green ones give.</summary>
public sealed class PriceReader : IPriceReader
{
    private const string Green = "green";

    private static readonly string[] Places = ["price", "cost"];

    private static readonly string[] Currencies =
        ["icon_gold", "icon_gem", "icon_energy", SpriteNameConst.GOLD_SMALL, SpriteNameConst.GEM_GREEN_SMALL, SpriteNameConst.ENERGY_SMALL];

    public string? CurrencyOn(Button button)
    {
        var picture = "";
        foreach (var widget in button.Object.Each<Widget>())
            if (widget is Label label)
            {
                if (IsPrice(label, button, picture)) return ButtonLook.ColourOf(button) == Green ? null : picture;
            }
            else if (widget is Picture { Sprite.Length: > 0 } shown && shown != button) picture = shown.Sprite;
        return null;
    }

    /// <summary>
    /// The sign at the start is enough; otherwise a digit is needed, so "Free" beside icon_gem is
    /// no price.
    /// </summary>
    private static bool IsPrice(Label label, Button button, string picture) =>
        label.Text.StartsWith(HouseCredit.Sign, StringComparison.Ordinal)
            || label.Text.Any(char.IsAsciiDigit) && (Currencies.Contains(picture) || StandsInPlace(label.Object, button.Object));

    private static bool StandsInPlace(SceneObject? thing, SceneObject button)
    {
        // Starts at the label itself and stops before the button, whose own name does not count.
        for (; thing != null && thing != button; thing = thing.Parent)
            if (Places.Contains(thing.Name)) return true;
        return false;
    }
}
