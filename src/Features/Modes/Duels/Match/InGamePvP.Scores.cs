/*
 * Keeps the scores of a duel and turns them into two bars, the labels and the reports to the
 * server. The player's own total arrives through OnMyScoreChange, which only marks a report as
 * owed; SendGameState sends it later from the update. The bars move when the server answers
 * through ChangeOpponentScore, which stores the totals and redraws by SetScoreBar.
 */
namespace Quorvel.Game.Modes;

// The two bars, and the scores of a duel.
public sealed partial class InGamePvP
{
    private const int equalWidth = 191, LeastWidth = 80, Overlap = 5;
    private const int InFront = 11, Behind = 10;

    /// <summary>A host closes a line that says too much.</summary>
    private const float SecondsBetweenReports = 0.1f;

    private static readonly Colour blueWin = Colour.Parse("579CDB"), blueLose = Colour.Parse("2B6DA9"), redWin = Colour.Parse("CC3434"),
        redLose = Colour.Parse("9F2828");

    public Picture scorebarTeam1 = null!, scorebarTeam2 = null!;

    /// <summary>This side's, then the other's.</summary>
    public Label[] listScores = [];

    public SceneObject t1Greater = null!, t2Greater = null!, tEquals = null!;
    public SceneObject? p1Greater, p2Greater, pEquals;

    /// <summary>
    /// score is the player's own running total, which goes into the reports. myScore and
    /// opponentScore include the bonus and set the bars; the temp pair keeps the numbers that
    /// PlayerDied writes back to the labels.
    /// </summary>
    private long score, myScore, opponentScore, tempScore, tempOpponentScore;
    private bool _owesReport;
    private double _nextReport;

    public void SetScoreBar(long own, long other)
    {
        var lead = Math.Sign(own - other);
        // The leader's width grows against the average of both: 300 to 100 gives 191 * 300 / 200 =
        // 286, drawn as 291 with the overlap. It stops at 302, where 1000 to 0 would give 382. The
        // inner Max keeps 0 to 0 from dividing by zero.
        var leading = (int)Math.Min(equalWidth * Math.Max(own, other) / Math.Max(1, (own + other) / 2), 2 * equalWidth - LeastWidth);
        Draw(scorebarTeam1, lead, lead < 0 ? blueLose : blueWin);
        Draw(scorebarTeam2, -lead, lead > 0 ? redLose : redWin);
        ActiveTeamGreater(lead);

        void Draw(Picture bar, int leads, Colour colour) =>
            (bar.Size, bar.Depth, bar.Tint) = (bar.Size with { X = leads == 0 ? equalWidth : (leads > 0 ? leading : equalWidth) + Overlap },
                leads > 0 ? InFront : Behind, colour);
    }

    public void ActiveTeamGreater(int lead) => (t1Greater.Active, t2Greater.Active, tEquals.Active) = (lead > 0, lead < 0, lead == 0);

    public void UpdateStatusHealthBar() => SetScoreBar(myScore, opponentScore);

    public void ChangeMySquadAlive(int squads) => pvpTopInfo.pvpInfos[Own].SetSquadCount(squads);

    public void OnMyScoreChange(long total)
    {
        score = tempScore = total;
        UpdateMyGameState();
    }

    /// <summary>Goes out with the next report.</summary>
    public void UpdateMyGameState() => _owesReport = true;

    /// <summary>The server tells the scores of both.</summary>
    public void ChangeOpponentScore(int points, int scoreBonus, int squadAliveCount, string? code)
    {
        // Any code but the player's own counts as the opponent. The labels take the bare points,
        // the bars the points with the bonus, added as long so that the sum cannot overflow.
        if (code == myCode)
        {
            ChangeMySquadAlive(squadAliveCount);
            (listScores[0].Number, tempScore, myScore) = (points, points, (long)points + scoreBonus);
        }
        else
        {
            pvpTopInfo.pvpInfos[Opponent].SetSquadCount(squadAliveCount);
            (listScores[1].Number, tempOpponentScore, opponentScore) = (points, points, (long)points + scoreBonus);
        }
        UpdateStatusHealthBar();
    }

    public void PlayerDied(string? code)
    {
        if (code == myCode) listScores[0].Number = tempScore;
        else listScores[1].Number = tempOpponentScore;
    }

    private void SendGameState()
    {
        // Leaving before the flag is cleared keeps the report owed, so one asked for before the
        // start goes out after it.
        if (!_owesReport || !_hasBegun || isEffecAndChangeScene) return;
        (_owesReport, _nextReport) = (false, Time.RealNow + SecondsBetweenReports);
        var squads = SquadsCore.Instance?.squads ?? [];
        var isDamaged = squads.Any(squad => squad.dead || squad.AcObject.CurrentHP < squad.AcObject.maxHP || squad.AcObject.HasUsedEmergencyRepair);
        // A total above 2147483647 is sent as that number instead of wrapping to a negative one.
        new CSScore(int.CreateSaturating(score), isDamaged ? -1 : 0, squads.Count(squad => !squad.dead)).Send(false);
    }

    /// <summary>A score with its bonus in one label.</summary>
    public sealed class InGamePlayerInfoBar(Label score)
    {
        public int scoreInt { get; private set; }

        public static string TextOf(int points, int bonus) => GameContext.FormatNumber(points) + (bonus == 0 ? "" : $"[3BFF00](+{bonus:N0})[-]");

        public void ShowScore(int points, int bonus) => (score.Text, scoreInt) = (TextOf(points, bonus), points + bonus);
    }
}
