/*
 * Supplies the mission list with the duck race's own message, reward reason and sheet rows, the
 * rows copied into the general MissionSheetSource shape.
 */
namespace DuckRace;

/// <summary>The list of the day's missions in the duck race.</summary>
public sealed class DuckRace_Mission_Generator : Event_Mission_Generator<ILCollection_2022, MissionSheetSource, WrapperDuckRace>
{
    protected override string MessageString => MessageID.ON_UPDATE_MISSION_DUCK_RACE;

    protected override Why_SourceSink why => Why_SourceSink.DuckRaceMission;

    /// <summary>
    /// Builds new entries at each call; a sheet column not named here does not reach them.
    /// </summary>
    public static List<MissionSheetSource> GetSourceFromSheet() => DuckRace_MissionSheetSource.GetDictionary().Values.Select(row => new MissionSheetSource
    {
        NAME_ID = row.NAME_ID, key_translation = row.key_translation, list_Quantity = row.list_Quantity,
        list_Reward_Amount = row.list_Reward_Amount, list_Reward_String = row.list_Reward_String, sprite_key = row.sprite_key,
    }).ToList();
}
