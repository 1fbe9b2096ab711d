using Quorvel.Game.Combat;
using Quorvel.Game.Kit;
using Quorvel.Game.Save;

namespace Quorvel.Bench;

/// <summary>The game's own fight at its fullest: a whole squad that fires, 60 enemies, and enemy bullets wherever they fit.</summary>
public static class FullFight
{
    private const int Bullets = 2048;
    private const int Enemies = 60;

    private static readonly string[] Kinds = ["Wasp", "Beetle", "Mosquito", "Flower", "Crab", "Butterfly"];
    private static readonly string[] Shots = ["OrbRed", "OrbPink", "NeedleRed", "ShardPink"];

    public static Action Prepare() => () =>
    {
        Log.On = false;
        BattleStage.Open("Level1", Difficulty.Normal, withPilot: false);
        LevelManager.Instance!.Object.DestroyNow();
        var side = AllPlayerManager.Instance!.playerCampaign;
        side.InitPlayer([new SquadData { AircraftType = 6, LeftDroneType = 1, RightDroneType = 5, WingType = 1 }], 0);
        _ = new SceneObject("crowd").Add<Crowd>();
        for (var i = 0; i < 150; i++) World.Step();
        side.aircraft!.AddWeaponLevels(27);
    };

    /// <summary>Keeps the field full, whoever leaves it.</summary>
    private sealed class Crowd : Behaviour
    {
        private BrxBaseShot _gun = null!;
        private SceneObject[] _shots = [];

        protected override void OnWake()
        {
            _gun = Object.Add<BrxCircleShot>();
            _shots = [.. Shots.Select(Templates.Get)];
            // The mix of kinds drifts; a pool that had to grow would be counted against the fight.
            foreach (var shot in _shots) BrxObjectPool.instance!.CreatePool(shot, Bullets / 2);
            for (var i = 0; i < Enemies; i++)
            {
                var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(Kinds[i % Kinds.Length]), new Vector2(i % 10 * 0.85f - 3.8f, 7 - i / 10))
                    .Need<EnemyAction2017>();
                enemy.Restart();
                (enemy.maxHP, enemy.currentHP) = (long.MaxValue / 2, long.MaxValue / 2);
            }
        }

        protected override void OnUpdate()
        {
            // Hit or not, the ship flies on.
            if (AllPlayerManager.Ship is { } ship) ship.aircraftIsReloading = true;
            while (Contacts.CountOf(BattleLayers.EnemyBullet) < Bullets)
            {
                var place = new Vector2(Rng.Play.Range(-4.4f, 4.4f), Rng.Play.Range(-7.8f, 7.8f));
                BrxObjectPool.instance!.GetBullet(_shots[Rng.Play.Range(0, _shots.Length)], place)!
                    .Shot(_gun, new BulletAim { Angle = Rng.Play.Range(0f, 360f), Speed = Rng.Play.Range(1f, 3f) });
            }
        }
    }
}
