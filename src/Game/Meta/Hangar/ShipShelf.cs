/*
 * Answers the hangar's questions about ships by asking CacheGame and OrrinCacheGame for the
 * player's state and the ship sheets for fixed data. It keeps no fields of its own. Much hangs on
 * the rank: it sets the highest level and picks the row that prices a rank. HangarOffers reads
 * level, highest level and price through the HangarShelf base, and tells ships from drones and
 * wings by this class.
 */
namespace Quorvel.Game.Meta;

internal sealed class ShipShelf : HangarShelf
{
    protected internal override (Why_SourceSink Why, Where_SourceSink Where) Reason => (Why_SourceSink.UpgradeAircraft, Where_SourceSink.Aircraft);

    public override string PictureOf(int type) => $"aircraft{type}";

    public override string ArmsOf(int type) => LocalizationManager.GetTranslation($"aircraft{type}_arms");

    /// <summary>
    /// Only 1 counts as unlocked, the value that Unlock writes.
    /// </summary>
    public override bool IsOwned(int type) => CacheGame.GetZizurShipIsUnlocked(type) == 1;

    public override int LevelOf(int type) => CacheGame.GetZizurShipLevel(type);

    public override int HighestLevelOf(int type) => RankOf(type).max_level();

    /// <summary>
    /// Takes the level to be reached, not the one held: HangarOffers asks with LevelOf + 1, so a
    /// ship at level 4 is priced by row 5.
    /// </summary>
    public override HangarPrice PriceOfLevel(int level)
    {
        var row = AirCUpgradeCostSheetSource.Get(level);
        return HangarPrice.OrGems(ItemTypeEnum.Gold, row.gold, row.gem);
    }

    public override Rank RankOf(int type) => (Rank)CacheGame.GetZizurShipRank(type);

    public override (int Cards, int Gems, int HighestLevel) PriceOfRank(Rank rank)
    {
        var row = RankSheetSource.Get((int)rank);
        return (row.card_evolve, row.gem_evolve, row.max_level);
    }

    public override (int Own, int General) CardsOf(int type) => (OrrinCacheGame.GetZizurShipCards(type), OrrinCacheGame.GetZizurShipGeneralCards());

    public override IReadOnlyList<(string Term, int Value)> StrengthAt(int type, int level)
    {
        var row = Templates.Get(TemplateOf(type)).Need<Aircraft>().RowOf(level);
        // The whole volley: a level that brings one more bullet makes each of them weaker.
        return [("title_damage", row.MainPower * row.MainQuantity), ("msg_hp", (int)row.Health), ("ActiveSkill", row.SkillPower)];
    }

    public override bool IsIn(SquadData squad, int type) => squad.AircraftType == type;

    public override bool HasRoom(SquadData squad) => squad.AircraftType == 0;

    /// <summary>A squad never flies without its ship.</summary>
    public override void Toggle(SquadData squad, int type) => squad.AircraftType = type;

    protected internal override void SetLevel(int type, int level) => CacheGame.SetZizurShipLevel(type, level);

    protected internal override void Unlock(int type) => CacheGame.SetZizurShipIsUnlocked(type, 1);

    protected internal override void SetRank(int type, Rank rank) => CacheGame.SetZizurShipRank(type, (int)rank);

    /// <summary>
    /// Booked under EvolveAircraft, since the Why of Reason names an upgrade; only the place is
    /// shared.
    /// </summary>
    protected internal override void SetCards(int type, int own, int general)
    {
        OrrinCacheGame.SetZizurShipCards(type, own, Why_SourceSink.EvolveAircraft, Reason.Where);
        OrrinCacheGame.SetZizurShipGeneralCards(general, Why_SourceSink.EvolveAircraft, Reason.Where);
    }

    protected override IEnumerable<int> AllTypes() => AircraftSheetSource.GetDictionary().Keys;

    protected override (string Name, int Tier, (int Level, int Gems, int Cards) Unlock) RowOf(int type)
    {
        var row = AircraftSheetSource.Get(type);
        return (row.name, row.tier, (row.level_unlock, row.gem_unlock, row.card_unlock));
    }

    /// <summary>
    /// Place alone tells the ranks apart: 0 is c, 6 is x and 12 is x6, so a row put in between
    /// shifts those after it.
    /// </summary>
    protected override int[][] SkillsOf(int type)
    {
        var row = AircraftSheetSource.Get(type);
        return
        [
            row.skill_rank_c, row.skill_rank_b, row.skill_rank_a, row.skill_rank_s, row.skill_rank_ss, row.skill_rank_sss, row.skill_rank_x,
            row.skill_rank_x1, row.skill_rank_x2, row.skill_rank_x3, row.skill_rank_x4, row.skill_rank_x5, row.skill_rank_x6,
        ];
    }

    /// <summary>
    /// StrengthAt finds the template by the enum member's name, so members can't be renamed freely;
    /// a number without a member comes out as its digits.
    /// </summary>
    protected override string TemplateOf(int type) => ((AircraftTypeEnum)type).ToString();
}
