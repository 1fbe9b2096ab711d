namespace Quorvel.Game.Modes;

/// <summary>A boss assault counts on from attempt to attempt.</summary>
public static class AssaultWaves
{
    /// <summary>It opens with two waves that do not count.</summary>
    private const int OpeningWaves = 2;

    extension(ChangeTextWaveInGame counter)
    {
        public int waveCacheBossAssault => AssaultRun.Wave;

        /// <summary>The saved wave goes on from run to run.</summary>
        public void OnNextWaveBossAssault(int index)
        {
            if (counter.numWave < OpeningWaves) counter.numWave++;
            else AssaultRun.AdvanceTo(AssaultRun.Wave + 1);
            counter.lnumWave.Number = counter.waveCacheBossAssault;
            MainScene.Instance?.BankAll();
        }
    }
}
