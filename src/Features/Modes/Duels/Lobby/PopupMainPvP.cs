/*
 * Offers three bets in gold, and shows the season's end and the rewards of the player's rank. On
 * enabling, the saved bet is settled first and then marked among the buttons; a tap on a button
 * stores its bet and repaints all three. Fight checks the gold and sets the kind of match, without
 * opening anything. If a tournament or a match of teams is due, none of this is filled in.
 */
namespace Quorvel.Game.Modes;

/// <summary>The duels' first lobby, of the scene that they once had to themselves. It starts no search.</summary>
public sealed class PopupMainPvP : Behaviour
{
    private const string BTN_BETTING_CHOSEN_SPRITE = "UI5_Team_Content_BG", BTN_BETTING_UNCHOSEN_SPRITE = "UI5_Friends_BG_item";

    /// <summary>
    /// One row per rank, from rank 1 at index 0, so a rank must lie between 1 and 8. Rank 3 reads
    /// index 2: 3000 gold, 15 and 10.
    /// </summary>
    private static readonly (int Gold, int Second, int Third)[] Rewards =
        [(500, 5, 1), (1000, 10, 5), (3000, 15, 10), (5000, 20, 15), (10000, 30, 20), (20000, 50, 30), (50000, 100, 50), (100000, 200, 100)];

    public Button sBettingMin = null!, sBettingMiddle = null!, sBettingMax = null!;
    public Label lBettingMin = null!, lBettingMiddle = null!, lBettingMax = null!, lSeasonEnd = null!, lTextReward1 = null!, lTextReward2 = null!,
        lTextReward3 = null!;

    /// <summary>
    /// Lets the way home be taken once per enabling, as OnEnable clears it.
    /// </summary>
    private bool isClickButton;

    protected override void OnEnable()
    {
        SoundManager.PlayHomeBG();
        isClickButton = false;
        if (PopupManager.Instance.goToTournament || PopupManager.Instance.goTo2v2) return;
        PopupManager.Instance.goToExtra = true;
        // Comes before the bet is read: one that is no longer offered would match no button and
        // leave all three unmarked.
        DuelBets.SettleDuelBet();
        SetBettingAmount(OrrinCacheGame.GetBettingAmountPvP());
        var (gold, second, third) = Rewards[DuelLadder.RankOf(CachePvp.PlayerLevel.code) - 1];
        (lSeasonEnd.Text, lTextReward1.Text, lTextReward2.Text, lTextReward3.Text) = (DuelBets.SeasonEndText(), GameContext.FormatNumber(gold), $"{second}",
            $"{third}");
    }

    public int GetBettingMin() => DuelBets.OfDuel.Min;

    public int GetBettingMiddle() => DuelBets.OfDuel.Middle;

    public int GetBettingMax() => DuelBets.OfDuel.Max;

    public void OnClickBtnBetMin() => SetBettingAmount(GetBettingMin());

    public void OnClickBtnBetMiddle() => SetBettingAmount(GetBettingMiddle());

    public void OnClickBtnBetMax() => SetBettingAmount(GetBettingMax());

    public void OnClickBtnFight()
    {
        // On a refusal CanPayDuel has told the player why, and the kind of match stays as it was.
        if (DuelBets.CanPayDuel()) CachePvp.typePVP = MatchKind.Duel;
    }

    public void OnClickBtnBack()
    {
        if (!isClickButton) DuelScreens.GoHome();
        isClickButton = true;
    }

    public void ButtonLiveScore() => DuelScreens.ShowLiveScore(LiveScoreKind.TYPE_PVP);

    public void ButtonInvite() => DuelScreens.Get<PopupInviteFriends>()?.ShowPopup();

    public void OnClickBtnCreate() { }

    public void OnClickBtnJoin() { }

    public void SCFindOpponentCallback(FindState findState, int timeout) => PopupFindPvP.TellIfBusy(findState);

    private void SetBettingAmount(int chosen)
    {
        OrrinCacheGame.SetBettingAmountPvP(chosen);
        foreach (var (button, label, bet) in ((Button[])[sBettingMin, sBettingMiddle, sBettingMax]).Zip((Label[])[lBettingMin, lBettingMiddle, lBettingMax],
            DuelBets.OfDuel.All))
            (button.Sprite, button.Selected, label.Text) = (bet == chosen ? BTN_BETTING_CHOSEN_SPRITE : BTN_BETTING_UNCHOSEN_SPRITE, bet == chosen,
                GameContext.FormatNumber(bet));
    }
}
