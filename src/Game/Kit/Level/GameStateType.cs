namespace Quorvel.Game.Kit;

/// <summary>How the running game stands.</summary>
public enum GameStateType
{
    Playing = 0,
    GameOver = 1,
    Victory = 2,
    StopFromServer = 3,
}
