/*
 * Plays a seasonal event by its real buttons: flies one of its levels, spends and claims what the
 * levels brought, and buys its pass. The counters of the SeasonEvent, such as Ticket or Pass, tell
 * PressUntil when to stop, while choosers and small predicates pick the next control from those on
 * the screen. OpenSeason is the common way in, back to the resting home and from there to the
 * season's main popup. FlySeason ends with the season open, ClaimSeason and BuyPass end with home
 * at rest. A step that gets nowhere ends in PressUntil's TimeoutException.
 */
using static Quorvel.Game.Events.WrapperLNY;

namespace Quorvel.Game.Flow;

// What somebody does with a season who comes every day and buys nothing.
public sealed partial class Career
{
    private const int SpinsAtOnce = 10;
    private const float SecondsOfSpin = 9, SecondsOfReels = 4;

    /// <summary>
    /// Controls are matched by method name alone, so one list serves the different seasons, and
    /// only the door of the season on the screen is found.
    /// </summary>
    private static readonly string[] DoorsToPass =
        [nameof(UIChristmas_Home.OnClickXmasPass), nameof(UI_Lunar_Home.OnClickLunarPass), nameof(UIEventHalloween_Home.OnClickPass),
            nameof(UISummerHome.OpenBattlePass)];

    private static readonly string[] DoorsToMissions = [nameof(UIChristmas_Home.OnClickEventMission), nameof(UIEventHalloween_Home.OnClickMission),
        nameof(UISummerHome.OpenMission)];

    /// <summary>One level of the season by its real buttons. Who comes back finds the map open again, and flies on from there.</summary>
    public LevelReport FlySeason(SeasonEvent season)
    {
        if (!IsOpen(season)) OpenSeason(season);
        // The names are an order of preference, not a sequence: each round looks for Button_Play
        // first, so an open preparation popup is confirmed before a level or home button is tried.
        PressUntil(() => LoadingSceneManager.isLoadingScene, "The season's level could not be started",
            nameof(PopupPrepareEvent.Button_Play), nameof(XM_LevelItem.StartGame), nameof(UIChristmas_Home.OnClickPlay), nameof(UISummerHome.Play_Enable));
        if (!_hand.WaitUntil(() => IsInLevel, LongestWay)) throw new TimeoutException("The season's level never began");
        var report = LetPilotFly($"{GameContext.typeEvent}");
        // IsAtHome is enough here. RestsAtHome would ask for PopupHome on top, but the season is
        // expected to lie over it.
        PressUntil(() => IsAtHome, "The way home never ended", nameof(PopupCompleteEvent.OnClickNext));
        if (!_hand.WaitUntil(() => IsOpen(season), SecondsOfQuiet)) throw new InvalidOperationException("The way home did not lead back to the season");
        _hand.WaitForStage();
        return report;
    }

    /// <summary>Spends what the levels have brought, and claims missions, achievements and the free lane of the pass.</summary>
    public void ClaimSeason(SeasonEvent season)
    {
        OpenSeason(season);
        if (season is WrapperChristmas christmas)
            PressUntil(() => christmas.Sock == 0, "A sock stayed shut", controls => controls.Find(control => IsFullSock(control, christmas)));
        // The variable held keeps the count from the start of this pass, so one spin is over as
        // soon as Ticket falls below it. Another kind of season fails the type test and skips the
        // loop.
        while (season is WrapperLNY { Ticket: >= TICKET_PER_SPIN and var held } lunar)
        {
            // With 9 tickets the first spin button is taken, with 10 or more the last. While no
            // spin button is in sight, the way to the wheel is pressed instead.
            PressUntil(() => lunar.Ticket < held, "The wheel never turned", controls =>
                controls.FindAll(control => control.Calls(nameof(PopupEvent_LuckyWheel.Spin))) is { Count: > 0 } spins ? spins[held < SpinsAtOnce ? 0 : ^1]
                : controls.Find(control => control.Calls(nameof(UI_Lunar_Home.OnClickLuckyWheel))));
            // The tickets are already gone by now; this only gives the wheel time to turn before
            // the next pass looks for a button.
            _hand.Wait(SecondsOfSpin);
        }

        if (season is WrapperHalloween halloween)
            PressUntil(() => halloween.Broom == 0, "A pumpkin stayed whole", nameof(UIEventHalloween_Home.OnClickPumpkin_0));
        if (season is WrapperZeziRuvuzed zezi) PressUntil(() => zezi.Card == 0, "A card was never turned", nameof(UIZeziRuvuzed_Home.OnOpenCard0));
        // Works like the wheel: with 3 clams a pass ends once 2 or fewer are left, and the loop
        // goes on until none are.
        while (season is WrapperSummer { Clam: > 0 and var clams } summer)
        {
            PressUntil(() => summer.Clam < clams, "The reels never ran", nameof(UISummerHome.OnClickSpin));
            _hand.Wait(SecondsOfReels);
        }

        // Rewards may finish the next achievement, or bring the next tier.
        while (season.Mission + season.Achievement + season.Pass > 0)
        {
            OpenSeason(season);
            // Searches backwards from the goal: a claimable row, else the tab not yet selected,
            // else the door to the page. The missions tab is wanted until Mission is 0, then the
            // achievements tab. With nothing to claim, PressUntil returns without a press.
            PressUntil(() => season.Mission + season.Achievement == 0, "A mission was left", controls => controls.Find(IsReadyGoal)
                ?? controls.Find(control => control.Widget is Button { Selected: false } tab
                    && tab.Object.Name == (season.Mission > 0 ? "missions" : "achievements"))
                ?? controls.Find(control => DoorsToMissions.Any(control.Calls)));
            // Goes by way of home again, because the door to the pass is looked for on the
            // season's main popup and not on the missions page.
            OpenSeason(season);
            PressUntil(() => season.Pass == 0, "A tier was left", controls => controls.Find(IsReadyTier)
                ?? controls.Find(control => DoorsToPass.Any(control.Calls)));
        }

        OpenGiftBox(season);
        PressUntil(() => RestsAtHome, "The season never closed");
    }

