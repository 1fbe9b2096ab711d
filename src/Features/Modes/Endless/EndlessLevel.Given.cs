using System.Collections;
using System.Globalization;

namespace Quorvel.Game.Modes;

/// <summary>One block of waves: the pools that they are dealt from, and how strong, many and quick its enemies are.</summary>
[SettingsGroup]
public sealed class ZigZagConfig
{
    public string zigzag = "";
    public float hpX = 1, numberX = 1, timeX = 1;

    public int[] GetZigZagArray() =>
        Array.ConvertAll(zigzag.Split([';', ',', ' '], StringSplitOptions.RemoveEmptyEntries), pool => int.Parse(pool, CultureInfo.InvariantCulture));
}

/// <summary>A pool of waves. It is shuffled once, and then deals them in that order again and again.</summary>
[SettingsGroup]
public sealed class WaveSelector
{
    public SequenceWave[] waves = [];

    public bool shuffled { get; private set; }

    public int repeatCount { get; private set; }

    public SequenceWave GetRandomWave()
    {
        if (!shuffled) (waves, shuffled) = ([.. waves.OrderBy(static _ => Fu.RandomInt())], true);
        return waves[Math.Abs(repeatCount++) % waves.Length];
    }
}

/// <summary>
/// An endless level of the newer kit: block follows block, and the last one comes again, harder each time. The game's own is fed by the older kit.
/// </summary>
public sealed class EndlessLevel : LevelManager
{
    public List<WaveSelector> listOfWaves = [];
    public List<ZigZagConfig> zigzags = [];

    /// <summary>What each repetition of the last block adds to its factors.</summary>
    public float lastHpX = 0.3f, lastNumberX = 0.3f, lastTimeX = 0.3f;

    public int CurrentZigZagIndex { get; private set; } = -1;

    public int OffsetIndex => Math.Max(0, CurrentZigZagIndex - zigzags.Count + 1);

    public ZigZagConfig CurrentZigZag => zigzags[Math.Clamp(CurrentZigZagIndex, 0, zigzags.Count - 1)];

    public override void OnEnemySpawned(BaseEnemy enemy)
    {
        base.OnEnemySpawned(enemy);
        enemy.currentHP = (long)Math.Round((CurrentZigZag.hpX + lastHpX * OffsetIndex) * (double)enemy.currentHP);
    }

    public override void OnStartTurn(TurnManager turn)
    {
        base.OnStartTurn(turn);
        if (turn is not ITurnCanIntegrateEndless scaled) return;
        scaled.NumberOfEnemySelected = (int)MathF.Round((CurrentZigZag.numberX + lastNumberX * OffsetIndex) * scaled.NumberOfEnemySelected);
        scaled.TimeToNextAction /= CurrentZigZag.timeX + lastTimeX * OffsetIndex;
    }

    /// <summary>A wave a step; the first at once, so that play goes straight on into it.</summary>
    public IEnumerator MakeNewWave()
    {
        Log.Info($"Zigzag {++CurrentZigZagIndex}");
        foreach (var pool in CurrentZigZag.GetZigZagArray())
        {
            if ((uint)pool >= listOfWaves.Count)
            {
                TwlLog.LogError($"Phần tử Zigzag {CurrentZigZagIndex} chứa waves {pool} vượt quá giới hạn");
                continue;
            }

            var wave = listOfWaves[pool].GetRandomWave().Object.Copy(Object);
            wave.Active = true;
            AddSequenceWave(wave.Need<SequenceWave>());
            yield return null;
        }
    }

    protected override IEnumerator FirstFrame()
    {
        yield return MakeNewWave();

        // The base gathers the waves under it by itself.
        listSequenceWave.Clear();
        OnNextSequenceWave += wave =>
        {
            if (CurrentSequenceWaveIndex == listSequenceWave.Count) _ = Run(MakeNewWave());
        };
        yield return base.FirstFrame();
    }
}

/// <summary>Marks the object that holds such a level's design.</summary>
public sealed class LevelDesignEndLess : Behaviour;
