namespace Quorvel.Game.Meta;

/// <summary>Moves lines that are too long to the left until their end can be read, rests, and begins again.</summary>
public sealed class VipTicker : Behaviour
{
    private const float Speed = 33, Margin = 10, SecondsOfRest = 2;

    /// <summary>Lines begin so far left of the middle.</summary>
    public float initX = 280;

    /// <summary>So much of a line can be seen.</summary>
    public float viewlBenifit = 512;

    private Label[] _lines = [];
    private float _restAtStart, _restAtEnd;

    public void Watch(IEnumerable<Label> lines) => _lines = [.. lines];

    public void Rewind()
    {
        (_restAtStart, _restAtEnd) = (0, SecondsOfRest);
        foreach (var line in _lines) line.Object.LocalPosition = new Vector2(-initX, 0);
    }

    protected override void OnUpdate()
    {
        if ((_restAtStart -= Time.RealDelta) > 0 || Move() || (_restAtEnd -= Time.RealDelta) > 0) return;
        Rewind();
        _restAtStart = SecondsOfRest;
    }

    private bool Move()
    {
        var hasMoved = false;
        foreach (var line in _lines)
        {
            if (!line.InPlay || line.Object.LocalPosition.X + initX + line.Size.X <= viewlBenifit - Margin) continue;
            line.Object.LocalPosition -= new Vector2(Speed * Time.RealDelta, 0);
            hasMoved = true;
        }
        return hasMoved;
    }
}
