/*
 * Turns taps and messages into calls on the open tab, _logic, mostly for the cell in ChosenItem.
 * Taps on the tab's own buttons go through Forward, which drops them while a popup is waited for
 * or nothing is chosen. A message that a cell was chosen sets ChosenItem and redraws the info bar,
 * rank frame, power and order. Changes to squads, cards, pilots or the day redraw just the parts
 * they touch.
 */
namespace Quorvel.Game.Meta;

// The hangar's buttons, and the messages that it follows while it is open.
public sealed partial class PopupSquad
{
    /// <summary>
    /// Also tells the player when there is none, so it suits an answer to a tap rather than a
    /// silent check.
    /// </summary>
    public static bool HaveAnyEngineByType(EngineTypeEnum type)
    {
        if (EngineWorkshop.Owned(type).Count > 0) return true;
        Notifier.Tell(ScriptLocalization.msg_dont_have_engine_yet, clickSuccess: false, 1.8f);
        return false;
    }

    public void ClickBtnChangeSquad1() => OnClickChangeSquad(0);

    public void ClickBtnChangeSquad2() => OnClickChangeSquad(1);

    public void ClickBtnChangeSquad3() => OnClickChangeSquad(2);

    public void ClickBtnEngineType1() => ClickEngine(EngineTypeEnum.MainGunDamage);

    public void ClickBtnEngineType2() => ClickEngine(EngineTypeEnum.SecondGunDamage);

    public void ClickBtnEngineType3() => ClickEngine(EngineTypeEnum.ActiveSkillDamage);

    public void ClickBtnEngineType4() => ClickEngine(EngineTypeEnum.EquipmentDropChance);

    public void ClickBtnEngineType5() => ClickEngine(EngineTypeEnum.ItemDropChance);

    public void ClickBtnEngineType6() => ClickEngine(EngineTypeEnum.GoldDropChance);

    public void ClickBtnLeftUpgrade() => Forward((tab, cell) => tab.ClickBtnUpgradeLeft(cell), OnUpdateInfoPower);

    public void ClickBtnRightUpgrade()
    {
        // The click that ends a hold is dropped if the hold has already raised a level, or it
        // would buy one more.
        if (heldUpgrade?.HasRaised == true) return;
        // CanRaise is asked before the click is forwarded, because the upgrade itself may use up
        // what the next level needs.
        if (!TutorialManager.HoldsInput && ChosenItem is { } chosen && _logic?.CanRaise(chosen) == true) heldUpgrade?.NoteTap();
        Forward((tab, cell) => tab.ClickBtnUpgradeRight(cell, infoBar), OnUpdateInfoPower);
    }

    /// <summary>One level more for the chosen one, as long as it can be paid; a lesson asks for its own taps.</summary>
    public bool RaiseChosen()
    {
        // The connection is checked last and without a message; false tells the caller that
        // nothing was raised.
        if (TutorialManager.HoldsInput || PopupStageManager.isWaiting || ChosenItem is not { } cell || _logic?.CanRaise(cell) != true
            || !NetworkUtil.IsConnectionAvailable(showText: false)) return false;
        _logic.ClickBtnUpgradeRight(cell, infoBar);
        OnUpdateInfoPower();
        return true;
    }

    public void ClickBtnEquip() => Forward((tab, cell) => tab.ClickBtnEquip(cell, infoBar), null);

    public void ClickBtnSort() => Forward((tab, _) => tab.ChangeCustomSort(), ShowOrder);

    public void ClickBtnOptimizeEngine() => Forward((tab, _) => (tab as PopupSquadLogic_E)?.OnClickBtnOptimize(), null);

    public void OnClickChangeSquad(int index)
    {
        if (PopupStageManager.isWaiting) return;
        // Home also leads to a squad that is still locked, once the VIP pack has opened its wing's slot.
        if (btnSquads[index].IsLock)
        {
            btnSquads[index].ShowLockMessage();
            return;
        }
        // Stands after the lock check, so a tap on the current squad still shows its message if it
        // is locked.
        if (index == SquadIndex) return;

        // The index is set first: InitUI and EditedSquad read it, and the tab is told once the
        // slots are redrawn.
        WexoCacheGame.indexSlotPvpCompetition = SquadIndex = index;
        InitUI();
        _logic?.OnChangeSquad();
    }

