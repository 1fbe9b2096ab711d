/*
 * Draws a running match: LiveScoreSeat fills one player's place, LiveScoreMatch the scores, clock
 * and result. Both Show overloads of a seat go through Seat, which clears or fills the parts they
 * share, and on to ShowShip when there is a player. On a match, scoreP1 and scoreP2 have to be set
 * before ShowScores, whose answer has the form that ShowLead takes.
 */
namespace Quorvel.Game.Social;

/// <summary>One player in a row of the live score. All that it shows is that player's word, so what is unknown gets a default.</summary>
public sealed class LiveScoreSeat : Behaviour
{
    private const int FirstShip = 1;

    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public Picture sFlag = null!, sVipIcon = null!, sShip = null!;
    public Label lName = null!;
    public SceneObject gQuit = null!;

    /// <summary>Only duels show a rank.</summary>
    public Picture? sRank;

    public Label? lRank;

    /// <summary>None while the seat is empty.</summary>
    public string? code { get; private set; }

    /// <summary>
    /// Repacks the result as a Player so that Seat serves both kinds of data; a null player goes
    /// through it too, which empties the seat and ends here.
    /// </summary>
    public void Show(PlayerResult? player)
    {
        if (!Seat(player == null ? null
            : new Player
            {
                code = player.code, name = player.name, country = player.country, currentAvatar = player.currentAvatar, currentFrame = player.currentFrame,
                vip = player.vipPoint
            })) return;
        ShowShip(player!.listRankPlane != null ? player.selectedShip : player.spaceship, player.listRankPlane);
        var rank = CachePvp.dictionaryRank.GetValueOrDefault(player.playerLevel?.code ?? "");
        (sRank!.Sprite, lRank!.PlainText) = ($"PVP_rank_{rank}", rank > 0 ? $"{(MedalRankTitle)rank} {player.playerLevel!.name}" : "");
    }

    public void Show(Player? player)
    {
        if (!Seat(player)) return;
        var hangar = player!.profile;
        // Takes the highest ship if ranks are known, else the selected one, else ship 1.
        ShowShip(hangar?.listRankPlane != null ? CachePvp.HighestShip(hangar) : hangar?.selectedShip ?? FirstShip, hangar?.listRankPlane);
    }

    public void ShowInfo()
    {
        if (code != null) new CSPlayerInfo { code = code }.Send(false);
    }

    /// <summary>
    /// False means an empty seat: it is hidden, code is null, and the caller must stop before it
    /// reads the player.
    /// </summary>
    private bool Seat(Player? player)
    {
        (code, Object.Active) = (player?.code, player != null);
        if (player == null) return false;

        uiAvatar.Show(player.currentAvatar, player.code);
        uiFrame.Show(player.currentFrame);
        (sFlag.Sprite, lName.PlainText) = (InfiniteItemGeneralInfo.FlagOf(player.country),
            string.IsNullOrEmpty(player.name) ? player.code ?? "" : player.name);
        // Icons are numbered one below the level: level 1 shows Icon__VIP_0, and level 0 hides the
        // icon.
        var vip = CachePvp.GetVipFromVipPoint(player.vip);
        sVipIcon.Object.Active = vip > 0;
        if (vip > 0) sVipIcon.Sprite = $"Icon__VIP_{vip - 1}";
        return true;
    }

    private void ShowShip(int ship, IReadOnlyList<int>? ranks)
    {
        var first = AircraftSheetSource.GetDictionary().GetValueOrDefault(ship)?.begin_rank ?? 1;
        // Ships count from 1 and the list from 0, so ship 3 reads ranks[2]. With no list, or a
        // ship outside it, the sheet's begin_rank stands in, or 1 if the sheet lacks the ship.
        var rank = ship >= 1 && ship <= ranks?.Count ? ranks[ship - 1] : first;
        // Tries the picture of the actual rank, then that of the first rank; ship 1 at rank 1 is
        // the last resort, taken without a check.
        sShip.Sprite = Array.Find([Look(ship, rank), Look(ship, first)], Sprites.Has) ?? Look(FirstShip, 1);

        static string Look(int ship, int rank) => HangarShelf.Ships.PictureOf(ship, (Rank)rank);
    }
}

/// <summary>What both layouts of a live row share: the two scores as a tug of war, the time, and how it ended.</summary>
public sealed class LiveScoreMatch : Behaviour
{
    private const int equalWidth = 308, Overlap = 5;

    private static readonly Colour blueWin = Colour.Parse("387DBA"), blueLose = Colour.Parse("205787"), redWin = Colour.Parse("BA383F"),
        redLose = Colour.Parse("872A2F");

    /// <summary>The left side's first.</summary>
    public LiveScoreSeat[] Seats = [];

    public Label lTimeRemaining = null!, lScoreP1 = null!, lScoreP2 = null!;
    public Picture sHealthBarP1 = null!, sHealthBarP2 = null!;
    public SceneObject p1Greater = null!, p2Greater = null!, pEquals = null!;
    public SceneObject gWinP1 = null!, gWinP2 = null!, gDraw = null!;

    /// <summary>How far the bars' meeting point can move from one end to the other.</summary>
    public int Reach = 240;

    public int scoreP1 { get; set; }

    public int scoreP2 { get; set; }

    public void ShowTime(long seconds, bool hasEnded) => lTimeRemaining.Text = hasEnded ? ScriptLocalization.label_end : seconds.ToTime("mm:ss");

    public void ShowEnd(bool leftWon, bool rightWon, bool isDrawn) => (gWinP1.Active, gWinP2.Active, gDraw.Active) = (leftWon, rightWon, isDrawn);

    /// <summary>Answers who leads: 1 the left side, -1 the right, 0 nobody.</summary>
    public int ShowScores()
    {
        (lScoreP1.Text, lScoreP2.Text) = (GameContext.FormatNumber(scoreP1), GameContext.FormatNumber(scoreP2));
        var (left, right) = ((float)Math.Max(0, scoreP1), (float)Math.Max(0, scoreP2));
        var lead = left.CompareTo(right);
        // The leader's share of Reach, less half: 300 against 100 gives 300 * 240 / 400 - 120 =
        // 60, so the left bar is 308 + 5 + 60 = 373 wide and the right one 313. A tie skips the
        // division, which at 0 to 0 would have no result.
        var pull = lead == 0 ? 0 : MathF.Round(MathF.Max(left, right) * Reach / (left + right) - Reach / 2f);
        Draw(sHealthBarP1, lead, blueWin, blueLose);
        Draw(sHealthBarP2, -lead, redWin, redLose);
        return lead;

        // The leader's bar lies on top at depth 11; in a tie both keep the winning colour and
        // equalWidth.
        void Draw(Picture bar, int leads, Colour ahead, Colour behind) => (bar.Size, bar.Depth, bar.Tint) =
            (bar.Size with { X = equalWidth + (leads == 0 ? 0 : Overlap) + (leads > 0 ? pull : 0) }, leads > 0 ? 11 : 10, leads < 0 ? behind : ahead);
    }

    public void ShowLead(int lead) => (p1Greater.Active, p2Greater.Active, pEquals.Active) = (lead > 0, lead < 0, lead == 0);
}
