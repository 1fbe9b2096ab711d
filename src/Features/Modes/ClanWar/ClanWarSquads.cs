/*
 * Decides which ships may fly in the two clan war modes and what a chosen rune gives in the boss
 * fight. The squad choices state through Applies which mode they serve and through Slots what may
 * fly. RuneBonus needs Begin before Give: Begin reads the rune and its value from the cache, and
 * both Give overloads turn them into boosts for a ship or a wing.
 */
namespace Quorvel.Game.Modes;

/// <summary>A clan war's collecting is flown by one squad.</summary>
public sealed class ClanWarCollectionSquad : SquadChoice
{
    public override bool Applies => IsMode(GameContext.ModeGamePlay.ClanWarCollection);

    public override IReadOnlyList<SquadData?> Slots() => Only(CacheGame.GetSquadData(StartSlot));
}

/// <summary>Each ship may face a clan war's boss once in a phase.</summary>
public sealed class ClanWarBossSquads : SquadChoice
{
    public override bool Applies => IsMode(GameContext.ModeGamePlay.ClanWarBoss);

    public override IReadOnlyList<SquadData?> Slots()
    {
        // Outside these two phases, or without clan war data, this is null; the lifted comparison
        // below is then false for each ship, so the filter accepts none instead of all.
        var used = CachePvp.clanwarInfo?.info is { phase: ClanWarInfo.WarDays or ClanWarInfo.EndGame } war ? war.UsedShips : null;
        return SavedWhere(ship => used?.Contains(ship) == false);
    }
}

/// <summary>The rune that the player took into the fight with a clan war's boss.</summary>
public sealed class RuneBonus : SquadBonus
{
    private string _rune = "";
    private int _value;

    public override void Begin(PlayerInit side) => InitUseRuneClanWar();

    public override void Give(Aircraft ship)
    {
        switch (_rune)
        {
            // Might and intelligent divide by 100, eternal multiplies by 0.25: a value of 20 gives
            // 0.2 or 5.
            case "might": ship.ChangeMainWeaponPowerPercent(_value / 100f); break;
            case "intelligent": ship.ChangeActiveSkillPowerPercent(_value / 100f); break;
            case "eternal": ship.ChangeHpMaxBonusPercent(_value * 0.25f); break;
            case "spirit": ship.ChangeUsingSkillNumber(_value); break;
        }
    }

    public override void Give(Wing wing)
    {
        if (_rune == "reality") wing.ChangeUsingSkillNumber(_value);
        if (_rune == "intelligent") wing.ChangePowerPercent(_value / 100f);
    }

    private void InitUseRuneClanWar()
    {
        if (GameContext.modeGamePlay != GameContext.ModeGamePlay.ClanWarBoss) return;
        _rune = CachePvp.runeClanWarUse;
        // A rune without a config row counts as 0.
        _value = CachePvp.dictionaryClanWarRuneConfigTemp.GetValueOrDefault(_rune)?.value ?? 0;
        CachePvp.isUseRuneClanWar = _rune == "dimension";
    }
}
