using Quorvel.Game.Core;
using Quorvel.Game.Data;
using Quorvel.Game.Meta;

namespace Quorvel.Game.Tests.Meta;

public sealed class NamesOfTablesTests : IDisposable
{
    public void Dispose() => LocalizationManager.CurrentLanguage = "English";

    [Fact]
    public void Whatever_a_table_names_has_a_text_of_the_same_words()
    {
        (string Term, string Name)[] named =
        [
            .. AircraftSheetSource.GetDictionary().Values.Select(row => ($"aircraft{row.index}_name", row.name)),
            .. WingmanSheetSource.GetDictionary().Values.Select(row => ($"wingman{row.index}_name", row.name)),
            .. WingSheetSource.GetDictionary().Values.Select(row => ($"wing{row.index}_name", row.name)),
            .. EnginesSheetSource.GetDictionary().Values.Select(row => ($"engine{row.ID}_name", row.name)),
            .. SkillsSheetSource.GetDictionary().Values.Select(row => ($"skill{row.index}_name", row.name)),
            .. PilotSheetSource.GetDictionary().Values.Select(row => ($"pilot{row.id}_name", row.Name)),
        ];
        Assert.All(named, one => Assert.Equal(one.Name, LocalizationManager.GetTranslation(one.Term, "")));
    }

    [Fact]
    public void Names_follow_the_language()
    {
        LocalizationManager.CurrentLanguage = "German";
        Assert.Equal(("Uralter Titan", "Todesstrahl", "Walküre", "Fusionskern", "Große Schwerter"),
            (HangarValue.AircraftNames(13), HangarValue.DroneNames(23), HangarValue.WingNames(13), HangarValue.EngineName("9"), HangarValue.SkillNames(166)));
    }
}
