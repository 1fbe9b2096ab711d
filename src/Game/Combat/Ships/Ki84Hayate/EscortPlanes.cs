namespace Quorvel.Game.Combat;

/// <summary>Two small planes that curve in from beyond the sides, trail the ship while they fire, and climb away.</summary>
public sealed class EscortPlanes : Behaviour
{
    public SceneObject miniPlaneLeft = null!;
    public SceneObject miniPlaneRight = null!;
    public BrxShotCtrl superAttackBrxShotCtrl1 = null!;
    public BrxShotCtrl superAttackBrxShotCtrl2 = null!;
    public DroneMove droneMove = null!;

    private const float SecondsOfFlight = 1, SecondsOfTrail = 0.3f;

    private Aircraft _ship = null!;
    private Tween? _flight;
    private Vector2 _behind;
    private bool _isCalled;

    protected override void OnLateUpdate()
    {
        if (!droneMove.isReady && _ship.InPlay) Object.Position = _ship.Object.Position + _behind;
    }

    /// <summary>Tells of their arrival, unless they are sent away before it.</summary>
    public void StartSuperAttackAircraft22(ShipModel ship, Action arrived)
    {
        _ship = ship;
        _behind = Vector2.Zero;
        _isCalled = true;
        droneMove.playerTrans = ship.Object;
        droneMove.isReady = false;
        var look = HangarShelf.Ships.PictureOf((int)AircraftTypeEnum.Ki84Hayate, ship.Rank);
        (miniPlaneLeft.Need<Sprite>().Name, miniPlaneRight.Need<Sprite>().Name) = (look, look);
        ship.SetFree(Object, ship.Object.Position);
        Object.Active = true;
        Fly([new(ShipPieces.Right + MathF.Abs(ship.Object.Position.X), -3), new(2.6f, 0.6f), new(1.5f, -1), new(1, 1)], Ease.OutQuad, () =>
        {
            droneMove.isReady = true;
            arrived();
        });
    }

    public void StopSuperAttackAircraft22()
    {
        if (!_isCalled) return;

        _isCalled = droneMove.isReady = false;
        _behind = Object.Position - _ship.Object.Position;
        // From the bottom of the screen, the last leg alone takes them out of sight.
        Fly([miniPlaneRight.LocalPosition, new(2, 1.6f), new(5, 14), new(5.7f, 17)], Ease.InQuad,
            () => _flight = Tweens.Later(SecondsOfTrail, () => Object.Active = false).For(Object));
    }

    public void Fire(bool fires)
    {
        superAttackBrxShotCtrl1.FireWhile(fires);
        superAttackBrxShotCtrl2.FireWhile(fires);
    }

    // The way is the right plane's; the left one mirrors it.
    private void Fly(Vector2[] points, Ease ease, Action done)
    {
        var line = new PathLine(points, PathKind.CatmullRom, closed: false);
        _flight?.Kill();
        Place(0);
        _flight = Tweens.To(() => 0f, Place, line.Length, SecondsOfFlight).Ease(ease).For(Object).WhenDone(done);

        void Place(float way)
        {
            var place = line.At(way, out _);
            (miniPlaneRight.LocalPosition, miniPlaneLeft.LocalPosition) = (place, place with { X = -place.X });
        }
    }
}
