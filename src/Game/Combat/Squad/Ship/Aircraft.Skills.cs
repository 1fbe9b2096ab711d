namespace Quorvel.Game.Combat;

public abstract partial class Aircraft
{
    public string soundUseSkill = "";
    public float timeDelaySound;
    public bool isLoopSound;

    private const int UsesOfCarrier = 5;
    private const float SecondsOfCarrier = 3;
    private const float RestOfCarrier = 30;
    private const float ShortestSkill = 2;

    private Slowdown? _slowTime;
    private Routine? _slowTimeEnd;

    public int UsingSkillNumber { get; private set; }
    public float UsingSkillTime { get; private set; }
    public float UsingSkillCountdownTime { get; private set; }
    public float timeBonusUsingSkillTime { get; private set; }

    public float timeBonusEngine => Squad.engineItem?.timeBonusSkillAircraft ?? 0;

    /// <summary>Seconds that the active skill lasts.</summary>
    public float SkillSeconds => UsingSkillTime + timeBonusUsingSkillTime + timeBonusEngine;

    public bool IsSilenced => playerInitScript.Silences > 0;

    /// <summary>Told with the uses left and the change.</summary>
    public event Action<int, int>? onUsingSkillNumberChange;

    public abstract void UseActiveSkill();

    public abstract void StopActiveSkill();

    /// <summary>Takes uses, length and rest of its skill from the ships' table.</summary>
    public virtual void AddUsingSkillTime()
    {
        var row = AircraftSheetSource.Get((int)AircraftType);
        var carries = OnlyCarries && AircraftType == AircraftTypeEnum.BataFD;
        ChangeUsingSkillNumber(carries ? UsesOfCarrier : row.using_skill_number);
        ChangeUsingSkillTimeStart(carries ? SecondsOfCarrier : CheckedSkillTime(row.using_skill_time));
        ChangeUsingSkillCountdownTime(carries ? RestOfCarrier : row.using_skill_cooldown_time);
    }

    public virtual void ChangeUsingSkillNumber(int amount)
    {
        UsingSkillNumber = Math.Max(0, UsingSkillNumber + amount);
        onUsingSkillNumberChange?.Invoke(UsingSkillNumber, amount);
    }

    /// <summary>Seconds on top of the skill's own; a skill that fires bullets fires more of them.</summary>
    public virtual void ChangeUsingSkillTime(float amount) => timeBonusUsingSkillTime += amount;

    public virtual void ChangeUsingSkillTimeStart(float amount) => UsingSkillTime += amount;

    public virtual void ChangeUsingSkillCountdownTime(float amount) => UsingSkillCountdownTime = MathF.Max(0, UsingSkillCountdownTime + amount);

    public bool SlowsTime => _slowTime != null;

    public virtual void StopTimeScaleSkill()
    {
        if (_slowTime == null) return;
        _slowTimeEnd?.Stop();
        _slowTime.Dispose();
        _slowTime = null;
        SetPlayerTime(1);
    }

    /// <summary>No gun of the squad fires until each who began a silence has ended it, whichever ship flies by then.</summary>
    public void StartSilence() => playerInitScript.Silences++;

    public void EndSilence() => playerInitScript.Silences = Math.Max(0, playerInitScript.Silences - 1);

    /// <summary>Guns, skills and the change of squad are locked for a time. It ends by itself, whatever becomes of the one who cast it.</summary>
    public void Silence(float seconds)
    {
        var side = playerInitScript;
        StartSilence();
        side.Skills.CoolDownButtonReadyAgain(seconds);
        side.Skills.CoolDownButtonWingSkillReadyAgain(seconds);
        side.Skills.CoolSownSwitchSquad(seconds);
        _ = side.Delay(seconds, EndSilence);
    }

    /// <summary>The world slows for the skill's time, and the squad doesn't.</summary>
    protected void SlowTime(float scale)
    {
        StopTimeScaleSkill();
        _slowTime = Time.Slow(scale, "a skill slows time");
        SetPlayerTime(1 / scale);
        _slowTimeEnd = Delay(SkillSeconds, StopTimeScaleSkill, BattleClock.Skills);
    }

    // Bullet counts are divided by it.
    private float CheckedSkillTime(float seconds)
    {
        if (seconds > 0) return seconds;

        Log.Error($"The ships' table gives {AircraftType} no skill time; it gets {ShortestSkill} s.");
        return ShortestSkill;
    }

    private void SetPlayerTime(float rate)
    {
        if (rate == 1) Wingman.TimeScaleLocal();
        else Wingman.UntimeScaleLocal(1 / rate);
        foreach (var member in Squad.Members)
            foreach (var gun in member.GetAll<BrxShotCtrl>(alsoInactive: true)) gun.Object.TimeScale = rate;
    }
}
