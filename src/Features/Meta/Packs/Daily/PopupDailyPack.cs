/*
 * Spreads the day's packs and free boxes from IAPPackManager over two arrays of tiles, and closes
 * once the countdown it is handed runs out.
 */
namespace Quorvel.Game.Meta;

/// <summary>The day's two free boxes and its packs.</summary>
public sealed class PopupDailyPack() : PackListPopup<PopupDailyPack>(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER)
{
    public ElementPopupDailyPack[] elementPopupDailyPacks = [], elementPopupDailyPackFree = [];

    /// <summary>
    /// Offers in either list are enough, since Fill copes with an empty one.
    /// </summary>
    protected override bool HasOffers => IAPPackManager.Instance.listDailyPack.Count + IAPPackManager.Instance.listDailyPackFree.Count > 0;

    /// <summary>
    /// A countdown that has not been registered counts as 0 seconds.
    /// </summary>
    protected override long SecondsLeft => TimeCountdownManager.Instance.dictCountdown.GetValueOrDefault(CountDownType.DailyPack)?.remainTime ?? 0;

    public void SetData()
    {
        Fill(elementPopupDailyPacks, IAPPackManager.Instance.listDailyPack, (element, offer) => element.SetDataElement(offer));
        Fill(elementPopupDailyPackFree, IAPPackManager.Instance.listDailyPackFree, (element, offer) => element.SetDataElementFree(offer));
    }

    public override void OnCountDown(long seconds) => UpdateTime(seconds);

    protected override void Fill() => SetData();

    private static void Fill(ElementPopupDailyPack[] elements, List<ItemShop> offers, Action<ElementPopupDailyPack, ItemShop> set)
    {
        for (var i = 0; i < elements.Length; i++)
        {
            // Tiles without an offer are hidden and not set: with five tiles and three offers,
            // tiles 0 to 2 are filled and 3 and 4 go off. Offers beyond the last tile are not
            // shown.
            elements[i].Object.Active = i < offers.Count;
            if (i < offers.Count) set(elements[i], offers[i]);
        }
    }

    private void UpdateTime(long seconds)
    {
        Clock.Show(seconds);
        // The clock is drawn first, so it already shows the final value when closing begins.
        if (seconds < 1) CloseAtRest();
    }
}

/// <summary>A free box was opened.</summary>
public sealed class CSUpdateStatusBoxDailyPack(string productID) : CSMessage
{
    public string productID = productID;

    public override string GetEvent() => Net.Events.UPDATE_STATUS_BOX_DAILYPACK;
}
