using MorvaneGame.Tools;

namespace Quorvel.Game.Flow;

/// <summary>The older features' one door to home's popups. Away from home it opens and closes nothing.</summary>
public sealed partial class PopupManager : PersistentSingleton<PopupManager>
{
    private readonly HashSet<Board> _loaded = [];

    private enum Board { World, Local, Facebook, World2v2, Local2v2, Facebook2v2, WorldPVP, LocalPVP, FacebookPVP, WorldClanWar, LocalClanWar }

    /// <summary>A test device counts as one that has passed the first level.</summary>
    public bool isTest;

    public bool goToPVP { get; set; }

    public bool goToTournament { get; set; }

    public bool goTo2v2 { get; set; }

    public bool goToExtra { get; set; }

    public bool goToBossAssault { get; set; }

    public void ShowRankRewardPopup() => Show("PopupRankReward");

    public void ShowRankRewardPopup2v2() => Show("PopupRankReward2v2");

    public void HideLiveScorePopup() => Hide("PopupLiveScore");

    public void ShowNotifyPopup(long id, string? url, string? message, string? urlImage, int type, List<PromotionItem> promotions) =>
        HomeUIManager.Instance?.GetPopup<PopupNotify>()?.ShowPopup2().SetUrl(id, url, message, urlImage, type, promotions);

    public void ShowClanPopup() => HomeUIManager.Instance?.PopupHome.tabNavigator.OnClickBtnClan();

    /// <summary>Asks for a name; afterwards the registration opens the target.</summary>
    public void ShowRegisterPopup(string target)
    {
        if (HomeUIManager.Instance == null) Notifier.Tell(ScriptLocalization.msg_choose_name_at_home, clickSuccess: false);
        else if (target is "pvp" or "2vs2" or "tournament") HomeWays.Replace("PopupRegisterPvP", canBack: true, target);
        else HomeWays.Show("PopupRegisterPvP", target);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Listen(nameof(EventName.ChangeProperties.UpdatePlayerInfo), _ => AllowLoading());
    }

    /// <summary>The player has changed: the boards that show only them are out of date.</summary>
    private void AllowLoading() => _loaded.ExceptWith([Board.World, Board.Local, Board.Facebook, Board.WorldPVP, Board.LocalPVP, Board.FacebookPVP]);

    private static void Show(string name) => HomeWays.Prepare(name)?.ShowPopup();

    private static void Hide(string name) => Open(name)?.OnClickBtnBack();

    private static IPopup? Open(string name) => HomeUIManager.Instance == null ? null
        : Array.Find(PopupStack.ToArray(), popup => popup.GetType().Name == name && popup.GetGameObject().ActiveInTree);
}
