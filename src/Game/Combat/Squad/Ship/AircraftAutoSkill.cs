namespace Quorvel.Game.Combat;

/// <summary>A ship's auto skill, as its squad drives it.</summary>
public interface IAircraftAutoSkill
{
    /// <summary>0 in play, 1 the next, and so on.</summary>
    int indexUi { get; set; }

    int indexSquad { get; set; }

    bool canCharge { get; set; }

    void InitData(Aircraft aircraft, bool isTeammate);

    void ActiveSquad(bool byDie);

    void DeactiveSquad();

    void ActiveAutoSkill(Vector2 teammateSkillPosition, bool byDie);

    void Revival();

    void UpdateTick();
}

/// <summary>How far an auto skill has charged; each skill tells with one record, over and over.</summary>
public sealed class AutoSkillCharge
{
    public static readonly News<AutoSkillCharge> Message = MessageID.ON_SQUAD_COUNTDOWN_AUTO_SKILL;

    public float Seconds { get; set; }
    public float FullAt { get; set; }
    public int IndexUi { get; internal set; }
    public float Duration { get; set; }

    /// <summary>The skill begins now; before that a full charge only waits for its moment.</summary>
    public bool GoesOff { get; internal set; }
}

/// <summary>Charges while its squad waits, and goes off by itself when that comes into play fully charged.</summary>
public abstract class AircraftAutoSkill<T> : Behaviour, IAircraftAutoSkill where T : Aircraft
{
    private const float DelayAfterSwitch = 0.3f;
    private const float DelayOfTeammate = 0.5f;
    private const float DelayAfterDeath = 3.25f;

    private AutoSkillCharge _charge = null!;
    private Message<AutoSkillCharge> _notice = null!;
    private Routine? _pending;

    /// <summary>Kept, since the build does it for no generic class.</summary>
    private Action? _goOff;

    /// <summary>Seconds that the skill runs, as its text tells.</summary>
    public float timeDuration { get; private set; }

    public float chargeDur { get; protected set; }
    public float curCharge { get; private set; }
    public bool canCharge { get; set; }
    public int indexUi { get; set; }
    public int indexSquad { get; set; }
    public bool IsRunning { get; private set; }

    protected T aircraft { get; private set; } = null!;
    protected bool isTeammate { get; private set; }
    protected Vector2 teammateSkillPosition { get; private set; }

    /// <summary>Where the skill flies to this time; a partner's goes where it went on the partner's machine.</summary>
    protected Vector2 Target { get; private set; }

    protected virtual bool TellsPartner => true;

    protected override void OnDisable() => Cancel();

    void IAircraftAutoSkill.InitData(Aircraft ship, bool ofTeammate) => InitData((T)ship, ofTeammate);

    public virtual void InitData(T ship, bool ofTeammate)
    {
        (aircraft, isTeammate, _charge) = (ship, ofTeammate, new AutoSkillCharge());
        _notice = AutoSkillCharge.Message.Carrying(_charge);
        var row = AircraftSheetSource.Get((int)ship.AircraftType);
        (chargeDur, timeDuration) = (row.charge_time_auto_skill, row.skill_auto[1]);
    }

    public void UpdateTick()
    {
        if (canCharge) Countdown();
    }

    public virtual void ActiveSquad(bool byDie)
    {
        canCharge = false;
        TellCharge();
        if (curCharge >= chargeDur) ActiveAutoSkill(Vector2.Zero, byDie);
    }

    public virtual void DeactiveSquad()
    {
        Cancel();
        canCharge = true;
    }

    public virtual void Revival()
    {
        Cancel();
        (canCharge, curCharge) = (false, 0);
        TellCharge();
    }

    public void ActiveAutoSkill(Vector2 place, bool byDie)
    {
        teammateSkillPosition = place;
        Cancel();
        _pending = Delay(isTeammate ? DelayOfTeammate : byDie ? DelayAfterDeath : DelayAfterSwitch, _goOff ??= GoOff);
    }

    /// <summary>The skill begins; a type adds what it does, and ends it with <see cref="DeactiveAutoSkill"/>.</summary>
    protected virtual void ActiveAutoSkill()
    {
        (IsRunning, Target) = (true, isTeammate ? teammateSkillPosition : PickTarget());
        if (isTeammate) return;
        Squad.ActiveAircraftAutoSkill();
        if (TellsPartner) CoopRelay.Send(RelayCode.AutoSkill, indexSquad, place: Target);
    }

    protected virtual Vector2 PickTarget() => Vector2.Zero;

    /// <summary>Also called when the ship leaves play in the middle of the skill.</summary>
    protected virtual void DeactiveAutoSkill()
    {
        IsRunning = false;
        if (!isTeammate) Squad.DeactiveAircraftAutoSkill();
    }

    protected virtual void Countdown()
    {
        curCharge = MathF.Min(chargeDur, curCharge + Time.Delta);
        TellCharge();
    }

    private void GoOff()
    {
        canCharge = false;
        TellCharge(goesOff: true);
        curCharge = 0;
        ActiveAutoSkill();
    }

    private void Cancel()
    {
        _pending?.Stop();
        if (IsRunning) DeactiveAutoSkill();
    }

    // The panel shows the squads that are flown on this machine.
    private void TellCharge(bool goesOff = false)
    {
        if (isTeammate) return;

        _charge.Seconds = curCharge;
        _charge.FullAt = chargeDur;
        _charge.IndexUi = indexUi;
        _charge.Duration = timeDuration;
        _charge.GoesOff = goesOff;
        Messages.Send(_notice);
    }
}
