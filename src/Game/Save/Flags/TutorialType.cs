namespace Quorvel.Game.Save;

/// <summary>Tutorials that are shown once; the numbers are part of the save.</summary>
public enum TutorialType
{
    None = 0, NewUser_PlayFirstLevel = 1, NewUser_UpgradeAircraft = 2, NewUser_EquipDrone = 3, NewUser_EquipEngine = 4,
    Pilot_Recruit = 5, Pilot_Recruit_Part2 = 6, EngineChest = 7,
}
