/*
 * Counts the waves of an endless run, pays gold for each one passed, and halts the fight at every
 * tenth for a choice of bonus. OnStart subscribes to the wave event in endless mode only; a boss
 * assault merely hides the bonus label, and other modes switch the object off. OnNextWave does the
 * counting, paying and saving, then starts OfferChoice, whose halt lasts until Resume is called.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>A plainer counter of endless waves, for a scene whose top panel has none: it pays each wave, and stops the game at every tenth.</summary>
public sealed class CoinBonusWaveEndless : Behaviour
{
    private const int WavesBetweenChoices = 10;
    private const float SlowBeforeChoice = 0.5f, SecondsBeforeChoice = 0.5f, SecondsOfBonus = 1;

    public Label lnumWave = null!, lcoinBonusWave = null!;
    public SceneObject popupItemBonusEndless = null!;

    private Slowdown? _slow;
    private int numberCoinLimitDay;

    /// <summary>
    /// It begins at -1 because the first event only opens the first wave: that makes it 0 and pays
    /// nothing, and the second event makes it 1.
    /// </summary>
    public int numWave { get; private set; } = -1;

    public int numcoinBonusWave { get; private set; }

    private bool MayEarn => CacheGameStatic.unlimitedGold || numberCoinLimitDay < GameContext.GoldLimitToday;

    protected override void OnStart()
    {
        numberCoinLimitDay = WexoCacheGame.GetCoinLimitDay();
        Log.Info($"{GameContext.modeGamePlay}");
        if (GameContext.modeGamePlay == GameContext.ModeGamePlay.EndLess) Tarnwell.LevelManager.OnNextWave += OnNextWave;
        else if (GameContext.modeGamePlay == GameContext.ModeGamePlay.BossAssault) lcoinBonusWave.Object.Active = false;
        else Object.Active = false;
    }

    /// <summary>
    /// The event is static and would go on calling this object; removing a handler that was never
    /// added does no harm.
    /// </summary>
    protected override void OnDisable()
    {
        Tarnwell.LevelManager.OnNextWave -= OnNextWave;
        _slow?.Dispose();
    }

    public void OnNextWave(int index)
    {
        (lnumWave.Object.Active, lcoinBonusWave.Object.Active) = (++numWave > 0, false);
        if (numWave < 1) return;
        if (MayEarn) PayBonus();
        lnumWave.Text = $"{ScriptLocalization.wave} {numWave}";
        BattleLoot.Current.WavesPassed = numWave;
        WexoCacheGame.SetWavePassedLevelEndless(numWave);
        WexoCacheGame.SetHighestWaveEndless(numWave);
        if (numWave % WavesBetweenChoices == 0) _ = Run(OfferChoice());
    }

    /// <summary>The choice is made: the fight goes on.</summary>
    public void Resume()
    {
        _slow?.Dispose();
        popupItemBonusEndless.Active = false;
        AllPlayerManager.Ship?.aircraftIsStopMove = false;
    }

    private void PayBonus()
    {
        // Waves past the end of the sheet pay as its last row: with 20 rows, wave 25 reads row 19.
        numcoinBonusWave = NextWaveCoinEnlessSheetSource.Get(Math.Min(numWave, NextWaveCoinEnlessSheetSource.GetDictionary().Count - 1)).NumResourcesGet;
        (lcoinBonusWave.Text, lcoinBonusWave.Object.Active) = ($"+ {numcoinBonusWave:N0}", true);
        BattleLoot.Current.TakeGoldOfWave(numcoinBonusWave);
        _ = Delay(SecondsOfBonus, () => lcoinBonusWave.Object.Active = false);
    }

    private IEnumerator OfferChoice()
    {
        _slow = Time.Slow(SlowBeforeChoice, "A choice is coming");
        yield return Wait.Seconds(SecondsBeforeChoice);
        // The half speed ends before the full stop begins. The new slowdown takes its place in the
        // field, so that Resume or OnDisable can end it.
        _slow.Dispose();
        (_slow, popupItemBonusEndless.Active) = (Time.Slow(0, "The player chooses a bonus"), true);
        AllPlayerManager.Ship?.aircraftIsStopMove = true;
    }
}
