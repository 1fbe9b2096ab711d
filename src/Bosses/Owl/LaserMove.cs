using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossOwl;

/// <summary>A wall of light that sinks through the screen while its gap moves, or while it opens to one side.</summary>
public sealed class LaserMove : Behaviour
{
    public float speedRun = 2.5f, timeToMakeHole = 1, durationMakeHole = 1;
    public bool isGoToOneSide, isGoLeft;
    public float desPosition;

    /// <summary>0 and 4 are its outer posts, 1 and 3 the inner ones; 2 is the beam that ends at 1, and 5 the one that begins at 3.</summary>
    public List<SceneObject> partOfLaser = [];

    /// <summary>When it is back at the top.</summary>
    public EventCalls Finished = new();

    private const float HalfBeam = 3.6f, Gap = 1.5f;
    private static readonly Vector2 Top = new(0, 8);

    private Vector2[] _homes = [];
    private float _startHole, _height;
    private bool _isFalling;

    protected override void OnWake() => _homes = [.. partOfLaser.Select(part => part.LocalPosition)];

    protected override void OnEnable()
    {
        for (var i = 0; i < _homes.Length; i++) partOfLaser[i].LocalPosition = _homes[i];
        _startHole = 0;
        Move();
    }

    // Late, so that it keeps to the screen however its carrier flies.
    protected override void OnLateUpdate()
    {
        if (_isFalling && _height >= -Top.Y) _height -= speedRun * Time.Delta;
        (Object.Position, Object.Rotation) = (Top with { Y = _height }, 0);
    }

    public void Move() => _ = Run(StartMove());

    private IEnumerator StartMove()
    {
        var secondBeam = partOfLaser[5].Need<Shape>();
        (_height, _isFalling, secondBeam.Enabled) = (Top.Y, true, true);
        yield return Wait.Seconds(timeToMakeHole);
        if (isGoToOneSide) OpenToOneSide();
        else MoveGap();

        secondBeam.Enabled = !isGoToOneSide;
        yield return Wait.Seconds(10);
        (_height, _isFalling, secondBeam.Enabled) = (Top.Y, false, true);
        Finished.Invoke();
    }

    private void OpenToOneSide()
    {
        var beams = desPosition + (isGoLeft ? -HalfBeam : HalfBeam);
        Slide(isGoLeft ? 1 : 0, desPosition);
        Slide(isGoLeft ? 4 : 3, desPosition);
        Slide(2, beams);
        Slide(5, beams);
    }

    private void MoveGap()
    {
        Put(1, _startHole + 0.7f);
        Put(2, _startHole - 2.9f);
        Put(3, _startHole + 0.8f);
        Put(5, _startHole + 4.4f);
        _startHole = Rng.Play.Range(-3f, 2f);
        Slide(1, _startHole);
        Slide(2, _startHole - HalfBeam);
        Slide(3, _startHole + Gap);
        Slide(5, _startHole + Gap + HalfBeam);
    }

    private void Put(int part, float x) => partOfLaser[part].LocalPosition = _homes[part] with { X = x };

    private void Slide(int part, float x) => _ = partOfLaser[part].MoveLocalTo(_homes[part] with { X = x }, durationMakeHole);
}

/// <summary>Marks a picture of the wall that fades.</summary>
public sealed class Fade : Behaviour;
