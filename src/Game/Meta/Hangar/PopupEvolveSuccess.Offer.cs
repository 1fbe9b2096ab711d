namespace Quorvel.Game.Meta;

/// <summary>An offer that came of an evolving waits until its celebration is over.</summary>
public sealed partial class PopupEvolveSuccess
{
    private static readonly PerRun<ItemShop?> Pending = new(() => null);

    public static ItemShop? itemshop { get => Pending.Value; set => Pending.Value = value; }

    /// <summary>The popup that sells it.</summary>
    public static Type? iapPopup { get; set; }

    public static void ShowPendingOffer()
    {
        var (offer, popup) = (itemshop, iapPopup);
        (itemshop, iapPopup) = (null, null);
        if (offer?.IsActive() == true && popup != null) Chain.Start().Play(SCIAPPackTrigger.Show(popup, offer));
    }
}
