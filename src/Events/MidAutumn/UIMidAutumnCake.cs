/*
 * Shows one cake at a time and lets the player cook, claim, shorten the wait with a video or end
 * it for gems. Choose sets indexCake and the pictures, then asks for a refresh; OnEvent passes the
 * season to Show, which reads the cake's state and decides which buttons appear and where. While a
 * cake bakes, CountDown rewrites the time each second and refreshes at the end. The wrapper
 * decides whether an action succeeds, and rewards are claimed only after it has agreed.
 */
using System.Collections;
using MidAutumn2023;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>The oven: a page for each rarity of cake.</summary>
public sealed class UIMidAutumnCake : SeasonView<WrapperMidAutumn2023>, IShowAds
{
    private const string CanMake = "UI5_Button_Cake_Make", CannotMake = "UI5_Button_Cake_Make_Disable", CanHurry = "UI5_Button_Cake_ClaimNow",
        CannotHurry = "UI5_Button_Cake_ClaimNow_Disable";
    /// <summary>
    /// The claim buttons of a baking cake stand at -144 and 144, and the time moves to -18 to make
    /// room for the video button.
    /// </summary>
    private const float SecondsToMove = 0.1f, Aside = 144, BesideVideo = -18;
    private const int SecondsOfHour = 3600;

    /// <summary>
    /// These arrays, the two below and the cake buttons are all indexed by rarity, from N to SSR,
    /// so they must keep one order.
    /// </summary>
    private static readonly string[] CakeName = ["UI5_MoonCake_N", "UI5_MoonCake_R", "UI5_MoonCake_SR", "UI5_MoonCake_SSR"],
        MaterialName = ["eggs", "chicken", "beef", "lobster"];
    private static readonly ItemTypeEnum[] itemCake = [ItemMoonCakeN, ItemMoonCakeR, ItemMoonCakeSR, ItemMoonCakeSSR];
    private static readonly ItemTypeEnum[] itemMaterial = [ItemMaterialCakeN, ItemMaterialCakeR, ItemMaterialCakeSR, ItemMaterialCakeSSR];

    public Button[] bCake = [];
    public Label[] lCake = [];

    /// <summary>Wheat, sunflowers, red beans, and the dough of the cake.</summary>
    public Label[] lMaterial = [];

    public Label lTime = null!, lGem = null!, lSpeedUp = null!;
    public Button btnCook = null!, btnClaim = null!, btnAds = null!, btnClaimNow = null!;
    public Picture sCake = null!, sCakeFade = null!, sMaterial = null!;
    public InfoItem infoMaterial = null!;
    public SceneObject select = null!;
    public TweenScale? tween;

    /// <summary>
    /// No valid index until the first Choose, which OnEnable makes before anything is shown.
    /// </summary>
    private int indexCake = -1;
    /// <summary>
    /// Whether the last Show found a baking cake. It keeps later refreshes from throwing the
    /// buttons back to the middle.
    /// </summary>
    private bool _isApart;
    /// <summary>
    /// Seconds left and the stage of the chosen cake, as read by the last Show. The click handlers
    /// ask the wrapper again or let it decide.
    /// </summary>
    private (long Remaining, int State) state;
    private Routine? _timer;

    protected override void OnWake()
    {
        foreach (var (rarity, button) in bCake.Index())
        {
            // Cleared first, so that a press selects once even if the button already had a
            // handler.
            button.Clicked.Clear();
            button.Clicked.Add(() => Select(rarity));
        }
    }

    protected override void OnEnable()
    {
        if (wrapper == null) return;
        Choose(0, hasTween: false);
        // The look of the button that finishes for gems depends on the gems held, so a change of
        // gems needs a redraw.
        Listen(MessageID.ON_CHANGE_RESOURCE_GEM, _ => Refresh());
        base.OnEnable();
    }

    public override void OnEvent(WrapperMidAutumn2023 season) => Show(season);

    public void OnClickCook()
    {
        // The wrapper is asked only if the press may act, so a blocked press gives no message
        // about missing materials.
        if (MayAct() && !wrapper.GoMakeMoonCake(indexCake)) EventScreens.Refuse(ScriptLocalization.not_enough_currency);
    }

