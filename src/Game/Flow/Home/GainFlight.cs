namespace Quorvel.Game.Flow;

/// <summary>What the player was just given flies from his finger into the purse, and its sign answers each piece.</summary>
public sealed class GainFlight : Behaviour
{
    /// <summary>By then the first piece is there, and the count begins to run.</summary>
    public const float SecondsOfFlight = 0.42f;

    private const int MostPieces = 7;
    private const float SecondsApart = 0.045f, Spread = 60, Bulge = 150, Swell = 1.28f;

    private readonly List<(Picture Picture, Vector2 From, float Aside)> _pieces = [];
    private Picture _sign = null!;
    private float _age;

    public void Begin(Picture sign, int gain)
    {
        Clear();
        (_sign, _age) = (sign, 0);
        var from = Object.ToLocal(Input.Pointer / View.CanvasPerUnit);
        for (var i = Math.Clamp(gain, 1, MostPieces); i > 0; i--)
        {
            var piece = Object.AddChild("gain").Add<Picture>();
            (piece.Sprite, piece.Mode, piece.Size, piece.KeepsShape, piece.Alpha) = (sign.Sprite, sign.Mode, sign.Size, true, 0);
            _pieces.Add((piece, from + new Vector2(Rng.Looks.Range(-Spread, Spread), Rng.Looks.Range(-Spread, Spread)), Rng.Looks.Range(-Bulge, Bulge)));
        }
    }

    protected override void OnDisable() => Clear();

    protected override void OnUpdate()
    {
        if (_pieces.Count == 0) return;
        _age += Time.RealDelta;
        var (end, arrived) = (Object.ToLocal(_sign.Object.Position), 0f);
        for (var i = 0; i < _pieces.Count; i++)
        {
            var (piece, from, aside) = _pieces[i];
            var share = Math.Clamp((_age - i * SecondsApart) / SecondsOfFlight, 0, 1);
            var way = Ease.InQuad.At(share);
            var across = Vector2.Normalize(end - from + Vector2.UnitX * 0.01f);
            piece.Object.LocalPosition = Maths.Lerp(from, end, way) + new Vector2(-across.Y, across.X) * (aside * 4 * way * (1 - way));
            piece.Alpha = share is > 0 and < 1 ? MathF.Min(1, share * 6) : 0;
            if (share >= 1) arrived = _age - i * SecondsApart - SecondsOfFlight;
        }
        var isOver = _age > SecondsOfFlight + _pieces.Count * SecondsApart + 0.15f;
        var swell = _age < SecondsOfFlight || isOver ? 1 : Maths.Lerp(Swell, 1, MathF.Min(1, arrived / 0.15f));
        _sign.Object.LocalScale = new Vector2(swell);
        if (isOver) Clear();
    }

    private void Clear()
    {
        foreach (var (piece, _, _) in _pieces) piece.OrNull()?.Object.Destroy();
        if (_pieces.Count > 0) _sign.Object.LocalScale = Vector2.One;
        _pieces.Clear();
    }
}
