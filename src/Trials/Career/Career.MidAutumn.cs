using MidAutumn2023;
using Simple;

namespace Quorvel.Game.Flow;

// What somebody does with the Mid-Autumn festival who comes every day and buys nothing.
public sealed partial class Career
{
    private const int Ship = 0;

    private static WrapperMidAutumn2023 Festival => Center.Instance.Get<WrapperMidAutumn2023>()!;

    /// <summary>Claims missions and cakes, burns all fire, fills the oven with the best that he can bake, and trades for the ship.</summary>
    public void ClaimFestival()
    {
        Visit<PopupMidAutumnMission>(() => Festival.Mission == 0, IsReadyGoal);
        while (Festival.Fire is > 0 and var fires)
            VisitMoonCakes("lantern", () => Festival.Fire < fires,
                control => control.Widget is OrrinLibs.UICheckBox { Enable: false } || control.Calls(nameof(UIMidAutumnLantern.OnClickBurn)));
        for (var rarity = WrapperMidAutumn2023.Rarities - 1; rarity >= 0; rarity--)
        {
            var cake = rarity;
            VisitMoonCakes("oven", () => Festival.GetMoonCakeState(cake) is (_, WrapperMidAutumn2023.FREE) or (> 0, _),
                control => IsOfOven(control, cake, nameof(UIMidAutumnCake.OnClickClaim)));
            if (Festival.CheckMaterialCake(cake))
                VisitMoonCakes("oven", () => Festival.GetMoonCakeState(cake).State != WrapperMidAutumn2023.FREE,
                    control => IsOfOven(control, cake, nameof(UIMidAutumnCake.OnClickCook)));
        }

        if (Festival.CheckConditionExchange(Ship, out _) == WrapperMidAutumn2023.Exchanged)
            VisitMoonCakes("exchange", () => Festival.TimeExchangeAircraft > 0,
                control => control.Widget.Object.GetInParent<ElementExchangeMidAutumn>() is { IndexPack: Ship }
                    && control.Calls(nameof(ElementExchangeMidAutumn.OnClickBuy)));
    }

    /// <summary>First the cake is chosen, then the button does what it says.</summary>
    private static bool IsOfOven(ScreenControl control, int cake, string method) =>
        control.Widget.Object.GetInParent<UIMidAutumnCake>() is { } oven
            && (oven.bCake[cake].Selected ? control.Calls(method) : control.Widget == oven.bCake[cake]);

    private void VisitMoonCakes(string page, Func<bool> isDone, Predicate<ScreenControl> isWanted) =>
        VisitFestival<PopupMidAutumn2023>(page, isDone, control => control.Calls(nameof(SpeechBubble.DisplayNextSentence)) || isWanted(control));
}
