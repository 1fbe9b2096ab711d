using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests.Meta;

/// <summary>Whatever is picked up, bought, raised or worn makes something better than it is without, wherever it is to be had.</summary>
public sealed class WorthTests : GameTest
{
    private const int FullLevel = 420, Drops = 300;

    /// <summary>What enemies may leave beside what the squad's own clock hands out.</summary>
    private static readonly string[] OfEnemies = ["ItemPowerUp", "ItemBulletHeatMissile", "ItemBulletWaveCutter"];

    public override void Dispose()
    {
        Flight.Choose(Flight.Current with { Tried = default, Event = default, TrialKind = default });
        base.Dispose();
    }

    /// <summary>All that drops is taken, one thing a flight, and each flight compared with one without it.</summary>
    [Theory]
    [InlineData(GameContext.ModeGamePlay.Campaign, AircraftTypeEnum.BataFD, 30)]
    [InlineData(GameContext.ModeGamePlay.Campaign, AircraftTypeEnum.BataFD, FullLevel)]
    [InlineData(GameContext.ModeGamePlay.Campaign, AircraftTypeEnum.FirePhoenix, 100)]
    [InlineData(GameContext.ModeGamePlay.Extra, AircraftTypeEnum.BataFD, 30)]
    [InlineData(GameContext.ModeGamePlay.Tournament, AircraftTypeEnum.BataFD, 30)]
    [InlineData(GameContext.ModeGamePlay.PVP2vs2, AircraftTypeEnum.BataFD, 30)]
    [InlineData(GameContext.ModeGamePlay.ClanWarBoss, AircraftTypeEnum.BataFD, 30)]
    public void Whatever_drops_helps(GameContext.ModeGamePlay mode, AircraftTypeEnum ship, int level)
    {
        var plain = Fly(mode, ship, level, null);
        var items = DroppedNow();
        Assert.True(items.Count > 2);
        Assert.Empty(items.Where(item => !Fly(mode, ship, level, item).IsBetterThan(plain)).Order().Select(item => $"{item} does nothing"));
    }

    [Fact]
    public void Nobody_drops_coins_that_the_player_may_not_keep() =>
        Assert.Empty(ModeRules.All.Where(rules => !rules.KeepsLoot && (rules.Drops & EnemyDrops.Coins) != 0).Select(rules => rules.Flight.Mode));

    private static Outcome Fly(GameContext.ModeGamePlay mode, AircraftTypeEnum type, int level, string? item)
    {
        CleanSlate.Make(level: 1);
        _ = Scenes.Open("Test");
        BattleState.Begin();
        BattleLoot.Begin();
        _ = new SceneObject("effects").Add<EffectList>();
        Flight.Choose(Flight.Current with { Mode = mode, TrialKind = Type_Mode_Extra.Drone });
        CacheGame.SetZizurShipLevelRuvoQB((int)type, level);
        foreach (var drone in (int[])[6, 10]) CacheGame.SetWingmanLevelRuvoQB(drone, level);
        var squad = new SquadData { AircraftType = (int)type, LeftDroneType = 6, RightDroneType = 10, WingType = 1 };
        CacheGame.SetSquadData(0, squad);
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        if (mode == GameContext.ModeGamePlay.Extra) side.InitPlayer();
        else side.InitPlayer([squad], 0);
        World.Run(3);
        var ship = side.aircraft!;
        ship.TakeDamage(0.3f * ship.maxHP);
        World.Run(2);
        // A strong squad has taken a few already when the fight has hardly begun.
        if (level == FullLevel) ship.AddWeaponLevels(10 * PuPowerUp.Levels);
        var target = HelperExhibits.AddTarget(new(0, 3));
        if (item != null) PUController.Instance.Execute(BattlePools.ItemPool.Spawn(Templates.Get(item), new Vector2(3, -6)), ship);
        var health = target.currentHP;
        // Guarded or not, the same hit.
        World.Run(1);
        _ = ship.Hurt(0.1f * ship.maxHP);
        World.Run(3);
        return new(health - target.currentHP, ship.MayFire ? ship.BulletsPerVolley : 0, ship.CurrentHP, ship.UsingSkillNumber + (side.wing?.UsingSkillNumber ?? 0));
    }

    /// <summary>Every thing that falls for the squad in play: by the clock, after it, and from enemies.</summary>
    private static HashSet<string> DroppedNow()
    {
        HashSet<string> fallen = [];
        var clock = AllPlayerManager.Instance!.Object.GetInChildren<PowerupItemController>()!;
        for (var i = 0; i < Drops; i++)
        {
            for (var moment = 0; moment < clock.timePowerUpItemDrops.Count; moment++) clock.DropItemByTime(moment, Vector2.Zero);
            clock.DropItemLoop();
            if ((ModeRules.Now.Drops & EnemyDrops.Items) != 0)
                foreach (var item in OfEnemies)
                {
                    var enemy = new EnemyDropItem { isSpecial = true, listRateItemDrop = [new() { itemObj = item, rateDropItem = 100 }] };
                    _ = new SceneObject("enemy").Add(enemy);
                    enemy.Drop();
                }
            foreach (var item in BattlePools.ItemPool.Holder.Children.Where(item => item.Active).ToArray())
            {
                if (item.Get<ItemController>() is { name: not powerupName.coin }) fallen.Add(item.Name);
                Pools.Return(item);
            }
        }
        return fallen;
    }

    private sealed record Outcome(long Damage, int Bullets, float Health, int Uses)
    {
        public bool IsBetterThan(Outcome plain) => Damage > 1.003 * plain.Damage || Bullets > plain.Bullets || Health > plain.Health || Uses > plain.Uses;
    }
}
