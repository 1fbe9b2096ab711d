/*
 * Plays the change of rating after a duel. ShowEffect shows the old rank and starts a tween, which
 * calls Rise or Fall with the running rating. These move _step from mark to mark, and at each one
 * Flash changes a medal, or ChangeDivision shows the target rank when the row is full or empty.
 * ShowRank sets _slots and _lit, which the later steps rely on.
 */
namespace Quorvel.Game.Modes;

// The rating runs from the old to the new, and lights or puts out a medal at every tenth point.
public sealed partial class WinLosePvP
{
    /// <summary>
    /// The first is the wait before the run, the second the length of the run itself.
    /// </summary>
    private const float SecondsToRun = 2, SecondsOfRun = 2;
    private const int Step = DuelLadder.PointsAMedal;

    public Picture sRank = null!;
    public ProgressBar sBonusMedal = null!;
    public Label lRank = null!, lBonusMedal = null!;
    public SceneObject[] listMedalActive = [], listMedalInactive = [], listMedalEffectActive = [], listMedalEffectInactive = [];

    /// <summary>
    /// _slots is how many medals the shown division has, _lit how many of them shine, and _step the
    /// last mark that was passed.
    /// </summary>
    private int _slots, _lit, _step;
    private (string Rank, string? Division) _target;

    /// <summary>
    /// The text shows the end score at once; only the bar and the medals run. Above the first
    /// rating, 1234 to 1251 starts with _step at 1230, passes marks at 1240 and 1250, and leaves
    /// the bar at a tenth.
    /// </summary>
    public void ShowEffect(string currentRank, string? currentSymbol, string targetRank, string? targetSymbol, int startScore, int endScore)
    {
        // Below the first rating no medal goes, so none comes back there either.
        (_target, _step) = ((targetRank, targetSymbol), Math.Max(DuelLadder.FirstRating, startScore / Step * Step));
        ShowRank(currentRank, currentSymbol, (CachePvp.LevelBeforeMatch ?? CachePvp.PlayerLevel).medal);
        (sBonusMedal.Value, lBonusMedal.Text) = (startScore % Step / (float)Step,
            $"{ScriptLocalization.elo_key.Caption()}{GameContext.FormatNumber(endScore)}");
        if (startScore == endScore) return;
        Action<float> follow = startScore < endScore ? Rise : Fall;
        Tweens.To(() => (float)startScore, rating =>
        {
            follow(rating);
            sBonusMedal.Value = rating % Step / Step;
        }, endScore, SecondsOfRun).After(SecondsToRun).Ease(startScore < endScore ? Ease.OutQuad : Ease.InQuad).Real().For(Object);
    }

    private void Rise(float rating)
    {
        if (rating < _step + Step) return;
        _step += Step;
        // A full row has no slot left to light, so this mark opens the next division with none
        // lit.
        if (_lit == _slots) ChangeDivision(lit: 0);
        else Flash(_lit++, isWon: true);
    }

    private void Fall(float rating)
    {
        // A medal goes as soon as the rating drops below _step: from 1234, that is just under
        // 1230, after which the next goes below 1220.
        if (_step <= DuelLadder.FirstRating || rating >= _step) return;
        _step -= Step;
        if (_lit == 0) ChangeDivision(DuelLadder.SlotsOf(_target.Rank));
        else Flash(--_lit, isWon: false);
    }

    private void Flash(int slot, bool isWon)
    {
        listMedalActive[slot].Active = isWon;
        (isWon ? listMedalEffectActive : listMedalEffectInactive)[slot].ReActive();
        Sound.Play(isWon ? "StarWin" : "Denied");
    }

    /// <summary>
    /// It jumps straight to the target division, so a later change in the same run finds the title
    /// already shown and does nothing.
    /// </summary>
    private void ChangeDivision(int lit)
    {
        // The highest division has none above it.
        if (lRank.Text == DuelLadder.TitleOf(_target.Rank, _target.Division)) return;
        ShowRank(_target.Rank, _target.Division, lit);
        // A clip between screens may lie over the result.
        DuelScreens.WhenFree(() =>
        {
            if (PopupStageManager.isTop(typeof(WinLosePvP)) && CachePvp.MyResult != null) DuelScreens.Get<PopupCongratulationPVP>()?.ShowPopup();
        });
    }

    private void ShowRank(string code, string? division, int lit)
    {
        (sRank.Sprite, lRank.Text, _slots) = (DuelLadder.EmblemOf(code), DuelLadder.TitleOf(code, division), DuelLadder.SlotsOf(code));
        // The clamp keeps _lit usable as a slot index for Flash, whatever medal count the server
        // has sent.
        _lit = Math.Clamp(lit, 0, _slots);
        // A lit medal lies with its unlit picture still on; slots beyond the division's number
        // show neither.
        for (var slot = 0; slot < listMedalActive.Length; slot++)
            (listMedalInactive[slot].Active, listMedalActive[slot].Active) = (slot < _slots, slot < _lit);
    }
}

/// <summary>The player has risen to another division, or fallen to one.</summary>
public sealed class PopupCongratulationPVP : SocialPopup<PopupCongratulationPVP>, IConfirm
{
    public Label lCongratulation = null!, lRank = null!, lMessage = null!;
    public Picture sRank = null!;

    public void Confirm() => OnClickBtnBack();

    protected override void OnShown()
    {
        if (CachePvp.MyResult is not { } own) return;
        var level = own.playerLevel ?? CachePvp.PlayerLevel;
        (lRank.Text, sRank.Sprite) = (DuelLadder.TitleOf(level.code, level.name), DuelLadder.EmblemOf(level.code));
        // A draw matches neither case and leaves the texts as they are.
        if (own.result == PlayerResult.WIN) (lMessage.Text, lCongratulation.Text) = (ScriptLocalization.msg_pvp_rank_up, ScriptLocalization.title_pvp_rank_up);
        if (own.result == PlayerResult.LOSE)
            (lMessage.Text, lCongratulation.Text) = (ScriptLocalization.msg_pvp_rank_down, ScriptLocalization.title_pvp_rank_down);
        if (own.result == PlayerResult.WIN) Sound.Play("LevelUp");
    }
}