    /// <summary>Asked before anything joins the edited squad: one that is still locked is offered instead.</summary>
    public bool MayJoin()
    {
        var tab = btnSquads[SquadIndex];
        if (!tab.IsLock) return true;
        tab.ShowLockMessage();
        return false;
    }

    private void ClickEngine(EngineTypeEnum type)
    {
        // In a lesson the first engine type opens even offline. The other types, and the first
        // outside a lesson, need IsOnline.
        var isLesson = type == EngineTypeEnum.MainGunDamage && TutorialManager.HoldsInput;
        if (PopupStageManager.isWaiting || !(isLesson || HomeWays.IsOnline()) || !HaveAnyEngineByType(type)) return;
        // Another type on the engine tab counts as a switch too; a tap on the type already open
        // does nothing.
        if (_logic != engineLogic || engineLogic.engineType != type) SetEngineLogic(type);
    }

    /// <summary>
    /// Runs then after the click, even if the click changed nothing; null means that no redraw
    /// follows.
    /// </summary>
    private void Forward(Action<PopupSquadLogic, HangarItem> click, Action? then)
    {
        if (PopupStageManager.isWaiting || _logic == null || ChosenItem == null) return;
        click(_logic, ChosenItem);
        then?.Invoke();
    }

    private void ListenToAll()
    {
        Listen(HangarItem.Chosen, message => OnChoseHangarItem(message.Data));
        Listen(HangarSkillItem.Clicked, ShowSkill);
        Listen(MessageID.ON_CHANGE_SQUAD_DATA, _ => ShowSquad());
        Listen(MessageID.ON_UPDATE_AIRCRAFT_USE_COMPETITION, _ => ShowSquad());
        Listen(MessageID.ON_UPDATE_PILOT, _ => OnUpdateInfoPower());
        // A merged one counts the cards of two others, so any card of the kind may matter.
        Listen(MessageID.ON_CHANGE_SPECIFIC_CARD, message => OnCards(message.Data.Kind));
        Listen(MessageID.ON_CHANGE_GENERAL_CARD, message => OnCards(message.Data.Kind));
        Listen(nameof(EventName.IAPTrigger.UnlockWingSlot), _ =>
        {
            InitUI();
            ChosenItem?.OnFocus();
        });
        Listen(PopupEvolve.Evolved, _ => ChosenItem?.OnFocus());
        // Unlocked before it is focused, so that the choice is handled with the cell already open.
        Listen(PopupLabTier2.Merged, _ => ChosenItem?.SetLock(false).OnFocus());
        foreach (var change in SquadSlots.BadgeChanges) Listen(change, _ => CheckNotices());
        Listen(SecondTicker.NewDay, _ =>
        {
            (_logic as ShelfTab)?.OnNewDay();
            ReloadInfoBar();
        });
    }

    private void OnChoseHangarItem(HangarItem cell)
    {
        // Set before the rest, since OnUpdateInfoPower previews the squad with ChosenItem.
        ChosenItem = cell;
        cell.ActiveSelectedFX(selectedMarker);
        // Passed by ref so that the tab can put its own slot there; closing the hangar deselects
        // whichever is held.
        _logic?.OnChoseHangarItem(ref _selectedBtnSquad, cell, infoBar);
        _logic?.OnSetSelected(sRankBG, cell.StarNumber.ToRank());
        OnUpdateInfoPower();
        ShowOrder();
    }

    // Both orders may give the same list, so the button says which one holds.
    private void ShowOrder() => lOrder.Term = _logic?.OrderTerm ?? "";

    private void ShowSkill(Message<HangarSkillItem> message)
    {
        if (ChosenItem is { } cell && _logic?.GetSkillInfoFunc() is { } describe)
            message.Data.ShowInfo(panelSkillInfo, cell, describe);
    }

    private void OnCards(HangarType kind)
    {
        // With nothing chosen the comparison is false, and the bar is left alone.
        if (ChosenItem?.HangarType == kind) ReloadInfoBar();
    }

    private void CheckNotices()
    {
        // EditedSquad loads a copy at each read, so one copy is held for all four slots.
        var squad = EditedSquad;
        aircraftLogic.CheckButtonUpgradeNotify(squad.AircraftType);
        droneLogic.CheckBtnLeftDroneNotif(squad.LeftDroneType);
        droneLogic.CheckBtnRightDroneNotif(squad.RightDroneType);
        wingLogic.CheckBtnWingNotif(squad.WingType);
        if (_logic == engineLogic) ReloadInfoBar();
    }
}
