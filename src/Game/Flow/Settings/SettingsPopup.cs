namespace Quorvel.Game.Flow;

/// <summary>Sound, buzzing, news and steering, as they are set at home and in a pause. Every choice is saved at once.</summary>
public abstract class SettingsPopup<T> : BasePopup<T> where T : SettingsPopup<T>
{
    private const int Off = 1, On = 2;

    public Toggle Sounds = null!, Music = null!;
    public Toggle? Vibrate, Notify;
    public Slider scrollbarValue = null!;
    public Label lSensitivity = null!;

    /// <summary>From slow to quick, each in its own colour.</summary>
    public Picture[] sSensitivity = [];

    protected const float Faint = 150 / 255f;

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

    public void ChangeVibrate() => CachePvp.Vibrate = Vibrate!.On ? 1 : 0;

    public void buttonNotifycation() => CachePvp.CanReceiveNotify = Notify!.On ? 1 : 0;

    /// <summary>Which thumb uses the skills.</summary>
    public void Button_Change_Control()
    {
        CacheGame.ValueColtrolButtonSkill = PickSide();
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

    protected virtual void Change_When_OpenPopup()
    {
        (Sounds.On, Music.On) = (SoundManager.soundEnable, Prefs.GetInt("MusicValue", On) != Off);
        Vibrate?.On = CachePvp.Vibrate == 1;
        Notify?.On = CachePvp.CanReceiveNotify == 1;
        ShowSide();
        SetScrollBar_SpeedPlayer();
    }

    /// <summary>The side that was chosen: 1 for left, 0 for right.</summary>
    protected abstract int PickSide();

    protected abstract void ShowSide();

    protected abstract void ShowSensitivity();

    private void SetScrollBar_SpeedPlayer()
    {
        PopupSetting.KeepFirstSensitivity();
        scrollbarValue.Value = CacheGame.GetSpeedPlayer() / GameContext.numChangeSpeedPlayer;
        ShowSensitivity();
    }

    private static void RestartMusic()
    {
        if (LoadingSceneManager.isHomeActive) SoundManager.PlayHomeBG();
        else SoundManager.PlayMain2BG();
    }
}
