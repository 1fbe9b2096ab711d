using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>A shooting range: chickens cross the screen, and each tap spends a bullet. The more were spent, the rarer the chickens.</summary>
public sealed class PilotEvent14Days : Behaviour
{
    private const int CommonKind = 2, SuperKind = 5, CommonInPool = 10, PerBatch = 4;
    private const float SecondsBetween = 0.5f, BeyondEdge = 2, FromEdge = 1, Aim = 0.01f;

    /// <summary>The special kinds in the order in which they are asked, and after how many taps each may come.</summary>
    private static readonly (int Kind, int Taps)[] Specials = [(5, 18), (1, 9), (4, 9), (6, 5), (3, 3)];

    public int numberBullets = 30;
    public Label textThigh = null!, textSuperThigh = null!, textBullet = null!;

    /// <summary>The kinds 1 to 6.</summary>
    public SceneObject[] Chickens = [];

    public SceneObject posAnchorLeft = null!, posAnchorRight = null!, posAnchorTop = null!, posAnchorBottom = null!;

    private readonly List<ChickenController> chickenList = [];
    private readonly List<Shape> _hit = [];

    // Taps since each special kind last came.
    private readonly int[] _taps = new int[Specials.Length];

    public int cntBullet { get; private set; }

    public int intThigh { get; private set; }

    public int intSuperThigh { get; private set; }

    protected override void OnStart()
    {
        foreach (var kind in Enumerable.Repeat(CommonKind, CommonInPool).Concat(Specials.Select(special => special.Kind))) Make(kind);
        ShowCounts();
        Run(Spawn());
    }

    protected override void OnUpdate()
    {
        if (Input.Touches is [{ Phase: TouchPhase.Began } touch, ..]) Shoot(touch.World);
    }

    public void Shoot(Vector2 touchPosWorld)
    {
        if (cntBullet >= numberBullets) return;
        cntBullet++;
        for (var i = 0; i < _taps.Length; i++) _taps[i]++;
        _hit.Clear();
        Contacts.Circle(touchPosWorld, Aim, _hit);
        if (_hit.Find(shape => shape.Object.Tag == "Enemy")?.Get<ChickenController>() is { } chicken)
        {
            chicken.Fall();
            if (chicken.type == SuperKind) intSuperThigh++;
            else intThigh = Math.Max(0, intThigh + chicken.score);
        }
        ShowCounts();
    }

    /// <summary>The first special kind that is due comes on a coin's toss.</summary>
    public int DrawKind()
    {
        for (var i = 0; i < Specials.Length; i++)
        {
            if (_taps[i] < Specials[i].Taps) continue;
            if (Rng.Play.Range(0, 2) == 1) break;
            _taps[i] = 0;
            return Specials[i].Kind;
        }
        return CommonKind;
    }

    private IEnumerator Spawn()
    {
        while (cntBullet < numberBullets)
        {
            for (var i = 0; i < PerBatch; i++)
            {
                Release(DrawKind());
                yield return Wait.Seconds(SecondsBetween);
            }
            yield return Wait.Seconds(Rng.Play.Range(3, 6));
        }
    }

    private void Release(int kind)
    {
        var chicken = chickenList.Find(one => one.type == kind && !one.Object.Active) ?? Make(kind);
        var x = Rng.Play.Range(0, 2) == 0 ? posAnchorRight.Position.X + BeyondEdge : posAnchorLeft.Position.X - BeyondEdge;
        chicken.StartMove(new(x, Rng.Play.Range(posAnchorBottom.Position.Y + FromEdge, posAnchorTop.Position.Y - FromEdge)));
    }

    private ChickenController Make(int kind)
    {
        var chicken = Object.AddChildKeepState(Chickens[kind - 1]).Need<ChickenController>();
        chicken.Object.Active = false;
        chickenList.Add(chicken);
        return chicken;
    }

    private void ShowCounts() => (textThigh.Number, textSuperThigh.Number, textBullet.Number) = (intThigh, intSuperThigh, numberBullets - cntBullet);
}

/// <summary>One chicken of the range. It is drawn facing right.</summary>
public sealed class ChickenController : Behaviour
{
    private const float Size = 3;

    public int type = 2;

    /// <summary>Thighs for a hit; some kinds cost them.</summary>
    public int score = 1;

    public int timeMove = 5;

    private Tween? tween;

    /// <summary>Its template decides both.</summary>
    public ChickenController SetData(int thighs, int seconds) => this;

    public void StartMove(Vector2 start)
    {
        (Object.Position, Object.LocalScale, Object.Active) = (start, new(start.X > 0 ? -Size : Size, Size), true);
        tween = Object.MoveTo(start with { X = -start.X }, timeMove).Ease(Ease.Linear).WhenDone(Hide);
    }

    public void Fall()
    {
        tween?.Kill();
        Hide();
    }

    private void Hide() => (Object.LocalScale, Object.Active, tween) = (new(Size), false, null);
}
