namespace Quorvel.Game.Ui;

/// <summary>A light that flies in an arc to where a thing is about to appear. It tells how rare that is before one sees what it is.</summary>
public sealed class FlyingLight : Behaviour
{
    public const float Seconds = 0.36f;

    private const float Rise = 190;

    /// <summary>The light and its trail.</summary>
    public SceneObject[] Lit = [];

    private SceneObject _from = null!, _to = null!;
    private float _age;

    public void Fly(SceneObject from, SceneObject to, Colour light, float wait)
    {
        (_from, _to, _age) = (from, to, -wait);
        foreach (var thing in Lit) thing.Need<ITinted>().Tint = light;
        (Object.Active, Object.LocalScale) = (true, Vector2.Zero);
    }

    protected override void OnUpdate()
    {
        _age += Clock.Real.Delta;
        if (_age < 0) return;
        var share = _age / Seconds;
        if (share >= 1)
        {
            Object.Active = false;
            return;
        }
        var way = Ease.InOutQuad.At(share);
        Object.Position = Maths.Lerp(_from.Position, _to.Position, way);
        Object.LocalPosition += new Vector2(0, Rise * 4 * way * (1 - way));
        Object.LocalScale = Vector2.One;
    }
}
