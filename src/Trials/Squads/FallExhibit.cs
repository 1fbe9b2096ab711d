namespace Quorvel.Game.Combat;

/// <summary>"gallery Fall": the ship is hit, is in trouble, and is lost.</summary>
public sealed class FallExhibit : IExhibit
{
    public void Show()
    {
        if (BattleStage.Open("Level2", Difficulty.Normal, withPilot: false) == null) return;
        var side = AllPlayerManager.Instance!.playerCampaign;
        side.Delay(3, () => side.aircraft!.TakeDamage(850));
        side.Delay(5, () => side.aircraft!.TakeDamage(-1));
    }
}
