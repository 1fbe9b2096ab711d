namespace Quorvel.Game.Flow;

/// <summary>Where the program begins when it is started to play.</summary>
public sealed class GameStart : IGameStart
{
    public void Open() => Scenes.Load("LoadStart");
}
