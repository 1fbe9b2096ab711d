/*
 * Grants pilots one by one when claimed.
 */
namespace Quorvel.Game.Ui;

/// <summary>Pilots of one kind.</summary>
public sealed class PilotReward(PilotTypeEnum type, int amount) : IReward
{
    public PilotTypeEnum type = type;
    public int amount = amount;

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        for (var i = 0; i < amount; i++)
            QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById((int)type) ?? throw new ArgumentException($"There is no pilot {type}"));
        // Once, after all are added; an unknown pilot type throws before this is reached.
        QuibCacheGame.SetStringListPilot();
    }
}
