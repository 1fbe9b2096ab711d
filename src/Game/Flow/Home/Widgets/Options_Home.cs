namespace Quorvel.Game.Flow;

/// <summary>Opens the options menu; its dot says that something in there waits.</summary>
public sealed class Options_Home : Behaviour
{
    public SceneObject sNotice = null!;
    public Slide slideBtn = null!;

    private readonly PopupSubFeature.SubfeatureNotify _notifier = new();

    /// <summary>Also without a server: the settings lie behind it.</summary>
    public void OnClick()
    {
        if (HomeWays.IsBusy) return;

        if (PopupStageManager.isTop(typeof(PopupHome))) HomeUIManager.Instance?.PopupHome.OnClickBtnSubFeature();
        else HomeWays.Replace(nameof(PopupSubFeature), canBack: false);
    }

    public void CheckNotice() => sNotice.Active = HomeEntries.HasDot(HomePlace.Menu)
        || _notifier.HasMail() || _notifier.HasSocial() || _notifier.HasLuckyWheel() || _notifier.HasLogin();

    /// <summary>A lesson may point at it: then it stands still.</summary>
    protected override void OnStart() => slideBtn.Enabled = !TutorialManager.HasLesson;

    protected override void OnEnable()
    {
        foreach (var news in (string[])[PopupSubFeature.SocialChanged, PopupSubFeature.WheelChanged, "ChangeNewMailNumber", HomeOffers.Changed,
            SecondTicker.NewDay, .. Clips.News]) Listen(news, _ => CheckNotice());
        CheckNotice();
    }
}
