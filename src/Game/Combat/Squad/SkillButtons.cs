namespace Quorvel.Game.Combat;

/// <summary>The rules behind the skill buttons: when a skill may be used, how long it lasts and rests.</summary>
public sealed class SkillButtons(PlayerInit side)
{
    /// <summary>Stands for the skill's own rest.</summary>
    public const float OwnRest = -1;

    private const float ShortestRest = 1;
    private const float PauseBeforeRest = 0.1f;
    private const float PauseAtRestart = 0.2f;
    private const float FirstSwitchRest = 1.5f;
    private const float WingAfterglow = 1;

    private readonly Cooldown _ship = new(), _wing = new(), _switch = new();
    private IReadOnlyList<SquadSkill> _squadSkills = [];
    private SquadSkill? _inPlay;
    private Routine? _skillEnd, _release;
    private Cooldown? _playing;
    private float _timeDelayCallFxStart;

    /// <summary>Told when a button turns ready.</summary>
    public event Action? ShipReady, WingReady, SwitchReady;

    /// <summary>A skill began; its length in seconds.</summary>
    public event Action<float>? SkillStarted;

    /// <summary>The skill ran out, or its squad was lost.</summary>
    public event Action? SkillEnded;

    /// <summary>1 is just used, 0 is ready.</summary>
    public float ShipRestShare => _playing == _ship ? 1 : _ship.Share;

    public float WingRestShare => _playing == _wing ? 1 : _wing.Share;

    public float SwitchRestShare => BattleState.SkillIsPlaying || Squad.acAutoSkillActiving ? 1 : _switch.Share;

    public bool SwitchRests => _switch.Rests;

    /// <summary>The ship only carries others, and its button shows the skill that it has for that.</summary>
    public bool HasExtraSkill { get; private set; }

    public int ShipUses => side.aircraft?.UsingSkillNumber ?? 0;

    public int WingUses => side.wing?.UsingSkillNumber ?? 0;

    public bool CanUseShip => side.aircraft is { } ship && !_ship.Rests && ship.UsingSkillNumber > 0 && IsFree(ship);

    public bool CanUseWing =>
        side is { aircraft: { } ship, wing: { } wing } && !_wing.Rests && wing.UsingSkillNumber > 0 && IsFree(ship) && wing.CheckCanUseSkill();

    public bool BtnUseSkill()
    {
        if (!CanUseShip) return false;
        var ship = side.aircraft!;
        if (!IsMute(ship) && ship.soundUseSkill.Length > 0)
            _ = ship.Delay(ship.timeDelaySound, () => SoundManager.SoundAirCraftSkill(ship.soundUseSkill, ship.isLoopSound));
        if (!side.isTestingMode) AllPlayerManager.Teammate?.aircraft?.StopTimeScaleSkill();
        ship.UseActiveSkill();
        ActionUseSkill(ship);
        side.leftWingman?.OverCharge_ChangePowerDrone();
        side.rightWingman?.OverCharge_ChangePowerDrone();
        if (!side.isTestingMode) CoopRelay.Send(RelayCode.ActiveSkill, 0);
        return true;
    }

    public bool BtnUseWingSkill()
    {
        if (!CanUseWing) return false;
        var wing = side.wing!;
        wing.UseActiveSkill();
        if (wing.soundUseSkill.Length > 0) SoundManager.SoundWingSkill(wing.soundUseSkill);
        ActionUseSkillWingSkill(wing);
        if (!side.isTestingMode) CoopRelay.Send(RelayCode.ActiveSkill, 1);
        return true;
    }

    /// <summary>
    /// The ship's skill rests so long; 0 makes it ready. A longer rest that runs is not cut short by a silence, and none begins or ends while a skill runs.
    /// </summary>
    public void CoolDownButtonReadyAgain(float seconds = OwnRest)
    {
        if (!BattleState.SkillIsPlaying) Rest(_ship, seconds == OwnRest ? side.aircraft!.UsingSkillCountdownTime : seconds);
    }

    public void CoolDownButtonWingSkillReadyAgain(float seconds = OwnRest)
    {
        if (side.wing is { } wing) Rest(_wing, seconds == OwnRest ? wing.UsingSkillCountdownTime : seconds);
    }

    /// <summary>No change of squad for so long, and for the short rest after it.</summary>
    public void CoolSownSwitchSquad(float seconds) => _switch.AtLeast(seconds + _timeDelayCallFxStart, ShortestRest);

    public void SetSquadSkills(IReadOnlyList<SquadSkill> squadSkills, int startSlot)
    {
        CancelSkill();
        (_squadSkills, _inPlay) = (squadSkills, null);
        SwitchSquad(startSlot);
    }

