/*
 * Checks how the mode of play, the event and the day's trial change what enemies deal, drop and
 * report to a co-op partner. A test chooses a flight, makes an enemy, a part or a dropper from a
 * small inline template, lets it act, and reads the active items, the damage or the notices sent.
 * Flight and the event centre are shared by all tests, so the flight is remembered at the start,
 * and Dispose puts it back and removes the album.
 */
using Quorvel.Game.Combat;
using Quorvel.Game.Flow;
using Mode = Quorvel.Game.Flow.GameContext.ModeGamePlay;

namespace Quorvel.Game.Tests;

/// <summary>What enemies deal, drop and report in the modes of play.</summary>
public class EnemyModeTests : GameTest
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so this holds the flight as it was
    /// before the test touched anything.
    /// </summary>
    private readonly Flight _before = Flight.Current;

    public EnemyModeTests() => BattleState.Begin();

    /// <summary>
    /// The query runs anew at each use and shows the items of that moment. Who returns items while
    /// going through it must copy it with ToList first, because returning changes what it walks
    /// over.
    /// </summary>
    private static IEnumerable<SceneObject> Items => BattlePools.ItemPool.Holder.Children.Where(item => item.ActiveInTree);

    /// <summary>
    /// TryPlane and ClimbTower give 150, while Thanksgiving raises the hit to 1129.
    /// </summary>
    [Theory]
    [InlineData(Mode.TryPlane, nameof(TypeEvent.All), 150)]
    [InlineData(Mode.Events, nameof(TypeEvent.ClimbTower), 150)]
    [InlineData(Mode.Events, nameof(TypeEvent.Thanksgiving), 1129)]
    public void A_part_hits_by_its_row_and_the_factor_of_its_mode_until_the_level_sets_one(Mode mode, string kind, long damage)
    {
        Flight.Choose(Flight.Current with { Mode = mode, Event = kind, Difficulty = (DifficultModeEnum)1 });
        var part = Templates.Read("Part", """<Object><EnemyDamage/><EnemyDamageData ID_Enemy="Enemy2Normal_Ruoi"/></Object>""").Copy();
        Assert.Equal(damage, part.Need<EnemyDamage>().Damage);
        // A factor set by the level replaces that of the mode and is not multiplied with it: 150 *
        // 2.5 = 375 in all three cases, Thanksgiving included.
        part.Need<EnemyDamageData>().ResetEnemyDamageData(2.5f);
        Assert.Equal(375, part.Need<EnemyDamage>().Damage);
    }

    /// <summary>
    /// The dropper's rates are all 100, so an item missing from a row was withheld by mode, trial
    /// or place. At x = 4 only the coin falls. With the Timer trial the missile stays away in both
    /// modes, and the timer item comes in Extra only.
    /// </summary>
    [Theory]
    [InlineData(Mode.Campaign, nameof(TypeEvent.All), 0, "ItemCoinCopper ItemPowerUp ItemBulletHeatMissile")]
    [InlineData(Mode.Campaign, nameof(TypeEvent.All), 4, "ItemCoinCopper")] // at the edge
    [InlineData(Mode.EndLess, nameof(TypeEvent.All), 0, "ItemCoinCopper")]
    [InlineData(Mode.Extra, nameof(TypeEvent.All), 0, "ItemPowerUp ItemBulletHeatMissile")]
    [InlineData(Mode.Events, nameof(TypeEvent.Lunar), 0, "ItemCoinCopper ItemPowerUp ItemEvents ItemEvents ItemBulletHeatMissile")]
    [InlineData(Mode.Events, nameof(TypeEvent.ClimbTower), 0, "ItemCoinCopper ItemPowerUp ItemBulletHeatMissile")]
    [InlineData(Mode.ClanWarCollection, nameof(TypeEvent.All), 0, "")]
    [InlineData(Mode.Extra, nameof(TypeEvent.All), 0, "ItemPowerUp ItemTimer", Mode_Extra.Timer)]
    [InlineData(Mode.Campaign, nameof(TypeEvent.All), 0, "ItemCoinCopper ItemPowerUp", Mode_Extra.Timer)]
    public void The_mode_and_the_days_trial_say_what_drops(Mode mode, string kind, float x, string items, Mode_Extra trial = Mode_Extra.Rescue)
    {
        Flight.Choose(Flight.Current with { Mode = mode, Event = kind, TrialKind = Type_Mode_Extra.Drone });
        // The trial is read from the cache when the enemy drops, so it is stored before Drop.
        RuvoCacheGame.SetTypeModeExtraDrone((int)trial);
        Dropper(x).Drop();
        // The names are compared in the order in which the pool holds the items, so the order in a
        // row matters as well.
        Assert.Equal(items, string.Join(' ', Items.Select(item => item.Name)));
    }

    /// <summary>The later of the five levels pay more.</summary>
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(3, 1, 2)]
    [InlineData(4, 2, 3)]
    [InlineData(5, 3, 4)]
    public void A_lunar_level_says_how_many_of_its_items_an_enemy_drops(int level, int least, int most)
    {
        Flight.Choose(Flight.In(TypeEvent.Lunar));
        // The level played is told by the event's wrapper. It overrules the dropper's own
        // numItemEventDrop of 2: on level 1 exactly one item falls.
        Simple.Center.Instance.Add(new WrapperLNY { levelPlay = level });
        var counts = new HashSet<int>();
        // The number is drawn by chance between two bounds. Forty kills make it all but certain
        // that both are seen, as the check on least and most needs.
        for (var kill = 0; kill < 40; kill++)
        {
            // The last kill's items are cleared away so that each count belongs to one kill.
            foreach (var item in Items.ToList()) Pools.Return(item);
            Dropper(0).Drop();
            counts.Add(Items.Count(item => item.Name == "ItemEvents"));
        }
        Assert.Equal((least, most), (counts.Min(), counts.Max()));
    }

    [Fact]
    public void A_gift_of_gold_is_a_coin_for_each_five_of_what_the_enemy_carried()
    {
        var dropper = Dropper(0);
        (dropper.valueDropMin, dropper.valueDropMax) = (12, 12);
        // The ordinary drop comes first, as in play, and its items are then taken away so that
        // only the gift is counted.
        dropper.Drop();
        foreach (var item in Items.ToList()) Pools.Return(item);
        dropper.DropCoinGold();
        // 12 holds two whole fives, so two coins of 5 fall and the remaining 2 are not paid.
        Assert.Equal([5, 5], Items.Select(coin => coin.Need<PuMonoCoinData>().Worth));
    }

    [Fact]
    public void One_bullet_item_blocks_the_next_for_a_while()
    {
        new SceneObject("tunables").Add<DataChangeUI>();
        var (dropper, dropped) = (Dropper(0), 0);
        // Drops are counted as they spawn, since an item may be gone again after the seconds
        // between them.
        BattlePools.ItemPool.Spawned += item => dropped += item.Name == "ItemBulletHeatMissile" ? 1 : 0;
        // The drops come at 0, 9 and 11 s. The first two bring the item and the third does not, so
        // the block lasts longer than 2 s and no longer than 9.
        foreach (var seconds in (int[])[9, 2, 0])
        {
            dropper.Drop();
            World.Run(seconds);
        }
        Assert.Equal(2, dropped);
    }

    [Fact]
    public void A_piece_drops_once_a_life_and_only_while_an_event_collects()
    {
        new SceneObject("early").Add<EnemyDropCollectionPiece>().Drop();
        Assert.Empty(Items);
        var album = new Album { Available = false };
        Simple.Center.Instance.Add(album);
        // Every attempt uses a new dropper, so the limit of one piece a life cannot be the reason
        // that nothing falls here.
        new SceneObject("late").Add<EnemyDropCollectionPiece>().Drop();
        Assert.Empty(Items);
        album.Available = true;
        var dropper = new SceneObject("boss").Add<EnemyDropCollectionPiece>();
        dropper.Drop();
        // The second call in the same life must add nothing; Assert.Single below would fail on two
        // pieces.
        dropper.Drop();
        Assert.Equal("Album_1", Assert.Single(Items).Need<PuMonoCollectionPieceData>().pieceData.ToString());
    }

    /// <summary>
    /// The Beetle loses the 30 itself and reports 70 left. The Shield's part takes the hit, so the
    /// enemy still has 100 and the damage reported is 0.
    /// </summary>
    [Theory]
    [InlineData("Beetle", 70, 30)]
    [InlineData("Shield", 100, 0)] // a core of its shield takes the hit
    public void A_co_op_partner_hears_of_own_hits_and_not_of_those_it_told(string kind, int left, int damage)
    {
        Flight.Choose(Flight.In(Mode.PVP2vs2));
        var heard = new List<RelayNotice>();
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(kind)).Need<BaseEnemy>();
        enemy.Restart();
        (enemy.LevelUID, enemy.currentHP) = (7, 100);
        CoopRelay.Sent += heard.Add;
        // A part in the children is hit first if there is one, and only otherwise the enemy's own
        // body.
        var hit = enemy.Object.GetInChildren<EnemyPartCollision>() ?? (EnemyCollisionBase)enemy.Object.Need<EnemyCollision>();
        // The same hit is dealt twice, first as the player's own and then as one told by the
        // server. Reporting the second would send it back and forth between the partners.
        foreach (var fromServer in (bool[])[false, true]) hit.TakeDamage(new BulletDataBase(30), fromServer);
        // The event is static and would keep this list beyond the test. Two delegates made from
        // the same method and object are equal, so this removes the one added above.
        CoopRelay.Sent -= heard.Add;
        Assert.Equal([new RelayNotice(RelayCode.EnemyHealth, 7, left, damage, default)], heard);
    }

    [Fact]
    public void A_lessons_bullet_hits_for_a_hundred_and_flies_on()
    {
        TestSquad.Build();
        // Six seconds let the squad settle before its health is read.
        World.Run(6);
        var ship = AllPlayerManager.Ship!;
        var before = ship.CurrentHP;
        var bullet = Templates.Read("Lesson", """<Object layer="EnemyBullet"><CircleShape Radius="0.2"/><EnemyBulletTutorialCollision/></Object>""")
            .Copy(localPosition: ship.Object.Position);
        World.Run(0.2);
        // The loss is compared with the ship's own reckoning for a hit of 100, not with 100
        // itself. The bullet must still be active, as it is not spent by the hit.
        Assert.Equal((ship.HealthLost(100), true), ((int)(before - ship.CurrentHP), bullet.ActiveInTree));
    }

    /// <summary>
    /// Runs after each test. The album is removed here even if a check has failed, so no later test
    /// finds an event that collects.
    /// </summary>
    public override void Dispose()
    {
        Flight.Choose(_before);
        Simple.Center.Instance.Remove<Album>();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// A dropper with every rate at 100 and a coin value of exactly 1, so that the flight alone
    /// decides what falls. x places it across the field; the height is 3.
    /// </summary>
    private static EnemyDropItem Dropper(float x) => Templates.Read("Dropper", """
        <Object><EnemyDropItem isSpecial="true" numItemEventDrop="2" rateDropCoin="100" valueDropMin="1" valueDropMax="1">
          <listRateItemDrop><RateItemDrop name="Power-up" rateDropItem="100" itemObj="ItemPowerUp"/></listRateItemDrop>
          <listRateItemBulletDrop><RateItemBulletDrop rateDropItem="100" itemObj="ItemBulletHeatMissile"/></listRateItemBulletDrop>
          <listDataDropTimers><DataDropTimer rateDropItem="100"/></listDataDropTimers>
        </EnemyDropItem></Object>
        """).Copy(localPosition: new Vector2(x, 3)).Need<EnemyDropItem>();

    /// <summary>
    /// An event that is running all the time; Available is the one switch that a test uses.
    /// </summary>
    private sealed class Album : ICollectPieces, IEWrapper
    {
        public bool Available { get; set; }

        public EventState State => EventState.InEvent;

        /// <summary>
        /// Of the two pieces the first has a rate of 0 and the second a rate of 1, so the piece
        /// drawn is sure to be Album_1.
        /// </summary>
        public CollectionPiecesLogic CollectionPiecesLogic { get; } = new()
        {
            IDCollectionWrapper = "Album", Source = [new(2, 0, 1, new())], ListRateCollection = [0, 1], ProgressCollection = new int[2]
        };
    }
}
