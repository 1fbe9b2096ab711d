using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Lets the line of its object pulse, or blink and go out.</summary>
public sealed class LineRendererEffect : Behaviour
{
    public TypeEffect typeEffect;

    /// <summary>The pulse's thinnest and thickest.</summary>
    public float startWidth;
    public float endWidth;
    public float timeStart;
    public float numberEffect = 10;
    public float timeBetween = 0.08f;

    private const float PulseStep = 0.02f;

    private LineDrawer _line = null!;
    private float _step;

    public enum TypeEffect { None = 0, Scale = 1, Effect = 2 }

    protected override void OnWake() => _line = Object.Need<LineDrawer>();

    protected override void OnEnable()
    {
        if (typeEffect == TypeEffect.Scale) Scale();
        else if (typeEffect == TypeEffect.Effect) _ = Run(StartEffect(timeStart));
    }

    protected override void OnUpdate()
    {
        if (_step == 0 || Time.Delta == 0) return;
        if (_line.StartWidth >= endWidth) _step = -PulseStep;
        if (_line.StartWidth <= startWidth) _step = PulseStep;
        _line.SetWidth(_line.StartWidth + _step);
    }

    protected override void OnDisable()
    {
        StopAll();
        _step = 0;
    }

    public void Scale()
    {
        _line.SetWidth(startWidth);
        _step = PulseStep;
    }

    public IEnumerator StartEffect(float after)
    {
        _line.Enabled = true;
        yield return Wait.Seconds(after);
        for (var i = 0; i < numberEffect; i++)
        {
            _line.Enabled = i % 2 == 0;
            yield return Wait.Seconds(timeBetween);
        }
        _line.Enabled = false;
    }
}

/// <summary>Lets a picture run along the line of its object, at one size however long the line is.</summary>
public class LineControlTexture : Behaviour
{
    /// <summary>Units that one copy covers, and copies a second.</summary>
    public float textureRatio = 4;
    public float speed = 1;

    private LineDrawer _line = null!;

    protected override void OnWake() => _line = Object.Need<LineDrawer>();

    protected override void OnUpdate() => (_line.CopyLength, _line.Flow) = (textureRatio, _line.Points.Count > 1 ? speed : 0);
}

/// <summary>The same, as some templates spell it.</summary>
public sealed class LineControllTexture : LineControlTexture;
