/*
 * Adds each choice made before the level to one field of the ChosenBoosts sums. No time is given,
 * so CheckCanAndDo goes straight to Do, which hands the value to the class's lambda. Nothing is
 * taken back afterwards: the sums start anew when ResetDataPoweup makes them, so choices have to
 * be executed after it.
 */
namespace Quorvel.Game.Combat;

/// <summary>A power-up that is chosen before the level: it adds to a sum that each ship takes when it is built.</summary>
public abstract class PuChosen(powerupName name, Action<ChosenBoosts, float> add, float maxValue = 5) : PUBase2021(name, 0, maxValue)
{
    /// <summary>Whatever the power-up's level.</summary>
    public const float ShareOfHealth = 0.25f;

    /// <summary>
    /// Being outgame makes CheckCanAndDo cap the value at maxValue: 7 counts as 5. The cap holds
    /// for each taking, not for the sum, so two of 3 add 6.
    /// </summary>
    public override powerupType type => powerupType.outgame;

    protected override void Do(Aircraft ac, float bonus, float bonusOrigi, bool bySwitch) => add(PUController.Instance.Chosen, bonus);
}

public sealed class PuHpUp() : PuChosen(powerupName.hpUp, (sums, _) => sums.hpBonus += ShareOfHealth, maxValue: 1);

public sealed class PuHeart() : PuChosen(powerupName.heart, (sums, _) => sums.hpBonus += ShareOfHealth);

public sealed class PuAtkUp() : PuChosen(powerupName.atkUp, (sums, value) => sums.atkUp += value);

public sealed class PuSpdUp() : PuChosen(powerupName.spdUp, (sums, value) => sums.spdUp += value);

public sealed class PuDefUp() : PuChosen(powerupName.defUp, (sums, value) => sums.defUp += value);

public sealed class PuCdrUp() : PuChosen(powerupName.cdrUp, (sums, value) => sums.crdUp += value);

public sealed class PuGoldUp() : PuChosen(powerupName.goldUp, (sums, value) => sums.goldUp += value);

public sealed class PuMinionDefDown() : PuChosen(powerupName.minionDefDown, (sums, value) => sums.minionDefDown += value);

public sealed class PuMinionBossDefDown() : PuChosen(powerupName.minionBossDefDown, (sums, value) => sums.minionBossDefDown += value);

public sealed class PuBossDefDown() : PuChosen(powerupName.bossDefDown, (sums, value) => sums.bossDefDown += value);
