using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A storm of fire that gathers, is thrown at the ship, and bounces about until its time is over.</summary>
public sealed class StormFireController : ReflectBaseController
{
    public Particles fx_assemble = null!, fx_storm = null!;

    public StormFireController() => timeLife = 6;

    public void Assemble()
    {
        StopAll();
        fx_assemble.ShowAndPlay();
        fx_storm.ShowAndPlay();
    }

    public void MoveToPlayer(Vector2 ship) => MoveToTarget(ship, isForced: false);

    public override void Disappear()
    {
        if (!InPlay) return;

        StopAll();
        fx_assemble.ShowAndPlay();
        fx_storm.StopAndHide();
        this.After(1, static storm => storm.Object.Active = false);
    }

    // It belongs to its boss's field, and ends with that.
    protected override void Detach()
    {
    }
}

/// <summary>A wall slides in, and a wave of flame burns all but the lee behind it. Unturned, both come from above.</summary>
public sealed class HitWaveController : Behaviour, IDanger
{
    public Particles fx_wave = null!;
    public LineDrawer sign = null!;
    public Sprite wall = null!;
    public Shape colliderWall = null!;

    /// <summary>Carries the shapes that burn.</summary>
    public SceneObject colliderWave = null!;

    /// <summary>Shows where it is safe.</summary>
    public SceneObject Lee = null!;

    public float HalfWidthOfLee = 1.2f;

    private const float Depth = 15;

    /// <summary>How long the wave burns.</summary>
    public float timeDuration { get; set; } = 2;

    /// <summary>In whole degrees, from 0 to 359.</summary>
    public int Angle => ((int)MathF.Round(Object.Rotation) % 360 + 360) % 360;

    private Vector2 targetWallPosition => Object.Position;

    /// <summary>Where wall and wave go; nowhere at a crooked angle.</summary>
    private Vector2 Way => Angle switch { 0 => -Vector2.UnitY, 90 => Vector2.UnitX, 180 => Vector2.UnitY, 270 => -Vector2.UnitX, _ => default };

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable() => Rest();

    public void StartAction()
    {
        StopAll();
        Rest();
        _ = Run(StartMoveWall());
    }

    public void SetPositionSign()
    {
        if (Way == default) sign.Show(default, default);
        else sign.Show(AtEdge(-Way, new Vector2(3.6f, 8.5f)), targetWallPosition + Way * 0.5f);
    }

    public void MoveWall()
    {
        (wall.IsHidden, colliderWall.Enabled, wall.Tint) = (false, true, Colour.White.WithAlpha(0));
        wall.Object.Position = AtEdge(-Way, new Vector2(4, 8));
        _ = wall.FadeTo(1, 0.25f);
        _ = wall.Object.MoveTo(targetWallPosition, 1);
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        if (!Lee.Active) return;

        for (var side = -1; side <= 1; side += 2)
            Add(new Vector2(side * (HalfWidthOfLee + Depth), -Depth), new Vector2(side * (HalfWidthOfLee + Depth), Depth));
        Add(new Vector2(-Depth, Depth), new Vector2(Depth, Depth));

        void Add(Vector2 from, Vector2 to) => zones.Add(new DangerZone(Object.ToWorld(from), Object.ToWorld(to), Depth));
    }

    private Vector2 AtEdge(Vector2 side, Vector2 edges) => targetWallPosition * (Vector2.One - Vector2.Abs(side)) + side * edges;

    private void Rest()
    {
        sign.Enabled = false;
        wall.IsHidden = true;
        colliderWall.Enabled = false;
        colliderWave.Active = false;
        Lee.Active = false;
    }

    private IEnumerator StartMoveWall()
    {
        SetPositionSign();
        Lee.Active = true;
        yield return Wait.Seconds(1);
        sign.Enabled = false;
        MoveWall();
        yield return Wait.Seconds(1.5f);
        fx_wave.Play();
        yield return Wait.Seconds(0.2f);
        colliderWave.Active = true;
        yield return Wait.Seconds(timeDuration);
        yield return FinishWave();
    }

    private IEnumerator FinishWave()
    {
        fx_wave.Stop();
        yield return Wait.Seconds(0.6f);
        (colliderWave.Active, Lee.Active) = (false, false);
        yield return Wait.Seconds(1);
        _ = wall.Object.MoveTo(AtEdge(Way, new Vector2(4, 8)), 1);
        _ = wall.FadeTo(0, 1).Ease(Ease.InQuad);
        yield return Wait.Seconds(1);
        Rest();
    }
}
