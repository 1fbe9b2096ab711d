/*
 * Offers the packs of the pass that the player does not own yet, and closes itself once the
 * advance is bought. Opening it draws the offers and starts following the season's end. Each
 * purchase callback marks the pass as bought, and PassNews.Bought makes ShowOffers choose again
 * from the new state.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Sells the premium track and the advance.</summary>
public sealed class Popup_HBP_BuyAdvance : SimplePopup<Popup_HBP_BuyAdvance>
{
    private const float HeightForOne = 528, HeightForBoth = 904;

    public Picture Frame = null!;
    public HBP_UI_Unlock_Behaviour basic = null!, premium = null!;
    public Table grid = null!;
    public Label lEndIn = null!;

    private readonly ScheduleWatch _end = new();

    protected override void OnEnable()
    {
        if (HomeBattlePass.Current is not { } pass) return;

        ShowSeason(pass);
        Listen(PassNews.Bought, _ => ShowOffers(pass));
        Listen(PassNews.Arrived, _ => ShowSeason(pass));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _end.Drop();
    }

    private void ShowSeason(HomeBattlePass pass)
    {
        ShowOffers(pass);
        _end.Follow(HomeBattlePass.GetTag("end_in"), seconds => lEndIn.Text = ScriptLocalization.end_in.WithTime(seconds));
    }

    private void ShowOffers(HomeBattlePass pass)
    {
        if (pass.BuyAdvance)
        {
            Run(Close());
            return;
        }

        // Without premium both slots sell: premium alone, or the advance that includes it. With
        // premium the first slot gets no pack and the second sells the upgrade.
        basic.Set(pass.BuyPremium ? null : pass.PremiumPack, () => pass.SetBuyPremium(true));
        premium.Set(pass.BuyPremium ? pass.UpgradePack : pass.AdvancePack, () =>
        {
            // Whoever buys the advance directly gets premium too, and gets it first; an upgrade
            // finds it set already.
            if (!pass.BuyPremium) pass.SetBuyPremium(false);
            pass.SetBuyAdvance(true);
        });
        Frame.Size = Frame.Size with { Y = pass.BuyPremium ? HeightForOne : HeightForBoth };
        grid.Arrange();
    }

    // The store's dialog may still be on its way out.
    private IEnumerator Close()
    {
        // Going back waits until this popup is on top again.
        yield return Wait.Until(() => PopupStageManager.isTop(typeof(Popup_HBP_BuyAdvance)));
        OnClickBtnBack();
    }
}
