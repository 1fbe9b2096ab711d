/*
 * Shows the perks of the upgrade event's three favourites, each as a list of steps with a
 * threshold and a percentage. UpgradePerkTab turns the event's perk rows into DataItemPerk entries
 * and wraps each in an ItemUpgradePerk. The list calls Handle on these to fill a pooled
 * UIItemUpgradePerk with texts, icons and state. Steps are measured by the favourite's level, or
 * by its stars for the second card, and the highest step reached also shows the total.
 */
using System.Globalization;
using Lindro;

namespace Quorvel.Game.Events;

/// <summary>The three favourites of the event, each over the list of its perks.</summary>
public sealed class UI_Upgrade_Perk : UpgradeView
{
    public HangarItem[] item = [];

    protected override void Refresh(bool isFirst)
    {
        // Kinds are numbered from 1, so the cell at index 0 shows kind 1, the ship.
        foreach (var (i, cell) in item.Index()) Show(cell, i + 1, WrapperUpgrade.PerkTypeOf(i + 1));
    }
}

/// <summary>The perks of one favourite. They are read from the table that acts in the game, so the two cannot differ.</summary>
public sealed class UpgradePerkTab : UpgradeView
{
    /// <summary>Ship 1, drone 2, wing 3.</summary>
    public int Kind = SCUpgradeEvent.AIRCRAFT;

    public InfiniteList list = null!;

    /// <summary>
    /// GetItemFinal searches this list, so Refresh must fill it before it builds the cells.
    /// </summary>
    private List<DataItemPerk> lsPerkDataItem = [];

    /// <summary>The highest threshold of a perk that is reached; 0 for none.</summary>
    public int GetItemFinal(string key, int value) =>
        lsPerkDataItem.Where(row => row.key == key && row.level <= value).Select(row => row.level).DefaultIfEmpty().Max();

    protected override void Refresh(bool isFirst)
    {
        // The rows are built when the view is enabled; later news of the event leaves them as they
        // are.
        if (!isFirst) return;
        var type = WrapperUpgrade.PerkTypeOf(Kind);
        var (level, star) = (WrapperUpgrade.ScoreOf(Kind, SCUpgradeEvent.LEVEL, type), WrapperUpgrade.ScoreOf(Kind, SCUpgradeEvent.STAR, type));
        // Rows of the second card show only under their own kind and while event cards are taken.
        // Rows with other keys are listed under each kind.
        var rows = wrapper.perkData.Where(row => row.key != WrapperUpgrade.SecondCard || (row.type == Kind && WrapperUpgrade.TakesEventCards));
        lsPerkDataItem = [.. rows.Select(row => new DataItemPerk
        {
            level = row.levelOrStar, key = row.key, nameCard = WrapperUpgrade.PerkNames[Kind - 1], percentBonus = row.percent,
            percentBase = row.key == WrapperUpgrade.SecondCard ? wrapper.PercentOfSecondCard : wrapper.GetPerkPercentLevel(Kind, type, row.key),
        })];
        // The second card is measured by stars, the rest by level. With steps at 10, 20 and 30 and
        // a level of 25, GetItemFinal gives 20, so that row tells the total. At level 5 it gives
        // 0, and none of them does.
        list.itemData =
            [.. lsPerkDataItem.Select(row => new ItemUpgradePerk(row, level, star,
                row.level == GetItemFinal(row.key, row.key == WrapperUpgrade.SecondCard ? star : level)))];
        list.Init(0);
    }
}

/// <summary>One step of a perk; the highest that is reached also tells the sum.</summary>
public sealed class ItemUpgradePerk(DataItemPerk data, int level, int star, bool isFinal) : IHandleItem<InfiniteList>
{
    /// <summary>
    /// Kinds from this one on are measured by stars, those below it by level.
    /// </summary>
    public const int ByStars = 2;

    public static string PercentText(float total, float bonus, bool isFinal)
    {
        // Core has to be named here, because this method hides the class of the same name.
        var (own, sum) = (Core.PercentText.Of($"{bonus}"), Core.PercentText.Of($"{total}"));
        // Both spellings of the placeholder are filled, so a translation may use either.
        return $" +{own}".MakeColor("FF8F00")
            + (isFinal ? $" ({ScriptLocalization.label_total.Replace("%{number}", sum).Replace("%{numer}", sum)})".MakeColor("90DB3E") : "");
    }

