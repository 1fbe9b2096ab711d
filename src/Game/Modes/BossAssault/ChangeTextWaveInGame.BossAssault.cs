namespace Quorvel.Game.Flow;

/// <summary>A boss assault counts on from attempt to attempt.</summary>
public sealed partial class ChangeTextWaveInGame
{
    /// <summary>It opens with two waves that do not count.</summary>
    private const int OpeningWaves = 2;

    public int waveCacheBossAssault { get; set; }

    /// <summary>The saved wave goes on from run to run.</summary>
    public void OnNextWaveBossAssault(int index)
    {
        if (numWave < OpeningWaves) numWave++;
        else AssaultRun.AdvanceTo(++waveCacheBossAssault);
        lnumWave.Number = waveCacheBossAssault;
        MainScene.Instance?.BankAll();
    }
}
