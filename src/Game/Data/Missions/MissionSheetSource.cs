namespace Quorvel.Game.Data;

/// <summary>A mission of the climb tower or the duck race, whatever table it comes from.</summary>
public class MissionSheetSource
{
    /// <summary>What the climb tower gives: its missions name places in this list. Place 0 is no reward.</summary>
    private static readonly (int Amount, string Name)[] ClimbRewards =
    [
        (0, ""), (2, "Gem"), (2000, "Gold"), (500, "Energy"), (2, "AircraftRandomCard"), (2, "DroneRandomCard"), (2, "WingRandomCard"),
        (3, "AircraftRandomCard"), (3, "DroneRandomCard"), (3, "WingRandomCard"), (3000, "Gold"),
    ];

    public string NAME_ID = "";
    public string key_translation = "";
    public int[] list_Quantity = [];
    public int[] list_Reward_Amount = [];
    public string[] list_Reward_String = [];
    public string sprite_key = "";

    public static List<MissionSheetSource> OfDuckRace() => DuckRace_MissionSheetSource.GetDictionary().Values.Select(row => new MissionSheetSource
    {
        NAME_ID = row.NAME_ID, key_translation = row.key_translation, list_Quantity = row.list_Quantity,
        list_Reward_Amount = row.list_Reward_Amount, list_Reward_String = row.list_Reward_String, sprite_key = row.sprite_key,
    }).ToList();

    public static List<MissionSheetSource> OfClimbTower() => Climb_MissionSheetSource.GetDictionary().Values.Select(row => new MissionSheetSource
    {
        NAME_ID = row.NAME_ID, key_translation = row.key_translation, list_Quantity = row.list_Quantity,
        list_Reward_Amount = Array.ConvertAll(row.reward, place => ClimbRewards[place].Amount),
        list_Reward_String = Array.ConvertAll(row.reward, place => ClimbRewards[place].Name), sprite_key = row.sprite_key,
    }).ToList();
}
