/*
 * Puts one drone, wing or pair of escorts into an empty sky with enemies to work on. Show reads
 * the helper and an optional rank from the name, and Field builds the scene and sends the squad
 * in. Once the squad has had time to enter, the ship is moved into place, the targets appear, and
 * the helper's skill, hits or escorts are started.
 */
namespace Quorvel.Game.Combat;

/// <summary>A drone or a wing against enemies that stand still: "gallery Helper-Zipzap", "gallery Helper-WingOfVoid-X6", "gallery Helper-Escorts".</summary>
public sealed class HelperExhibits : IExhibitFamily
{
    /// <summary>By then the squad has flown in.</summary>
    public const float SecondsToEnter = 3;

    /// <summary>
    /// Level grows with rank: C gives 0, the rank one above it 30, two above it 60.
    /// </summary>
    private const int LevelsPerRank = 30;
    private const float SecondsBetweenHits = 1.3f, ShareOfHit = 0.12f;

    /// <summary>Wings that show nothing unless the squad fires.</summary>
    private static readonly string[] WorkThroughGuns = ["Holo", "Illusion", "Hallucinate", "Transfusion", "Nitroman", "Kamikazeman", "Berserk"];

    /// <summary>Wings that show little unless the ship is hit.</summary>
    private static readonly string[] AnswerHits = ["Shield", "Granite", "Wolverine", "Over"];

    private static readonly Vector2 ShipAt = new(-1.2f, -4);
    private static readonly Vector2[] Targets = [new(-2.1f, -1.4f), new(-0.35f, 0.2f), new(2.2f, 1.5f), new(-2.4f, 3.5f), new(1.2f, 5)];

    public bool Show(string name)
    {
        // A missing or unreadable rank, or more than one extra part, falls back to C without an
        // error.
        if (name.Split('-') is not ["Helper", var helper, .. var rest]) return false;
        var rank = rest is [var word] && Enum.TryParse<Rank>(word, out var named) ? named : Rank.C;
        // Matches any part of the helper's name, with case respected. Such a helper doesn't fly
        // alone but beside a Splasher escort.
        var fires = WorkThroughGuns.Any(helper.Contains);
        if (helper != "Escorts" && !HelperSquad.Drones.Concat(HelperSquad.Wings).Contains(helper)) return false;
        var side = Field(new HelperSquad(helper, rank, LevelsPerRank * (rank - Rank.C))
        {
            IsAlone = !fires, Escort = fires ? WingmanTypeEnum.Splasher : default
        });
        if (side.wing != null) ShowLife();
        _ = side.Delay(SecondsToEnter, () =>
        {
            side.aircraft!.Object.Position = ShipAt;
            foreach (var place in Targets) _ = AddTarget(place);
            // Half health leaves room for healing to show, and it is set before the skill is used.
            // A squad without a wing skips the skill.
            side.aircraft.CurrentHP = side.aircraft.maxHP / 2;
            side.wing?.UseActiveSkill();
            if (AnswerHits.Any(helper.Contains)) KeepHitting(side.aircraft);
            if (helper == "Escorts") SendEscorts(side.aircraft);
        });
        return true;
    }

    /// <summary>An empty sky with this squad on its way in.</summary>
    public static PlayerInit Field(SquadChoice squad)
    {
        BattleState.Begin();
        _ = new SceneObject("effects").Add<EffectList>();
        _ = Templates.Spawn("Sky");
        _ = Templates.Spawn("DeadZones");
        var players = Templates.Spawn("PlayerSquad");
        players.Child("drops")?.DestroyNow();
        var side = players.Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer(squad);
        return side;
    }

    /// <summary>An enemy that stands still and outlasts everything.</summary>
    public static BaseEnemy AddTarget(Vector2 place)
    {
        var target = BattlePools.EnemyPool.Spawn(Templates.Get("RangeTarget"), place).Need<BaseEnemy>();
        target.Restart();
        // Set after Restart, so that this is the health that stands.
        target.currentHP = int.MaxValue;
        return target;
    }

    private static void ShowLife()
    {
        var top = Templates.Spawn("LevelHud", new SceneObject("canvas").Add<Canvas>().Object).Need<PanelUITop>();
        top.objectButtonPause.Active = false;
        top.topInfoCampaign.SetMode(GameContext.ModeGamePlay.Campaign);
        top.topInfoCampaign.FollowSide();
    }

    private static void KeepHitting(Aircraft ship) => ship.Repeat(SecondsBetweenHits, () =>
    {
        // The hits can't bring the ship down: each takes 12% and comes only above 24%. From half
        // health it goes 50, 38, 26, 14 and then stops until something heals it.
        if (ship.CurrentHP > 2 * ShareOfHit * ship.maxHP) ship.Hurt(ShareOfHit * ship.maxHP);
    });

    private static void SendEscorts(Aircraft ship)
    {
        for (var number = 1; number <= 2; number++)
        {
            var pair = Templates.Spawn(nameof(DroneHLW2023), ship.Object).Need<DroneHLW2023>();
            pair.StartDroneMove(ship.Object, number);
            pair.SetDmgDrone(ship);
            // The first pair fires two lines of bullets, the second one.
            pair.SetNumLineBullet(3 - number);
        }
    }
}
