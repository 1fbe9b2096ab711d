namespace Quorvel.Game.Modes;

/// <summary>One match: both sides' ships and scores in its three plays. The player's own is planned and flown from here.</summary>
public sealed partial class PopupPvpCompetitionPrepare : CompetitionPopup<PopupPvpCompetitionPrepare>
{
    private const string iconVsName = "UI5_Compe_Icon_Vs", iconArrowName = "UI5_Compe_Icon_Vs_Arrow";
    private const int Plays = PvpCompetitionPlayer.Plays, Slots = PvpCompetitionPlayer.Slots;

    private static readonly Vector2 scaleArrowLeft = new(2), scaleArrowRight = new(-2, 2);

    public UIAvatar sAvatarCompetition1 = null!, sAvatarCompetition2 = null!;
    public UIFrame sFrameCompetition1 = null!, sFrameCompetition2 = null!;
    public Label lNameCompetition1 = null!, lNameCompetition2 = null!, lResultCompetition1 = null!, lResultCompetition2 = null!;
    public Button btnInfoCompetition1 = null!, btnInfoCompetition2 = null!;
    public RoundCompetitionInfo[] roundInfoCompetition1 = [], roundInfoCompetition2 = [];
    public Button[] listSlotMatch1 = [], listSlotMatch2 = [], listSlotMatch3 = [];
    public Picture[] sArrow = [];
    public SceneObject[] sLine = [], sBgComplete = [], sBgCurrent = [];
    public Label lTitleRound = null!, lTimeRound = null!;
    public SceneObject panelPowerBuff = null!, btnStart = null!;

    private List<AircraftUseData> listAircraftUsedCompetition1 = [], listAircraftUsedCompetition2 = [];
    private List<long> listScoreCompetition1 = [], listScoreCompetition2 = [];
    private bool isShowResult1, isShowResult2, isHaveMydata, isShowPowerBuff, isClickStart;
    private int round, result1, result2;

