/*
 * Shows ranked players by mode and area. SetMode names the mode, Open waits a frame for it, and
 * OpenUsual or OpenNewbie sets up the layout. From there TurnTo changes the tab: it replays a
 * fresh list from _cached or asks the server. Lists arrive as SCLeaderboard.Heard, where
 * LoadLeaderboard keeps them and undoes those that do not belong to the open tab.
 * SCLeaderboard.leaderboardMode and leaderboardArea are shared state about what was heard, so the
 * mode is checked before a list is kept or reused.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The boards of players in one mode: own country, world and friends, with the first three above the list.</summary>
public sealed partial class PopupLeaderboard : BasePopup<PopupLeaderboard>, ITabNavigator, ITakesData, ITopThree
{
    public const string SELECTED_SPRITE_NAME = "Chat_Tab_active", UNSELECTED_SPRITE_NAME = "UI5_Friends_Tab_off";

    private const float UsualBottom = 24, BottomOverOwnRow = 157;

    private static readonly Colour Unselected = Colour.Parse("96ACD6");

    /// <summary>Off while it is home's own page.</summary>
    public bool isPopupStack = true;

    public UIAvatar[] uiAvatarTop = [];
    public Label[] lNameTop = [];
    public InfiniteListPopulator scrollView = null!;
    public Label lTitle = null!;
    public SceneObject homeLeaderboard = null!;
    public Button btnLocal = null!, btnWorld = null!, btnFacebook = null!;
    public float timeReloadLeaderboard = 60;

    /// <summary>
    /// The last list of an area and when it came, in real seconds. The mode is not part of the key,
    /// so SetMode has to clear it when the lists belong to another mode.
    /// </summary>
    private readonly Dictionary<LeaderboardArea, (List<Player> Players, double At)> _cached = [];

    public LeaderboardMode mode { get; private set; }

    public LeaderboardArea area { get; private set; }

    /// <summary>Who counts as a newcomer; the gallery has its own opinion.</summary>
    public Func<bool> IsNewbie { get; set; } = () => CachePvp.isUserNewbie() && CachePvp.newbieLeaderboardEnable;

    /// <summary>The competition's players stand on the tournament's boards.</summary>
    private bool IsOfOwnMode => SCLeaderboard.leaderboardMode == (mode == LeaderboardMode.pvpCompetition ? LeaderboardMode.tournament : mode);

    /// <summary>
    /// A board not heard of yet is still offered; one known to have ended is not.
    /// </summary>
    private bool OffersNewbieBoard =>
        !isPopupStack && mode == LeaderboardMode.home && IsNewbie() && CachePvp.scLeaderboardNewbie is not { remainSeconds: < 0 };

    /// <summary>
    /// Relies on LeaderboardType listing world, local and friends in a row for a mode: pvp with the
    /// local tab is world_pvp + 1. Modes without an arm, such as pvpCompetition, use the
    /// tournament's types.
    /// </summary>
    private LeaderboardType AskedType => mode switch
    {
        LeaderboardMode.home => LeaderboardType.world_home,
        LeaderboardMode.pvp => LeaderboardType.world_pvp,
        LeaderboardMode._2v2 => LeaderboardType.world_2v2,
        _ => LeaderboardType.world_tournament,
    } + area switch { LeaderboardArea.world => 0, LeaderboardArea.local => 1, _ => 2 };

    protected override void OnEnable()
    {
        Listen(SCLeaderboard.Heard, LoadLeaderboard);
        Listen(nameof(EventName.PVP.SCSceneLoad), OnSceneLoad);
        // Off the popup stack it listens, but does not open a layout here.
        if (!PopupStack.Contains(this)) return;

        Prefs.SetInt("opened_leader_board_home", 1);
        Messages.Send(MessageID.ON_UPDATE_LEADERBOARD_NOTIFY);
        _ = Run(Open());
    }

    /// <summary>A mode or its name.</summary>
    public bool Take(object? data)
    {
        // Either form is parsed as text; null or an unknown name means home.
        SetMode(Enum.TryParse<LeaderboardMode>($"{data}", out var named) ? named : LeaderboardMode.home);
        return true;
    }

    /// <summary>Before showing, or in the same step.</summary>
    public void SetMode(LeaderboardMode mode)
    {
        (this.mode, isPopupStack) = (mode, mode != LeaderboardMode.home);
        if (!IsOfOwnMode) _cached.Clear();
    }

    public void Active()
    {
        if (!isPopupStack) WhenClosed(_ => Chain.Start().Play(BackToHomeTab())).ShowPopup();
    }

    public void DeActive()
    {
        if (!isPopupStack && PopupStack.Contains(this)) PopupStack.ForceCloseAllPopupsAbove(typeof(PopupHome));
    }

    public void ClickLocal() => Click(LeaderboardArea.local);

    public void ClickWorld() => Click(LeaderboardArea.world);

    public void ClickFriend() => Click(LeaderboardArea.friend);

    public void Ask()
    {
        // The newcomers' board has a message of its own, sent in home mode alone.
        if (area != LeaderboardArea.newbie) new CSLeaderboard(AskedType).Send(false);
        else if (mode == LeaderboardMode.home) new CSLeaderboardNewbie().Send(false);
    }

    public void SetTopInfo(int index, string? avatar, string? name, string? code)
    {
        lNameTop[index].PlainText = name ?? "";
        uiAvatarTop[index].Show(avatar, code);
    }

    public void SelectTab(int index) => Light(index, btnLocal, btnWorld, btnFacebook);

    public void SendCached(LeaderboardArea area)
    {
        // The area must already be in _cached. It is set as the current one before the list goes
        // out, and the sender marks the message as a replay for LoadLeaderboard.
        SCLeaderboard.leaderboardArea = area;
        Messages.Send(SCLeaderboard.Heard, _cached[area].Players, this);
    }

    public void SetLoading()
    {
        if (!IsFresh(area)) scrollView.ShowLoading();
    }

    public void ResetTopInfo()
    {
        for (var i = 0; i < lNameTop.Length; i++) SetTopInfo(i, null, $"No.{i + 1}", null);
    }

    private static void Light(int index, params Button[] tabs)
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            (tabs[i].Sprite, tabs[i].Selected) = (i == index ? SELECTED_SPRITE_NAME : UNSELECTED_SPRITE_NAME, i == index);
            tabs[i].Object.GetInChildren<Label>(alsoInactive: true)!.Tint = i == index ? Colour.White : Unselected;
        }
    }

    private void ShowPage(bool hasPrizes, bool hasOwnRow)
    {
        (newbieReward.Active, yourNewbieRank.Object.Active, scrollView.Object.Active) = (hasPrizes, hasOwnRow, !hasPrizes);
        scrollView.Object.Need<Panel>().Bottom = hasOwnRow ? BottomOverOwnRow : UsualBottom;
        // A list that is filled before its room has changed glides to its place.
        Object.GetInParent<Canvas>()?.SettleNow();
    }

    // The page covers the tab bar, so its own back button has to lead to the home tab.
    private static IEnumerator BackToHomeTab()
    {
        while (HomeWays.IsBusy) yield return null;
        // The player may have left the tab during the wait.
        if (HomeWays.Tabs is { NavigatorType: TabNavigatorType.Leaderboard } tabs) tabs.OnClickBtnHome();
    }

    private IEnumerator Open()
    {
        // Some openers name the mode only after showing.
        yield return null;
        if (OffersNewbieBoard) OpenNewbie();
        else OpenUsual();

        while (PopupStageManager.isWaiting) yield return null;
        // If another popup is on top by now, the prize is not offered on this opening.
        if (CachePvp.HasNewbiePrize && mode == LeaderboardMode.home && PopupStageManager.isTop(GetType()))
            PopupRegistry.Current?.GetPopup<PopupLeaderboardNewbieReward>()?.ShowPopup();
    }

    private void OpenUsual()
    {
        var wasNewbie = newbieLeaderboard.Active;
        (homeLeaderboard.Active, newbieLeaderboard.Active) = (true, false);
        ShowPage(hasPrizes: false, hasOwnRow: false);
        lTitle.Text = mode switch
        {
            LeaderboardMode.home => ScriptLocalization.title_campain_leaderboard,
            LeaderboardMode.pvp => ScriptLocalization.title_pvp_leaderboard,
            LeaderboardMode._2v2 => ScriptLocalization.title_2v2_leaderboard,
            _ => ScriptLocalization.title_tournament_leaderboard,
        };
        // A fresh local list is left as it stands; coming from the newcomers' layout, the tab and
        // its list have to be drawn again.
        if (IsFresh(LeaderboardArea.local) && !wasNewbie) return;

        SelectTab(0);
        TurnTo(LeaderboardArea.local);
    }

    private void Click(LeaderboardArea tab)
    {
        if (area == tab) return;
        SelectTab((int)tab);
        TurnTo(tab);
    }

    private void TurnTo(LeaderboardArea tab)
    {
        // Comes first, because SetLoading and Ask read area.
        area = tab;
        SetLoading();
        ResetTopInfo();
        if (IsFresh(tab)) SendCached(tab);
        else Ask();
    }

    /// <summary>
    /// With the default 60 seconds, a list heard at 100 is fresh at 159 and stale at 160.
    /// </summary>
    private bool IsFresh(LeaderboardArea tab) =>
        IsOfOwnMode && _cached.TryGetValue(tab, out var kept) && Time.RealNow - kept.At < timeReloadLeaderboard;

    private void LoadLeaderboard(Message<List<Player>> message)
    {
        // A list that is only shown again grows no younger.
        if (ReferenceEquals(message.Sender, this) || message.Data is not List<Player> players) return;

        var heard = SCLeaderboard.leaderboardArea;
        // A late answer is kept too, so its tab can use it if the player returns in time.
        if (IsOfOwnMode) _cached[heard] = (players, Time.RealNow);
        // The newcomers' answer renews their layout whichever of its tabs is open.
        if (heard == LeaderboardArea.newbie && newbieLeaderboard.Active) HearNewbie();
        else if (heard == LeaderboardArea.newbie) TurnTo(area); // a login brings that board, whatever is on show
        else if (heard != area || !IsOfOwnMode) UndoLateAnswer();
    }

    // The list draws whatever is announced, also the answer for a tab that the player has left.
    private void UndoLateAnswer()
    {
        ResetTopInfo();
        SetLoading();
        // Without a fresh list the loading display stays until an answer for the current tab
        // arrives.
        if (IsFresh(area)) SendCached(area);
    }
}