    /// <summary>Another squad flies: the one that leaves keeps its rests, and all buttons are dark until they are started again.</summary>
    public void SwitchSquad(int slot)
    {
        if (_inPlay != null) (_inPlay.remainCountdownActiveSkill, _inPlay.remainCountdownWingSkill) = (_ship.Left, _wing.Left);
        _inPlay = _squadSkills.FirstOrDefault(record => record.Squad.initIndex == slot);
        _ship.Start(ShortestRest, ShortestRest);
        _wing.Start(ShortestRest, ShortestRest);
        _switch.AtLeast(ShortestRest, ShortestRest);
    }

    public void InitButtonSkill(float delay, bool byDie)
    {
        _timeDelayCallFxStart = side.usingAircraftBackup ? 1 : delay;
        _switch.Start(_timeDelayCallFxStart - 0.5f, FirstSwitchRest);
        if (side.aircraft is { } ship && _inPlay != null && (byDie || !HasExtraSkill))
            Restart(_ship, byDie ? 0 : _inPlay.remainCountdownActiveSkill, ship.UsingSkillCountdownTime);
    }

    public void InitButtonWingSkill(bool byDie)
    {
        if (side.wing is { } wing && _inPlay != null) SetDataStartWingSkill(wing, byDie ? 0 : _inPlay.remainCountdownWingSkill);
    }

    public void InitButtonSkillModeExtraNotAircraft()
    {
        (HasExtraSkill, _timeDelayCallFxStart) = (true, 5);
        _ship.Start(_timeDelayCallFxStart, 2);
    }

    /// <summary>The squad is lost: its skill must not put the next one's to rest.</summary>
    internal void CancelSkill()
    {
        _skillEnd?.Stop();
        _release?.Stop();
        BattleState.SkillIsPlaying = false;
        EndSkill();
    }

    internal void Advance(float seconds)
    {
        if (_ship.Advance(seconds) && ShipUses > 0) ShipReady?.Invoke();
        if (_wing.Advance(seconds) && WingUses > 0) WingReady?.Invoke();
        if (_switch.Advance(seconds)) SwitchReady?.Invoke();
    }

    private void ActionUseSkill(Aircraft ship)
    {
        ship.ChangeUsingSkillNumber(CostOfUse());
        Start(_ship, ship.SkillSeconds, afterglow: 0, ship.UsingSkillCountdownTime);
    }

    private void ActionUseSkillWingSkill(Wing wing)
    {
        wing.ChangeUsingSkillNumber(CostOfUse());
        Start(_wing, wing.SkillSeconds, WingAfterglow, wing.UsingSkillCountdownTime);
    }

    private void SetDataStartWingSkill(Wing wing, float remembered) => Restart(_wing, remembered, wing.UsingSkillCountdownTime);

    private void Restart(Cooldown button, float remembered, float wholeRest)
    {
        var wait = PauseAtRestart + _timeDelayCallFxStart;
        if (remembered > ShortestRest) button.Start(wait, remembered, wholeRest);
        else button.Start(wait, ShortestRest);
    }

    // The skill's clock ignores slow motion but stands still while the game is paused.
    private void Start(Cooldown button, float seconds, float afterglow, float rest)
    {
        (BattleState.SkillIsPlaying, _playing) = (true, button);
        SkillStarted?.Invoke(seconds);
        _skillEnd = side.Delay(seconds, () =>
        {
            EndSkill();
            // After its last use there is nothing to wait for: one that is found later is ready.
            if ((button == _ship ? ShipUses : WingUses) > 0) Rest(button, rest);
            CoolSownSwitchSquad(0);
        }, BattleClock.Skills);
        _release = side.Delay(seconds + afterglow, () => BattleState.SkillIsPlaying = false, BattleClock.Skills);
    }

    private void EndSkill()
    {
        if (_playing == null) return;
        _playing = null;
        SkillEnded?.Invoke();
    }

    private int CostOfUse() => side.engineItem is { percentUseSkillAircraftOrWingFree: > 0 and var chance } && chance > Rng.Play.Range(0, 100) ? 0 : -1;

    private static void Rest(Cooldown button, float seconds)
    {
        if (seconds <= 0) button.Start(PauseBeforeRest, 0);
        else button.AtLeast(PauseBeforeRest, seconds);
    }

    /// <summary>Skills are not heard from a ship that only carries others.</summary>
    private static bool IsMute(Aircraft ship) => ship.OnlyCarries || !ModeRules.Now.SoundsSkills;

    private static bool IsFree(Aircraft ship) => !BattleState.SkillIsPlaying && !ship.aircraftIsStopMove && !ship.IsSilenced && !BattleState.GameFinished;
}
