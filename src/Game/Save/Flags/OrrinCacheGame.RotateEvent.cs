namespace Quorvel.Game.Save;

/// <summary>Ways to collect the rotating event's resource; the names are keys of the save.</summary>
public enum RotateEventMissionType
{
    Campaign = 0,
    OnlineMode = 1,
    Open_Chest = 2,
}
