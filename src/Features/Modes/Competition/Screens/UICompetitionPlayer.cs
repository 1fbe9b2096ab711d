namespace Quorvel.Game.Modes;

/// <summary>One player on the board: face, name, how the match went, and the line that leads to the next round.</summary>
public sealed class UICompetitionPlayer : Behaviour
{
    private const string PlainLine = "UI5_Compare_Link_0", WonLine = "UI5_Compare_Link_1";
    private const int PlainDepth = 5, WonDepth = 6;

    /// <summary>Has a line of its own: beside it the names of computer pilots would be cut.</summary>
    private const string ComputerMark = "[CPU]";

    /// <summary>Nobody is there yet.</summary>
    private const float Faint = 0.35f;

    public Label lName = null!;
    public UIFrame sFrame = null!;
    public UIAvatar sAvatar = null!;
    public Picture? sConnect;
    public Button thisButton = null!;
    public SceneObject sWin = null!, sLose = null!, sVote = null!;

    /// <summary>Empty while nobody is shown.</summary>
    public string code { get; private set; } = "";

    protected override void OnEnable() => Listen(SCPlayerInfo.Heard, OnPlayerInfo);

    protected override void OnDisable() => ClearData();

    public void ClearData()
    {
        (lName.Text, code) = ("", "");
        AvatarManager.Instance.defaultFilter.OnSet(sAvatar);
        FrameManager.Instance.Get(-1).OnSet(sFrame);
        DrawLine(isWon: false);
        (sWin.Active, sLose.Active, sVote.Active) = (false, false, false);
        thisButton.Clicked.Clear();
        (thisButton.TakesTaps, sAvatar.avatar.Alpha, sFrame.sprite.Alpha) = (false, Faint, Faint);
    }

    /// <summary>A side that nobody has taken leaves the slot as it is.</summary>
    public void SetData(PvpCompetitionPlayer? side, bool forNextRound, bool isVote)
    {
        if (side?.player is not { } player) return;
        CompetitionTexts.Write(lName, CompetitionTexts.NameOf(player).Replace(ComputerMark + " ", ComputerMark + "\n"));
        code = player.code ?? "";
        sAvatar.Show(player.avatar, player.code);
        sFrame.Show(player.frameId);
        (sWin.Active, sLose.Active, sVote.Active) = (side.result == 1, side.result == -1, isVote);
        if (!forNextRound) DrawLine(side.result == 1);
        thisButton.Clicked.Clear();
        thisButton.Clicked.Add(() => CompetitionTexts.AskForProfile(code));
        (thisButton.TakesTaps, sAvatar.avatar.Alpha, sFrame.sprite.Alpha) = (true, 1, 1);
    }

    public void OnPlayerInfo(Message<Player?> message) => CompetitionTexts.OnPlayerInfo(message);

    private void DrawLine(bool isWon)
    {
        if (sConnect != null) (sConnect.Sprite, sConnect.Depth) = isWon ? (WonLine, WonDepth) : (PlainLine, PlainDepth);
    }
}

/// <summary>A match on the board, with the way to its details.</summary>
[SettingsGroup]
public sealed class UIItemCompetitionMatch
{
    public UICompetitionPlayer player1 = null!, player2 = null!;
    public Button? btnInfoMatch;

    public int idMatch { get; private set; }

    public PvpCompetitionPlayer? pvpCompetitionPlayer1 { get; private set; }

    public PvpCompetitionPlayer? pvpCompetitionPlayer2 { get; private set; }

    public void SetDataPlayer1(PvpCompetitionPlayer? side) => pvpCompetitionPlayer1 = side;

    public void SetDataPlayer2(PvpCompetitionPlayer? side) => pvpCompetitionPlayer2 = side;

    public void Show(PvpCompetitionMatch match, int bet)
    {
        idMatch = match.iDmatch;
        SetDataPlayer1(match.player1);
        SetDataPlayer2(match.player2);
        player1.SetData(match.player1, forNextRound: false, isVote: bet == 1);
        player2.SetData(match.player2, forNextRound: false, isVote: bet == 2);
    }

    /// <summary>The details show the player's own side on the left.</summary>
    public void SetOnClickBtnInfo(bool isShowResult, int round)
    {
        if (btnInfoMatch == null) return;
        btnInfoMatch.Object.Active = true;
        btnInfoMatch.Clicked.Clear();
        btnInfoMatch.Clicked.Add(() =>
        {
            if (PopupStageManager.isWaiting || DuelScreens.Get<PopupPvpCompetitionPrepare>() is not { } details) return;
            var isSecond = pvpCompetitionPlayer2?.player?.code == CachePvp.Code;
            details.ResetBoolMyData(round).SetShowPowerBuff(false)
                .SetDataCompetition1(isSecond ? pvpCompetitionPlayer2 : pvpCompetitionPlayer1, isShowResult)
                .SetDataCompetition2(isSecond ? pvpCompetitionPlayer1 : pvpCompetitionPlayer2, isShowResult).ShowPopup();
        });
    }

    public void ClearData()
    {
        btnInfoMatch?.Object.Active = false;
        player1.ClearData();
        player2.ClearData();
    }
}

/// <summary>A page of the board: two matches, the one that their winners meet in, and who has won that.</summary>
public sealed class UIItemCompetitionInfo : Behaviour
{
    public List<UIItemCompetitionMatch> uiCompetitionMatch1 = [], uiCompetitionMatch2 = [];
    public UICompetitionPlayer[] uiCompetitionPlayersTop = [];
    public Label lNumberBoard = null!;
    public SceneObject sFadeCurrentRound = null!;

    public void ClearData()
    {
        foreach (var match in uiCompetitionMatch1.Concat(uiCompetitionMatch2)) match.ClearData();
        foreach (var winner in uiCompetitionPlayersTop) winner.ClearData();
    }
}
