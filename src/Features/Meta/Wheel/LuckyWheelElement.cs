/*
 * Holds what a slot shows and, in ElementType and ElementNumber, what DoSpin hands to
 * LuckyWheel.Bank.
 */
namespace Quorvel.Game.Meta;

/// <summary>One slot of the lucky wheel.</summary>
public sealed class LuckyWheelElement : Behaviour
{
    public Picture spriteIcon = null!;
    public Label labelNumber = null!;

    public string ElementType { get; private set; } = "";

    public int ElementNumber { get; private set; }

    public void SetSprite(string name) => spriteIcon.Sprite = name;

    public void SetType(string type) => ElementType = Object.Name = type;

    /// <summary>
    /// hideText masks the label alone; ElementNumber keeps the true amount.
    /// </summary>
    public void SetNumber(int number, bool hideText) => (ElementNumber, labelNumber.Text) = (number, hideText ? "???" : GameContext.FormatNumber(number));
}
