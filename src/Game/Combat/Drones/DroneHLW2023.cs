using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A pair of the Guardian's escorts: they swing in from below, take their places and fire.</summary>
public sealed partial class DroneHLW2023 : Behaviour, IGetPower
{
    public BrxShotCtrl gunLeft = null!, gunRight = null!;
    public SceneObject droneLeft = null!, droneRight = null!;
    public DroneMove droneMove = null!;
    public VelkorNwayShot bulletLeft = null!, bulletRight = null!;

    private const float FarOut = 4.5f;
    private const float SecondsToWait = 1, SecondsToFlyIn = 1.5f;

    /// <summary>The right drone's way in, for the first pair and for the second.</summary>
    private static readonly Vector2[][] Ways = [[new(2.6f, -0.9f), new(1.5f, -2.5f), new(1, -0.5f)], [new(3.1f, -1.4f), new(2, -3), new(1.5f, -1)]];

    private static readonly (Rank Rank, int Percent)[] RankSteps = [(Rank.X, 10), (Rank.X1, 10), (Rank.X3, 20), (Rank.X5, 20)];

    public int percentBonusDmg { get; private set; } = 100;
    public int mainWeaponPower { get; private set; }
    public int mainWeaponPowerBase => mainWeaponPower;

    // Once it is let go, the follower still belongs to the pair.
    protected override void OnEnable() => droneMove.Object.Active = true;

    protected override void OnDisable()
    {
        if (droneMove.Alive() && droneMove.isReady) droneMove.Object.Active = false;
    }

    protected override void OnDestroy() => droneMove.OrNull()?.Object.Destroy();

    /// <summary>What a rank of the Guardian adds to their damage.</summary>
    public static int PercentAt(Rank rank) => Array.Find(RankSteps, step => step.Rank == rank).Percent;

    public void StartDroneMove(SceneObject parent, int numPairDrones)
    {
        var x = FarOut + MathF.Abs(Object.Position.X);
        (droneLeft.LocalPosition, droneRight.LocalPosition) = (new Vector2(-x, -FarOut), new Vector2(x, -FarOut));
        bulletLeft.objGetPower = bulletRight.objGetPower = this;
        Object.Active = true;
        _ = Run(FlyIn(parent, Ways[Math.Clamp(numPairDrones, 1, Ways.Length) - 1]));
    }

    public void SetDmgDrone(Aircraft airGuardian)
    {
        percentBonusDmg = 100 + RankSteps.Where(step => airGuardian.HasSkillRank(step.Rank)).Sum(step => step.Percent);
        mainWeaponPower = TableLevels.Row(DmgDroneClimbTowerSheetSource.GetDictionary(), airGuardian.levelAircraft).power * percentBonusDmg / 100;
    }

    public void SetNumLineBullet(int numLine) => bulletLeft.m_wayNum = bulletLeft.m_bulletNum = bulletRight.m_wayNum = bulletRight.m_bulletNum = numLine;

    public void StartShoot()
    {
        gunLeft.StartIfIdle();
        gunRight.StartIfIdle();
    }

    public void StopShoot()
    {
        gunLeft.StopShotRoutine();
        gunRight.StopShotRoutine();
    }

    public GunPower? GetPower(string name) => name == nameof(mainWeaponPower) ? new GunPower(mainWeaponPower, mainWeaponPowerBase) : null;

    private IEnumerator FlyIn(SceneObject ship, Vector2[] way)
    {
        yield return Wait.Seconds(SecondsToWait);
        var line = new PathLine([droneRight.LocalPosition, .. way], PathKind.CatmullRom, closed: false);
        yield return Tweens.To(() => 0f, share => Place(line.At(share * line.Length, out _)), 1, SecondsToFlyIn).Ease(Ease.OutQuad).For(Object);
        Place(way[^1]);
        (droneMove.playerTrans, droneMove.isReady) = (ship, true);
        droneMove.Object.SetParent(ship.Parent);
        StartShoot();
    }

    private void Place(Vector2 right) => (droneLeft.LocalPosition, droneRight.LocalPosition) = (right with { X = -right.X }, right);
}

/// <summary>Carries a pair of escorts after their ship.</summary>
public sealed class DroneMove : Behaviour
{
    private const float CatchUp = 16;

    public SceneObject? playerTrans { get; set; }
    public bool isReady { get; set; }

    protected override void OnLateUpdate()
    {
        if (isReady && playerTrans.Alive()) WingmanMove.Chase(Object, playerTrans.Position, CatchUp * Time.Delta);
    }
}
