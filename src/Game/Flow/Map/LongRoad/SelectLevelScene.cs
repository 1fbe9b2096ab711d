namespace Quorvel.Game.Flow;

/// <summary>The long road's own screen: its tabs choose the difficulty and tell the road.</summary>
public sealed class SelectLevelScene : Behaviour
{
    public void Choose(string difficulty)
    {
        GameContext.DIFFICULT_CAMPAIGN = difficulty;
        Messages.Send("M_OnChangeDifficultMode");
    }
}
