namespace Quorvel.Game.Combat;

/// <summary>A piece of a ruler's treasure. It bursts out of him and flies to the purse, only for the eye: what he pays lies in the coins he drops.</summary>
public sealed class TreasurePiece : Behaviour
{
    private const int Pieces = 28;
    private const float SlowestBurst = 3, FastestBurst = 11, Drag = 3.4f;
    private const float ShortestStay = 0.45f, LongestStay = 1.1f;
    private const float FirstPull = 3, PullGrowth = 34;

    private Vector2 _speed;
    private float _stay, _pull;

    /// <summary>All pieces of one treasure.</summary>
    public static void Burst(Vector2 place)
    {
        _ = Fu.SpawnExplosion(Templates.Get("Fx_Treasure"), place);
        for (var i = 0; i < Pieces; i++) _ = BattlePools.ExplosionPool.Spawn(Templates.Get(nameof(TreasurePiece)), place);
    }

    protected override void OnEnable()
    {
        _speed = Angles.Turn(new Vector2(0, Rng.Looks.Range(SlowestBurst, FastestBurst)), Rng.Looks.Range(0f, 360f));
        (_stay, _pull) = (Rng.Looks.Range(ShortestStay, LongestStay), FirstPull);
    }

    protected override void OnUpdate()
    {
        if ((_stay -= Time.Delta) > 0)
        {
            Object.Position += _speed * Time.Delta;
            _speed *= MathF.Max(0, 1 - Drag * Time.Delta);
            return;
        }

        var purse = PanelUITop.Instance?.PlaceOfPurse ?? new Vector2(-View.Width, View.Height) / 2;
        _pull += PullGrowth * Time.Delta;
        Object.Position = Fu.MoveTowards(Object.Position, purse, _pull * Time.Delta);
        if (Object.Position != purse) return;
        PanelUITop.Instance?.TakeTreasure();
        Pools.Return(Object);
    }
}
