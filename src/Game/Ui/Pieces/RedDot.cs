namespace Quorvel.Game.Ui;

/// <summary>Says that something waits behind a button or a tab. Switching its object on and off is enough for a plain dot.</summary>
public sealed class RedDot : Behaviour
{
    private const int MostShown = 99;

    public Picture Dot = null!;
    public Label Number = null!;

    public void Show(bool waits) => Show(waits, "");

    /// <summary>How many things wait; none hides it.</summary>
    public void Count(int count) => Show(count > 0, count > MostShown ? $"{MostShown}+" : $"{count}");

    private void Show(bool waits, string number)
    {
        Number.Text = number;
        Dot.Sprite = number.Length > 0 ? "dot_plain" : "dot";
        Object.Active = waits;
    }
}
