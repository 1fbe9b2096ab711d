namespace Quorvel.Game.Ui;

/// <summary>A reward that knows by itself how it is granted.</summary>
public interface IReward
{
    void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail);
}
