namespace Quorvel.Game.Meta;

/// <summary>A button of the strip that shows and hides itself with its feature.</summary>
public interface IStripButton
{
    void OnInitialize(Message? message);
}

/// <summary>The strip at the top of home, for the buttons of the pass and the exploration.</summary>
public sealed class SubFeatureTop : Behaviour
{
    public HBP_Button_Behaviour scriptHBP = null!;
    public IStripButton? exploration;
    public Button? btnBattlePass, btnExploration;
    public Behaviour? slide, btnSlide;

    /// <summary>What stands in the strip's place until there is a pass.</summary>
    public Widget? Replaces;

    protected override void OnWake() => Simple.Center.Instance.Add(this);

    protected override void OnEnable()
    {
        Listen(MessageID.ON_OPEN_DOOR_COMPLETE, _ => Object.Children[0].Active = true);
        Listen(PassNews.Arrived, ShowPass);
        Listen(MessageID.ON_HOME_EXLORATION, message => exploration?.OnInitialize(message));
        if (!LoadingSceneManager.IsCovering) Object.Children[0].Active = true;
        ShowPass(null);
        exploration?.OnInitialize(null);
    }

    protected override void OnStart()
    {
        if (TutorialManager.Instance is not { } runner || !runner.CheckLevelTutorial()) return;

        if (btnBattlePass != null) runner.AddBtnToDictionary(nameof(btnBattlePass), btnBattlePass);
        if (btnExploration != null) runner.AddBtnToDictionary(nameof(btnExploration), btnExploration);
        Messages.Send(TutorialManager.ButtonsChanged, true);
        slide?.Enabled = false;
        btnSlide?.Enabled = false;
    }

    protected override void OnDestroy()
    {
        if (Simple.Center.Instance.Get<SubFeatureTop>() == this) Simple.Center.Instance.Remove<SubFeatureTop>();
    }

    private void ShowPass(Message? message)
    {
        scriptHBP.OnInitialize(message);
        Replaces?.Alpha = scriptHBP.Object.Active ? 0 : 1;
    }
}
