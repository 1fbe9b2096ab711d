namespace Quorvel.Game.Combat;

/// <summary>Flies out to a place, fires from there for a time, and leaves below the screen, with or without its ship.</summary>
public abstract class SentDrone : Behaviour
{
    public BrxShotCtrl? brxShotCtrl;
    public Particles? fx;

    private const float SecondsOfFlight = 2, BelowScreen = -ShipPieces.Top - 2;

    private ShipModel _ship = null!;
    private float _speed;
    private bool _fires;

    protected override void OnUpdate() => brxShotCtrl.FireWhile(_fires && _ship.FreePiecesMayFire);

    public void StartShoot(Vector2 target, float duration, float speed, ShipModel ship)
    {
        (_ship, _speed, _fires) = (ship, speed, true);
        Tweens.KillAll(Object);
        ship.SetFree(Object, ship.Object.Position);
        Object.Light();
        _ = Object.MoveTo(target, SecondsOfFlight);
        _ = Delay(duration, EndAction);
    }

    public void StopShoot() => _fires = false;

    public void EndAction()
    {
        if (!_fires || !InPlay) return;

        StopShoot();
        fx?.Stop();
        Tweens.KillAll(Object);
        var x = (_ship.InPlay ? _ship.Object : Object).Position.X;
        _ = Object.MoveTo(new Vector2(x, BelowScreen), 1).BySpeed(_speed).WhenDone(() => Object.Active = false);
    }
}

/// <summary>A crystal that fires all around from the upper half of the screen.</summary>
public sealed class Aircraft9IceShardDroneSummon : SentDrone
{
    public static Vector2 PickPlace() => ShipPieces.PlaceBetween(0, ShipPieces.Top - 1.5f);
}
