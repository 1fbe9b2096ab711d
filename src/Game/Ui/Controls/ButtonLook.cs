namespace Quorvel.Game.Ui;

/// <summary>What a button's colour says: green gives and agrees, gold flies or costs, blue leads on, red refuses, grey waits.</summary>
public static class ButtonLook
{
    private const string Gift = "button_green", Price = "button_gold", Waiting = "button_grey";

    private static readonly string[] Shapes = ["button_", "button_square_"];
    private static readonly string[] Colours = ["gold", "green", "red", "blue", "violet", "grey"];

    /// <summary>For a button that now has a price, and now a video or nothing to pay.</summary>
    public static void ShowGift(this Picture? picture, bool isGift)
    {
        if (picture is Button button) (button.ReadySprite, button.DisabledSprite) = (isGift ? Gift : Price, Waiting);
    }

    /// <summary>For a button that leads on, and at last hands over what was shown.</summary>
    public static void ShowClaim(this Picture? picture, bool isClaim) => (picture as Button)?.ReadySprite = isClaim ? Gift : "";

    /// <summary>For a button that can be pressed, but only to learn what is missing.</summary>
    public static void ShowWaiting(this Picture? picture, bool isWaiting) => (picture as Button)?.ReadySprite = isWaiting ? Waiting : "";

    /// <summary>None when it is no button's picture.</summary>
    public static string? ColourOf(Picture picture)
    {
        var look = picture is Button button ? button.Look : picture.Info;
        return Array.Find(Colours, colour => Array.Exists(Shapes, shape => Sprites.Has(shape + colour) && look.IsSameDrawing(Sprites.Find(shape + colour))));
    }
}
