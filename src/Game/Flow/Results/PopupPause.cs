using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The level stands still: go on, begin anew, leave, or change a setting.</summary>
public sealed class PopupPause : SettingsPopup<PopupPause>, IConfirm
{
    public Label lNumLevel = null!, lNormal = null!;
    public SceneObject header = null!, buttonRestart = null!, btnBack = null!;

    /// <summary>The first flight has no title yet.</summary>
    public SceneObject Paused = null!;

    /// <summary>What the level has given so far, and what the rest asks for.</summary>
    public StarRow panelcampaign = null!;
    public SceneObject bgQuestEndless = null!;

    /// <summary>Stands where a level has no goals to show.</summary>
    public Picture sMascot = null!;
    public Label[] lQuests = [];

    /// <summary>Stays away where the fight goes on meanwhile.</summary>
    public SceneObject Offer = null!;

    public Picture? bg_btn_Controll;
    public Label? lControll;

    public override IEnumerator OnShowPopup()
    {
        // The back key and a minimised window open it without a button.
        SoundManager.PlayClickButton();
        var (rules, isLesson) = (MainScene.Instance?.Rules ?? ModeRules.Make(), GameContext.inSceneTutorial);
        (lNumLevel.Text, lNormal.Text) = isLesson ? ("", "") : (rules.Title, rules.DifficultyText);
        (header.Active, Paused.Active) = (isLesson || lNumLevel.Text.Length > 0, isLesson);
        buttonRestart.Active = rules.OffersRestart;
        btnBack.LocalPosition = btnBack.LocalPosition with { X = buttonRestart.Active ? -buttonRestart.LocalPosition.X : 0 };
        (panelcampaign.Object.Active, bgQuestEndless.Active, Offer.Active) = (false, false, !rules.IsOnline && !isLesson);
        rules.FillPause(this);
        Change_When_OpenPopup();
        return base.OnShowPopup();
    }

    public override IEnumerator OnHidePopup()
    {
        yield return base.OnHidePopup();
        if (MainScene.Instance is { gameFinished: false } session) session.Hold(false);
    }

    public void Resume() => OnClickBtnBack();

    public void Confirm() => Resume();

    public override void OnClickBtnBack()
    {
        if (MainScene.Instance is not { IsLeaving: true }) base.OnClickBtnBack();
    }

    public void Reset() => Leave(rules => rules.Restart());

    /// <summary>Asks first where leaving costs something.</summary>
    public void BackListLevel()
    {
        if (!IsInStack || MainScene.Instance is not { IsLeaving: false } session) return;
        if (session.Result != null || session.Rules.PriceOfLeaving is not { Length: > 0 } price) Leave(rules => rules.Quit());
        else PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent(session.Rules.Title, price).SetBtnOK(null, autoClose: true)
            .SetBtnCancel(() => session.Run(Quit()), autoClose: true).SetBtnLabel(ScriptLocalization.continue_key, ScriptLocalization.exit);
    }

    public void ShowMascot(string picture) => (sMascot.Sprite, sMascot.Tint) = (picture, Colour.White);

    public void SetNumStar()
    {
        panelcampaign.Object.Active = true;
        panelcampaign.Show(StarRow.Saved());
    }

    public void ChangeUiQuestEndLess(IReadOnlyList<(string Description, int Current, int Most, bool IsDone)> quests)
    {
        (bgQuestEndless.Active, sMascot.Object.Active) = (true, false);
        foreach (var (label, quest) in lQuests.Zip(quests))
        {
            label.Text = $"{quest.Description.Replace("%{value}", GameContext.FormatNumber(quest.Most))} [ffff00]({quest.Current}/{quest.Most})[-]";
            label.Tint = quest.IsDone ? new Colour(0.5f, 0.5f, 0.5f) : Colour.White;
        }
    }

    /// <summary>Once the question is off the screen.</summary>
    private IEnumerator Quit()
    {
        while (PopupStageManager.isWaiting || !PopupStack.IsTopType(this)) yield return null;
        Leave(rules => rules.Quit());
    }

    /// <summary>Not while it fades out: the player has chosen to go on.</summary>
    private void Leave(Action<ModeRules> way)
    {
        if (IsInStack) MainScene.Instance?.Leave(way);
    }

    protected override int PickSide() => CacheGame.ValueColtrolButtonSkill == 1 ? 0 : 1;

    protected override void ShowSensitivity()
    {
        var step = scrollbarValue.Value * (sSensitivity.Length - 1);
        lSensitivity.Text = $"{step:0.#}";
        for (var i = 0; i < sSensitivity.Length; i++) sSensitivity[i].Alpha = i == (int)step ? 1 : Faint;
    }

    protected override void ShowSide()
    {
        var isLeft = CacheGame.ValueColtrolButtonSkill == 1;
        bg_btn_Controll?.Sprite = isLeft ? "UI5_Setting_ColntrolScheme_L" : "UI5_Setting_ColntrolScheme_R";
        lControll?.Text = isLeft ? ScriptLocalization.title_left : ScriptLocalization.title_right;
    }
}
