namespace Quorvel.Game.Core;

public static partial class PelloGeneralExtension
{
    /// <summary>Writes a text letter by letter; a start below 0 begins with nothing.</summary>
    public static Tween DoUILabelString(this Label text, int indexStart, string finalValue, float duration, Action? onStepComplete = null) =>
        text.DOUILabelInt(indexStart, finalValue.Length, duration, finalValue.SubString, onStepComplete).Ease(Ease.OutQuad);

    /// <summary>"50/100": what the player has, green if it is enough and red if not, against what is needed.</summary>
    public static string ShowMaterial(long current, long require, string format = "0.0", bool isZizur = false) =>
        CalculatePower.FormatNumber(current, format).MakeColor(current < require ? "F33B3B" : "81E569") + (isZizur ? " / " : "/")
            + CalculatePower.FormatNumber(require, format);
}
