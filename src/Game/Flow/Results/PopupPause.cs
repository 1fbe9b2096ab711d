namespace Quorvel.Game.Flow;

/// <summary>The level stands still: go on, begin anew, leave, or change a setting.</summary>
public sealed class PopupPause : BasePopup<PopupPause>
{
    private const int Off = 1;
    private const int On = 2;

    public Label lNumLevel = null!;

    /// <summary>What the level has given so far.</summary>
    public Picture[] Stars = [];
    public Toggle Sounds = null!, Music = null!;
    public Slider scrollbarValue = null!;

    public void Resume() => OnClickBtnBack();

    public void Reset() => MainScene.Instance?.PlayAgain();

    public void BackListLevel() => MainScene.Instance?.LeaveForHome(ReloadPopupEnum.SelectLevelHome);

    public void SoundButton()
    {
        Prefs.SetInt("SoundValue", Sounds.On ? On : Off);
        SoundManager.ReadSwitch();
    }

    public void MusicButton()
    {
        Prefs.SetInt("MusicValue", Music.On ? On : Off);
        if (Music.On) SoundManager.SoundIngameBG();
        else SoundManager.StopIngameBG();
    }

    public void Change_When_DragScrollBar()
    {
        CacheGame.SetSpeedPlayer(scrollbarValue.Value * GameContext.numChangeSpeedPlayer);
        Messages.Send("M_OnChangeSensitivity");
    }

    public override System.Collections.IEnumerator OnShowPopup()
    {
        lNumLevel.Text = $"{LocalizationManager.GetTranslation("level")} {GameContext.CURRENTLEVEL}";
        scrollbarValue.Value = CacheGame.GetSpeedPlayer() / GameContext.numChangeSpeedPlayer;
        for (var i = 0; i < Stars.Length; i++)
            Stars[i].Sprite = CacheGame.GetNumStarLevel(GameContext.CURRENTLEVEL, i + 1, GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode) == 1 ? "star_on" : "star_off";
        (Sounds.On, Music.On) = (SoundManager.soundEnable, Prefs.GetInt("MusicValue", On) != Off);
        return base.OnShowPopup();
    }

    public override System.Collections.IEnumerator OnHidePopup()
    {
        yield return base.OnHidePopup();
        MainScene.Instance?.Hold(false);
    }
}
