/*
 * Drives the hangar tab that edits the squad's ship, adding to the shared shelf tab what is
 * particular to ships: the slot, the type put on trial and two lessons. InitBtnAircraft fills the
 * slot and gives it the tap that opens this tab. Choosing a cell runs the shared selection first
 * and then, if there are lessons, a coroutine that points at the next button.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The ships' tab.</summary>
public sealed class PopupSquadLogic_A : ShelfTab
{
    private static readonly Vector2 Hand = new(46, -53);

    public BtnSquadAircraft btnAircraft = null!;

    /// <summary>What the lessons point at, and what they lift out of the dark.</summary>
    public Button btnUpgrade = null!, btnEngine = null!;

    public SceneObject upgradeBar = null!, rightInfo = null!;

    protected override BtnSquadHangar Slot => btnAircraft;

    public void InitBtnAircraft()
    {
        btnAircraft.Show(Squad, OpenFrom, () => popup.SetAircraftLogic());
        ShowBadge(btnAircraft, Squad.AircraftType);
    }

    public void CheckButtonUpgradeNotify(int type) => CheckNotice(btnAircraft, type);

    public override void OnChoseHangarItem(ref ISelectable? selected, HangarItem cell, HangarInfoBar infoBar)
    {
        base.OnChoseHangarItem(ref selected, cell, infoBar);
        if (Lessons != null) Run(Teach(cell));
    }

    protected override void InitSlots() => InitBtnAircraft();

    protected override void ShowInSlot(HangarItem cell) => btnAircraft.AnimUI(cell.StarNumber.ToRank(), cell.EnumType);

    protected override void PutOnTrial(int type) => CacheGame.SetZizurShipUserTry(type);

    private IEnumerator Teach(HangarItem cell)
    {
        // The rest runs on a later frame, once the choice that started it has returned.
        yield return null;
        Lessons?.By<UpgradeAircraft>(1)?.DisableClickFX().Do(Hand, btnUpgrade, upgradeBar, rightInfo, cell.Object);
        if (Lessons?.By<EquipEngine>(1) is not { } step) yield break;
        // An engine is handed out only if the lookup finds none, and before the lesson points at
        // the engine button.
        if (OrrinCacheGame.GetEngineFromList100(EngineTypeEnum.MainGunDamage, 1) == null)
            OrrinCacheGame.AddEngineToInventory(EngineTypeEnum.MainGunDamage, "13", 2, EngineRarity.Rare, EngineAction.CLAIM);
        step.DisableClickFX().Do(Hand, btnEngine);
    }
}
