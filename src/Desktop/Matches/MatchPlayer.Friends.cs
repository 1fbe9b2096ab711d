using System.Globalization;
using Exploration;

namespace Quorvel.Desktop;

// What two friends on a host do with each other: a duel, a look at the other's next match, and a ship lent for an exploration.
internal sealed partial class MatchPlayer
{
    private const int StepsBetweenRequests = 300, StepsBetweenLooks = 60;
    private const float SecondsToGift = 8, SecondsOfRating = 6;

    private bool IsChallenged => options.Number("seat", 0) % 2 == 1;

    /// <summary>The two on the host become friends; then the one challenges the other, or wants him at his side, and he accepts.</summary>
    private void MeetFriend(bool isTeams)
    {
        Befriend();
        if (IsChallenged) Press(nameof(PopupPVPInvite.ButtonGo));
        else Invite(isTeams);
    }

    private void Befriend()
    {
        _hand.WaitForStage();
        var own = long.Parse(CachePvp.Code, CultureInfo.InvariantCulture);
        var friend = $"{(own % 2 == 1 ? own + 1 : own - 1)}";
        Await("a friend", () =>
        {
            if (Time.Frame % StepsBetweenRequests == 0) new CSRequestFriend(CSRequestFriend.REQUEST, friend).Send(false);
            return CachePvp.myFriends.Contains(friend);
        });
        HomeWays.CloseAll();
    }

    private void Invite(bool isTeams)
    {
        var home = HomeUIManager.Instance!;
        PopupBase lobby = isTeams ? home.GetPopup<PopupMainPvP2v2>()! : home.GetPopup<PopupMainPvP1v1>()!;
        lobby.ShowPopup();
        Press(isTeams ? nameof(PopupMainPvP2v2.bFindFriends) : nameof(PopupMainPvP1v1.ButtonInvite));
        Await("the friend's row", () => new Glance().Controls.Find(control => control.Widget.Get<InviteRow>() != null) is { } row && _hand.Use(row));
        Press(nameof(PopupInviteFriends.bSend));
    }

    private void HelpFriend()
    {
        _hand.GoHome();
        if (IsChallenged)
        {
            FlyAgain(steers: true);
            TakeGifts();
            FlyAgain(steers: false);
            AskForShip();
        }
        else
        {
            WatchFriend();
            LendShip();
        }
        _hand.GoHome();
    }

    /// <summary>A victory has lifted him: the lobby shows a gift for each new rank. He takes the first by its button, and others with the back key.</summary>
    private void TakeGifts()
    {
        for (var gifts = 0; ShowsGift(); gifts++)
            if (gifts == 0) Press(nameof(PopupNotify.ButtonYes));
        _hand.GoHome();
    }

    private bool ShowsGift()
    {
        _hand.GoHome();
        HomeWays.Show(nameof(PopupMainPvP1v1));
        return _hand.WaitUntil(() => Glance.Top is PopupNotify, SecondsToGift);
    }

    /// <summary>Against a stranger, for his rating.</summary>
    private void FlyAgain(bool steers)
    {
        var last = CachePvp.MyResult;
        Enter<PopupMainPvP1v1>(lobby => lobby.OnClickBtnFight());
        Await("another match", () => InGamePvP.Instance != null);
        if (steers) MainScene.Instance!.Object.Add<Pilot>();
        Await("its result", () => CachePvp.MyResult is { } own && own != last);
        ReadResult();
        _hand.GoHome();
    }

    /// <summary>Until the rating has run to where it stands now, and what it says of a new rank is read.</summary>
    private void ReadResult()
    {
        Await("the result's screen", () => LoadingSceneManager.isHomeActive && !PlayerHand.IsKeptWaiting && Glance.Top is WinLosePvP);
        _hand.Wait(SecondsOfRating);
        while (Glance.Top is PopupCongratulationPVP)
        {
            _hand.PressBack();
            _hand.Wait(1);
        }
    }

