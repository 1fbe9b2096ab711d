namespace Quorvel.Game.Meta;

/// <summary>The pass at home: tier, coins, a red dot for waiting rewards, and the way in.</summary>
public sealed class HBP_Button_Behaviour : Behaviour, IStripButton
{
    public Label lTier = null!, lProgress = null!;
    public Picture fill = null!;
    public Curve? curve;
    public int fillLenght = PassProgress.Length;
    public SceneObject? noticePass;

    private PassProgress Progress => new(lTier, lProgress, fill);

    protected override void OnEnable()
    {
        Progress.CountUp(HomeBattlePass.Current, curve);
        Listen(PassNews.Coin, OnUpdateCoin);
        Listen(PassNews.Tier, OnUpdateTier);
        Listen(PassNews.Pass, OnUpdatePass);
        Notify();
    }

    public void OnInitialize(Message? message)
    {
        if (Gates.BattlePass.IsOpen) Object.ReActive(HomeBattlePass.Current != null);
    }

    public void Notify()
    {
        if (HomeBattlePass.Current is { } pass) noticePass?.Active = pass.GetSlotBasicActive().Count + pass.GetSlotPreiumActive().Count > 0;
    }

    public void OnUpdateCoin(Message message)
    {
        Notify();
        if (HomeBattlePass.Current is { } pass) Progress.Show(pass, length: fillLenght);
    }

    public void OnUpdateTier(Message message) => OnUpdateCoin(message);

    /// <summary>A new season changes tier and coins too.</summary>
    public void OnUpdatePass(Message message) => OnUpdateCoin(message);

    public void SelfClick()
    {
        if (TutorialManager.Instance?.CheckLevelTutorial() != true && !(Presses.MayAct() && HomeWays.IsOn(HomeWays.Switches.homeBattlePass))) return;
        if (HomeWays.IsOnline()) HomeWays.Show(nameof(Popup_HBP_Home));
    }
}
