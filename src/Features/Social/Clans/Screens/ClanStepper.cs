namespace Quorvel.Game.Social;

/// <summary>A setting between two arrows.</summary>
public sealed class ClanStepper : Behaviour
{
    public Label Value = null!;
    public Button Less = null!, More = null!;

    /// <summary>An arrow that can go no further is grey.</summary>
    public void Show(int value, int least, int most) => (Value.Number, Less.Usable, More.Usable) = (value, value > least, value < most);

    public void OfferArrows(bool areOffered) => Less.Object.Active = More.Object.Active = areOffered;
}
