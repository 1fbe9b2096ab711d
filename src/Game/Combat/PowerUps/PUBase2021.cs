using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A value in force, the ship that has it, and when it ends.</summary>
public readonly record struct PuValue(Aircraft ac, float value, double timeEnd);

/// <summary>A power-up with a value. One with a time adds up to its limit, follows a change of squad, and is taken back at its end.</summary>
public abstract class PUBase2021(powerupName name, float timeAlive = 0, float maxValue = PUBase2021.NoEffect) : PUBase(name)
{
    public const float NoEffect = -1;

    private float _carried = 1;
    private Routine? _undo;

    /// <summary>Seconds; 0 for what is given for good.</summary>
    public float timeAlive { get; } = timeAlive;

    public float maxValue { get; } = maxValue;

    /// <summary>None while nothing is in force.</summary>
    public PuValue? puData { get; private set; }

    public float Value => puData?.value ?? 0;

    public virtual powerupType type => powerupType.ingame;

    /// <summary>False for what ends with the ship that took it.</summary>
    protected virtual bool PassesToNextShip => true;

    protected bool IsAtMax => Value >= maxValue;

    public override void SetData(PUMonoData monoData) => _carried = (monoData as PuMonoData2021)?.Now ?? _carried;

    public override void Execute(Aircraft airCraft, Vector2 position) => CheckCanAndDo(airCraft, _carried);

    /// <summary>More of it adds up to the limit; any of it renews the time.</summary>
    public void CheckCanAndDo(Aircraft ac, float bonus)
    {
        if (maxValue == NoEffect) return;
        Log.Info(KeptText.Of("[PU] Do ", Kind));
        if (puData is { } waiting && waiting.ac != ac) Undo();
        if (timeAlive <= 0)
        {
            Do(ac, type == powerupType.outgame ? MathF.Min(maxValue, bonus) : bonus, bonus, bySwitch: false);
            return;
        }
        var before = Value;
        var now = new PuValue(ac, MathF.Min(maxValue, before + bonus), Time.Now + timeAlive);
        puData = now;
        Do(ac, now.value - before, bonus, bySwitch: false);
        _undo?.Stop();
        _undo = PUController.Instance.Run(IEUndo());
    }

    /// <summary>Takes the whole value back, now.</summary>
    public void Undo()
    {
        if (puData is not { } ending) return;
        StopCoroutine();
        TakeBack(ending);
        PanelUITop.Instance?.HideUiPoweupItem(pName);
    }

    /// <summary>The next ship goes on with it until the same moment.</summary>
    public virtual void SwitchSquad(Aircraft next)
    {
        if (puData is not { } running || running.ac == next) return;
        if (PassesToNextShip) MoveTo(next);
        else Undo();
    }

    /// <summary>The main gun is back, and takes up again what is in force.</summary>
    public void SwitchSquadAfterSuperAttack()
    {
        if (puData is { } running && PassesToNextShip) MoveTo(running.ac);
    }

    /// <summary>Forgets what is in force without taking it back.</summary>
    public override void StopCoroutine()
    {
        puData = null;
        _undo?.Stop();
    }

    /// <summary>The bonus is what the ship gains now; the original is what the item carried.</summary>
    protected virtual void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch)
    {
    }

    protected virtual void Undo(Aircraft ac, float bonus)
    {
    }

    private void MoveTo(Aircraft ship)
    {
        var running = puData!.Value;
        TakeBack(running);
        puData = running with { ac = ship };
        Do(ship, running.value, running.value, bySwitch: true);
    }

    private void TakeBack(PuValue given)
    {
        Log.Info(KeptText.Of("[PU] Undo ", Kind));
        if (!given.ac.Alive()) return;
        try { Undo(given.ac, given.value); }
        catch (Exception e) { Log.Error(e, "[PU Exception] [Undo] : "); }
    }

    private IEnumerator IEUndo()
    {
        yield return Wait.Seconds(timeAlive);
        _undo = null;
        Undo();
    }
}
