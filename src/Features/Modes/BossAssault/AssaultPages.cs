/*
 * Draws a boss assault run on pages of three waves, with the boss as the last, and a row of reward
 * boxes. LoadRun has to come first: it fills the run, the wave, the page and the box results that
 * the drawing methods share. RefreshUI then draws the current page and the marks, the arrows
 * redraw through RefreshBoss, and ShowBoxes fills the boxes. Pages and waves count from 1, the
 * arrays from 0.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>
/// A run of the boss assault, page by page: three waves, their boss, and the five boxes below. Its page at home and its result are both this.
/// </summary>
public abstract class AssaultPages : Behaviour
{
    /// <summary>
    /// ShowWave and RefreshBoss append the look, as in UI5_BossAssault_BG_Wave_Passed_Boss, so the
    /// endings must match the sprite names.
    /// </summary>
    private const string Plate = "UI5_BossAssault_BG_Wave_", Line = "UI5_BossAssault_Line_Wave_";

    private static readonly Colour nextColor = new(1, 0.82f, 0.192f), Beaten = new(0.5f, 0.5f, 0.5f);

    public HangarItemAcceptList listItem = null!;
    public Label lResetIn = null!, lRound = null!;
    /// <summary>
    /// The wave arrays run in parallel, one entry for each place on a page, and the last entry is
    /// the boss.
    /// </summary>
    public Picture[] listWaveSprite = [], listLine = [], listRewardSprite = [];
    public Label[] listWaveLabel = [], listWaveBigLabel = [], listRewardBossLabel = [], listRewardLabel = [];
    public SceneObject[] listCheckWave = [], listDone = [];
    public Button[] listRewardBtn = [];
    public Picture sBoss = null!;
    public SceneObject sBossBeaten = null!;
    public Button btnLeft = null!, btnRight = null!;

    /// <summary>
    /// Null when no complete run is saved; pages are then drawn without touching the boss picture.
    /// </summary>
    protected DataBossAssault? _dataAssault;

    /// <summary>
    /// Counts through the whole run, not within a page. After a win it is 16, so that wave 15
    /// counts as passed too.
    /// </summary>
    public int _currentWave { get; private set; }

    public int _currentPage { get; private set; }

    public List<KeyValueItem> listRewardResult { get; private set; } = [];

    /// <summary>Decides what the boxes may hold.</summary>
    protected abstract int Difficulty { get; }

    public void ButtonLeft() => RefreshBoss(_currentPage - 1);

    public void ButtonRight() => RefreshBoss(_currentPage + 1);

    public void UpdateEverySecond() => lResetIn.Text = ModeScreens.ResetIn;

    public void RefreshUI()
    {
        RefreshBoss(_currentPage);
        RefreshLabelBoss();
        // A stage is done only when its boss wave lies behind: the first mark shows from wave 4,
        // not at wave 3 while the boss is still fought.
        foreach (var (stage, mark) in listDone.Index()) mark.Active = (stage + 1) * AssaultRun.WavesOfStage < _currentWave;
        listItem.SetBossAssaultList();
    }

    public void RefreshBoss(int page)
    {
        _currentPage = Math.Clamp(page, 1, AssaultRun.Stages);
        // A step past either end leaves the clamped page as it was drawn: from page 5, page 6 is
        // clamped to 5 and nothing is redrawn.
        if (page != _currentPage) return;
        (lRound.Number, btnLeft.Usable, btnRight.Usable) = (page, page > 1, page < AssaultRun.Stages);
        RefreshLabelWave(page);
        for (var i = 0; i < listWaveSprite.Length; i++) ShowWave(i, FirstWaveOf(page) + i);
        // Line i comes from the wave before place i, so the first one comes from the previous
        // page's boss. At wave 5 on page 2, the line after wave 3 is passed, the one after 4 is
        // current, and the one from 5 to the boss is not passed.
        for (var i = 0; i < listLine.Length; i++) listLine[i].Sprite = Line + LookOfLine(FirstWaveOf(page) + i - 1, leadsToBoss: i == listLine.Length - 2);
        if (_dataAssault?.miniDataBossAssaults[page - 1] is not { } boss) return;
        (sBoss.Sprite, sBoss.Tint, sBossBeaten.Active) = (AssaultRun.PictureOf(page - 1, boss.indexBoss), boss.currentHp < 1 ? Beaten : Colour.White,
            boss.currentHp < 1);
    }

    public void RefreshLabelWave(int page)
    {
        for (var i = 0; i < listWaveLabel.Length; i++) listWaveLabel[i].Text = listWaveBigLabel[i].Text = $"{ScriptLocalization.wave} {FirstWaveOf(page) + i}";
        (listWaveLabel[^1].Text, listWaveBigLabel[^1].Text) = (ScriptLocalization.boss, $"{ScriptLocalization.boss} {page}");
    }

    public void RefreshLabelBoss()
    {
        foreach (var (stage, label) in listRewardBossLabel.Index()) label.Text = $"{ScriptLocalization.boss} {stage + 1}";
    }

    protected IEnumerator CoUpdateEverySecond() => ModeScreens.EverySecond(UpdateEverySecond);

    /// <summary>Reads the saved run, and turns to the page of its wave.</summary>
    protected void LoadRun()
    {
        (_dataAssault, _currentWave, listRewardResult) = (AssaultRun.Load(), AssaultRun.Wave, WexoCacheGame.GetListRewardResult().listRewards);
        // Rounds up to the page that holds the wave: wave 3 gives 1 and wave 4 gives 2. A won run
        // at 16 would give 6 and is held at 5.
        _currentPage = Math.Min(AssaultRun.Stages, (_currentWave + AssaultRun.WavesOfStage - 1) / AssaultRun.WavesOfStage);
    }

    /// <summary>So many boxes show what they held; the others what they may hold.</summary>
    protected void ShowBoxes(int opened)
    {
        for (var box = 0; box < listRewardBtn.Length; box++)
        {
            // A box without a saved result falls through to its range, even if it counts as
            // opened.
            if (box < opened && box < listRewardResult.Count)
            {
                ShowBox(box, listRewardResult[box], GameContext.FormatNumber(listRewardResult[box].value));
                continue;
            }

            var row = RewardExtraBossAssaultSheetSource.Get($"{Difficulty}_{box + 1}");
            // A draw stays below the upper end.
            var (least, most) = (row.reward_rate1[0], row.reward_rate5[^1] - 1);
            // With a least value of 10 and an upper end of 21 this shows 10-20; when only one
            // value is possible, it stands alone.
            ShowBox(box, new RewardInfo(row.type_reward, least), least < most ? $"{least:N0}-{most:N0}" : $"{least:N0}");
        }
    }

    private static int FirstWaveOf(int page) => AssaultRun.WavesOfStage * (page - 1) + 1;

    private void ShowBox(int box, RewardInfo reward, string amount)
    {
        (listRewardSprite[box].Sprite, listRewardLabel[box].Text) = (RewardShelf.PictureOf(reward), amount);
        listRewardBtn[box].Explains(reward);
    }

    private void ShowWave(int place, int wave)
    {
        var (isBoss, isPassed, isCurrent) = (place == listWaveSprite.Length - 1, wave < _currentWave, wave == _currentWave);
        listWaveSprite[place].Sprite = Plate + (isPassed ? "Passed" : isCurrent ? "Current" : "NotPassed") + (isBoss ? "_Boss" : "");
        // The boss plate keeps its size whatever its state, while an ordinary plate grows when its
        // wave is current.
        listWaveSprite[place].Size = isBoss ? new Vector2(134, 46) : new Vector2(140, isCurrent ? 46 : 34);
        (listCheckWave[place].Active, listWaveBigLabel[place].Object.Active) = (isPassed, isCurrent || isBoss);
        (listWaveLabel[place].Object.Active, listWaveLabel[place].Tint) = (!isPassed && !isCurrent && !isBoss, nextColor);
    }

    /// <param name="after">The wave that the line comes from.</param>
    private string LookOfLine(int after, bool leadsToBoss) => after < _currentWave - 1 ? leadsToBoss ? "Passed_Boss" : "Passed_1"
        : leadsToBoss ? "NotPassed_Boss"
        : after == _currentWave - 1 ? "Current" : "NotPassed";
}
