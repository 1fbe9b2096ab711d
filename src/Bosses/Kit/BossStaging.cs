namespace Quorvel.Game.Bosses;

/// <summary>A boss's own way to come and to go: from where, how turned and how large it arrives, its cry, and how its wreck moves.</summary>
public sealed class BossStaging : Behaviour, IBossPart
{
    /// <summary>What turns and grows: its picture with all that is mounted on it.</summary>
    public SceneObject Figure = null!;

    /// <summary>Where it sets out, counted from its home.</summary>
    public Vector2 From = new(0, 7);
    public float FromTurn;
    public Vector2 FromScale = Vector2.One;
    public Ease Ease = Ease.OutCubic;
    [SoundName] public string Coming = "BossAppear";

    /// <summary>When it is there, and again when it dies.</summary>
    [SoundName] public string Cry = "BossRoar";
    public Particles? Flare;

    public Vector2 WreckDrift;
    public float WreckTurn;
    public Vector2 WreckScale = Vector2.One;

    /// <summary>Shown from half its health on, while its figure is.</summary>
    public SceneObject? Wounds;

    private BossAction _boss = null!;

    /// <summary>For a moment nobody sees it, wherever it sets out.</summary>
    public bool GrowsFromNothing => MathF.Min(FromScale.X, FromScale.Y) < 0.1f;

    protected override void OnWake() => _boss = Object.Need<BossAction>();

    protected override void OnUpdate() => Wounds?.Active = _boss.currentHP * 2 <= _boss.maxHP && _boss.maxHP > 0 && _boss.Rig is not { Enabled: false };

    public void OnBossRestart()
    {
        Tweens.KillAll(Figure);
        (Figure.LocalPosition, Figure.LocalRotation, Figure.LocalScale) = (Vector2.Zero, 0, Vector2.One);
    }

    public Tween Arrive(Vector2 home, float seconds)
    {
        (Object.Position, Figure.LocalRotation, Figure.LocalScale) = (home + From, FromTurn, FromScale);
        SoundManager.Play(Coming);
        _ = Figure.TurnTo(0, seconds).Ease(Ease);
        _ = Figure.ScaleTo(1, seconds).Ease(Ease);
        return Object.MoveTo(home, seconds).Ease(Ease);
    }

    public void Roar()
    {
        SoundManager.Play(Cry);
        Flare.ShowAndPlay();
    }

    /// <summary>Where a point of the figure is when the wreck goes.</summary>
    public Vector2 WreckEnd(Vector2 point) => Object.ToWorld(WreckDrift + Angles.Turn(point * WreckScale, WreckTurn));

    public void Fall(float seconds)
    {
        Roar();
        _ = Figure.MoveLocalTo(WreckDrift, seconds).Ease(Ease.InQuad);
        _ = Figure.TurnTo(WreckTurn, seconds).Ease(Ease.InQuad);
        _ = Figure.ScaleTo(WreckScale, seconds).Ease(Ease.InCubic);
    }
}
