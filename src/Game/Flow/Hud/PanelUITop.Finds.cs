/*
 * Shows running boosts in one grid and lets cards, energy and engines pop up briefly in another.
 * Boost slots are found by name and filled with the boost's data. The pop-ups go through PopIn,
 * where each panel has its own timer, so a new find restarts only its own panel. The healing
 * effect is one copy, made at first need and ended by a timer of its own.
 */
namespace Quorvel.Game.Flow;

/// <summary>What is shown for a while at the sides: running boosts, rare finds, and healing.</summary>
public sealed partial class PanelUITop
{
    private const float SecondsOfCard = 1.5f, SecondsOfEnergy = 1, SecondsOfEngine = 1.5f, SecondsToShrink = 0.15f;

    /// <summary>Holds one slot for each power-up that lasts.</summary>
    public Grid gridPowerup = null!;
    public Grid gridItemReward = null!;
    public SceneObject panelUiAddResources = null!, panelUiAddEnergy = null!, panelUiAddEngine = null!;
    public Picture sPlaneAddResources = null!, sBG = null!, sItem = null!, sStar = null!;
    public Label lStar = null!, lEnergyAdded = null!;

    private SceneObject? _healing;
    private Routine? _hidesCard, _hidesEnergy, _hidesEngine, _endsHealing;

    public void SetUiPowerupItem(powerupName name, float timeAlive, float percentValue, bool bySwitch, float value, bool max, bool isSmall)
    {
        // A change of squad tells again what runs already.
        if (!bySwitch && SlotOf(name) is { } slot)
        {
            slot.Object.Active = true;
            // The small form is refused for atk, spd and bulletLine, even when the caller asks for
            // it.
            slot.SetData(name, timeAlive, percentValue, value, bySwitch, max,
                isSmall && name is not (powerupName.atk or powerupName.spd or powerupName.bulletLine));
        }
        gridPowerup.Arrange();
    }

    /// <summary>The boost is over, or was taken back before its time.</summary>
    public void HideUiPoweupItem(powerupName name) => SlotOf(name)?.DeActive();

    public void ResetPositionPowerUp(UIItemPowerupInGame? slot)
    {
        slot?.Object.Active = false;
        gridPowerup.Arrange();
    }

    /// <summary>
    /// A slot is the grid's child named exactly like the enum member; without one the result is
    /// null and the callers do nothing with it.
    /// </summary>
    public UIItemPowerupInGame? SlotOf(powerupName name) => gridPowerup.Object.Child($"{name}")?.Get<UIItemPowerupInGame>();

    /// <summary>Only shows it; the loot takes the engine.</summary>
    public void SetUiAddEngineItem(string engineId, EngineRarity rarity, int starLevel)
    {
        (sItem.Sprite, sBG.Sprite, sStar.Sprite) = ($"engine_{engineId}", $"BG_engine_R{(int)rarity}", $"engine_star_R{(int)rarity}");
        lStar.Number = starLevel;
        PopIn(panelUiAddEngine, ref _hidesEngine, SecondsOfEngine, Clock.Real);
    }

    public void ShowEffectHealbarPlayer(float duration)
    {
        // A second healing runs its full time: begun after 1 second for 3, it ends at 4, not when
        // the first would have.
        Stop(_endsHealing);
        var life = uIIngameTopInfoCached.sHealthFill.Object;
        _healing ??= EffectList.Instance?.Fx_HealthPlayer?.Copy(life.Parent, life.LocalPosition);
        _healing?.ReActive();
        _endsHealing = Delay(duration, HideEffectHealBarPlayer);
    }

    public void HideEffectHealBarPlayer() => _healing?.Active = false;

    private void ShowCard(ItemTypeEnum card)
    {
        // The first kind that matches gives both prefix and type number; an item that is no such
        // card takes its picture from the mail's names.
        sPlaneAddResources.Sprite = card.IsCardOf("Aircraft", out var type) ? $"card_A{type}"
            : card.IsCardOf("Wing", out type) ? $"card_W{type}"
            : card.IsCardOf("Drone", out type) ? $"card_D{type}"
            : QuorvelMail.GetSpriteName((int)card, 1);
        PopIn(panelUiAddResources, ref _hidesCard, SecondsOfCard, Clock.Game);
    }

    private void ShowEnergy(int amount)
    {
        lEnergyAdded.Text = $"+{amount}";
        PopIn(panelUiAddEnergy, ref _hidesEnergy, SecondsOfEnergy, Clock.Game);
    }

    /// <summary>
    /// The shrinking is part of the given time: a card of 1.5 seconds starts to shrink at 1.35 and
    /// is gone at 1.5. Delay and shrinking use the same clock.
    /// </summary>
    private void PopIn(SceneObject panel, ref Routine? hides, float seconds, Clock clock)
    {
        // A shrink still running from the last find would otherwise go on and hide the panel just
        // shown.
        Tweens.KillAll(panel);
        panel.ReActive();
        gridItemReward.Arrange();
        Stop(hides);
        hides = Delay(seconds - SecondsToShrink, () => panel.ScaleTo(0, SecondsToShrink).On(clock).WhenDone(() =>
        {
            panel.Active = false;
            // Arranged again once the panel is off, so that the others close the gap.
            gridItemReward.Arrange();
        }), clock);
    }
}
