namespace Quorvel.Game.Modes;

/// <summary>An offer of a match at the screen's edge; it goes by itself. It sits two levels below its template's root.</summary>
public sealed class ButtonInvitePVP : Behaviour
{
    private const float SecondsShown = 10;

    protected override void OnEnable() => Delay(SecondsShown, Hide);

    public void ButtonInvite() => Open(MatchKind.Duel, manager => manager.ShowInvitePopup1v1or2v2(InviteKind.DuelOffer, 0));

    public void ButtonInvite2v2() => Open(MatchKind.Teams, manager => manager.ShowInvitePopup1v1or2v2(InviteKind.TeamOffer, 0));

    public void ButtonInviteTournament() => Open(MatchKind.Tournament, manager => manager.ShowInvitePopupTournament());

    /// <summary>The tournament has no button of its own.</summary>
    internal void LeadToTournament()
    {
        var button = Object.Need<Button>();
        button.Clicked.Clear();
        button.Clicked.Add(ButtonInviteTournament);
        Object.Child("text")!.Need<Label>().Term = "tournament";
    }

    private void Open(int type, Action<OnlineManagerYarrokm> show)
    {
        CachePvp.typePVP = type;
        if (OnlineManagerYarrokm.Current is { } manager) show(manager);
        Hide();
    }

    private void Hide() => Object.Parent!.Parent!.Active = false;
}
