/*
 * Holds the popups around the endless quests: the enemy asked for, the replacing of a quest, the
 * end of a wait and the table of levels. The replace and next popups are given a slot through
 * SetData, take gems where needed and then send a message with that slot; they do not change the
 * quest themselves. PopupMainEndless supplies the status, the prices and the points that they
 * show. A failed payment leaves the popup open and sends nothing.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>Shows the enemy that a quest asks for.</summary>
public sealed class PopupInfoQuestEndless : BasePopup<PopupInfoQuestEndless>
{
    private const float Dim = 0.95f;

    // The quests in the order of their pictures, by their numbers.
    private static readonly int[] Quests = [28, 29, 30, 31, 32, 33, 34, 35, 36, 48, 49, 50, 37, 38, 51, 52, 53, 39, 40, .. Enumerable.Range(54, 14), 41, 42,
        43, 44, 46, 47];

    /// <summary>
    /// Runs parallel to Quests, so it needs 39 entries in the same order: quest 28 takes entry 0,
    /// quest 54 entry 19 and quest 41 entry 33. A number added in the middle of Quests shifts the
    /// pictures after it.
    /// </summary>
    [PictureName] public string[] listEnemies = [];
    public Picture sEnemy = null!;
    public Label lName = null!;

    /// <summary>-1 for a quest without a picture.</summary>
    public static int EntryOf(string quest) => Array.IndexOf(Quests, (int)EnumUltils.Parse(quest, TypeQuestEndless.none));

    public PopupInfoQuestEndless ShowInfo(string quest)
    {
        var entry = EntryOf(quest);
        // The assignment hides the picture and guards the index at once, as -1 would be out of
        // range.
        if (sEnemy.Object.Active = entry >= 0) sEnemy.Sprite = listEnemies[entry];
        lName.Text = RuvoCacheGame.GetEndlessQuestName(quest);
        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        // Both fades run side by side, and the dark backdrop is given the same way out as the back
        // button.
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, Dim, OnClickBtnBack));
    }
}

/// <summary>Another quest: free once a day, then for ever more gems.</summary>
public sealed class PopupReplaceQuestEndless : BasePopup<PopupReplaceQuestEndless>
{
    public static readonly News<int> Replaced = new(nameof(EventName.Endless.ReplaceQuest));

    public SceneObject gFree = null!, gPaid = null!;
    public Label lQuestName = null!, lValueGem = null!;

    private int _slot;

    // Midnight brings the free one back.
    protected override void OnEnable() => Listen(SecondTicker.NewDay, _ => Delay(1, () => SetData(_slot), Clock.Real));

    public PopupReplaceQuestEndless SetData(int slot)
    {
        // The slot is stored here so that the midnight refresh and the button act on the same one.
        // A slot that waits is offered at a price even when a free replacement is due.
        gFree.Active = PopupMainEndless.StatusOf(_slot = slot) != Status_Quest_Endless.Wait && PopupMainEndless.CanNextTimeFreeReplace;
        (gPaid.Active, lQuestName.Text, lValueGem.Number) = (!gFree.Active, RuvoCacheGame.GetEndlessQuestName(RuvoCacheGame.GetEndlessQuest(slot)),
            PopupMainEndless.PriceOfReplacing);
        return this;
    }

    public void ButtonReplace()
    {
        if (!PopupStageManager.isWaiting) Prefs.Together(() =>
        {
            // What the player sees decides: the visible paid button means gems, the free one skips
            // the payment.
            if (gPaid.Active && !ModeScreens.PayGems(PopupMainEndless.PriceOfReplacing, Why_SourceSink.Endless, Where_SourceSink.ReplaceQuestEndless)) return;
            // Counted after the payment, so neither a refused payment nor a free replacement
            // raises the count.
            if (gPaid.Active) RuvoCacheGame.SetCountResetQuestEndLess(RuvoCacheGame.GetCountResetQuestEndLess() + 1);
            Messages.Send(Replaced, _slot, Object);
            OnClickBtnBack();
        });
    }

    public void ButtonCancel() => OnClickBtnBack();
}

/// <summary>A question whose yes costs gems and sends a message.</summary>
public abstract class EndlessGemQuestion<T> : BasePopup<T> where T : EndlessGemQuestion<T>
{
    public Label lDescription = null!, lValueGem = null!;

    protected abstract int Price { get; }

    protected abstract string Question { get; }

    protected abstract Where_SourceSink Place { get; }

    /// <summary>
    /// Filled on enabling, apart from SetData, so Price and Question should not depend on the slot.
    /// </summary>
    protected override void OnEnable() =>
        (lDescription.Text, lValueGem.Text) = (Question.Replace("%{value}", GameContext.FormatNumber(Price)), GameContext.FormatNumber(Price));

    public void ButtonReplace()
    {
        if (!PopupStageManager.isWaiting) Prefs.Together(() =>
        {
            // IsNeeded is read at the press, not at the opening. A slot that still waits costs
            // gems, closes the popup and sends the message; one whose wait has ended just closes
            // it, with no gems taken.
            if (IsNeeded && !ModeScreens.PayGems(Price, Why_SourceSink.Endless, Place)) return;
            OnClickBtnBack();
            if (IsNeeded) Announce();
        });
    }

    public void ButtonCancel() => OnClickBtnBack();

    /// <summary>False when the wait has ended by itself while the player thought it over.</summary>
    protected virtual bool IsNeeded => true;

    protected abstract void Announce();
}

/// <summary>Ends a slot's wait for its next quest.</summary>
public sealed class PopupNextQuestEndless : EndlessGemQuestion<PopupNextQuestEndless>
{
    public static readonly News<int> Called = new(nameof(EventName.Endless.NextQuest));

    private int _slot;

    protected override int Price => RuvoCacheGame.valueGemNext;

    protected override string Question => ScriptLocalization.msg_use_gem_to_get_next_quest;

    protected override Where_SourceSink Place => Where_SourceSink.NextQuestEndless;

    /// <summary>
    /// Asks for the status afresh each time, since the wait can run out while the popup is open.
    /// </summary>
    protected override bool IsNeeded => PopupMainEndless.StatusOf(_slot) == Status_Quest_Endless.Wait;

    public PopupNextQuestEndless SetData(int slot)
    {
        _slot = slot;
        return this;
    }

    protected override void Announce() => Messages.Send(Called, _slot, Object);
}

/// <summary>The five levels of quests: when each comes, and how many points it brings.</summary>
public sealed class PopupQuestInfoEndless : BasePopup<PopupQuestInfoEndless>
{
    /// <summary>
    /// Index i belongs to quest level i + 1: entry 2 tells of campaign level 35 and the points of
    /// quest level 3.
    /// </summary>
    private static readonly int[] CampaignLevels = [1, 21, 35, 56, 70];

    public Label[] listQuestName = [], listQuestDesc = [], listQuestBoxValue = [];

    protected override void OnEnable()
    {
        foreach (var (i, name) in listQuestName.Index()) name.Text = ScriptLocalization.title_quest_level.Replace("%{value}", $"{i + 1}");
        // Runs over the five levels, not over the labels, so listQuestDesc and listQuestBoxValue
        // need at least five entries each.
        foreach (var (i, level) in CampaignLevels.Index())
            (listQuestDesc[i].Text, listQuestBoxValue[i].Text) =
                (ScriptLocalization.msg_reach_campaign_level.Replace("%{value}", $"{level}"), $"x{PopupMainEndless.PointsOf(i + 1)}");
    }

    public void ButtonBack() => OnClickBtnBack();
}
