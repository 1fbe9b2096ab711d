namespace Quorvel.Game.Combat;

/// <summary>The rules behind the skill buttons: when a skill may be used, how long it lasts and rests.</summary>
public sealed class SkillButtons(PlayerInit side)
{
    private const float SwitchRestSeconds = 1.5f;

    private SkillRest _rests;
    private SkillRest _lengths;
    private float _switchRest;

    /// <summary>Told when a button turns ready.</summary>
    public event Action? ShipReady;

    public event Action? WingReady;

    /// <summary>The ship's skill began; its length in seconds.</summary>
    public event Action<float>? SkillStarted;

    /// <summary>1 is just used, 0 is ready.</summary>
    public float ShipRestShare => Share(_rests.Ship, _lengths.Ship);

    public float WingRestShare => Share(_rests.Wing, _lengths.Wing);

    public float SwitchRestShare => Share(_switchRest, SwitchRestSeconds);

    public bool SwitchRests => _switchRest > 0;

    public int ShipUses => side.aircraft?.UsingSkillNumber ?? 0;

    public int WingUses => side.wing?.UsingSkillNumber ?? 0;

    public bool CanUseShip => side.aircraft is { } ship && _rests.Ship <= 0 && ship.UsingSkillNumber > 0 && IsFree(ship);

    public bool CanUseWing => side is { aircraft: { } ship, wing: { } wing } && _rests.Wing <= 0 && wing.UsingSkillNumber > 0 && IsFree(ship) && wing.CheckCanUseSkill();

    public bool BtnUseSkill()
    {
        if (!CanUseShip) return false;
        var ship = side.aircraft!;
        Start(ship.SkillSeconds, () => RestShip(ship.UsingSkillCountdownTime));
        if (ship.soundUseSkill.Length > 0) Sound.PlayOn("AirCraftSkill", ship.soundUseSkill);
        ship.ChangeUsingSkillNumber(-1);
        ship.UseActiveSkill();
        side.leftWingman?.OverCharge_ChangePowerDrone();
        side.rightWingman?.OverCharge_ChangePowerDrone();
        Messages.Send("M_OnUseShipSkill", ship);
        return true;
    }

    public bool BtnUseWingSkill()
    {
        if (!CanUseWing) return false;
        var wing = side.wing!;
        Start(wing.UsingSkillTime, () => RestWing(wing.UsingSkillCountdownTime));
        if (wing.soundUseSkill.Length > 0) Sound.PlayOn("AirCraftSkill", wing.soundUseSkill);
        wing.ChangeUsingSkillNumber(-1);
        wing.UseActiveSkill();
        return true;
    }

    /// <summary>Ready at once, for power-ups; or later, for enemies that silence.</summary>
    public void RestShip(float seconds) => (_rests.Ship, _lengths.Ship) = (MathF.Max(seconds, 0.1f), MathF.Max(seconds, 0.1f));

    public void RestWing(float seconds) => (_rests.Wing, _lengths.Wing) = (MathF.Max(seconds, 0.1f), MathF.Max(seconds, 0.1f));

    internal void Remember(Squad squad) => squad.Rests = _rests;

    /// <summary>A squad comes into play with the rests it left with, at least a second.</summary>
    internal void Begin(Squad squad, bool byDie)
    {
        _rests = byDie ? default : squad.Rests;
        RestShip(MathF.Max(1, _rests.Ship));
        RestWing(MathF.Max(1, _rests.Wing));
        _switchRest = SwitchRestSeconds;
    }

    internal void Advance(float seconds)
    {
        if (BattleState.SkillIsPlaying) return;
        _switchRest -= seconds;
        if (_rests.Ship > 0 && (_rests.Ship -= seconds) <= 0) ShipReady?.Invoke();
        if (_rests.Wing > 0 && (_rests.Wing -= seconds) <= 0) WingReady?.Invoke();
    }

    // The skill's clock ignores slow motion but stands still while the game is paused.
    private void Start(float seconds, Action finished)
    {
        BattleState.SkillIsPlaying = true;
        SkillStarted?.Invoke(seconds);
        _ = side.Delay(seconds, () =>
        {
            BattleState.SkillIsPlaying = false;
            finished();
        }, BattleClock.Skills);
    }

    private static bool IsFree(Aircraft ship) => !BattleState.SkillIsPlaying && !ship.aircraftIsStopMove && !BattleState.GameFinished;

    private static float Share(float left, float length) => length <= 0 ? 0 : Math.Clamp(left / length, 0, 1);
}
