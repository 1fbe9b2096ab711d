namespace Quorvel.Game.Flow;

/// <summary>The player's squad cruising over the home screen's sky.</summary>
public sealed class HomeShip : Behaviour
{
    public Sprite Ship = null!;
    public Sprite Wing = null!;
    public Sprite LeftDrone = null!, RightDrone = null!;

    /// <summary>How far it drifts, in units, and how long a round takes, in seconds.</summary>
    public Vector2 Drift = new(0.35f, 0.22f);
    public float RoundSeconds = 7;

    private Vector2 _rest;

    protected override void OnEnable()
    {
        _rest = Object.LocalPosition;
        Listen(MessageID.ON_CHANGE_SQUAD_DATA, _ => ShowSquad());
        Listen(MessageID.ON_EVOLVE_SUCCESSED, _ => ShowSquad());
        ShowSquad();
    }

    protected override void OnUpdate()
    {
        var turn = (float)(Time.RealNow / RoundSeconds * Math.Tau);
        Object.LocalPosition = _rest + new Vector2(MathF.Sin(turn), MathF.Sin(turn * 2)) * Drift;
        Object.LocalRotation = -MathF.Cos(turn) * 4;
    }

    private void ShowSquad()
    {
        var squad = CacheGame.GetSquadData(CacheGame.GetStartSquad());
        Show(Ship, Math.Max(1, squad.AircraftType), HangarShelf.Ships);
        Show(Wing, squad.WingType, HangarShelf.Wings);
        Show(LeftDrone, squad.LeftDroneType, HangarShelf.Drones);
        Show(RightDrone, squad.RightDroneType, HangarShelf.Drones);
    }

    private static void Show(Sprite sprite, int type, HangarShelf shelf)
    {
        sprite.Object.Active = type > 0;
        if (type > 0) sprite.Name = shelf.PictureOf(type, shelf.RankOf(type));
    }
}
