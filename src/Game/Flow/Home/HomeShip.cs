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

    /// <summary>Seconds that wing and drones follow later, and how far the drones rise and sink on their own.</summary>
    private const float Late = 0.22f, DroneHover = 0.1f;

    private const float BeatsPerSecond = 0.5f, Beat = 0.035f;

    private SceneObject[] _parts = [];
    private Vector2[] _rests = [];

    protected override void OnWake()
    {
        _parts = [Ship.Object, Wing.Object, LeftDrone.Object, RightDrone.Object];
        _rests = Array.ConvertAll(_parts, part => part.LocalPosition);
    }

    protected override void OnEnable()
    {
        Listen(MessageID.ON_CHANGE_SQUAD_DATA, _ => ShowSquad());
        Listen(MessageID.ON_EVOLVE_SUCCESSED, _ => ShowSquad());
        ShowSquad();
    }

    protected override void OnUpdate()
    {
        // The platform stays; who stands over it flies.
        for (var i = 0; i < _parts.Length; i++)
        {
            var turn = (float)((Time.RealNow - (i == 0 ? 0 : Late)) / RoundSeconds * Math.Tau);
            _parts[i].LocalPosition = _rests[i] + new Vector2(MathF.Sin(turn), MathF.Sin(turn * 2)) * Drift;
            _parts[i].LocalRotation = -MathF.Cos(turn) * 4;
            if (i > 1) _parts[i].LocalPosition += new Vector2(0, DroneHover * MathF.Sin(turn * 5 + i * 2));
        }
        var beat = Beat * MathF.Sin((float)(Time.RealNow * BeatsPerSecond % 1) * MathF.Tau);
        Wing.Object.LocalScale = new Vector2(1 + beat, 1 - beat);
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
