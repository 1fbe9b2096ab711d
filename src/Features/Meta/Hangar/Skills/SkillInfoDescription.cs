namespace Quorvel.Game.Meta;

/// <summary>Puts the numbers of a skill into its text.</summary>
public static class SkillInfoDescription
{
    /// <summary>Any star without a skill of its own tells the last one.</summary>
    public static string GetAircraftSkillDes(int type, int starNumber) =>
        Describe(HangarShelf.Ships, type, HasSkill(starNumber) ? starNumber : Rank.X6.ToStar());

    public static string GetWingmanSkillDes(int type, int starNumber) => Describe(HangarShelf.Drones, type, starNumber);

    public static string GetWingSkillDes(int type, int starNumber) => Describe(HangarShelf.Wings, type, starNumber);

    /// <summary>The one of the three that tells of this kind.</summary>
    public static Func<int, int, string> Of(HangarShelf shelf) => shelf.Pick<Func<int, int, string>>(GetAircraftSkillDes, GetWingmanSkillDes, GetWingSkillDes);

    public static string GetAircraftAutoSkill(int type) => SkillDes(AircraftSheetSource.Get(type).skill_auto);

    public static string GetSkillLocalization(int skill) => LocalizationManager.GetTranslation($"info_skill_{skill}");

    /// <summary>The skill's number comes first. A later number below 1 stands for the name of another skill.</summary>
    public static string SkillDes(int[] numbers)
    {
        var text = GetSkillLocalization(numbers[0]);
        for (var i = 1; i < numbers.Length; i++) text = text.Replace($"%{{num_{i}}}", numbers[i] >= 1 ? $"{numbers[i]}" : HangarValue.SkillNames(-numbers[i]));
        return text;
    }

    private static bool HasSkill(int star) => star.ToRank() is >= Rank.C and <= Rank.X6;

    private static string Describe(HangarShelf shelf, int type, int starNumber) =>
        HasSkill(starNumber) ? SkillDes(shelf.SkillOfRank(type, starNumber.ToRank())) : throw new ArgumentOutOfRangeException(nameof(starNumber));
}
