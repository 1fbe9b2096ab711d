namespace Quorvel.Game.Combat;

/// <summary>Whose side a player object flies for.</summary>
public enum TypePlayerByModeEnum
{
    CampaignPlayer = 0,
    PvP2v2Player = 1,
}
