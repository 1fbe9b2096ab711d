namespace Quorvel.Game.Modes;

/// <summary>Where an endless quest stands.</summary>
public enum Status_Quest_Endless
{
    Can_do_quest = 0,
    Can_claim = 1,
    Wait = 2,
}
