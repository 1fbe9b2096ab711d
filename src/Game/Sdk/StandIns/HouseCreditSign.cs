namespace Quorvel.Game.Sdk;

/// <summary>What the player can spend on packs and what brings him more, atop the shop that sells them.</summary>
public sealed class HouseCreditSign : Behaviour
{
    public Label Amount = null!, Source = null!;

    private int? _shown;

    protected override void OnEnable()
    {
        _shown = null;
        Object.Active = HouseStore.TakesCredit;
    }

    protected override void OnUpdate()
    {
        if (_shown == HouseCredit.Balance) return;
        _shown = HouseCredit.Balance;
        Amount.Text = HouseCredit.Text(HouseCredit.Balance);
        Source.Text = HouseCredit.HowItGrows;
    }
}
