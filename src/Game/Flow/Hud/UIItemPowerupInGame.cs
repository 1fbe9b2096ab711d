/*
 * SetData fills the item and starts one countdown, which empties the gauge in steps and ends in
 * DeActive, where PanelUITop is told. Picking the same power-up up again only resets timeTemp,
 * which the running countdown reads at its next step.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>A running power-up: how strong it is, and a gauge that empties with its time.</summary>
public sealed class UIItemPowerupInGame : Behaviour
{
    /// <summary>The gauge of a long boost is empty a little early, as a warning.</summary>
    private const float SecondsEarly = 1.7f;
    private const float SecondsOfStep = 0.2f;

    public Label lValue = null!;
    public Picture sCountDown = null!;

    private SceneObject? _flash;

    public powerupName powerupName { get; private set; }

    public float timeActive { get; private set; }

    public float timeTemp { get; private set; }

    public int value { get; private set; }

    public bool isStartCountDown { get; private set; }

    /// <summary>
    /// The flag is cleared only here, so a new countdown can start only after the item has been
    /// disabled.
    /// </summary>
    protected override void OnDisable() => (isStartCountDown, value) = (false, 0);

    public void SetData(powerupName name, float seconds, float percentValue, float amount, bool bySwitch, bool max, bool small)
    {
        powerupName = name;
        // A switch passes on the name alone; time, gauge and text stay as they are.
        if (bySwitch) return;
        (timeActive, timeTemp, sCountDown.Amount) = (seconds, small ? seconds : seconds - SecondsEarly, 1);
        _flash ??= EffectList.Instance?.FXIconPowerup?.Copy(Object);
        _flash?.ReActive();
        lValue.Object.Active = max || amount >= 0;
        // Amounts add up while the item is enabled: 2 and then 3 show "+ 2" and "+ 5". An amount
        // of zero shows the percentage.
        lValue.Text = max ? ScriptLocalization.label_max : amount > 0 ? $"+ {value += (int)amount}"
            : PercentText.Apart((int)Math.Round((decimal)percentValue * 100));
        // A second countdown would take time off the same timeTemp and empty it twice as fast.
        if (!isStartCountDown) _ = Run(StartCountDown());
    }

    public IEnumerator StartCountDown()
    {
        isStartCountDown = true;
        while (timeTemp > 0)
        {
            sCountDown.Amount = timeTemp / timeActive;
            timeTemp -= SecondsOfStep;
            yield return Wait.Seconds(SecondsOfStep);
        }
        DeActive();
    }

    public void DeActive()
    {
        (timeTemp, sCountDown.Amount) = (0, 0);
        PanelUITop.Instance?.ResetPositionPowerUp(this);
    }
}