    public void OnClickClaim()
    {
        if (!MayAct()) return;
        var isClaimed = false;
        Prefs.Together(() =>
        {
            // An assignment, not a comparison: the wrapper first marks the cake as taken, and only
            // its yes leads to the reward, all in one batch.
            if (isClaimed = wrapper.ClaimMoonCake(indexCake)) this.ClaimOneReward(CakeOf(indexCake), Why_SourceSink.CookingMoonCake, Where_SourceSink.Event);
        });
        if (!isClaimed) HomeWays.TellNotYet();
    }

    /// <summary>The video may end after the player has turned to another cake.</summary>
    public void OnClickAds()
    {
        if (!MayAct()) return;
        var (festival, rarity) = (wrapper, indexCake);
        // Asked before the video, so that none is watched in vain, and once more through
        // ReduceCookTime afterwards, since the cake may have finished meanwhile.
        if (festival.GetMoonCakeState(rarity).State != WrapperMidAutumn2023.COOKING) HomeWays.TellNotYet();
        else this.ShowAds(() =>
        {
            if (!festival.ReduceCookTime(rarity)) HomeWays.TellNotYet();
        }, nameof(LocationClickVideo.CakeMidAutumn));
    }

    /// <summary>A cake that is done when the player says yes costs nothing: it can be claimed as usual.</summary>
    public void OnClickClaimNow()
    {
        // Both are copied because the sale asks the player first, and indexCake could change
        // before the answer.
        var (festival, rarity) = (wrapper, indexCake);
        new EventSale(EventSale.Gem, receipt =>
        {
            if (festival.ClaimMoonCakeNow(rarity)) receipt.Claim(new[] { CakeOf(rarity) }, Why_SourceSink.CookingMoonCake, Where_SourceSink.Event);
        })
        {
            // IsOpen needs time left and a stage other than FREE: (120, COOKING) is open, (0,
            // COOKING) is not, as that cake can be claimed without gems.
            Event = festival, Price = WrapperMidAutumn2023.GEM_CLAIM_CAKE_NOW[rarity], Asks = true,
            GemReason = (Why_SourceSink.CookingMoonCake, Where_SourceSink.Event, ""),
            IsOpen = () => festival.GetMoonCakeState(rarity) is (> 0, not WrapperMidAutumn2023.FREE),
        }.Buy(typeof(PopupMidAutumn2023));
    }

    /// <summary>
    /// TellsEnd comes second, so the player hears about the end of the festival only for a press
    /// that would have counted.
    /// </summary>
    private static bool MayAct() => EventScreens.MayActIn<PopupMidAutumn2023>() && !EventScreens.TellsEnd(wrapper);

    private static RewardInfo CakeOf(int rarity) => new(itemCake[rarity], 1);

    private void Select(int rarity)
    {
        if (MayAct() && rarity != indexCake) Choose(rarity, hasTween: true);
    }

    private void Choose(int rarity, bool hasTween)
    {
        // Set before the refresh, because Show reads the cake from here.
        indexCake = rarity;
        foreach (var (i, button) in bCake.Index()) button.Selected = i == rarity;
        // The marker moves under the chosen button without keeping its place on screen; the next
        // line then sets its position relative to that button.
        select.SetParent(bCake[rarity].Object, keepWorldPlace: false);
        (select.LocalPosition, select.LocalScale, select.IndexInParent) = (new(-2, -6), Vector2.One, 0);
        sCake.Sprite = sCakeFade.Sprite = CakeName[rarity];
        (sMaterial.Sprite, infoMaterial.type) = (MaterialName[rarity], itemMaterial[rarity]);
        if (hasTween) tween?.Restart();
        // Forgets the old cake's layout, so that if the new one is baking its buttons part from
        // the middle again.
        _isApart = false;
        Refresh();
    }

