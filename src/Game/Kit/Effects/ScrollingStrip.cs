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

    /// <summary>The rush of a start passes the first turn. What is rare in a sky must not go by in it: it comes as one begins to look.</summary>
    public void Begin()
    {
        foreach (var layer in layers) layer.Way = layer.Other.Length > 0 ? layer.Length / 2 : 0;
    }

    /// <summary>Eases the time that a stretch of ground takes, not the speed: a rush brakes hard and then dies away.</summary>
    public void ChangeSpeed(float speed, float seconds)
    {
        _change?.Kill();
        if (seconds <= 0 || speed <= 0 || Speed <= 0) Speed = speed;
        else _change = Tweens.To(() => 1 / Speed, time => Speed = 1 / time, 1 / speed, seconds).For(owner);
    }
}
