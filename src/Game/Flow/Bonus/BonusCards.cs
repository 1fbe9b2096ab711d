/*
 * Applies the effect of the bonus cards a player picks during a level; most cards only hand their
 * base an icon, a pick limit and a text term, then change the squad in ActionBuff.
 * ItemFactoryCampaign creates them by Id, so numbers must be unique, run from 1 without gaps, and
 * keep a constructor without arguments. Numbers 1 to 15 make up the ordinary deck, and the rest
 * are dealt only when the mode deals all cards. A pick calls OnClick, which runs ActionBuff on
 * each squad before it shows Notice; the drop cards set a time in MainScene instead.
 */
namespace Quorvel.Game.Flow;

[Id(1)]
public sealed class ItemBonus1() : ItemBonusLevels(1, "endless_aircraft_boost")
{
    protected override string Notice => ScriptLocalization.bonus_ship_level;

    protected override void ActionBuff(Squad squad) => squad.AcObject.AddMainWeaponPowerLevel(Levels);
}

/// <summary>
/// PopupGameBonusCampaign knows this card as CardOfDrones and takes number 2 out of the deck when
/// no squad has a drone, so the two numbers must change together.
/// </summary>
[Id(2)]
public sealed class ItemBonus2() : ItemBonusLevels(2, "endless_drone_boost")
{
    protected override string Notice => ScriptLocalization.bonus_drone_level;

    protected override void ActionBuff(Squad squad)
    {
        // Either side may be empty. A squad with one drone raises that one by 15 levels, and a
        // squad with none is passed over.
        squad.LDroneObject?.AddPowerLevel(Levels);
        squad.RDroneObject?.AddPowerLevel(Levels);
    }
}

[Id(3)]
public sealed class ItemBonus3() : ItemBonusLevels(3, "endless_wing_boost")
{
    protected override string Notice => ScriptLocalization.bonus_wing_level;

    protected override void ActionBuff(Squad squad) => squad.WingObject?.AddPowerLevel(Levels);
}

[Id(4)]
public sealed class ItemBonus4() : ItemBonus(4, 2, "endless_health_boost")
{
    private const float Share = 0.25f;

    public override string description => Fill(Describe("_descreption_replace"));

    protected override string Notice => ScriptLocalization.bonus_health;

    /// <summary>
    /// The gain is a quarter of the full life, not of what is left, and the cast drops the
    /// fraction: a maxHP of 1010 gives 252. ChangeLife leaves a dead squad as it is.
    /// </summary>
    protected override void ActionBuff(Squad squad) => ChangeLife(squad, (int)(squad.AcObject.maxHP * Share));

    protected override string Fill(string text) => text.Replace("%{num_1}", PercentText.Number(Share));
}

[Id(5)]
public sealed class ItemBonus5() : ItemBonus(5, 3, "endless_attack_speed_boost")
{
    private const float Share = 0.1f;

    protected override string Notice => ScriptLocalization.bonus_attack_speed;

    protected override void ActionBuff(Squad squad) => squad.AcObject.ChangeMainWeaponSpeedGunPercentForever(Share);

    protected override string Fill(string text) => text.Replace("%{percent}", PercentText.Number(Share));
}

[Id(6)]
public sealed class ItemBonus6() : ItemBonus(6, Unlimited, "endless_aircraft_skill_boost")
{
    private const int Uses = 1;

    protected override string Notice => ScriptLocalization.bonus_ship_skill;

    /// <summary>
    /// For the squad in play, GiveShipSkills also makes the skill button ready at once; the others
    /// only gain the use.
    /// </summary>
    protected override void ActionBuff(Squad squad) => GiveShipSkills(squad, Uses);

    protected override string Fill(string text) => text.WithNumber(Uses);
}

[Id(7)]
public sealed class ItemBonus7() : ItemBonus(7, Unlimited, "endless_wing_skill_boost")
{
    private const int Uses = 1;

    protected override string Notice => ScriptLocalization.bonus_wing_skill;

    protected override void ActionBuff(Squad squad) => squad.WingObject?.ChangeUsingSkillNumber(Uses);

    protected override string Fill(string text) => text.WithNumber(Uses);
}

/// <summary>
/// The first argument is the icon, not the card's number: this card is number 8 but shows Talent16,
/// while Talent8 belongs to card 24.
/// </summary>
[Id(8)]
public sealed class ItemBonus8() : ItemBonus(16, 3, "endless_firepower_boost")
{
    private const float Share = 0.1f;

    protected override string Notice => ScriptLocalization.bonus_firepower;

    protected override void ActionBuff(Squad squad)
    {
        squad.AcObject.ChangeMainWeaponPowerPercent(Share);
        squad.AcObject.ChangeSecondWeaponPowerPercent(Share);
    }

    protected override string Fill(string text) => text.Replace("%{percent}", PercentText.Number(Share));
}

