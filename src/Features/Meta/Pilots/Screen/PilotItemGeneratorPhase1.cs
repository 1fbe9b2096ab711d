/*
 * Draws one pilot list for a squad in terms of the tier held in Certificate. Fill dresses each
 * cell when the list is built, while LoadInfoBar and LoadInfoPilot draw the bar and the panel for
 * the chosen pilot. A training tap goes through PilotDeals.Train, which changes the pilot, and
 * then the cell and the bar are redrawn in place and a delayed report is queued. Evolving is left
 * to PopupEvolvePilot, whose callback rebuilds the whole list. The squad's index must be set
 * before any drawing, because seats are compared against it.
 */
namespace Quorvel.Game.Meta;

/// <summary>Fills the pilots' cells, their info bar and their panel, and answers the buttons that level and evolve.</summary>
public sealed class PilotItemGeneratorPhase1 : PilotItemGenerator
{
    private const float SecondsToReport = 0.4f, SecondsToMoveStats = 0.2f, HeightOfShownStats = 12;

    /// <summary>From so many stars on no red dot urges to evolve.</summary>
    private const int StarWithoutDot = 6;

    /// <summary>
    /// The report still waiting to go out; each training tap replaces it.
    /// </summary>
    private Chain? coSend;

    public override void InitCustomSort() => Grid.Sorting = HangarCustomSort.SortByLevelPilot1;

    public override void ChangeCustomSort()
    {
        // Held as a typed delegate so that it can be compared with the current sorting: two
        // delegates for the same static method are equal.
        Comparison<SceneObject> byStar = HangarCustomSort.SortByStarADW;
        // From any other order the first press sorts by star; the next goes to the level of the
        // shown tier. With tier 2 open the presses give star, level 2, star.
        Grid.Sorting = Grid.Sorting != byStar ? byStar : Certificate == 1 ? HangarCustomSort.SortByLevelPilot1 : HangarCustomSort.SortByLevelPilot2;
        Grid.Glide(SecondsToGlide);
        scroll.ResetPosition();
    }

    public override void LoadInfoBar(HangarInfoBar infoBar, HangarItem cell, SquadData squad, ActionLoadInfoBar action)
    {
        if (cell.ToPilotData() is not { } pilot) return;
        // The level cap comes from the row of the pilot's star and is the same for both tiers;
        // level and step belong to the shown tier.
        var (level, maxLevel, step) = (pilot.LevelAt(Certificate), EvolvePilotSheetSource.Get(pilot.star).Level, PilotDeals.StepOf(pilot, Certificate));
        var mayEvolve = pilot.star < StarWithoutDot && QuibCacheGame.GetSimilarRarityStarPilot(pilot.index) >= PilotDeals.MaterialsOfEvolution;
        infoBar.ShowLeftNotify(mayEvolve).ShowRightNotify(level < maxLevel && step < QuibCacheGame.GetTotalExp()).ShowBoosterNotify(false).ShowRecruitNotify();
        _ = pilot.star >= GameContext.maxStarPilot ? infoBar.BtnLeftMaxUI() : infoBar.BtnLeftNormalUI();
        _ = level >= maxLevel ? infoBar.BtnRightMaxUI(ScriptLocalization.label_max) : infoBar.BtnPilotUpgradeActive($"{Math.Max(0, step)}");
        // The next level's threshold is passed before the current one's; Threshold gives 0 for a
        // level without a row.
        infoBar.SetStar($"{pilot.star}", HangarValue.StarSprite).SetLevelPilotADW(level, maxLevel, action, Certificate)
            .SetExpPilotADW(level, maxLevel, pilot.ExpAt(Certificate), Threshold(level + 1), Threshold(level), Certificate)
            .ShowEquipped(squad.PilotIndex == pilot.index);
    }

    public override void ClickBtnUpgradeRight(HangarItem cell, HangarInfoBar infoBar)
    {
        if (cell.ToPilotData() is not { } pilot || !HomeWays.IsOnline()) return;
        // Train has already applied its change when it returns, so the branches only tell the
        // player or redraw.
        var result = PilotDeals.Train(pilot, Certificate);
        // At the cap a pilot that can still gain stars gets the evolve hint; one at the highest
        // star hears that nothing is left.
        if (result == Training.AtCap)
            Notifier.Tell(pilot.star < GameContext.maxStarPilot ? ScriptLocalization.title_evolve_max_upgrade : ScriptLocalization.noti_reach_max_rank,
                clickSuccess: false);
        else if (result == Training.TooLittle)
        {
            // Set before Dispatch, so that the fallback is in place when the event goes out.
            IAPTriggerEventSystem.Instance.onTriggerFail = () => ReuseFunctions.NotEnoughResource(isPilot: true);
            IAPTriggerEventSystem.Instance.Dispatch(IAPTriggerEvent.upgrade_pilot_fail, pilot.LevelAt(Certificate));
        }
        else
        {
            // Experience without a new level skips only this step; the report, the cell and the
            // bar follow either way.
            if (result == Training.LevelGained) OnLevelGained(pilot);
            SendUpdate(pilot);
            ShowProgress(cell, pilot);
            LoadInfoBar(infoBar, cell, CacheGame.GetSquadData(squadIndex), ActionLoadInfoBar.OnUpgradeRight);
        }
    }

