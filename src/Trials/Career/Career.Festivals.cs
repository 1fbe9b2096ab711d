using Simple;

namespace Quorvel.Game.Flow;

// What somebody does with carnival and anniversary who comes every day and buys nothing.
public sealed partial class Career
{
    /// <summary>
    /// Opens a chest for gold, claims the missions and marks of the day, and rolls while the stones last; a board that is played out is renewed. Returns how
    /// many prizes that brought.
    /// </summary>
    public int PlayCarnival()
    {
        var (carnival, prizes) = (Center.Instance.Get<Carnival>()!, 0);
        Visit<PopupLuckyBox2024>(() => carnival.client.mData!.Exists(mission => mission is { key: "open_any_chest_a_times", progress: > 0 }), control =>
            control.Calls(nameof(UIGoldenChest2024.Buy1WithGold)) || control.Calls(nameof(UIGoldenChest2024.Buy1WithKey))
                || control.Calls(nameof(UIGoldenChest2024.BuyWithAds)));
        while (carnival.Notices is > 0 and var open)
            VisitFestival<Popup_Event_Rio_2022>("missions", () => carnival.Notices != open, control =>
                control.Widget.Object.Get<HBP_UI_Mission_Item>()?.gClaim.Active == true || control.Widget.Object.Get<UIRioMarkItem>()?.line.Active == true);
        VisitFestival<Popup_Event_Rio_2022>("board", () => carnival.HomeRewardAvailable, control => control.Calls(nameof(PopupSelectCard.OnClickAccept))
            || control.Widget.Object.Get<UIRioItem>() is { } slot && slot.Object.GetInParent<UIRioHome>()!.items.IndexOf(slot) is var place
                && CardBoxes.IsBox(carnival.realRewards[place]));
        while (carnival is { IsRoll: true, IsEnoughStone: true } && carnival.client.time is var rolls)
        {
            VisitFestival<Popup_Event_Rio_2022>("board", () => carnival.client.time > rolls, control => control.Calls(nameof(UIRioHome.Spin)));
            prizes++;
            VisitFestival<Popup_Event_Rio_2022>("board", () => carnival.IsRoll,
                control => control.Calls(nameof(UIRioHome.ResetFree)) || control.Calls(nameof(PopupNotice.OnOK)));
        }

        return prizes;
    }

    /// <summary>Takes gifts, login days and the prize of a full collection, and buys the day's missing picture for gems.</summary>
    public void PlayAnniversary()
    {
        var party = Center.Instance.Get<Anniversary4th>()!;
        VisitFestival<PopupAnniversary4th>("home", () => party is not ({ grateful.isReceived: 0 } or { back30.isReceived: 0 }), control =>
            control.Calls(nameof(PopupRewardBox.OnCliackBtnClaim))
                || party.grateful is { isReceived: 0 } && control.Calls(nameof(PopupAnniversary4th.OnClickBtnGrateful))
                || party.back30 is { isReceived: 0 } && control.Calls(nameof(PopupAnniversary4th.OnClickBtnBack30)));
        while (party.DaysToClaim is > 0 and var days)
            VisitFestival<PopupAnniversary4th>("days", () => party.DaysToClaim < days, control => control.Calls(nameof(UIAnni15DayLogin.OnClickBtnClaim)));
        VisitFestival<PopupAnniversary4th>("shop",
            () => party.HasAllPictures
                || party.client is { rewardShopCache: [{ data: not Events.Anniversary.Picture.Kind }, ..] }
                    or { rewardShopCache.Count: > 0, isPurchased: [1, ..] }, control =>
                        control.Calls(nameof(UIEAnniversary4thShop.OnClickBtnReward0)) || control.Calls(nameof(PopupNotice.OnOK)));
        VisitFestival<PopupAnniversary4th>("home", () => !party.HasAllPictures || party.client!.isReceivedSpecial == 1, control =>
            control.Calls(nameof(UIAnniversary4thMain.BtnClaim)) || control.Calls(nameof(PopupAnniversary4th.OnClickBtnPicture)));
    }

    private void VisitFestival<T>(string page, Func<bool> isDone, Predicate<ScreenControl> isWanted)
    {
        if (isDone()) return;
        OpenAtHome<T>(null);
        PressUntil(isDone, $"Something was left on the page {page}", controls => controls.Find(control => control.Calls(nameof(Popup_Event_Rio_2022.Go)))
            ?? controls.Find(isWanted)
            ?? controls.Find(control => control.Widget is TabHandle { Selected: false } tab && tab.Object.Name == page));
        PressUntil(() => RestsAtHome, $"{typeof(T).Name} never closed");
    }
}
