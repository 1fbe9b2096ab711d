/*
 * Closes a passed wave of an endless run: raises the counter, pays the gold, saves the run and
 * shows what was paid. The wave number comes from the counter itself, and the index that is handed
 * in goes unused.
 */
namespace Quorvel.Game.Modes;

/// <summary>An endless run counts its own waves, whatever the level's index is: each pays, and is saved.</summary>
public static class EndlessWaves
{
    private const int WavesBetweenCards = 10;

    public static void OnNextWaveEndless(this ChangeTextWaveInGame counter, int index)
    {
        var wave = ++counter.numWave;
        counter.lnumWave.Number = wave;
        var gold = EndlessRules.GoldOfWave(wave);
        BattleLoot.Current.WavesPassed = wave;
        BattleLoot.Current.TakeGoldOfWave(gold);
        WexoCacheGame.SetWavePassedLevelEndless(wave);
        WexoCacheGame.SetHighestWaveEndless(wave);
        Simple.Center.Instance.GetOrCreate<Quest>()!.Complete("reach_a_waves_in_endless_mode", wave);
        // Wave and gold must be in the loot before this, as it banks the loot and saves the
        // quests' progress from it.
        MainScene.Instance?.KeepEndlessRun();
        counter.lcoinBonusWave.Text = $"+ {gold:N0}";
        counter.lcoinBonusWave.Object.ReActive();
        _ = counter.Delay(1, () => counter.lcoinBonusWave.Object.Active = false);
        if (wave % WavesBetweenCards == 0) counter.OfferBonus();
    }
}
