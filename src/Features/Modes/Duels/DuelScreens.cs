using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>What the duels' messages and screens all ask of the popups around them.</summary>
internal static class DuelScreens
{
    private const float ShortToast = 1.5f;

    private static readonly PerRun<bool> HasFlown = new(() => false);

    /// <summary>A lobby follows a match: no screen of the arena lies below it.</summary>
    public static bool FollowsMatch { get => HasFlown.Value; set => HasFlown.Value = value; }

    public static void LeaveLobby(Action close)
    {
        // After a match no screen of the arena lies below, which would do this.
        OnlineManagerYarrokm.Current?.currentExtraPopup = ExtraPopup.home;
        if (OpensArena()) return;
        close();
        // An invitation may have led here from any tab of home.
        if (HomeWays.Tabs?.currentTab is Behaviour { Object.ActiveInTree: false } and ITabNavigator page) page.Active();
    }

    /// <summary>The way back from a lobby that follows a match: it opens the arena. False if that lies below anyhow.</summary>
    private static bool OpensArena()
    {
        if (!FollowsMatch || PopupStageManager.isWaiting) return false;
        FollowsMatch = false;
        HomeWays.Replace(nameof(PopupExtra), canBack: false);
        return true;
    }

    public static void OnLobbyShown()
    {
        if (PopupStack.ToArray().Any(popup => popup is PopupExtra)) FollowsMatch = false;
    }

    /// <summary>Who prepares a level or works in the hangar is not disturbed.</summary>
    public static bool IsPreparing => Shown<PopupLevelPrepareInfo>() != null || Shown<PopupSquad>() != null;

    /// <summary>Whole seconds since 1970 by this machine's clock.</summary>
    public static long Second => (long)(WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    public static T? Get<T>() where T : PopupBase => PopupRegistry.Current?.GetPopup<T>();

    public static T? Shown<T>() where T : PopupBase => PopupStack.ToArray().OfType<T>().FirstOrDefault(popup => popup.Object.ActiveInTree);

    public static T? OnTop<T>() where T : PopupBase => PopupStack.IsTopType(typeof(T)) ? (T?)PopupStack.Peek() : null;

    /// <summary>Each step waits until no popup moves. They end with the scene.</summary>
    public static void WhenFree(params Action[] steps) => PopupRegistry.Current?.Run(InTurn(steps));

    /// <summary>What lies over the screen, such as the reward that it has just paid, is left to the player first.</summary>
    public static void BackFrom<T>() where T : PopupBase => PopupRegistry.Current?.Run(BackWhenOnTop<T>());

    public static void Refuse(string? why)
    {
        if (!string.IsNullOrEmpty(why)) Notifier.Tell(why, clickSuccess: false, ShortToast);
    }

    public static void GoHome()
    {
        if (MainScene.Instance is { } level) level.LeaveForHome(null, map: null);
        else LoadingSceneManager.Instance.LoadSceneHomeUI(GameContext.GetHomeSceneName());
    }

    /// <summary>The one that such a match starts with.</summary>
    public static SquadData SquadOf(int kind) =>
        kind == MatchKind.Tournament
            ? CacheGame.GetSquadDataTournament(CacheGame.GetStartQuadTournament()) : CacheGame.GetSquadData(CacheGame.GetStartSquad());

    /// <summary>Says so when the squad that starts has no ship.</summary>
    public static bool HasShip(int kind = MatchKind.Duel)
    {
        if (SquadOf(kind) is { AircraftType: > 0 }) return true;
        Notifier.Tell(ScriptLocalization.msg_you_have_use_one_aircraft, clickSuccess: true);
        return false;
    }

    public static void ShowProfile(Player? player)
    {
        if (!PopupStageManager.isWaiting && player != null)
            Get<PopupShowProfile>()?.ShowProfile(player, showClanButton: true, showPopup: true, isReplace: false);
    }

    public static void ShowLiveScore(int kind)
    {
        if (PopupStageManager.isWaiting) return;
        CachePvp.LoadLiveScore = kind;
        Get<PopupLiveScore>()?.ShowPopup();
    }

    public static void ShowLeaderboard(LeaderboardMode mode)
    {
        if (PopupStageManager.isWaiting) return;
        if (!NetManager.Instance.IsOnline) Notifier.Tell(ScriptLocalization.notifi_pvp_disconnect_server, clickSuccess: true);
        else if (HomeWays.IsOn(HomeWays.Switches.rankType)) HomeWays.Show(nameof(PopupLeaderboard), mode);
    }

    public static void NoteLackOfGold() => Get<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.notifi_not_enough_coin);

    private static IEnumerator BackWhenOnTop<T>() where T : PopupBase
    {
        while (PopupStack.ToArray().Any(popup => popup is T) && (PopupStageManager.isWaiting || OnTop<T>() == null)) yield return null;
        OnTop<T>()?.OnClickBtnBack();
    }

    private static IEnumerator InTurn(Action[] steps)
    {
        foreach (var step in steps)
        {
            while (PopupStageManager.isWaiting) yield return null;
            step();
        }
    }
}