    private void WatchFriend()
    {
        HomeWays.Show(nameof(PopupMainPvP1v1));
        Press(nameof(PopupMainPvP1v1.ButtonLiveScore));
        Await("the friend's match", () =>
        {
            if (Scenes.Find<InfiniteItemLiveScore>() is { InPlay: true }) return true;
            if (Time.Frame % StepsBetweenLooks == 0 && new Glance().Controls.Find(control => control.Calls(nameof(InfiniteListPopupLiveScore.ButtonRefresh)))
                is { } refresh) _hand.Use(refresh);
            return false;
        });
        Press(nameof(InfiniteItemLiveScore.ShowInfoP1));
        Await("the profile", () => PopupStageManager.isTop(typeof(PopupShowProfile)));
        _hand.GoHome();
    }

    private void AskForShip()
    {
        Explore();
        Await("the missions", () => ExplorationCenter.Known is { mission.Count: > 0, aircraftInfo.Count: > 0 });
        var mission = ExplorationCenter.Known!.mission.Values.First(mission => mission is { aircraft.Length: 2, level: 1 });
        var map = Scenes.Find<UIExploration_MissionManager>()!;
        Press("the planet", control => control.Widget.Object.GetInParent<UIExploration_MissionDetail>() is { } mark && mark == map.mObjects[mission.id]);
        PressPlace(0);
        ChooseShip();
        Await("the own ship", () => ExplorationCenter.Known!.mission[mission.id].aircraft[0] > 0);
        PressPlace(1);
        Press("the call", control => control.Widget.Get<UIExplorationSendRequest>() != null);
        Press("the friend", control => control.Widget.Object.GetInParent<UIItem_Exploration_GetHelp>() != null);
        Press(nameof(Popup_Exploration_SendRequest.OnClickInvite));
        Await("the friend's ship", () => ExplorationCenter.Known!.mission[mission.id].friendCode.Length > 0);
        Explore();
        Press("the calls", control => control.Widget.Get<UIExplorationMyRequestedCommand>() != null);
        Press("the answer", control => control.Widget.Object.GetInParent<UIItem_Exploration_Requested>() != null);
        Explore();
        Press("the planet", control => control.Widget.Object.GetInParent<UIExploration_MissionDetail>() is { } mark && mark == map.mObjects[mission.id]);
        Press(nameof(UIExploration_PanelMissionDetail.StartMission));
        Await("the start", () => !ExplorationCenter.Known!.mission[mission.id].IsReady());

        void PressPlace(int slot) => Press($"place {slot}", control => control.Widget == map.panelMission.uiAircraft[slot].btn);
    }

    private void LendShip()
    {
        Explore();
        Await("the friend's call", () => ExplorationCenter.Known is { myInvitations.Count: > 0 });
        Press("the calls", control => control.Widget.Get<UIExplorationMyInvitationCommand>() != null);
        Press("the call", control => control.Widget.Object.GetInParent<UIItem_Exploration_Invitation>() is { } row && row.aircraftBtn == control.Widget);
        ChooseShip();
        Await("the thanks", () => ExplorationCenter.Known!.myInvitations.Values.Any(call => call.aircraft > 0));
        Explore();
        Press("the shop for his points", control => control.Widget.Get<UIExplorationShopCommand>() != null);
        Press("the first offer", control => control.Widget.Object.GetInParent<UIExplorationFriendPack>()?.bBuy == control.Widget);
        Await("its goods", () => PopupStageManager.isTop(typeof(PopupRewardItem)));
    }

    private void Explore()
    {
        _hand.GoHome();
        HomeWays.Show(nameof(Popup_Exploration_Center));
        Await("the map", () => PopupStageManager.isTop(typeof(Popup_Exploration_Center)) && !PopupStageManager.isWaiting);
    }

    private void ChooseShip()
    {
        Press("a ship", control => control.Widget.Object.GetInParent<ItemAircraft>() != null);
        Press(nameof(UIExporation_SelectAircraft.OnClose));
    }
}
