/*
 * Closes a wave of an endless run: it counts the wave itself, ignores the index passed in, pays
 * the wave's gold and shows it for a moment. The wave counters are written before KeepEndlessRun
 * saves the run, so that save already finds this wave counted.
 */
namespace Quorvel.Game.Flow;

/// <summary>An endless run counts its own waves, whatever the level's index is: each pays, and is saved.</summary>
public sealed partial class ChangeTextWaveInGame
{
    private const int WavesBetweenCards = 10;

    public void OnNextWaveEndless(int index)
    {
        lnumWave.Number = ++numWave;
        var gold = EndlessRules.GoldOfWave(numWave);
        var top = PanelUITop.Instance!;
        (top.numCoinBonusEndless, top.numWaveEndlessPassed) = (top.numCoinBonusEndless + gold, numWave);
        top.SetTextCoin(Why_SourceSink.Endless, Where_SourceSink.InGame, "", gold, isCacheInGame: true);
        WexoCacheGame.SetWavePassedLevelEndless(numWave);
        WexoCacheGame.SetHighestWaveEndless(numWave);
        Simple.Center.Instance.GetOrCreate<Quest>()!.Complete("reach_a_waves_in_endless_mode", numWave);
        MainScene.Instance?.KeepEndlessRun();
        lcoinBonusWave.Text = $"+ {gold:N0}";
        lcoinBonusWave.Object.ReActive();
        _ = Delay(1, () => lcoinBonusWave.Object.Active = false);
        // Waves 10, 20 and 30 bring an offer; wave 12 does not.
        if (numWave % WavesBetweenCards == 0) OfferBonus();
    }
}