    private static int Begun => WexoCacheGame.timeMatchPvpCompetition;

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var (play, row) in ((Button[][])[listSlotMatch1, listSlotMatch2, listSlotMatch3]).Index())
            foreach (var (slot, button) in row.Index())
                button.Clicked.Add(() =>
                {
                    if (play < Begun) LockAircraft();
                    else OnClickUpdateAircraft(play, slot);
                });
        btnInfoCompetition1.Clicked.Add(() => CompetitionTexts.AskForProfile(_codes[0]));
        btnInfoCompetition2.Clicked.Add(() => CompetitionTexts.AskForProfile(_codes[1]));
    }

    protected override void OnShown()
    {
        Listen(MessageID.ON_UPDATE_AIRCRAFT_USE_COMPETITION, OnUpdateAircraftUseCompetiton);
        // An answer that was lost with the line would leave the button dead.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => isClickStart = false);
        isClickStart = false;
        Show();
    }

    protected override void OnRenewed()
    {
        if (PvpCompetitionData.Now?.pvpCompetitionInfo is { } board && board.MatchesOf(round).Find(match => match.SideOf(_codes[0]) != null) is { } match)
            SetDataCompetition1(match.SideOf(_codes[0]), board.IsRevealed(round)).SetDataCompetition2(match.SideOf(_codes[1]), board.IsRevealed(round));
        Show();
    }

    private void Show()
    {
        // A match of the round before is only looked at.
        isShowPowerBuff &= round == WexoCacheGame.roundPvpCompetition;
        FollowRound(lTimeRound);
        panelPowerBuff.Active = isShowPowerBuff;
        btnStart.Active = isShowPowerBuff && Begun < Plays && PvpCompetitionData.Now?.pvpCompetitionInfo is { IsRoundClosed: false };
        foreach (var button in listSlotMatch1.Concat(listSlotMatch2).Concat(listSlotMatch3)) button.TakesTaps = isShowPowerBuff;
        Draw();
    }

    protected override void OnDisable()
    {
        // A hangar that was opened from here leads back to the same match.
        if (!IsInStack) isShowPowerBuff = false;
        base.OnDisable();
    }

    /// <summary>Always called first, then the two sides, the player's own on the left.</summary>
    public PopupPvpCompetitionPrepare ResetBoolMyData(int round)
    {
        (this.round, isHaveMydata) = (round, false);
        return this;
    }

    public PopupPvpCompetitionPrepare SetShowPowerBuff(bool isShown)
    {
        isShowPowerBuff = isShown;
        return this;
    }

    public PopupPvpCompetitionPrepare SetDataCompetition1(PvpCompetitionPlayer? side, bool isShowResult)
    {
        if (side == null) return this;
        (listAircraftUsedCompetition1, listScoreCompetition1, isShowResult1) = (side.aircraftUseData ??= [], side.score ?? [], isShowResult);
        ShowPlayer(0, side.player, sAvatarCompetition1, sFrameCompetition1, lNameCompetition1);
        if (side.player?.code != CachePvp.Code) return this;

        // Of an earlier round only the looks: the plan that is flown belongs to the running one.
        isHaveMydata = true;
        if (round == WexoCacheGame.roundPvpCompetition) WexoCacheGame.listAircraftUseDataPvpCompetition = listAircraftUsedCompetition1;
        return this;
    }

    public PopupPvpCompetitionPrepare SetDataCompetition2(PvpCompetitionPlayer? side, bool isShowResult)
    {
        if (side == null) return this;
        (listAircraftUsedCompetition2, listScoreCompetition2, isShowResult2) = (side.aircraftUseData ?? [], side.score ?? [], isShowResult);
        ShowPlayer(1, side.player, sAvatarCompetition2, sFrameCompetition2, lNameCompetition2);
        return this;
    }

    public void OnClickUpdateAircraft(int play, int slot)
    {
        if (PopupStageManager.isWaiting) return;
        (WexoCacheGame.indexMatchPvpCompetition, WexoCacheGame.indexSlotPvpCompetition) = (play, slot);
        PopupSquad.Open(HangarType.Aircraft, slot, PopupSquad.OpenFrom.PvpCompetition);
    }

    public void LockAircraft() => Notifier.Tell(ScriptLocalization.msg_this_feature_is_lock, clickSuccess: false);

    public void OnClickBtnStart()
    {
        if (PopupStageManager.isWaiting || !NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action) || isClickStart) return;
        if (!WexoCacheGame.listAircraftUseDataPvpCompetition.Skip(Slots * Begun).Take(Slots).Any(ship => ship.aircraftType > 0))
        {
            Notifier.Tell(ScriptLocalization.msg_you_have_use_one_aircraft, clickSuccess: false);
            return;
        }
        isClickStart = true;
        new CSPvpCompetitionStartLevel(CachePvp.Code).Send(false);
    }

    public override void OnClickBtnBack()
    {
        base.OnClickBtnBack();
        ResetBooster();
    }

    public void OnUpdateAircraftUseCompetiton(Message message)
    {
        listAircraftUsedCompetition1 = WexoCacheGame.listAircraftUseDataPvpCompetition;
        new CSPvpCompetitionUpdateInfo().Send(false);
        Draw();
    }

    public void UpdateListAircraft(int play, IReadOnlyList<AircraftUseData> ships)
    {
        var plan = WexoCacheGame.listAircraftUseDataPvpCompetition;
        while (plan.Count < Plays * Slots) plan.Add(new AircraftUseData());
        for (var slot = 0; slot < Math.Min(Slots, ships.Count); slot++) plan[play * Slots + slot] = ships[slot];
        Messages.Send(MessageID.ON_UPDATE_AIRCRAFT_USE_COMPETITION);
    }

    private static void ResetBooster() => HomeScene.ResetBooster();

    private readonly string?[] _codes = new string?[2];

    private void ShowPlayer(int side, ShortPlayerInfo? player, UIAvatar face, UIFrame frame, Label name)
    {
        _codes[side] = player?.code;
        face.Show(player?.avatar, player?.code);
        frame.Show(player?.frameId ?? 0);
        CompetitionTexts.Write(name, CompetitionTexts.NameOf(player?.name, player?.code));
    }
}
