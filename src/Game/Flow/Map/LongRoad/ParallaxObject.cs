namespace Quorvel.Game.Flow;

/// <summary>Something behind the road that follows the view at its own speed.</summary>
public abstract class ParallaxObject : Behaviour
{
    /// <summary>1 stands still in the view; 0 goes by with the road.</summary>
    public float speed = 1;

    public virtual void DoParalax(float x, float y) => Object.LocalPosition += new Vector2(x, y) * speed;
}

/// <summary>Only follows.</summary>
public sealed class ParallaxGameobject : ParallaxObject;

/// <summary>A planet that comes again once it has left the view.</summary>
public sealed class ParallaxPlanet : ParallaxObject
{
    private Vector2? _first;

    public void DoParallaxUp(float x, float y, float limit, float distance)
    {
        DoParalax(x, y);
        while (Object.LocalPosition.Y < limit) Object.LocalPosition += new Vector2(0, distance);
    }

    public void DoParallaxDown(float x, float y, float limit, float distance)
    {
        DoParalax(x, y);
        while (Object.LocalPosition.Y > limit) Object.LocalPosition -= new Vector2(0, distance);
    }

    public void ResetPosition() => Object.LocalPosition = _first ??= Object.LocalPosition;
}

/// <summary>Holds what follows the view.</summary>
public sealed class ParallaxScrollController : Behaviour
{
    public ParallaxObject[] parallaxObjects = [];

    public void Move(float up)
    {
        foreach (var thing in parallaxObjects) thing.DoParalax(0, up);
    }
}

/// <summary>Keeps the planets within half a round of the view.</summary>
public sealed class PlanetsPosController : Behaviour
{
    public ParallaxPlanet[] parallaxPlanets = [];

    public void Move(float up, float centre, float round)
    {
        foreach (var planet in parallaxPlanets)
            if (up >= 0) planet.DoParallaxUp(0, up, centre - round / 2, round);
            else planet.DoParallaxDown(0, up, centre + round / 2, round);
    }

    public void Reset(float centre, float round)
    {
        foreach (var planet in parallaxPlanets) planet.ResetPosition();
        Move(0, centre, round);
    }
}

/// <summary>A pattern that drifts by and rests under a finger. It is two rounds high.</summary>
public sealed class ParallaxStopWhenTapScreen : Behaviour
{
    /// <summary>Rounds a second.</summary>
    public float speed = 0.02f;
    public float RoundHeight = 1280;

    private float _offset;

    public static bool isStop => Input.Touches.Count > 0;

    protected override void OnUpdate()
    {
        if (isStop) return;
        _offset = (_offset + speed * Time.RealDelta) % 1;
        Object.LocalPosition = new Vector2(0, (0.5f - _offset) * RoundHeight);
    }
}

/// <summary>Takes one of several skies by chance.</summary>
public sealed class RandomBGForMap : Behaviour
{
    [PictureName] public string[] listBG = [];
    public Picture bg = null!;

    protected override void OnWake() => bg.Sprite = listBG[Rng.Looks.Range(0, listBG.Length)];
}
