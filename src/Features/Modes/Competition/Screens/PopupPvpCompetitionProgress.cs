namespace Quorvel.Game.Modes;

/// <summary>The board from the last sixteen on, at one glance.</summary>
public sealed class PopupPvpCompetitionProgress : CompetitionPopup<PopupPvpCompetitionProgress>
{
    private const int FirstRound = 3;

    public UICompetitionPlayer[] competitionPlayersRound3 = [], competitionPlayersRound4 = [], competitionPlayersRound5 = [], competitionPlayersRound6 = [];

    private UICompetitionPlayer[][] Rounds => [competitionPlayersRound3, competitionPlayersRound4, competitionPlayersRound5, competitionPlayersRound6];

    protected override void OnShown() => InitData();

    protected override void OnRenewed() => InitData();

    public void InitData()
    {
        if (PvpCompetitionData.Now?.pvpCompetitionInfo is not { } board) return;
        ResetDataUI();
        foreach (var (place, slots) in Rounds.Index())
        {
            if (WexoCacheGame.roundPvpCompetition < FirstRound + place) break;
            foreach (var (pair, match) in slots.Chunk(2).Zip(board.MatchesOf(FirstRound + place)))
            {
                pair[0].SetData(match.player1, forNextRound: false, isVote: false);
                pair[1].SetData(match.player2, forNextRound: false, isVote: false);
            }
        }
    }

    public void ResetDataUI()
    {
        foreach (var slot in Rounds.SelectMany(slots => slots)) slot.ClearData();
    }
}
