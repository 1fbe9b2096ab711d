using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The level stands still: go on, begin anew, leave, or change a setting.</summary>
public sealed class PopupPause : BasePopup<PopupPause>
{
    private const int Off = 1, On = 2;
    private const float FirstSensitivity = 0.2f;
    private const float DimStep = 150 / 255f;

    public Label lNumLevel = null!, lNormal = null!;
    public SceneObject buttonRestart = null!, btnBack = null!;

    /// <summary>What the level has given so far, and what the rest asks for.</summary>
    public StarRow panelcampaign = null!;
    public SceneObject bgQuestEndless = null!;

    /// <summary>Stands where a level has no goals to show.</summary>
    public Picture sMascot = null!;
    public Label[] lQuests = [];

    public Toggle Sounds = null!, Music = null!;
    public Toggle? Vibrate, Notify;
    public Picture? bg_btn_Controll;
    public Label? lControll;
    public Slider scrollbarValue = null!;
    public Label lSensitivity = null!;

    /// <summary>From slow to quick, each in its own colour.</summary>
    public Picture[] sSensitivity = [];

    public override IEnumerator OnShowPopup()
    {
        var (rules, isLesson) = (MainScene.Instance?.Rules ?? ModeRules.Make(), GameContext.inSceneTutorial);
        (lNumLevel.Text, lNormal.Text) = isLesson ? ("", "") : (rules.Title, rules.DifficultyText);
        (buttonRestart.Active, btnBack.Active) = (rules.OffersRestart && !isLesson, !isLesson);
        btnBack.LocalPosition = btnBack.LocalPosition with { X = buttonRestart.Active ? -buttonRestart.LocalPosition.X : 0 };
        (panelcampaign.Object.Active, bgQuestEndless.Active) = (false, false);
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

    public override void OnClickBtnBack()
    {
        if (MainScene.Instance is not { IsLeaving: true }) base.OnClickBtnBack();
    }

    public void Reset() => MainScene.Instance?.Leave(rules => rules.Restart());

    public void BackListLevel() => MainScene.Instance?.Leave(rules => rules.Quit());

    public void ShowMascot(string picture) => (sMascot.Sprite, sMascot.Tint) = (picture, Colour.White);

    public void SetNumStar()
    {
        panelcampaign.Object.Active = true;
        panelcampaign.Show(StarRow.Saved());
    }

    public void ChangeUiQuestEndLess(IReadOnlyList<(string Description, int Current, int Most, bool IsDone)> quests)
    {
        bgQuestEndless.Active = true;
        foreach (var (label, quest) in lQuests.Zip(quests))
        {
            label.Text = $"{quest.Description.Replace("%{value}", GameContext.FormatNumber(quest.Most))} [ffff00]({quest.Current}/{quest.Most})[-]";
            label.Tint = quest.IsDone ? new Colour(0.5f, 0.5f, 0.5f) : Colour.White;
        }
    }

    public void SoundButton()
    {
        Prefs.SetInt("SoundValue", Sounds.On ? On : Off);
        SoundManager.ReadSwitch();
        SoundManager.PlayMain2BG();
    }

    public void MusicButton()
    {
        Prefs.SetInt("MusicValue", Music.On ? On : Off);
        SoundManager.PlayMain2BG();
    }

    public void ChangeVibrate() => CachePvp.Vibrate = Vibrate!.On ? 1 : 0;

    public void buttonNotifycation() => CachePvp.CanReceiveNotify = Notify!.On ? 1 : 0;

    public void Button_Change_Control()
    {
        CacheGame.ValueColtrolButtonSkill = CacheGame.ValueColtrolButtonSkill == 1 ? 0 : 1;
        ShowSide();
        Messages.Send(MessageID.ON_CHANGE_CONTROL);
    }

    public void Change_When_DragScrollBar()
    {
        CacheGame.SetSpeedPlayer(scrollbarValue.Value * GameContext.numChangeSpeedPlayer);
        ShowSensitivity();
        Messages.Send(MessageID.ON_CHANGE_SENSITIVITY);
    }

    private void Change_When_OpenPopup()
    {
        (Sounds.On, Music.On) = (SoundManager.soundEnable, Prefs.GetInt("MusicValue", On) != Off);
        Vibrate?.On = CachePvp.Vibrate == 1;
        Notify?.On = CachePvp.CanReceiveNotify == 1;
        ShowSide();
        SetScrollBar_SpeedPlayer();
    }

    private void SetScrollBar_SpeedPlayer()
    {
        if (!Prefs.Has("SpeedPlayer_Scrollbar")) CacheGame.SetSpeedPlayer(FirstSensitivity * GameContext.numChangeSpeedPlayer);
        scrollbarValue.Value = CacheGame.GetSpeedPlayer() / GameContext.numChangeSpeedPlayer;
        ShowSensitivity();
    }

    private void ShowSensitivity()
    {
        var step = scrollbarValue.Value * (sSensitivity.Length - 1);
        lSensitivity.Text = $"{step:0.#}";
        for (var i = 0; i < sSensitivity.Length; i++) sSensitivity[i].Alpha = i == (int)step ? 1 : DimStep;
    }

    private void ShowSide()
    {
        var isLeft = CacheGame.ValueColtrolButtonSkill == 1;
        bg_btn_Controll?.Sprite = isLeft ? "UI5_Setting_ColntrolScheme_L" : "UI5_Setting_ColntrolScheme_R";
        lControll?.Text = isLeft ? ScriptLocalization.title_left : ScriptLocalization.title_right;
    }
}