    /// <summary>What comes beyond the last tier buys them. He tries one a day; what it costs stands on its button.</summary>
    private void OpenGiftBox(SeasonEvent season)
    {
        // Surplus counts only once the last tier is reached; without a gift box or surplus nothing
        // is opened.
        if (season.Popups.GiftBox == null || season.Tier < season.MaxTier || season.Surplus == 0) return;
        OpenSeason(season);
        var isPressed = false;
        // The flag is set while choosing, just before the tap, but PressUntil reads it only on its
        // next round. So the box is tapped once, whatever that tap brings.
        PressUntil(() => isPressed, "The gift box was never found", controls =>
        {
            var box = controls.Find(control => control.Widget.Object.GetInParent<SeasonGiftFace>()?.One == control.Widget);
            isPressed = box != null;
            return box ?? controls.Find(control => control.Widget.Object.GetInParent<SeasonPassFace>()?.bChest == control.Widget)
                ?? controls.Find(control => DoorsToPass.Any(control.Calls));
        });
    }

    /// <summary>The season's pass alone, which his credit can pay.</summary>
    public void BuyPass(SeasonEvent season)
    {
        PressUntil(() => RestsAtHome && !PlayerHand.IsKeptWaiting, "Home never came free");
        HomeWays.Show(season.Popups.Offer.Name);
        _hand.WaitForStage();
        // Take comes first, so that an open purchase is finished before the pack's button is tried
        // again. If the pass is already held, nothing is pressed.
        PressUntil(() => season.HasAdvance, "The pass was never handed over", controls => controls.Find(control => control.Calls(nameof(PopupPurchase.Take)))
            ?? controls.Find(control => control.Widget.Object.GetInParent<SeasonOfferFace>()?.Pass.bPack == control.Widget));
        PressUntil(() => RestsAtHome, "The pass never closed");
    }

    /// <summary>
    /// Searches the whole stack, so a season covered by another popup still counts as open.
    /// </summary>
    private static bool IsOpen(SeasonEvent season) => PopupStack.ToArray().Any(season.Popups.Main.IsInstanceOfType);

    /// <summary>
    /// The button's place in uiOpenButtons is also the sock's index: the button at 2 is full if
    /// socks[2] is above 0. IndexOf gives -1 for other widgets, which the range test rejects before
    /// the array is read.
    /// </summary>
    private static bool IsFullSock(ScreenControl control, WrapperChristmas christmas) =>
        control.Widget.Object.GetInParent<UIChristmas_Home>() is { } page && Array.IndexOf(page.uiOpenButtons, control.Widget) is >= 0 and var sock
            && christmas.client.socks![sock] > 0;

    /// <summary>
    /// The row must be complete and unclaimed, and the control must be its reward button, not
    /// something else inside the row.
    /// </summary>
    private static bool IsReadyGoal(ScreenControl control) =>
        control.Widget.Object.GetInParent<ILCollection_2020>() is { isClaimed: false, ratio: 1 } row && row.btnReward == control.Widget;

    private static bool IsReadyTier(ScreenControl control) =>
        control.Widget.Object.GetInParent<ILBattlePass_2022>() is { auraBasic.Active: true } row && row.basic.Object == control.Widget.Object;

    /// <summary>
    /// No method is named for the way home, so PressUntil relies on its fallbacks, such as the back
    /// key, to close what lies on top. A season that is already open is therefore closed and shown
    /// anew.
    /// </summary>
    private void OpenSeason(SeasonEvent season)
    {
        PressUntil(() => RestsAtHome && !PlayerHand.IsKeptWaiting, "Home never came free");
        HomeWays.Show(season.Popups.Main.Name);
        _hand.WaitForStage();
    }
}
