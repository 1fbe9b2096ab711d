namespace Quorvel.Game.Kit;

/// <summary>A layer that stays in place and lets its picture slide instead.</summary>
public sealed class ParallaxMaterial : ParallaxObject
{
    private ScrollingLayer _render = null!;

    protected override void OnWake() => _render = Object.Need<ScrollingLayer>();

    public override void DoParalax(float x, float y) => (_render.Aside, _render.Way) = (_render.Aside + x * speed, _render.Way + y * speed);
}
