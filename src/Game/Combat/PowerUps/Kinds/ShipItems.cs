/*
 * Gives the ship power levels, health, skill uses and the like at the moment of pick-up, with no
 * timer to take them back. Plain kinds do their work in Execute; those with a value inherit
 * Execute, which passes the item's value through CheckCanAndDo to Do. As those have no time,
 * puData stays empty, and a change of squad finds nothing to move.
 */
namespace Quorvel.Game.Combat;

// What the ship gets at once and keeps to the end of the level.

public sealed class PuPowerUp() : PUBase(powerupName.powerUp)
{
    public const int Levels = 3;
    private const int LevelsInTutorial = 5;

    /// <summary>It raises the ship's guns alone.</summary>
    public override bool Helps(Aircraft ship) => !ship.OnlyCarries;

    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        SoundManager.SoundGetItem();
        PUController.Pool_EffectTriggerPowerUp(airCraft.Object);
        GameContext.numItemPowerGet++;
        airCraft.AddWeaponLevels(GameContext.inSceneTutorial ? LevelsInTutorial : Levels, sendData: true);
        CountCollected();
    }
}

/// <summary>A plain item that counts as collected.</summary>
public abstract class PuShipItem(powerupName name, Action<Aircraft>? give = null) : PUBase(name)
{
    /// <summary>
    /// Without a give action the item still plays its sound, glitters and counts as collected.
    /// </summary>
    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        ShowItem(airCraft);
        give?.Invoke(airCraft);
        CountCollected();
    }
}

public sealed class PuActiveSkill() : PuShipItem(powerupName.activeSkill, ship => ship.ChangeUsingSkillNumber(1));

public sealed class PuLife() : PuShipItem(powerupName.life, ship => ship.ChangeHpMaxBonusValue(100));

public sealed class PuSpeedShot() : PuShipItem(powerupName.speedShot);

public sealed class PuItemBulletSuperArmor() : PUBase(powerupName.itemBulletSuperArmor)
{
    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        ShowItem(airCraft);
        airCraft.ActiveShieldSuperArmor();
    }
}

/// <summary>Heals a share of the full health.</summary>
public sealed class PuHp() : PUBase2021(powerupName.hp, maxValue: 1)
{
    protected override void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch)
    {
        ShowItem(ac);
        CountCollected();
        // The value isn't capped here, since CheckCanAndDo caps untimed values of the outgame type
        // alone; maxValue only has to differ from NoEffect for Do to be reached. The cast cuts the
        // fraction off: 0.25 of 1050 heals 262.
        ac.ChangeHpCurrent((int)(ac.maxHP * bonus));
    }
}

/// <summary>One more use of the ship's skill, ready at once.</summary>
public sealed class PuAircraftActiveSkill() : PUBase2021(powerupName.aircraftActiveSkill, maxValue: 1)
{
    protected override void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch)
    {
        SoundManager.SoundGetItem();
        // The tally grows by the item's value without its fraction, while the ship gets one use
        // whatever the value.
        PUController.Instance.AirCraftAS += (int)bonus;
        Log.Info(KeptText.Of("Bonus aircraft active skill ", PUController.Instance.AirCraftAS));
        ac.ChangeUsingSkillNumber(1);
        ac.playerInitScript.Skills.CoolDownButtonReadyAgain(0);
        if (PanelSkillController.Instance is { } panel)
            _ = Fu.SpawnExplosion(EffectList.Instance?.FXIconAircraftActiveSkill, panel.ShipSkill.WorldBounds.Centre);
    }
}

public sealed class PuDroneActiveSkill() : PUBase2021(powerupName.droneActiveSkill, maxValue: 1)
{
    /// <summary>
    /// One drone on either side is enough; a ship without a squad matches neither pattern and gives
    /// false.
    /// </summary>
    public override bool Helps(Aircraft ship) => ship.Squad is { LDroneObject: not null } or { RDroneObject: not null };

    protected override void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch)
    {
        SoundManager.SoundGetItem();
        PUController.Instance.DroneAS += (int)bonus;
        foreach (var drone in ac.Squad.Drones) drone.OverCharge_ChangePowerDrone();
    }
}

public sealed class PuWingActiveSkill() : PUBase2021(powerupName.wingActiveSkill, maxValue: 1)
{
    public override bool Helps(Aircraft ship) => ship.Squad.WingObject != null;

    protected override void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch)
    {
        SoundManager.SoundGetItem();
        PUController.Instance.WingAS += (int)bonus;
        // Helps is asked separately and Execute doesn't check it, so the wing may be missing here;
        // the tally has grown all the same.
        ac.Squad.WingObject?.ChangeUsingSkillNumber(1);
    }
}

// These three can be picked up, and do nothing: no level drops them.

public sealed class PuBoom() : PUBase2021(powerupName.boom);

/// <summary>
/// With no maxValue given, the limit is NoEffect and CheckCanAndDo returns before Do. PUController
/// still raises Taken for the pick-up.
/// </summary>
public sealed class PuStar() : PUBase2021(powerupName.star);

public sealed class PuHomingMissle() : PUBase2021(powerupName.homingMissile);
