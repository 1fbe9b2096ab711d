namespace Quorvel.Game.Flow;

/// <summary>The pictures on the skill buttons.</summary>
public static class SkillIcons
{
    public static string NameSpriteSkillButton(AircraftTypeEnum ship) => Of(AircraftSheetSource.Get((int)ship).skill_rank_c);

    public static string NameSpriteWingSkill(WingTypeEnum wing) => Of(WingSheetSource.Get((int)wing).skill_rank_c);

    // The skill's number in the tables, so that the button shows what the hangar showed.
    private static string Of(int[] firstSkill) => $"Skill_{firstSkill[0]}";
}
