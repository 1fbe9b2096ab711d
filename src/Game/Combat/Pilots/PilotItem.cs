/*
 * Puts a pilot on the squad's ship and runs that pilot for the length of a fight. PilotSeat adds
 * the PilotItem, and InitPilot must come before LoadItem, which needs the ship and the pilot's
 * data to raise the ship's powers, collect boosters and start the countdown. OnUpdate counts
 * currentTimeMain down and hands over to FireBooster, which pauses the countdown, activates one
 * random booster and sets the time for the next. CountDownTime sets the clock going again, while a
 * change of squad pauses it without losing the time left.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Seats each squad's pilot when a fight is set up.</summary>
public sealed class PilotSeat : SquadBonus
{
    public override void Join(Squad squad) => Seat(squad);

    /// <summary>The pilot climbs into a backup ship.</summary>
    public override void Give(Aircraft ship)
    {
        // A ship that already carries the pilot is left alone, or it would get a second seat.
        // Otherwise the old seat is stopped first, since Seat replaces squad.PilotItem and only
        // the new one can be reached from the squad afterwards.
        if (ship.Squad.PilotItem is not PilotItem seated || seated.Object == ship.Object) return;
        seated.OnChangeSquadOrDie();
        Seat(ship.Squad).LoadItem();
    }

    private static PilotItem Seat(Squad squad)
    {
        var pilot = squad.AcObject.Object.Add<PilotItem>();
        // Where the side's choice allows no pilot, the index is -1 and the seat still exists but
        // stays empty, so HasPilot is false.
        pilot.InitPilot(squad.AcObject, squad.LDroneObject, squad.RDroneObject, squad.WingObject, squad.Side.Choice.AllowsPilot ? squad.data.PilotIndex : -1);
        squad.PilotItem = pilot;
        return pilot;
    }
}

/// <summary>A squad's pilot in a fight: makes the ship stronger once, and fires a booster whenever a countdown has run out.</summary>
public sealed partial class PilotItem : Behaviour, ISquadPilot
{
    /// <summary>Seconds to the first booster, and to the first after a revival.</summary>
    public const float cooldownStart = 15;

    private const int MostBoosters = 3;

    private readonly List<BoosterPilotItem> listBooster = [];

    /// <summary>The place in the roster; -1 for an empty seat.</summary>
    public int indexPilot { get; private set; } = -1;

    public int idPilot => pilotData?.id ?? 0;
    public PilotData? pilotData { get; private set; }
    public Aircraft aircraft { get; private set; } = null!;
    public Wingman? leftWingman { get; private set; }
    public Wingman? rightWingman { get; private set; }
    public Wing? wing { get; private set; }

    public bool isCountDown { get; private set; }
    public float currentTimeMain { get; private set; } = cooldownStart;

    /// <summary>The whole length of the countdown that runs.</summary>
    public float cooldownFromSheet { get; private set; } = cooldownStart;

    public BoosterPilotItem? cacheBooster { get; private set; }

    public bool HasPilot => indexPilot != -1;

    public int Rarity => pilotData?.rarity() ?? 0;

    protected override void OnEnable() => Listen(MessageID.ON_REVIVAL_SQUAD, OnRevival);

    protected override void OnUpdate()
    {
        // Time is taken off only while the countdown runs and the game is not finished, because
        // the subtraction stands last in the condition.
        if (isCountDown && !BattleState.GameFinished && (currentTimeMain -= Time.Delta) <= 0) Run(FireBooster());
    }

    protected override void OnDestroy() => WithdrawForte();

    public void InitPilot(Aircraft ship, Wingman? left, Wingman? right, Wing? worn, int index)
    {
        aircraft = ship;
        leftWingman = left;
        rightWingman = right;
        wing = worn;
        pilotData = QuibCacheGame.GetOnePilotFromList(index);
        // An index without a pilot in the roster becomes -1 too, so that HasPilot and pilotData
        // agree.
        indexPilot = pilotData == null ? -1 : index;
        PauseDownTime();
    }

    /// <summary>
    /// An empty seat gets nothing, not even the squad bonus. Only the booster list is guarded
    /// against a second call; the power changes are made again each time, so call this once for a
    /// seat.
    /// </summary>
    public void LoadItem()
    {
        if (pilotData == null) return;
        ChangeShipPower(aircraft, LoadSquadBonus(out _));
        LoadForteBonus();
        // Kinds without a booster class come back as null and are dropped by OfType, so the list
        // may be shorter than Passive, or empty.
        if (listBooster.Count == 0) listBooster.AddRange(PilotSheetSource.Get(idPilot).Passive.Select(AddBooster).OfType<BoosterPilotItem>());
        CountDownTime();

        var level = LevelStatByTier();
        if (level == 0) return;
        // The pilot's own share grows with the level: a stat of 2 at level 50 gives 2 * 50 / 100 =
        // 1. It comes on top of the squad bonus above.
        var share = LevelPilotSheetSource.Get(level).Stat[Rarity] * level / 100;
        aircraft.ChangeHpMaxBonusPercent(share);
        ChangeShipPower(aircraft, share);
    }

    public void ActivePilot()
    {
        CountDownTime();
        LendForte();
        PanelUITop.Instance?.HidePilotBooster();
        PanelUITop.Instance?.ShowPilot(this);
    }

    /// <summary>A running booster ends; the countdown waits for the squad's return.</summary>
    public void OnChangeSquadOrDie()
    {
        if (cacheBooster is { isActive: true } running)
        {
            running.StopAllBehavior();
            running.DeActive();
            PanelUITop.Instance?.HidePilotBooster();
        }
        PauseDownTime();
    }

    public void OnRevivalPilotSquad()
    {
        // Both values are set together because the badge divides one by the other: 15 / 15 starts
        // it with a full ring.
        currentTimeMain = cooldownFromSheet = cooldownStart;
        CountDownTime();
    }

    public void CountDownTime() => isCountDown = HasPilot;

    public void PauseDownTime() => isCountDown = false;

    public int LevelStatByTier() => pilotData?.LevelAt(aircraft.tier) ?? 1;

    /// <summary>Both guns and both skills.</summary>
    internal static void ChangeShipPower(Aircraft ship, float share)
    {
        ship.ChangeMainWeaponPowerPercent(share);
        ship.ChangeSecondWeaponPowerPercent(share);
        ship.ChangeAutokillPowerPercent(share);
        ship.ChangeActiveSkillPowerPercent(share);
    }

    private BoosterPilotItem? AddBooster(int kind)
    {
        // The cast accepts numbers that the enum does not name; they end in the last arm and add
        // no component.
        BoosterPilotItem? booster = (PilotBoosterName)kind switch
        {
            PilotBoosterName.DropSuper => Object.Add<BoosterPilotItem0>(),
            PilotBoosterName.IncreaseDmg => Object.Add<BoosterPilotItem1>(),
            PilotBoosterName.IncreaseFireRate => Object.Add<BoosterPilotItem2>(),
            PilotBoosterName.BlockDmgTaken => Object.Add<BoosterPilotItem3>(),
            PilotBoosterName.RecoverHp => Object.Add<BoosterPilotItem4>(),
            PilotBoosterName.ReduceDmgTaken => Object.Add<BoosterPilotItem5>(),
            PilotBoosterName.CreateShield => Object.Add<BoosterPilotItem6>(),
            _ => null,
        };
        return booster?.SetData(aircraft, leftWingman, rightWingman, indexPilot, this);
    }

    private IEnumerator FireBooster()
    {
        // Pausing comes before the check for an empty list. Otherwise the time, already at zero or
        // below, would start this routine again on the next update.
        PauseDownTime();
        if (listBooster.Count == 0) yield break;

        // Only the front of the list takes part: the upper bound is 2 for two boosters and 3 for
        // five.
        var booster = cacheBooster = listBooster[Rng.Play.Range(0, Math.Min(listBooster.Count, MostBoosters))];
        booster.Active();
        currentTimeMain = cooldownFromSheet = QuibCacheGame.GetCoolDownTime(indexPilot);
        // A booster that is over as soon as it is activated gets no badge; the loop is skipped and
        // the pilot is shown again directly.
        if (booster.isActive) PanelUITop.Instance?.uiPilotBooster.SetDataItem(booster.typeBooster, booster.Duration);
        while (booster.isActive) yield return null;
        PanelUITop.Instance?.ShowPilot(this);
    }
}
