using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Celebrates a new ship, drone or wing, or a new rank. An offer that came of it waits until this is over.</summary>
public sealed partial class PopupEvolveSuccess : BasePopup<PopupEvolveSuccess>, IConfirm
{
    private const int LevelOfEvolveLesson = 6;

    private static readonly PerAccount<ItemShop?> Pending = new(() => null);

    public UISpriteAnimation2 sHangar = null!;
    public Label lName = null!, lMessage = null!, lNumStar = null!;
    [SoundName] public string audioGiveReward = "GetReward";

    public enum CongraType { NewItem = 0, NewRank = 1 }

    public static ItemShop? itemshop { get => Pending.Value; set => Pending.Value = value; }

    /// <summary>The popup that sells it.</summary>
    public static Type? iapPopup { get; set; }

    public static IEnumerator IEOpenIAPPack()
    {
        var (offer, popup) = (itemshop, iapPopup);
        (itemshop, iapPopup) = (null, null);
        if (offer?.IsActive() == true && popup != null) yield return SCIAPPackTrigger.Show(popup, offer);
    }

    /// <summary>Over the hangar, or in place of the lab.</summary>
    public void Show(HangarShelf shelf, int type, int star, CongraType congraType)
    {
        sHangar.Play(shelf.FramesOf(type, star.ToRank()));
        (lName.Text, lNumStar.Number) = (shelf.NameOf(type), star);
        lMessage.Term = $"panel_congrat_new_{(congraType == CongraType.NewRank ? "rank_" : "")}{shelf.Pick("aircraft", "drone", "wing")}";
        if (PopupStageManager.isTop(typeof(PopupSquad)) || PopupStack.PopupStackCount < 2) ShowPopup();
        else ShowPopupReplace(canBack: false);
    }

    public override IEnumerator OnShowPopup()
    {
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, 1, subtrahend: 2));
        Sound.Play(audioGiveReward);
    }

    public void Confirm() => OnClickBtnBack();

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        base.OnClickBtnBack();
        if (HomeWays.BestLevel != LevelOfEvolveLesson && iapPopup != null && itemshop != null) Chain.Start().Play(IEOpenIAPPack());
    }
}
