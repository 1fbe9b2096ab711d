namespace Quorvel.Game.Ui;

/// <summary>Leads the player back to the screen that a level was started from.</summary>
public sealed class PopupStackReload
{
    // By class name, the first one opens first and lies lowest.
    private static readonly Dictionary<ReloadPopupEnum, string> StackRemind = new()
    {
        [ReloadPopupEnum.WinLose1v1] = "WinLosePvP",
        [ReloadPopupEnum.WinLose2v2] = "WinLosePvP",
        [ReloadPopupEnum.WinLoseTournament] = "WinLosePvP",
        [ReloadPopupEnum.MainPvp1v1] = "PopupExtra PopupMainPvP1v1",
        [ReloadPopupEnum.MainPvp2v2] = "PopupExtra PopupMainPvP2v2",
        [ReloadPopupEnum.MainPvpTournament] = "PopupExtra PopupTournament",
        [ReloadPopupEnum.BtnHangarTry] = "PopupSquad",
        [ReloadPopupEnum.HangarToUpgrade] = "PopupSquad",
        [ReloadPopupEnum.CompleteClanWar] = "PopupTeamGeneral LobbyTeamPopup ContentWar PopupCompleteClanWar",
        [ReloadPopupEnum.LevelCampaignRetry] = "PopupSelectLevelHome PopupLevelPrepareInfo",
        [ReloadPopupEnum.LevelExtraMode] = "PopupSelectLevelHome PopupMainTrial",
        [ReloadPopupEnum.SelectLevelHome] = "PopupSelectLevelHome",
        [ReloadPopupEnum.LevelCampaignNext] = "PopupSelectLevelHome PopupLevelPrepareInfo",
        [ReloadPopupEnum.LevelEvent] = "PopupThanksgiving2023",
        [ReloadPopupEnum.LevelEventClimb] = "PopupClimbTower",
        [ReloadPopupEnum.LevelEventChristmas] = "Popup_EventChristmas",
        [ReloadPopupEnum.LevelEventLunar] = "Popup_Events_LNY",
        [ReloadPopupEnum.LevelEventHalloween] = "Popup_EventHalloween",
        [ReloadPopupEnum.LevelEventSummer] = "Popup_EventSummer_2022",
        [ReloadPopupEnum.LevelEndLess] = "PopupSelectLevelHome PopupLevelInfo",
        [ReloadPopupEnum.LevelBossAssault] = "PopupSelectLevelHome PopupLevelInfo",
        [ReloadPopupEnum.PvpCompetiton] = "PopupExtra PopupPvpCompetition PopupPvpCompetitionBoard",
        [ReloadPopupEnum.TryStarterPack] = "PopupStarterPack",
    };

    public PopupStackReload(ReloadPopupEnum kind, bool clearHead)
    {
        CurrentStack = StackOf(kind);
        if (kind == ReloadPopupEnum.None || !clearHead) return;
        (HeadStackReloadOld, HeadStackReload) = (kind, ReloadPopupEnum.None);
    }

    /// <summary>Set by whoever leaves home; taken over at the next arrival.</summary>
    public static ReloadPopupEnum HeadStackReload { get; set; }

    /// <summary>What the last arrival took over.</summary>
    public static ReloadPopupEnum HeadStackReloadOld { get; private set; }

    /// <summary>Still to be opened, the next one on top.</summary>
    public static Stack<Type> CurrentStack { get; private set; } = new();

    public static void TerminateStack() => CurrentStack.Clear();

    // A popup that the game does not have ends the way before it.
    private static Stack<Type> StackOf(ReloadPopupEnum kind)
    {
        var names = StackRemind.GetValueOrDefault(kind, "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return new Stack<Type>(names.Select(ClassNames.Find).TakeWhile(found => found != null).Reverse()!);
    }
}
