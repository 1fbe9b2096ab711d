/*
 * Fills the lines that tell what an item's next rank brings: a higher level cap, the next skill,
 * or the bonus a ship gives to its merged one. Init reads the present rank from the shelf and
 * looks one rank ahead, so it has to run again once the rank has changed.
 */
namespace Quorvel.Game.Meta;

/// <summary>One line on what the next rank brings.</summary>
public abstract class LabLabel : Behaviour
{
    public Label label = null!;

    public abstract void Init(HangarShelf shelf, int type);
}

public sealed class LabLabel_Level : LabLabel
{
    public override void Init(HangarShelf shelf, int type) =>
        label.Text = ScriptLocalization.popup_evolve_maximum_upgrade_des.Replace("%{number}",
            LabConditionText.Coloured($"{shelf.RowOf(shelf.RankOf(type) + 1).HighestLevel}", true));
}

public sealed class LabLabel_SkillNext : LabLabel
{
    public Picture sSkill = null!;

    public override void Init(HangarShelf shelf, int type)
    {
        var next = shelf.RankOf(type) + 1;
        // Hidden only for a ship outside tier 1 whose next rank is X6 or higher. Text and picture
        // are filled in even then.
        Object.Active = shelf != HangarShelf.Ships || shelf.TierOf(type) == 1 || next < Rank.X6;
        (label.Text, sSkill.Sprite) = (SkillInfoDescription.Of(shelf)(type, next.ToStar()), $"Skill_{HangarValue.SkillIndex(shelf, type, next)}");
    }
}

/// <summary>What a ship's ranks above SSS give to the one that is merged from it.</summary>
public sealed class LabLabel_AutoSkill : LabLabel
{
    public Picture sAutoSkill = null!;

    public override void Init(HangarShelf shelf, int type)
    {
        // The present rank decides whether the line shows, but the bonus is that of the next: a
        // ship at SSS shows what the rank after SSS gives. Without a parent the line is hidden.
        var merged = shelf == HangarShelf.Ships && shelf.RankOf(type) >= Rank.SSS ? TierLab.GetParent(shelf, type) : null;
        Object.Active = merged != null;
        if (merged == null) return;
        sAutoSkill.Sprite = $"Skill_{AircraftSheetSource.Get(type).skill_auto[0]}";
        label.Text =
            $"{shelf.NameOf(merged.Value)} "
            + $"+{PercentText.Of(TierLab.BonusPercentOf(shelf.RankOf(type) + 1))} {LocalizationManager.Lower(ScriptLocalization.power)}";
    }
}
