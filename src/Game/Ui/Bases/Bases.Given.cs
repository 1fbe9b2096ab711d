namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public static partial class ButtonId
{
    public const string clanwar_claim_mission = "clanwar/mission/claim_mission";
}
