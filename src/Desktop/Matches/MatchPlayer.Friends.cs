using System.Globalization;
using Exploration;

namespace Quorvel.Desktop;

// What two friends on a host do with each other: a duel, a look at the other's next match, and a ship lent for an exploration.
internal sealed partial class MatchPlayer
{
    private const int StepsBetweenRequests = 300, StepsBetweenLooks = 60, MostTries = 5;
    private const float SecondsToGift = 8, SecondsOfRating = 6, SecondsOfMatch = 4;

    private bool IsChallenged => asked.GetValue(MatchCommand.Seat) % 2 == 1;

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
        HomeWays.Show(nameof(PopupFriendsRequest));
        Press(nameof(PopupFriendsRequest.bAddFriendTab));
        if (IsChallenged) Answer(friend);
        else Ask(friend);
        _hand.GoHome();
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

    /// <summary>Once more when the friend has said no.</summary>
    private void Ask(string friend)
    {
        var page = Scenes.Find<PopupFriendsRequest>()!;
        Await("a friend", () =>
        {
            if (Time.Frame % StepsBetweenRequests == 0)
            {
                page.inputFindMember.Text = friend;
                Try(nameof(PopupFriendsRequest.bFindMemberInvite));
            }
            else if (Time.Frame % StepsBetweenLooks == 0) Try(nameof(PopupFriendsRequest.bAddFriend));
            return CachePvp.myFriends.Contains(friend);
        });
    }

    /// <summary>At the second time he says yes.</summary>
    private void Answer(string friend)
    {
        Press(nameof(ItemFriendsRequest.PressButtonDeny));
        Press(nameof(ItemFriendsRequest.PressButtonAccept));
        Await("a friend", () => CachePvp.myFriends.Contains(friend));
    }

    private void Part()
    {
        _hand.GoHome();
        HomeWays.Show(nameof(PopupFriendsRequest));
        Press(nameof(InfiniteItemFriends.bUnfriend));
        Press(nameof(InfiniteItemFriends.bDeny));
        Press(nameof(InfiniteItemFriends.bUnfriend));
        Press(nameof(InfiniteItemFriends.bAccept));
        Await("the end of a friendship", () => CachePvp.myFriends.Count == 0);
    }

    private void HelpFriend()
    {
        _hand.GoHome();
        if (IsChallenged)
        {
            FlyToVictory();
            TakeGifts();
            FlyAgain(steers: false);
            // Who does not steer can still win, and climb a rank.
            TakeGifts();
            OpenChest();
            FlyInTeams();
            AskForShip();
        }
        else
        {
            Watch(nameof(PopupMainPvP1v1), nameof(PopupMainPvP1v1.ButtonLiveScore), nameof(InfiniteItemLiveScore.ShowInfoP1));
            Watch(nameof(PopupMainPvP2v2), nameof(PopupMainPvP2v2.ShowLiveScore2v2), nameof(InfiniteItemLiveScore.showInfoP1Team1));
            LendShip();
            if (Simple.Center.Instance.Get<Game.Events.WrapperLNY>() != null) Greet();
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

    /// <summary>The first of the day's chests, once the trophies have flown to their counter.</summary>
    private void OpenChest()
    {
        HomeWays.Show(nameof(PopupMainPvP1v1));
        Await("the trophies", () => PopupMainPvP1v1.cachedTrophy == CachePvp.PlayerLevel.trophy);
        Press(nameof(PopupMainPvP1v1.ShowDailyReward));
        Await("the chests", () => Glance.Top is PopupPvpDailyReward && !PopupStageManager.isWaiting);
        Press("the first chest", control => control.Widget == Scenes.Find<PopupPvpDailyReward>()!.btnsClaim[0]);
        Await("its gold", () => CachePvp.PlayerLevel.claimReward.Contains(0));
        _hand.GoHome();
    }

    /// <summary>A stranger may be the better one.</summary>
    private void FlyToVictory()
    {
        for (var left = MostTries; left > 0; left--)
        {
            FlyAgain(steers: true);
            if (CachePvp.MyResult!.result == PlayerResult.WIN) return;
        }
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

    /// <summary>With three whom the host finds for him.</summary>
    private void FlyInTeams()
    {
        Enter<PopupMainPvP2v2>(lobby => lobby.bStart());
        Await("a match in teams", () => InGamePvP.Instance != null);
        MainScene.Instance!.Object.Add<Pilot>();
        Await("its end", () => CachePvp.coopPvPRoomInfo?.data?.state == CoopPvPRoomData.END);
        Await("the way back", () => LoadingSceneManager.isHomeActive && !PlayerHand.IsKeptWaiting);
        _hand.GoHome();
    }

    /// <summary>The friend's next match, for a while, and then whom he is.</summary>
    private void Watch(string lobby, string way, string profile)
    {
        HomeWays.Show(lobby);
        _ = _hand.WaitForStage();
        Press(way);
        Await("the friend's match", () =>
        {
            if (Scenes.Find<InfiniteItemLiveScore>() is { InPlay: true }) return true;
            if (Time.Frame % StepsBetweenLooks == 0) Try(nameof(InfiniteListPopupLiveScore.ButtonRefresh));
            return false;
        });
        _hand.Wait(SecondsOfMatch);
        Press(profile);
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
        Explore();
        Press("the planet", control => control.Widget.Object.GetInParent<UIExploration_MissionDetail>() is { } mark && mark == map.mObjects[mission.id]);
        Press(nameof(UIExploration_PanelMissionDetail.OnClickClaim));
        Await("the prize", () => ExplorationCenter.Known!.mission[mission.id].status == ExplorationMission.END);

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

    /// <summary>For the Lunar New Year.</summary>
    private void Greet()
    {
        _hand.GoHome();
        HomeWays.Show(nameof(Game.Events.Popup_Events_LNY_Friend_Mail));
        Press(nameof(Game.Events.ItemFriend_LNY.OnClickSend));
        Await("the greeting", () => Scenes.Find<Game.Events.ItemFriend_LNY>() is { sendDone.Active: true });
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
