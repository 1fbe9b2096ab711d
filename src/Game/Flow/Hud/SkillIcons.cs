namespace Quorvel.Game.Flow;

/// <summary>The pictures on the skill buttons.</summary>
public static class SkillIcons
{
    private const string Unknown = "sign_bolt";

    private static readonly int[] ShipSkills = [9, 10, 11, 0, 0, 12, 13, 19, 21, 31, 46, 70, 84, 86, 113, 116, 119, 122, 125, 128, 160, 166, 172, 163, 169, 175];

    private static readonly int[] WingSkills = [23, 24, 29, 43, 48, 72, 77, 131, 132, 133, 134, 135, 148, 149, 150, 151, 152, 153, 136, 142, 154, 137, 143, 155];

    public static string NameSpriteSkillButton(AircraftTypeEnum ship) => Of(ShipSkills, (int)ship);

    public static string NameSpriteWingSkill(WingTypeEnum wing) => Of(WingSkills, (int)wing);

    private static string Of(int[] skills, int type) => type < 1 || type > skills.Length || skills[type - 1] == 0 ? Unknown : $"Skill_{skills[type - 1]}";
}
