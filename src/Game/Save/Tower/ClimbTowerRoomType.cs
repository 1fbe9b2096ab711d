namespace Quorvel.Game.Modes;

/// <summary>Rooms of the climb tower.</summary>
public enum ClimbTowerRoomType
{
    Normal = 0,
    Fountain = 1,
    ItemReward = 2,
    Treasure = 3,
    MiniBoss = 4,
    Boss = 5,
}
