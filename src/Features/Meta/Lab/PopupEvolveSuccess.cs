/*
 * Shows the celebration for a gain in the hangar, then lets a pending offer follow it. Show has
 * Present choose the pictures for the stage, writes the texts and opens the popup. The offer is
 * held in static state, itemshop and iapPopup, so it can be set without an instance at hand.
 * Closing through OnClickBtnBack starts IEOpenIAPPack, which takes the offer out of that state and
 * opens its popup.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Celebrates a new ship, drone or wing, or a new rank. An offer that came of it waits until this is over.</summary>
public sealed partial class PopupEvolveSuccess : BasePopup<PopupEvolveSuccess>, IConfirm
{
    private const int LevelWithoutOffers = 6;

    private static readonly PerAccount<ItemShop?> Pending = new(() => null);

    public RevealStage Stage = null!;
    public Label lName = null!, lMessage = null!, lNumStar = null!;
    [SoundName] public string audioGiveReward = RevealStage.Fanfare;

    public enum CongraType { NewItem = 0, NewRank = 1 }

    public static ItemShop? itemshop { get => Pending.Value; set => Pending.Value = value; }

    /// <summary>The popup that sells it.</summary>
    public static Type? iapPopup { get; set; }

    public static IEnumerator IEOpenIAPPack()
    {
        // Both are copied and cleared before the yield, so one offer opens at most once. An offer
        // that is no longer active is dropped in the same way.
        var (offer, popup) = (itemshop, iapPopup);
        (itemshop, iapPopup) = (null, null);
        if (offer?.IsActive() == true && popup != null) yield return SCIAPPackTrigger.Show(popup, offer);
    }

    /// <summary>Over the hangar, or in place of the lab.</summary>
    public void Show(HangarShelf shelf, int type, int star, CongraType congraType)
    {
        Present(shelf, type, star.ToRank(), congraType);
        (lName.Text, lNumStar.Number) = (shelf.NameOf(type), star);
        lMessage.Term = $"panel_congrat_new_{(congraType == CongraType.NewRank ? "rank_" : "")}{shelf.Pick("aircraft", "drone", "wing")}";
        if (PopupStageManager.isTop(typeof(PopupSquad)) || PopupStack.PopupStackCount < 2) ShowPopup();
        else ShowPopupReplace(canBack: false);
    }

    /// <summary>A rank's old look becomes the new one, two that merge fly into each other.</summary>
    private void Present(HangarShelf shelf, int type, Rank rank, CongraType congraType)
    {
        var (unit, picture) = (new HangarUnit(shelf.Pick(ItemTypeEnum.Aircraft, ItemTypeEnum.Drone, ItemTypeEnum.Wing), type), shelf.PictureOf(type, rank));
        // The rank passed in is already the new one, so rank - 1 gives the old picture. For a new
        // item, exactly two children mean a merge; null or any other count shows the item alone.
        if (congraType == CongraType.NewRank) Stage.Show(Worth.Of(rank), unit, rank, picture, shelf.PictureOf(type, rank - 1));
        else if (TierLab.GetChild(shelf, type) is [var one, var other])
            Stage.Show(new(Worth.Immortal), unit, rank, picture, shelf.PictureOf(one, shelf.RankOf(one)), shelf.PictureOf(other, shelf.RankOf(other)));
        else Stage.Show(new(Worth.Legendary), unit, rank, picture);
    }

    public override IEnumerator OnShowPopup()
    {
        Sound.Play(audioGiveReward);
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, 1, subtrahend: 2));
    }

    public void Confirm() => OnClickBtnBack();

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        base.OnClickBtnBack();
        // Both halves of the offer must be set. When the best level is 6 they are left in place,
        // so a later close can still open them.
        if (HomeWays.BestLevel != LevelWithoutOffers && iapPopup != null && itemshop != null) Chain.Start().Play(IEOpenIAPPack());
    }
}