    private void Show(WrapperMidAutumn2023 season)
    {
        state = season.GetMoonCakeState(indexCake);
        var (condition, isFree, isBaking) = (WrapperMidAutumn2023.ConditionCooking[indexCake], state.State == WrapperMidAutumn2023.FREE, state.Remaining > 0);
        foreach (var (rarity, label) in lCake.Index()) label.Text = CalculatePower.FormatNumber(season.client.moonCakes[rarity], "0.0");
        // The basic materials fill the first labels and the dough the last, so lMaterial needs one
        // label more than there are basic materials.
        for (var i = 0; i < season.client.basicMaterials.Length; i++)
            lMaterial[i].Text = PelloGeneralExtension.ShowMaterial(season.client.basicMaterials[i], condition[i]);
        lMaterial[^1].Text = PelloGeneralExtension.ShowMaterial(season.client.uniqueMaterials[indexCake], 1);

        // Time left alone isn't enough for a video: the stage must be COOKING, the same condition
        // OnClickAds checks.
        var canSpeedUp = isBaking && state.State == WrapperMidAutumn2023.COOKING;
        btnCook.Object.Active = isFree;
        btnClaim.Object.Active = !isFree;
        btnClaimNow.Object.Active = !isFree && isBaking;
        btnAds.Object.Active = canSpeedUp;
        // Each Show starts its own countdown if one is needed, so the old one is stopped first;
        // otherwise two would write to lTime.
        _timer?.Stop();
        // Only on the change to baking, and before the slides below, which need the middle as
        // their starting point.
        if (isBaking && !_isApart) PartButtons();
        _isApart = isBaking;
        if (isFree)
        {
            // Only the picture tells whether the materials suffice; the button stays clickable and
            // OnClickCook explains a refusal.
            btnCook.Sprite = season.CheckMaterialCake(indexCake) ? CanMake : CannotMake;
            Slide(btnCook, 0);
            return;
        }

        var price = WrapperMidAutumn2023.GEM_CLAIM_CAKE_NOW[indexCake];
        lSpeedUp.Text = "-" + WrapperMidAutumn2023.SecondsOfVideo(indexCake).ToTime("mm:ss");
        (btnClaim.Sprite, btnClaimNow.Sprite) = (!isBaking || canSpeedUp ? CanMake : CannotMake, CacheGame.GetTotalGem() < price ? CannotHurry : CanHurry);
        lGem.Number = price;
        lTime.Object.LocalPosition = lTime.Object.LocalPosition with { X = canSpeedUp ? BesideVideo : 0 };
        if (isBaking) _timer = Run(CountDown(season, indexCake));
        else lTime.Text = ScriptLocalization.claim;
        // Claim shares the row with the gem button while baking (-144 and 144) and returns to the
        // middle once the cake is done.
        Slide(btnClaim, isBaking ? -Aside : 0);
        if (isBaking) Slide(btnClaimNow, Aside);
    }

    /// <summary>The two of a baking cake slide out of the middle, and that of the next free one comes back to it.</summary>
    private void PartButtons()
    {
        foreach (var (button, x) in new[] { (btnCook, -Aside), (btnClaim, 0), (btnClaimNow, 0) })
            button.Object.LocalPosition = button.Object.LocalPosition with { X = x };
    }

    private static void Slide(Button button, float x)
    {
        // Show runs often, so a button already in place gets no new movement.
        if (button.Object.LocalPosition.X != x) _ = button.Object.MoveLocalTo(button.Object.LocalPosition with { X = x }, SecondsToMove).Real();
    }

    private IEnumerator CountDown(WrapperMidAutumn2023 season, int rarity)
    {
        // The time left is read anew at each step instead of being counted down, so a wait
        // shortened by a video shows within a second. From 3600 seconds up the hours are shown;
        // 3599 has minutes and seconds only.
        for (; season.GetMoonCakeState(rarity).Remaining is > 0 and var left;)
        {
            lTime.Text = left.ToTime(left < SecondsOfHour ? "mm:ss" : "hh:mm:ss");
            yield return Wait.RealSeconds(1);
        }

        // At zero the page is redrawn, which swaps the countdown for the word to claim.
        Refresh();
    }
}
