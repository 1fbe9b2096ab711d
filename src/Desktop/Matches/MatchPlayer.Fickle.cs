namespace Quorvel.Desktop;

// Two friends who change their minds: invitations that nobody wants, matches that one of them leaves, and at last one of them is alone.
internal sealed partial class MatchPlayer
{
    private const int StepsBetweenTries = 90;
    private const float SecondsToSettle = 3;

    private void ChangeMind()
    {
        Befriend();
        InviteInVain(isTeams: false);
        InviteInVain(isTeams: true);
        LeavePartner();
        LeaveFriend();
        if (!IsChallenged) FlyAlone();
        Console.WriteLine($"{CachePvp.Name} has had enough, with {CachePvp.GetGold()} gold");
        LeaveReports([new MatchReport(CachePvp.Name, "", "", 0, 0, 0, 0, 0, 0, 0, 0, _faults)]);
        World.Quit();
    }

    /// <summary>The first is declined, the second waits too long, and whoever wants the third finds the other busy with somebody else.</summary>
    private void InviteInVain(bool isTeams)
    {
        var kind = isTeams ? "partner" : "duel";
        if (IsChallenged)
        {
            AwaitInvitation();
            _hand.PressBack();
            AwaitEnd();
            MeetAt($"{kind} declined");
            AwaitInvitation();
            AwaitEnd();
            MeetAt($"{kind} too late");
            AwaitInvitation();
            MeetAt($"{kind} invited again");
            MeetAt($"{kind} busy");
            Press(nameof(PopupPVPInvite.ButtonGo));
            _hand.Wait(SecondsToSettle);
            MeetAt($"{kind} is no more");
            _hand.GoHome();
            return;
        }

        Invite(isTeams);
        MeetAt($"{kind} declined");
        Press(nameof(PopupInviteFriends.bSend));
        _hand.Wait(1);
        Press(nameof(PopupInviteFriends.bSend));
        MeetAt($"{kind} too late");
        Press(nameof(PopupInviteFriends.bSend));
        MeetAt($"{kind} invited again");
        _hand.PressBack();
        Press(isTeams ? nameof(PopupMainPvP2v2.bStart) : nameof(PopupMainPvP1v1.OnClickBtnFight));
        Await("the search", () => Glance.Top is PopupFindPvP);
        MeetAt($"{kind} busy");
        MeetAt($"{kind} is no more");
        _hand.GoHome();
    }

    /// <summary>The one begins anew elsewhere, and the other flies on alone and asks in vain for another match with him.</summary>
    private void LeavePartner()
    {
        if (IsChallenged)
        {
            AwaitInvitation();
            Press(nameof(PopupPVPInvite.ButtonGo));
            LeaveMatch();
        }
        else
        {
            Invite(isTeams: true);
            Await("the level", () => InGamePvP.Instance != null);
            MainScene.Instance!.Object.Add<Pilot>();
            Await("the result", () => LoadingSceneManager.isHomeActive && Glance.Top is WinLosePvP && !PlayerHand.IsKeptWaiting);
            Press(nameof(WinLosePvP.ClickButtonRematchDeactive));
        }
        _hand.GoHome();
        MeetAt("the partner has left");
    }

    /// <summary>Who was left wants his revenge, and is left again before it begins.</summary>
    private void LeaveFriend()
    {
        if (IsChallenged)
        {
            AwaitInvitation();
            Press(nameof(PopupPVPInvite.ButtonGo));
            LeaveMatch();
            _hand.GoHome();
            MeetAt("the friend has left");
            AwaitInvitation();
            Press(nameof(PopupPVPInvite.ButtonGo));
            Await("the search", () => Glance.Top is PopupFindPvP);
            return;
        }

        Invite(isTeams: false);
        Await("the level", () => InGamePvP.Instance != null);
        Await("the result", () => LoadingSceneManager.isHomeActive && Glance.Top is WinLosePvP && !PlayerHand.IsKeptWaiting);
        MeetAt("the friend has left");
        Press(nameof(WinLosePvP.OnClickButtonReplay));
        Await("the search", () => Glance.Top is PopupFindPvP);
        Await("the way back", () => LoadingSceneManager.isHomeActive && !PlayerHand.IsKeptWaiting && Glance.Top is not PopupFindPvP);
        _hand.GoHome();
        Invite(isTeams: false);
        _hand.Wait(SecondsToSettle);
        _hand.GoHome();
    }

    /// <summary>Against strangers: he rises, falls, and leaves the last match before its end.</summary>
    private void FlyAlone()
    {
        Enter<PopupMainPvP1v1>(lobby => lobby.OnClickBtnFight());
        for (var (steers, tries) = (true, MostTries);; tries--)
        {
            var last = CachePvp.MyResult;
            Await("another match", () => InGamePvP.Instance != null);
            if (steers) MainScene.Instance!.Object.Add<Pilot>();
            Await("its result", () => CachePvp.MyResult is { } own && own != last);
            ReadResult();
            Press(nameof(WinLosePvP.OnClickButtonReplay));
            if (!steers) break;
            steers = CachePvp.MyResult!.result != PlayerResult.WIN && tries > 1;
        }
        LeaveMatch();
        _hand.GoHome();
    }

    private void AwaitInvitation() => Await("an invitation", () => Glance.Top is PopupPVPInvite && !PopupStageManager.isWaiting);

    /// <summary>While the last one fades, the next is not shown.</summary>
    private void AwaitEnd()
    {
        Await("its end", () => Glance.Top is not PopupPVPInvite);
        _hand.WaitForStage();
    }

    private void LeaveMatch()
    {
        Await("the level", () => InGamePvP.Instance != null);
        Await("the pause", () =>
        {
            if (Time.Frame % StepsBetweenTries == 0 && MainScene.Instance is { CanPause: true }) _hand.PressBack();
            return Glance.Top is PopupPause;
        });
        var isAsked = MainScene.Instance?.Rules.PriceOfLeaving != null;
        Press(nameof(PopupPause.BackListLevel));
        if (isAsked) Press(nameof(PopupNotice.OnCancel));
        Await("home", () => LoadingSceneManager.isHomeActive && !PlayerHand.IsKeptWaiting);
    }

    /// <summary>Neither goes on before the other has come so far.</summary>
    private void MeetAt(string place)
    {
        var own = asked.Said(OwnProcess.Folder);
        File.WriteAllText(Path.Combine(own, place), "");
        var other = Path.Combine(Path.GetDirectoryName(own)!, IsChallenged ? "0" : "1", place);
        Await(place, () => File.Exists(other));
    }
}
