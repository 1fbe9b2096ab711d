using System.Globalization;

namespace Quorvel.Game.Flow;

/// <summary>The home screen's settings: sound, steering, language. Every choice is saved at once.</summary>
public sealed class PopupSetting : BasePopup<PopupSetting>
{
    private const int Off = 1;
    private const int On = 2;
    private const float FirstSensitivity = 0.2f;
    private const int Segments = 5;
    private const float Faint = 150 / 255f;
    private const string SensitivityKey = "SpeedPlayer_Scrollbar";

    private static readonly Colour[] SegmentColours =
        [Colour.Parse("5690E7"), Colour.Parse("5DC8C2"), Colour.Parse("39E260"), Colour.Parse("C3971B"), Colour.Parse("E06E38"), Colour.Parse("E21F1F")];

    public Toggle Sounds = null!, Music = null!, Vibrate = null!, Notify = null!, SkillsLeft = null!;
    public SceneObject btnMoreGame = null!;
    public Slider scrollbarValue = null!;
    public Picture[] sSensitivity = [];
    public Label lSensitivity = null!, lControll = null!;

    public void SoundButton()
    {
        Prefs.SetInt("SoundValue", Sounds.On ? On : Off);
        SoundManager.ReadSwitch();
        RestartMusic();
    }

    public void MusicButton()
    {
        Prefs.SetInt("MusicValue", Music.On ? On : Off);
        RestartMusic();
    }

    public void ChangeVibrate() => CachePvp.Vibrate = Vibrate.On ? 1 : 0;

    public void buttonNotifycation() => CachePvp.CanReceiveNotify = Notify.On ? 1 : 0;

    /// <summary>On the game's page, or here when it has none.</summary>
    public void RateButton()
    {
        if (PopupStageManager.isWaiting) return;

        FirebaseLogVelkor.LogClickButton("Rate");
        if (WebPages.Store == null)
        {
            PopupRegistry.Current?.GetPopup<PopupRate>()?.ShowPopup();
            return;
        }

        PopupRate.CountRating();
        WebPages.Open(WebPages.Store);
    }

    public void MoreGameButton() => WebPages.Open(WebPages.Store);

    public void OnClickBtnPrivacyPolicy()
    {
        if (!PopupStageManager.isWaiting) CMPManager.Instance.ShowConsentSetting();
    }

    /// <summary>The frame's own button closes the settings.</summary>
    public void BackButton() { }

    /// <summary>Which thumb uses the skills.</summary>
    public void Button_Change_Control()
    {
        CacheGame.ValueColtrolButtonSkill = SkillsLeft.On ? 1 : 0;
        ShowSide();
        Messages.Send(MessageID.ON_CHANGE_CONTROL);
    }

    /// <summary>How far the ship flies for a drag of the finger.</summary>
    public void Change_When_DragScrollBar()
    {
        CacheGame.SetSpeedPlayer(scrollbarValue.Value * GameContext.numChangeSpeedPlayer);
        ShowSensitivity();
        Messages.Send(MessageID.ON_CHANGE_SENSITIVITY);
    }

    /// <summary>Settled before the first flight, so that a look into the settings changes nothing.</summary>
    public static void KeepFirstSensitivity()
    {
        if (!Prefs.Has(SensitivityKey)) CacheGame.SetSpeedPlayer(FirstSensitivity * GameContext.numChangeSpeedPlayer);
    }

    protected override void OnEnable() => Change_When_OpenPopup();

    protected override void OnDisable()
    {
        base.OnDisable();
        Object.GetInChildren<ChangeLanguageManager>(alsoInactive: true)?.OnClickOutSidePanel();
    }

    private void Change_When_OpenPopup()
    {
        (Sounds.On, Music.On) = (SoundManager.soundEnable, Prefs.GetInt("MusicValue", On) != Off);
        SkillsLeft.On = CacheGame.ValueColtrolButtonSkill == 1;
        (Vibrate.On, Notify.On, btnMoreGame.Active) = (CachePvp.Vibrate == 1, CachePvp.CanReceiveNotify == 1, WebPages.Store != null);
        ShowSide();
        SetScrollBar_SpeedPlayer();
    }

    private void SetScrollBar_SpeedPlayer()
    {
        KeepFirstSensitivity();
        scrollbarValue.Value = CacheGame.GetSpeedPlayer() / GameContext.numChangeSpeedPlayer;
        ShowSensitivity();
    }

    private void ShowSide() => lControll.Term = SkillsLeft.On ? "title_left" : "title_right";

    private void ShowSensitivity()
    {
        var strength = scrollbarValue.Value * Segments;
        lSensitivity.Text = strength.ToString("0.#", CultureInfo.InvariantCulture);
        for (var i = 0; i < sSensitivity.Length; i++) sSensitivity[i].Tint = SegmentColours[i].WithAlpha(i == (int)strength ? 1 : Faint);
        scrollbarValue.FillTint = SegmentColours[Math.Clamp((int)strength, 0, Segments)];
    }

    private static void RestartMusic()
    {
        if (LoadingSceneManager.isHomeActive) SoundManager.PlayHomeBG();
        else SoundManager.PlayMain2BG();
    }
}
