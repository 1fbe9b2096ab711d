namespace Quorvel.Game.Combat;

/// <summary>A boss's meteor storm slides in over the pilot.</summary>
public sealed class MeteorStormExhibit : IExhibit
{
    public void Show()
    {
        _ = BattleStage.Open(Levels.WaveOf + "Meteor", Difficulty.Normal, withPilot: true);
        Templates.Spawn("MeteorStorm").Need<MeteorStormController>().StartAction();
    }
}
