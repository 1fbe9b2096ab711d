namespace Quorvel.Game.Flow;

/// <summary>Lets the view over home's stage glide to where a screen wants it. Places are pixels of the canvas.</summary>
public sealed partial class CameraController : Behaviour
{
    private static CameraController? _instance;

    /// <summary>What is looked at: it moves against the camera.</summary>
    public SceneObject stage = null!;

    public Ease ease = Ease.InOutCubic;
    public float movingTime = 0.3f;

    public enum TargetPos { Home = 0, SelectAircraft = 1, SelectWing = 2, PopupEngine = 3, LevelInfo = 4 }

    public static CameraController? Instance => _instance.OrNull();

    public TargetPos currentPos { get; private set; }

    protected override void OnWake() => _instance = Instance ?? this;
}
