using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>A screen that fills the window, and comes and goes without a fade.</summary>
public abstract class DuelPage<T> : SocialPopup<T> where T : DuelPage<T>
{
    public override IEnumerator OnShowPopup()
    {
        AppearAtOnce();
        yield break;
    }

    public override IEnumerator OnHidePopup()
    {
        yield break;
    }
}

/// <summary>What the lobbies of both kinds of match share: three bets, and the way on to a match that is already arranged.</summary>
public abstract class DuelLobby<T> : DuelPage<T> where T : DuelLobby<T>
{
    /// <summary>Each hangs under its button, whose first child is its plain look and whose second the chosen one.</summary>
    public Label lBettingMin = null!, lBettingMiddle = null!, lBettingMax = null!;

    protected abstract DuelBets Bets { get; }
    protected abstract int Bet { get; set; }

    public override IEnumerator OnShowPopup()
    {
        HomeWays.Tabs?.HideAllTabNavigator();
        if (!NetworkUtil.IsConnectionAvailable_OnlineMode(showText: false)) PopupStackReload.TerminateStack();
        DuelScreens.OnLobbyShown();
        return base.OnShowPopup();
    }

    public override void OnClickBtnBack() => DuelScreens.LeaveLobby(base.OnClickBtnBack);

    /// <summary>The purse leads elsewhere past the way back.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        OnlineManagerYarrokm.Current?.currentExtraPopup = ExtraPopup.home;
    }

    public int GetBettingMin() => Bets.Min;

    public int GetBettingMiddle() => Bets.Middle;

    public int GetBettingMax() => Bets.Max;

    public void OnClickBtnBetMin() => SetBettingAmount(GetBettingMin());

    public void OnClickBtnBetMiddle() => SetBettingAmount(GetBettingMiddle());

    public void OnClickBtnBetMax() => SetBettingAmount(GetBettingMax());

    protected static void OnLevelFinishedLoading() => PopupFindPvP.OpenWhenDue();

    protected void ShowBets()
    {
        foreach (var (label, bet) in ((Label[])[lBettingMin, lBettingMiddle, lBettingMax]).Zip(Bets.All))
        {
            var button = label.Object.Parent!;
            label.Text = GameContext.FormatNumber(bet);
            (button.Children[0].Active, button.Children[1].Active, button.Need<Button>().Selected) = (bet != Bet, bet == Bet, bet == Bet);
        }
    }

    private void SetBettingAmount(int bet)
    {
        Bet = bet;
        ShowBets();
    }
}
