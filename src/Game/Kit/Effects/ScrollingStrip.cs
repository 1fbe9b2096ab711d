namespace Quorvel.Game.Kit;

/// <summary>Layers of the ground that change their speed together; each keeps its own share of it.</summary>
internal sealed class ScrollingStrip(Behaviour owner, ScrollingLayer[] layers)
{
    private readonly float[] _shares = Array.ConvertAll(layers, layer => layer.Speed);
    private Tween? _change;
    private float _speed;

    public float Speed
    {
        get => _speed;
        private set
        {
            _speed = value;
            for (var i = 0; i < layers.Length; i++) layers[i].Speed = value * _shares[i];
        }
    }

    public void Begin()
    {
        foreach (var layer in layers) layer.Way = 0;
    }

    public void ChangeSpeed(float speed, float seconds)
    {
        _change?.Kill();
        if (seconds <= 0) Speed = speed;
        else _change = Tweens.To(() => Speed, value => Speed = value, speed, seconds).For(owner);
    }
}
