/*
 * Puts the saved settings on their controls when the popup is enabled, and adds to the shared
 * settings base what only home has: the skill side as a toggle, the coloured sensitivity bar and
 * the links to other popups and pages. The base saves each change and calls back into PickSide,
 * ShowSide and ShowSensitivity. Going back closes one layer at a time.
 */
namespace Quorvel.Game.Flow;

/// <summary>The home screen's settings: sound, steering, language. Every choice is saved at once.</summary>
public sealed class PopupSetting : SettingsPopup<PopupSetting>
{
    /// <summary>
    /// A share of the slider, not a speed: 0.2 of five segments shows as 1.
    /// </summary>
    private const float FirstSensitivity = 0.2f;
    private const int Segments = 5, UsualWidth = 172, CloseWidth = 138;
    private const string SensitivityKey = "SpeedPlayer_Scrollbar";

    /// <summary>
    /// One colour more than there are segments, because a full slider gives strength 5 and so asks
    /// for index 5.
    /// </summary>
    private static readonly Colour[] SegmentColours =
        [Colour.Parse("5690E7"), Colour.Parse("5DC8C2"), Colour.Parse("39E260"), Colour.Parse("C39719"), Colour.Parse("E06E38"), Colour.Parse("E21F1F")];

    public Toggle SkillsLeft = null!;
    public SceneObject btnMoreGame = null!, btnSaves = null!;
    public Label lControll = null!;

    public void RateButton()
    {
        if (!PopupStageManager.isWaiting) PopupRate.Ask();
    }

    public void MoreGameButton() => WebPages.Open(WebPages.Store);

    /// <summary>There are some: another save has taken their place.</summary>
    public void OnClickBtnSaves()
    {
        if (!PopupStageManager.isWaiting) EarlierSaves.Open();
    }

    public void OnClickBtnPrivacyPolicy()
    {
        if (!PopupStageManager.isWaiting) CMPManager.Instance.ShowConsentSetting();
    }

    /// <summary>The frame's own button closes the settings.</summary>
    public void BackButton() { }

    /// <summary>What lies over the settings closes first.</summary>
    public override void OnClickBtnBack()
    {
        // One layer for each press: an open panel first, then the language list if it is unfolded,
        // and the popup itself only when neither is there.
        if (Object.GetInChildren<ISettingsPanel>() is { } panel) panel.BackButton();
        else if (Object.GetInChildren<ChangeLanguageManager>() is { panelScrollview.Active: true } languages) languages.OnClickOutSidePanel();
        else base.OnClickBtnBack();
    }

    /// <summary>Settled before the first flight, so that a look into the settings changes nothing.</summary>
    public static void KeepFirstSensitivity()
    {
        // Writes only while no speed is saved, so a player's own choice stays. The share is
        // multiplied by numChangeSpeedPlayer because the base divides by it when it sets the
        // slider.
        if (!Prefs.Has(SensitivityKey)) CacheGame.SetSpeedPlayer(FirstSensitivity * GameContext.numChangeSpeedPlayer);
    }

    protected override void OnEnable() => Change_When_OpenPopup();

    protected override void OnDisable()
    {
        base.OnDisable();
        // Looks among inactive objects too, since the list may already be dark while the popup is
        // being disabled.
        Object.GetInChildren<ChangeLanguageManager>(alsoInactive: true)?.OnClickOutSidePanel();
    }

    protected override void Change_When_OpenPopup()
    {
        (SkillsLeft.On, btnMoreGame.Active, btnSaves.Active) = (CacheGame.ValueColtrolButtonSkill == 1, WebPages.Store != null, KeptSaves.HasAny);
        // Four stand closer than three.
        var width = btnMoreGame.Active && btnSaves.Active ? CloseWidth : UsualWidth;
        // The width goes to all buttons of the row, not just to the two that come and go.
        foreach (var button in btnSaves.Parent!.GetAll<Button>()) button.Size = button.Size with { X = width };
        // Comes after SkillsLeft is set, for the base calls ShowSide, which reads that toggle.
        base.Change_When_OpenPopup();
    }

    protected override int PickSide() => SkillsLeft.On ? 1 : 0;

    protected override void ShowSide() => lControll.Term = SkillsLeft.On ? "title_left" : "title_right";

    protected override void ShowSensitivity()
    {
        var strength = scrollbarValue.Value * Segments;
        lSensitivity.Text = $"{strength:0.#}";
        // The whole part of the strength picks the bright picture: a slider at 0.5 gives 2.5, so
        // index 2 is full and the rest are faint. More than six pictures would run past the
        // colours.
        for (var i = 0; i < sSensitivity.Length; i++) sSensitivity[i].Tint = SegmentColours[i].WithAlpha(i == (int)strength ? 1 : Faint);
        scrollbarValue.FillTint = SegmentColours[Math.Clamp((int)strength, 0, Segments)];
    }
}
