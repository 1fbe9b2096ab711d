namespace Quorvel.Game.Kit;

/// <summary>Runs one layer of the sky by the clock, and tells the waves on the ground how fast that is.</summary>
public class OffsetScroller : TwlSingleton<OffsetScroller>, ICanGetSpeed
{
    /// <summary>Lengths of the picture a second.</summary>
    public float scrollSpeed = 0.05f;

    private float _savedOffset;

    protected virtual bool CarriesWaves => true;

    private ScrollingLayer Layer => field ??= Object.Need<ScrollingLayer>();

    protected override void OnEnable()
    {
        (_savedOffset, Layer.Speed) = (Layer.Way, 0);
        if (CarriesWaves) PointWave.speedProvider = this;
    }

    protected override void OnUpdate() => Layer.Way = (float)(Time.Now * scrollSpeed % 1) * Layer.Length;

    protected override void OnDisable() => Layer.Way = _savedOffset;

    public float GetSpeed() => scrollSpeed * Layer.Length;
}
