namespace Quorvel.Game.Net;

/// <summary>The server makes the meteors of a level harder or softer.</summary>
public sealed class SCLevelModify : SCMessage
{
    public double coeff;
    public int level;

    public override string GetEvent() => Events.LEVEL_MODIFY;

    public override void OnData()
    {
        if (coeff > 0 && double.IsFinite(coeff)) CacheGame.SetValueLevelModifiServer(level, coeff);
    }
}