/// <summary>
/// Number and seconds are tied together by Supersedes. For Missile the slowest card is 16 + 2 * 0 =
/// 16, so picking this one takes 16 and 17 out of the deck; Laser drops 18 and 19, WaveCutter 20
/// and 21, Bomb 22 and 23.
/// </summary>
[Id(9)] public sealed class ItemBonus9() : ItemBonusDrop(Weapon.Missile, 60);

[Id(10)] public sealed class ItemBonus10() : ItemBonusDrop(Weapon.Laser, 60);

[Id(11)] public sealed class ItemBonus11() : ItemBonusDrop(Weapon.WaveCutter, 60);

[Id(12)] public sealed class ItemBonus12() : ItemBonusDrop(Weapon.Bomb, 60);

[Id(13)]
public sealed class ItemBonus13() : ItemBonusRounds(17, "endless_freeze_ammo_boost")
{
    /// <summary>
    /// Read after ActionBuff has run, so it tells the first squad's new total: starting from 0, the
    /// first pick says 10 and the second 20. The description shows only the 10 that one pick adds.
    /// </summary>
    protected override string Notice => ScriptLocalization.bonus_slow.Replace("%{percent}", $"{Special.rateSlowEnemy}");

    protected override void ActionBuff(Squad squad)
    {
        // The ref makes the assignment land in the ship's own Special. Only the chance adds up
        // over the picks; the value and the time are set anew to the same numbers.
        ref var special = ref squad.AcObject.Special;
        (special.rateSlowEnemy, special.percentValueSlowEnemy, special.timeSlowEnemy) = (special.rateSlowEnemy + Chance, 50, Seconds);
    }
}

[Id(14)]
public sealed class ItemBonus14() : ItemBonusRounds(18, "endless_flame_ammo_boost")
{
    protected override string Notice => ScriptLocalization.bonus_burn.Replace("%{percent}", $"{Special.rateBurnEnemy}");

    protected override void ActionBuff(Squad squad)
    {
        ref var special = ref squad.AcObject.Special;
        (special.rateBurnEnemy, special.percentBurnByHP, special.timeBurnEnemy) = (special.rateBurnEnemy + Chance, 20, Seconds);
    }
}

[Id(15)]
public sealed class ItemBonus15() : ItemBonusRounds(19, "endless_critical_ammo_boost")
{
    protected override string Notice => ScriptLocalization.bonus_critical.Replace("%{percent}", $"{Special.rateCrit}");

    protected override void ActionBuff(Squad squad)
    {
        ref var special = ref squad.AcObject.Special;
        (special.rateCrit, special.percentCritDamage) = (special.rateCrit + Chance, 150);
    }
}

/// <summary>
/// Cards 16 to 23 must stay in pairs by weapon, 120 seconds before 90, in the order of the Weapon
/// enum, because Supersedes works out their numbers. A 120 card removes no other, so a faster one
/// can still follow and overwrite its time.
/// </summary>
[Id(16)] public sealed class ItemBonus16() : ItemBonusDrop(Weapon.Missile, 120);

[Id(17)] public sealed class ItemBonus17() : ItemBonusDrop(Weapon.Missile, 90);

[Id(18)] public sealed class ItemBonus18() : ItemBonusDrop(Weapon.Laser, 120);

[Id(19)] public sealed class ItemBonus19() : ItemBonusDrop(Weapon.Laser, 90);

[Id(20)] public sealed class ItemBonus20() : ItemBonusDrop(Weapon.WaveCutter, 120);

[Id(21)] public sealed class ItemBonus21() : ItemBonusDrop(Weapon.WaveCutter, 90);

[Id(22)] public sealed class ItemBonus22() : ItemBonusDrop(Weapon.Bomb, 120);

[Id(23)] public sealed class ItemBonus23() : ItemBonusDrop(Weapon.Bomb, 90);

[Id(24)]
public sealed class ItemBonus24() : ItemBonus(8, Unlimited, "endless_aircraft_super_skill_boost")
{
    public const int Uses = 2;

    public override string description => Fill(Describe("_descreption_replace"));

    protected override string Notice => ScriptLocalization.bonus_ship_skills;

    protected override void ActionBuff(Squad squad)
    {
        GiveShipSkills(squad, Uses);
        // The price is half of the life left, rounded down: at 801 it takes 400 and leaves 401,
        // and at 1 it takes nothing. A dead squad gets the uses without paying.
        PayLife(squad);
    }

    protected override string Fill(string text) => FillWithPrice(text).WithNumber(Uses);
}

[Id(25)]
public sealed class ItemBonus25() : ItemBonus(9, Unlimited, "endless_wing_super_skill_boost")
{
    public const int Uses = 2;

    public override string description => Fill(Describe("_descreption_replace"));

    protected override string Notice => ScriptLocalization.bonus_wing_skills;

    protected override void ActionBuff(Squad squad)
    {
        // A squad without a wing gains nothing here, so it leaves before PayLife and keeps its
        // life.
        if (squad.WingObject is not { } wing) return;
        wing.ChangeUsingSkillNumber(Uses);
        PayLife(squad);
    }

    protected override string Fill(string text) => FillWithPrice(text).WithNumber(Uses);
}
