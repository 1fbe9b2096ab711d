using System.Collections;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>One tab of the hangar: the screen hands it everything that depends on the kind of the chosen item.</summary>
public abstract class PopupSquadLogic : Behaviour
{
    public const string PlainFrame = SpriteNameConst.NORMAL_BG_ACTIVE;

    private const float SecondsBeforePack = 0.5f;

    public PopupSquad popup = null!;

    /// <summary>Put on the tab's slot while that is the selected one.</summary>
    public SceneObject selectedFX = null!;

    /// <summary>The term for what its list is ordered by.</summary>
    public abstract string OrderTerm { get; }

    protected PopupSquad.OpenFrom OpenFrom => popup.OpenType;

    protected int SquadIndex => popup.SquadIndex;

    protected SquadData Squad => popup.EditedSquad;

    protected static Tutorial? Lessons => Center.Instance.Get<NewUserTut>();

    /// <summary>Of the offers on sale that bring gold, or else energy, those whose key has the first word that any has.</summary>
    public static List<ItemShop>? GetUpgradePack(bool isGold, params string[] priorities)
    {
        if (PopupRegistry.Current?.IsActivePopup<PopupUpgradePack>() == true) return null;
        var wanted = isGold ? ItemTypeEnum.Gold : ItemTypeEnum.Energy;
        var offers = IAPPackManager.Instance.listUpgrade.Where(offer => offer.IsActive() && offer.remainTime > 0
            && offer.rewards.Any(reward => (ItemTypeEnum)reward == wanted));
        return priorities.Select(word => offers.Where(offer => offer.key.Contains(word, StringComparison.Ordinal)).ToList())
            .FirstOrDefault(found => found.Count > 0);
    }

    public static void ShowUpgradePack(List<ItemShop> pack, ItemTypeEnum lacks) =>
        ReuseFunctions.NotiBuyResources(() => Chain.Start().Play(IEWaitForShowUpgrade(pack[0])), lacks: lacks);

    public abstract void Activate(List<HangarItem> cells);

    public abstract void Deactivate();

    public abstract void OnChangeSquad();

    public abstract void ChangeCustomSort();

    public abstract void OnChoseHangarItem(ref ISelectable? selected, HangarItem cell, HangarInfoBar infoBar);

    public abstract void LoadInfoBar(HangarInfoBar infoBar, HangarItem cell);

    public abstract void ClickBtnUpgradeLeft(HangarItem cell);

    public abstract void ClickBtnUpgradeRight(HangarItem cell, HangarInfoBar infoBar);

    /// <summary>The right button would raise it by a level, and nothing else.</summary>
    public virtual bool CanRaise(HangarItem cell) => false;

    public abstract void ClickBtnEquip(HangarItem cell, HangarInfoBar infoBar);

    /// <summary>The squad as it would be with that item.</summary>
    public abstract SquadData Preview(HangarItem cell);

    /// <summary>Turns an item's type and a star into a skill's text; none where there are no skills.</summary>
    public virtual Func<int, int, string>? GetSkillInfoFunc() => null;

    public virtual void OnSetSelected(Picture sprite, Rank rank) => sprite.Sprite = PlainFrame;

    /// <summary>What is only being looked at stands pale in its slot.</summary>
    protected static void EquipUI(HangarInfoBar infoBar, bool isEquipped, ISelectable slot)
    {
        infoBar.ShowEquipped(isEquipped);
        slot.ShowEquipped(isEquipped);
    }

    protected void Select(ref ISelectable? selected, ISelectable slot)
    {
        if (slot.IsSelected) return;
        selected?.SetDeselected();
        (selected = slot).SetSelected(selectedFX);
    }

    private static IEnumerator IEWaitForShowUpgrade(ItemShop offer)
    {
        yield return Wait.RealSeconds(SecondsBeforePack);
        while (PopupStageManager.isWaiting) yield return null;
        if (!PopupStageManager.isTop(typeof(PopupNotice))) yield break;
        if (OfferPopups.Prepare(nameof(PopupUpgradePack), offer) is { } pack) pack.ShowPopupReplace(canBack: false);
        // It has ended while the question was open.
        else PopupStack.Peek()!.OnClickBtnBack();
    }
}
