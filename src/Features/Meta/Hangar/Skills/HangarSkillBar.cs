/*
 * Fills one row of skill cells for the ship, drone or wing that is shown. Each public Load method
 * first switches the auto skill on or off, then passes its own skill lookup through Load to SetUI,
 * which turns the item's rank into icons, locks and level badges. The same cells serve all three
 * kinds, so whatever differs between kinds is set again on every load.
 */
namespace Quorvel.Game.Meta;

/// <summary>The skills of the chosen ship, drone or wing in a row, locked and levelled by its rank.</summary>
public sealed class HangarSkillBar : Behaviour
{
    private const float SecondsToGlide = 0.1f;
    /// <summary>
    /// Index into passiveSkills, which starts at rank B, so rank S is cell 2.
    /// </summary>
    private const int CellOfSecondGun = Rank.S - Rank.B;

    public Grid grid = null!;
    public ActiveSkillItem activeSkill = null!;
    public AutoSkillItem autoSkill = null!;

    /// <summary>From rank B up.</summary>
    public PassiveSkillItem[] passiveSkills = [];

    public void LoadAircraftSkills(HangarItem item)
    {
        AutoSkillOn();
        autoSkill.SetBackground(1);
        autoSkill.SetIcon(AircraftSheetSource.Get(item.EnumType).skill_auto[0]);
        // A merged ship, of a tier above 1, passes 0, which hides the badge. Others show level 2
        // from rank X and level 1 below it.
        autoSkill.SetLevel(HangarShelf.Ships.TierOf(item.EnumType) > 1 ? 0 : item.StarNumber.ToRank() >= Rank.X ? 2 : 1);
        autoSkill.SetLocked(!item.IsUnlocked);
        Load(item, HangarValue.GetAircraftSkillIndex, HangarSkillItem.TypeSkillItem.ActiveSkill, frameOfRankS: 6);
    }

    public void LoadDroneSkills(HangarItem item)
    {
        AutoSkillOff();
        Load(item, HangarValue.GetWingmanSkillIndex, HangarSkillItem.TypeSkillItem.PassiveSkill, frameOfRankS: 1);
    }

    public void LoadWingSkills(HangarItem item)
    {
        AutoSkillOff();
        Load(item, HangarValue.GetWingSkillIndex, HangarSkillItem.TypeSkillItem.ActiveSkill, frameOfRankS: 1);
    }

    /// <summary>
    /// Sets a narrower cell to make room for the auto skill. It runs before Load, so that the glide
    /// in SetUI already uses the new width.
    /// </summary>
    public void AutoSkillOn() => (autoSkill.Object.Active, grid.Cell.X) = (true, 86);

    public void AutoSkillOff() => (autoSkill.Object.Active, grid.Cell.X) = (false, 92);

    /// <summary>The ranks B to X open the passive skills one by one; the next six raise them.</summary>
    public void SetUI(int type, int firstSkill, Rank rank, Func<int, Rank, int> skillOf, bool isLocked, string firstFrame)
    {
        activeSkill.SetBG(firstFrame);
        activeSkill.SetIcon(firstSkill);
        activeSkill.SetLocked(isLocked);
        for (var i = 0; i < passiveSkills.Length; i++)
        {
            // Adding six before the division makes a cell's own rank level 1 and six ranks later
            // level 2. For cell 0, rank C gives 5 / 6 = 0, B gives 6 / 6 = 1 and the first rank
            // after X gives 12 / 6 = 2.
            var level = isLocked ? 0 : (rank - Rank.B - i + HangarSkillItem.StarsALevel) / HangarSkillItem.StarsALevel;
            passiveSkills[i].SetIcon(skillOf(type, Rank.B + i));
            passiveSkills[i].SetLocked(level < 1);
            if (level >= 1) passiveSkills[i].SetLevel(level);
        }

        if (InPlay) grid.Glide(SecondsToGlide);
    }

    private void Load(HangarItem item, Func<int, Rank, int> skillOf, HangarSkillItem.TypeSkillItem first, int frameOfRankS)
    {
        var frame = first == HangarSkillItem.TypeSkillItem.ActiveSkill ? "Skill_Active_Frame_1" : "Skill_Passive_Auto_Frame_1";
        SetUI(item.EnumType, skillOf(item.EnumType, Rank.C), item.StarNumber.ToRank(), skillOf, !item.IsUnlocked, frame);
        passiveSkills[CellOfSecondGun].SetBackground(frameOfRankS);
        // ShowInfo takes the title from this, so a drone's first skill is announced as passive.
        activeSkill.typeSkillItem = first;
    }
}