    public UIInfinityItem Handle(InfiniteList list)
    {
        var card = (ItemTypeEnum)WrapperUpgrade.PERK[data.nameCard].Card;
        var name = (HangarUnit.OfCard(card)?.Name ?? data.nameCard).MakeColor("FFDE75");
        // A key that is not listed gets no mode, which leaves the description empty and hides the
        // second icon.
        var (kind, mode) = data.key switch
        {
            WrapperUpgrade.InChests => (0, "UI5_icon_InOpenchest"),
            WrapperUpgrade.InCampaign => (1, "UI5_icon_Incampaign"),
            WrapperUpgrade.SecondCard => (ByStars, "UI5_icon_Incampaign"),
            _ => (0, ""),
        };
        var description = mode.Length == 0 ? "" : LocalizationManager.GetTranslation(data.key).Replace("%{name_card}", name);
        // The view comes from the pool and may have shown another row before, so its texts, icons
        // and state are all set anew.
        var view = ((UIItemUpgradePerk)list.OutItemPool()).SetText(data.level, description, PercentText(data.percentBase, data.percentBonus, isFinal))
            .SetType(kind)
            .SetIconItem(kind == ByStars ? "UI5_Event_ZeziRuvuzed_Card" : QuorvelMail.GetSpriteName((int)card, 0)).SetIconMode(mode);
        view.SetState(kind, level, star, data.level, isFinal);
        return view;
    }
}

public sealed class UIItemUpgradePerk : UIInfinityItem
{
    private const float AlphaUnlit = 0.3f;

    private static readonly Colour FinalTint = new(1, 0.86f, 0.48f);

    public Label lLevelOrStar = null!, lDes = null!, lPercent = null!;
    public Picture lLeftActive = null!, lLeftDeActive = null!, lRightActive = null!, lRightDeActive = null!;
    public Widget gStar = null!, gLevel = null!;

    /// <summary>The card, and where it is found.</summary>
    public Picture[] sItem = [];

    public SceneObject fx_light = null!;

    public UIItemUpgradePerk SetText(int levelOrStar, string description, string percent)
    {
        (lLevelOrStar.Number, lDes.Text, lPercent.Text) = (levelOrStar, description, percent);
        return this;
    }

    public UIItemUpgradePerk SetType(int kind)
    {
        // One assignment switches the pair: the star shows from kind 2 on, the level otherwise,
        // and never both.
        gLevel.Object.Active = !(gStar.Object.Active = kind >= ItemUpgradePerk.ByStars);
        return this;
    }

    public UIItemUpgradePerk SetIconItem(string sprite) => SetIcon(sItem[0], sprite);

    public UIItemUpgradePerk SetIconMode(string sprite) => SetIcon(sItem[1], sprite);

    public void SetState(int kind, int level, int star, int threshold, bool isFinal)
    {
        // A step is lit as soon as its threshold is met, so level 20 lights the step at 20. Lower
        // steps stay lit too, but the light effect and the tint mark the final one.
        var isLit = (kind >= ItemUpgradePerk.ByStars ? star : level) >= threshold;
        lLeftActive.Object.Active = lRightActive.Object.Active = isLit;
        lLeftDeActive.Object.Active = lRightDeActive.Object.Active = !isLit;
        foreach (var part in (Widget[])[lDes, lLevelOrStar, lPercent, gStar, gLevel, .. sItem]) part.Alpha = isLit ? 1 : AlphaUnlit;
        (fx_light.Active, lRightActive.Tint) = (isFinal, isFinal ? FinalTint : Colour.White);
    }

    private UIItemUpgradePerk SetIcon(Picture icon, string sprite)
    {
        // The assignment is also the test: an empty name hides the icon and leaves its old sprite
        // in place, unseen.
        if (icon.Object.Active = sprite.Length > 0) icon.Sprite = sprite;
        return this;
    }
}