    public override void ClickBtnUpgradeLeft(HangarItem cell)
    {
        if (cell.ToPilotData() is not { } pilot) return;
        if (pilot.star >= GameContext.maxStarPilot)
        {
            Notifier.Tell(ScriptLocalization.noti_reach_max_rank, clickSuccess: false);
            return;
        }
        // The popup gets a separate PilotData with the index, star, levels and identity, not the
        // list's own object.
        var likeness = new PilotData(pilot.index, pilot.id, pilot.star, pilot.lv1, pilot.lv2, pilot.uniqueID);
        PopupRegistry.Current?.GetPopup<PopupEvolvePilot>()?.SetCertificate(Certificate).SetData(likeness, () =>
        {
            // AfterGenerate looks for this index before anything else, so the evolved pilot is
            // focused once the list is rebuilt.
            IndexItemForceChoose = likeness.index;
            ReGenerate();
        }, emptiesSlots: true).ShowPopup();
    }

    public override void LoadInfoPilot(PilotData pilot, ActionLoadInfoBar action)
    {
        avatar.SetData(pilot, animate: true);
        profile.SetDescriptionInfo(pilot.id, pilot.star, action);
        profile.SetDescriptionForte(pilot, CacheGame.GetSquadData(squadIndex).AircraftType);
        // Both tiers are filled on every load; ShowStats decides which one stands out.
        ShowStats(pilot, 1, lStatBaseCer1, lStatBonusCer1);
        ShowStats(pilot, 2, lStatBaseCer2, lStatBonusCer2);
        var (row, hours) = (EvolvePilotSheetSource.Get(pilot.star), $"{pilot.flHour}");
        // The red colour depends on requiredHours, while the number after the slash is
        // flightHours.
        lHour.Text = $"{(pilot.flHour < row.requiredHours ? hours.MakeColor("E32A2A") : hours)}/{(int)row.flightHours}";
    }

    protected override void Fill(HangarItem item, PilotData data)
    {
        item.Reset().SetHangarType(HangarType.Pilot).SetEnumType(data.id).SetPilotId(data.id).SetPilotIndex(data.index).SetPilotUniqueId(data.uniqueID)
            .SetStar(data.star, HangarValue.StarSprite).SetBG(PilotAvatar.BackgroundOf(data.rarity())).SetPilotRarity(data.rarity())
            .SetMessage(PopupPilot.Chosen!).SetSquad(squadDatas.NumberOf(squad => squad.PilotIndex == data.index));
        ShowProgress(item, data);
        // Only the seat of the open squad is marked here; the squad number set above covers the
        // other seats too.
        if (squadDatas[squadIndex].PilotIndex == data.index) MarkEquipped(item);
    }

    private void ShowProgress(HangarItem cell, PilotData pilot) =>
        cell.SetPilotLevelTier1(pilot.lv1).SetPilotLevelTier2(pilot.lv2).SetPilotExpTier1(pilot.exp1).SetPilotExpTier2(pilot.exp2).SetPilotLevel(Certificate);

    /// <summary>
    /// The base is the sum of rows 1 to the level, and the bonus is the single row of the level, or
    /// row 1 at level 0. If the rows held 1.0, 1.5 and 2.0, level 3 would show 4.5 and 2.0. Only
    /// the shown tier is raised and has its bonus visible.
    /// </summary>
    private void ShowStats(PilotData pilot, int tier, Label[] bases, Label[] bonuses)
    {
        var (level, isShown) = (pilot.LevelAt(tier), tier == Certificate);
        foreach (var label in bases)
        {
            label.Text = level == 0 ? PercentText.Of(0) : PercentText.Of($"{Enumerable.Range(1, level).Sum(StatAt):F1}");
            label.Object.MoveLocalTo(label.Object.LocalPosition with { Y = isShown ? HeightOfShownStats : 0 }, SecondsToMoveStats).Real();
        }
        foreach (var label in bonuses) (label.Text, label.Object.Active) = ($"(+{PercentText.Of($"{StatAt(Math.Max(1, level)):F1}")})", isShown);

        float StatAt(int row) => LevelPilotSheetSource.Get(row).Stat[pilot.rarity()];
    }

    /// <summary>
    /// Level 0 and levels beyond the table give 0 instead of failing on a missing row, which
    /// LoadInfoBar relies on when it asks for level + 1.
    /// </summary>
    private long Threshold(int level) =>
        level >= 1 && LevelPilotSheetSource.GetDictionary().TryGetValue(level, out var row) ? Certificate == 1 ? row.expT1 : row.expT2 : 0;

    /// <summary>
    /// The panel is reloaded because its sums depend on the level; plain experience gains leave it
    /// alone.
    /// </summary>
    private void OnLevelGained(PilotData pilot)
    {
        Sound.Play("LevelUp");
        IAPTriggerEventSystem.Instance.Dispatch(IAPTriggerEvent.upgrade_pilot_success,
            (pilot.id, pilot.star - 1, pilot.LevelAt(Certificate), EvolvePilotSheetSource.Get(pilot.star).Level));
        LoadInfoPilot(pilot, ActionLoadInfoBar.OnUpgradeRight);
        Messages.Send(MessageID.ON_UPDATE_PILOT);
    }

    /// <summary>One report for a burst of taps; it goes out also when the screen has closed meanwhile.</summary>
    private void SendUpdate(PilotData last)
    {
        // Each tap restarts the wait: taps at 0, 0.3 and 0.6 seconds lead to one report at about
        // 1.0.
        coSend?.Stop();
        coSend = Chain.StartLasting().Wait(SecondsToReport, Clock.Real).Call(() => PilotDeals.ReportTraining(last));
    }
}
