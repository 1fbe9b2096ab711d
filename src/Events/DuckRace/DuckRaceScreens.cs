using static Quorvel.Game.Social.SCDuckRaceLeaderboard;

namespace DuckRace;

/// <summary>Tells at home what the race is, and leads to the river.</summary>
public sealed class Popup_Event_DuckRace : BasePopupScale<Popup_Event_DuckRace>
{
    public void OnClickOpen()
    {
        if (Presses.MayAct()) LoadingSceneManager.Instance.LoadSceneHomeUI(MainSceneDuckRace.SceneName);
    }
}

/// <summary>The duck race in home's Event tab.</summary>
public sealed class UIEDuckRace : UIEBase
{
    protected override void OnWake() => tagCount = WrapperDuckRace.GetTag("end_in");
}

/// <summary>The day's missions, under confetti.</summary>
public sealed class Popup_Event_DuckRace_Mission : BasePopupScale<Popup_Event_DuckRace_Mission>
{
    public Rig Confetti = null!;

    public override System.Collections.IEnumerator OnShowPopup()
    {
        yield return base.OnShowPopup();
        Confetti.Play("confetti", mix: 0);
    }
}

/// <summary>The boards of one difficulty: of the day and of the season.</summary>
public sealed class Popup_Event_DuckRace_Leaderboard : PopupLeaderboardBase<SCDuckRaceLeaderboard>
{
    public Button btnDay = null!, btnSeason = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        (btnDay.Selected, btnSeason.Selected) = (true, false);
    }

    public void OnClickRankDay() => Turn(leaderBTypeSeason, leaderBTypeDay);

    public void OnClickRankSeason() => Turn(leaderBTypeDay, leaderBTypeSeason);

    public override void LoadDataLeaderBoard(ItemLeaderBoard row, SCDuckRaceLeaderboard board)
    {
        if (leaderBTypeDay.Contains(board.leaderboardType)) LoadDataRankDay(row, board);
        else LoadDataRankSeason(row, board);
    }

    // The prizes of all three difficulties are laid out alike.
    private static void LoadDataRankDay(ItemLeaderBoard row, SCEventBoard board) => PrizeTiers.Of(LeaderboardType.duck_race_easy_day).Give(row, board);

    private static void LoadDataRankSeason(ItemLeaderBoard row, SCEventBoard board) => PrizeTiers.Of(LeaderboardType.duck_race_easy_final).Give(row, board);

    private void Turn(int[] from, int[] to)
    {
        if (isLoading || !Presses.MayAct() || Array.IndexOf(from, (int)leaderboardType) is not (>= 0 and var difficult)) return;

        (leaderboardType, btnDay.Selected, btnSeason.Selected) = ((LeaderboardType)to[difficult], to == leaderBTypeDay, to == leaderBTypeSeason);
        Load();
    }
}
