namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public partial class BossBlueAction
{
    /// <summary>For a level that empties its bars itself: true when the shown one was empty and is full again.</summary>
    public new bool CheckChangePhase()
    {
        if (currentHpPhase > 0) return false;
        currentHpPhase += maxHpPhase;
        fx_powerUp.ShowAndPlay();
        SoundManager.SoundBossHadesBlade();
        numberPhaseRemain--;
        return true;
    }
}
