/*
 * Runs the boosts that last for some seconds. CheckCanAndDo records ship, sum and end in puData,
 * calls Do with the gain and starts the timer that ends in Undo. Do also runs when a boost moves
 * to another ship, then with bySwitch true and the whole value, right after Undo on the old one.
 * So each Undo has to reverse all that the Do calls gave. When the super attack ends, it makes the
 * boosts that pass between ships go through the same move on their own ship.
 */
namespace Quorvel.Game.Combat;

/// <summary>A boost of the main gun by a share, for half a minute, up to double.</summary>
public abstract class PuGunBoost(powerupName name) : PUBase2021(name, timeAlive: 30, maxValue: 1)
{
    public override bool Helps(Aircraft ship) => !ship.OnlyCarries;

    /// <summary>"Attack up! +30 %".</summary>
    public static string Words(string text, float share) => KeptText.Of(KeptText.Of(text, " +"), PercentText.Apart((int)MathF.Round(share * 100)));

    /// <summary>The next ship is told again what it has.</summary>
    protected void Announce(Aircraft ship, SceneObject? effect, string text, float share, bool bySwitch)
    {
        // The words show what the item carried, the panel the sum in force; Value is already the
        // new one, since puData is set before Do. With 0.9 in force, an item of 0.3 says +30 %,
        // though the gun gains 0.1 and the sum is 1.
        SoundManager.SoundGetItem();
        PUController.Pool_EffectTriggerItemPowerup(effect, ship.Object, Words(text, share));
        PanelUITop.Instance?.SetUiPowerupItem(pName, timeAlive, Value, bySwitch, 0, IsAtMax, isSmall: false);
    }
}

public sealed class PuAtk() : PuGunBoost(powerupName.atk)
{
    protected override void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch)
    {
        ac.ChangeMainWeaponPowerPercent(bonus, sendToServer: true);
        // This takes the sum, while the line above adds only the gain.
        ac.BonusAtkPowerUp = Value;
        Announce(ac, EffectList.Instance?.FXItemAtk, ScriptLocalization.msg_powerup_atk, bonusOrigi, bySwitch);
        // A boost that moves or is taken up again is no new pick-up, so it must not count twice.
        if (bySwitch) return;
        GameContext.numItemPowerGet++;
        if (!CoopRelay.IsOn) CountCollected();
    }

    /// <summary>
    /// The bonus is the whole sum here: gains of 0.3, 0.3, 0.3 and 0.1 are taken back as one change
    /// of 1.
    /// </summary>
    protected override void Undo(Aircraft ac, float bonus)
    {
        ac.ChangeMainWeaponPowerPercent(-bonus, sendToServer: true);
        ac.BonusAtkPowerUp = 0;
    }
}

public sealed class PuSpd() : PuGunBoost(powerupName.spd)
{
    protected override void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch)
    {
        Change(ac, bonus);
        Announce(ac, EffectList.Instance?.FXItemSpeed, ScriptLocalization.msg_powerup_speed, bonusOrigi, bySwitch);
    }

    protected override void Undo(Aircraft ac, float bonus) => Change(ac, -bonus);

    /// <summary>
    /// Do and Undo both pass through here, so the two changes stay in step and cancel out: 0.3
    /// gives 0.3 and 0.15, and -0.3 takes both away.
    /// </summary>
    private static void Change(Aircraft ship, float share)
    {
        ship.ChangeMainWeaponSpeedGunPercentForever(share);
        ship.ChangeMainWeaponSpeedPercent(share / 2);
    }
}

public sealed class PuBulletLine() : PUBase2021(powerupName.bulletLine, timeAlive: 150, maxValue: 4)
{
    public override bool Helps(Aircraft ship) => ship.TakesMoreLines;

    protected override void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch)
    {
        // The ship is told the total, not the gain. At the limit of 4 a further item gains 0, but
        // still renews the time.
        ac.ActivePowerupBulletLine((int)Value);
        SoundManager.SoundGetItem();
        PUController.Pool_EffectTriggerItemPowerup(EffectList.Instance?.FXItemBulletUp, ac.Object, ScriptLocalization.msg_powerup_bulletline);
        PanelUITop.Instance?.SetUiPowerupItem(pName, timeAlive, 0, bySwitch, bonus, IsAtMax, isSmall: false);
    }

    protected override void Undo(Aircraft ac, float bonus) => ac.DeactivePowerupBulletLine();
}

public sealed class PuShield() : PUBase2021(powerupName.shield, timeAlive: 10, maxValue: 1)
{
    /// <summary>
    /// SwitchSquad is overridden below, so this only keeps SwitchSquadAfterSuperAttack from taking
    /// the shield down and putting it up again.
    /// </summary>
    protected override bool PassesToNextShip => false;

    /// <summary>It waits with its ship for as long as it lasts. A lost ship has none any more.</summary>
    public override void SwitchSquad(Aircraft next)
    {
        // The timer runs on whichever ship is in play. Taken at second 0, left at 4 and back at 7,
        // a shield of 10 seconds shows 3 on the clock; while another ship flies, the clock is
        // hidden.
        if (puData is not { } running) return;
        if (!running.ac.HasBubble) Undo();
        else if (running.ac == next) ShowClock((float)(running.timeEnd - Time.Now), bySwitch: false);
        else PanelUITop.Instance?.HideUiPoweupItem(pName);
    }

    protected override void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch)
    {
        SoundManager.SoundGetItem();
        PUController.Pool_EffectTriggerPowerUp(ac.Object);
        ShowClock(timeAlive, bySwitch);
        ac.ActivePowerupShield();
    }

    protected override void Undo(Aircraft ac, float bonus) => ac.DeactivePowerupShield();

    private void ShowClock(float seconds, bool bySwitch) => PanelUITop.Instance?.SetUiPowerupItem(pName, seconds, 0, bySwitch, -1, max: false, isSmall: true);
}

public sealed class PuSuperAttack() : PUBase2021(powerupName.superAttack, timeAlive: 8, maxValue: 1)
{
    private const float RushOfSky = 2.5f;

    /// <summary>
    /// A change to another ship ends the attack through Undo instead of moving it.
    /// </summary>
    protected override bool PassesToNextShip => false;

    public override bool Helps(Aircraft ship) => !ship.OnlyCarries;

    /// <summary>Caught when the fight is decided, it finds nobody to hit, and starts nothing.</summary>
    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        // Without the base call neither puData nor a timer is set, so there is nothing to undo
        // later.
        if (BattleState.HitsCount) base.Execute(airCraft, position);
    }

    protected override void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch)
    {
        // A pilot's booster shows its own clock.
        if (ResourceDropInGameController.Instance is { IsPilotBooster: true } drops) drops.IsPilotBooster = false;
        else PanelUITop.Instance?.SetUiPowerupItem(pName, timeAlive, 0, bySwitch, -1, max: false, isSmall: true);
        HUDActiveSkill.Instance?.ActiveHUD();
        ChangeBackground.Instance?.ChangePercentSpeedBackGround(RushOfSky, RushOfSky);
        ac.ShootPowerupSuperAttack();
    }

    protected override void Undo(Aircraft ac, float bonus)
    {
        HUDActiveSkill.Instance?.DeactiveHUD();
        ChangeBackground.Instance?.ResetSpeedBG(1);
        // The attack has to stop before the boosts are told, as they go back onto the main gun.
        // Their end times stay as they were.
        ac.StopShootPowerupSuperAttack();
        // After the last shot no gun takes them up again.
        if (!BattleState.GameFinished) PUController.Instance.TellValued(boost => boost.SwitchSquadAfterSuperAttack());
    }
}
