/*
 * Sells one pack of brooms, chosen by packIndex from the server's parallel lists of keys, prices,
 * limits and amounts. Sale describes the offer to the base widget, and Grant is the callback it
 * carries for handing over the brooms.
 */
namespace Quorvel.Game.Events;

/// <summary>The older pack of brooms alone. The gallery shows it.</summary>
public sealed class UIHalloweenBroomPack : EventPackWidget<WrapperHalloween>
{
    /// <summary>The brooms in it.</summary>
    public Label textClam = null!;

    private string Key => wrapper.server.packKey[packIndex];
    private int Brooms => wrapper.server.packReward[packIndex];

    /// <summary>
    /// Each read builds a new EventSale from the current server values. Taken is a function, so the
    /// count is looked up when it is asked for and not frozen here.
    /// </summary>
    protected override EventSale Sale => new(Key, Grant)
    {
        Price = wrapper.server.packPrice[packIndex], Limit = wrapper.server.packMaxTime[packIndex], Taken = () => wrapper.client.packTime![packIndex],
        Asks = true, HasNo = false, AtLimit = EventScreens.TellLimit,
        GreysOnlyAtLimit = true, GemReason = (Why_SourceSink.EventHalloween, Where_SourceSink.Shop, Key),
        VideoPlace = nameof(LocationClickVideo.HalloweenPack),
        Order = ($"{IAPCallbackManager.WherePurchase.halloween_event}", Key, "", ""),
    };

    protected override void OnWake() => textClam.Text = GameContext.FormatNumber(Brooms);

    /// <summary>What the store sells has no counter.</summary>
    private void Grant(SaleReceipt receipt)
    {
        if (!Sale.IsProduct) wrapper.client.packTime![packIndex]++;
        // The log key tells the two ways apart: a Key of "Broom1" is logged as it is for a store
        // product, and as "broom1_pack" otherwise.
        wrapper.AddBrooms(Brooms, Sale.IsProduct ? Key : $"{Key.ToLowerInvariant()}_pack");
        Notifier.Tell(ScriptLocalization.Notifi_HaveReceived_ChangeKey.Replace("%{reward}",
            $" {ScriptLocalization.name_item_broom} {GameContext.FormatNumber(Brooms)}"), clickSuccess: true, 2);
    }
}
