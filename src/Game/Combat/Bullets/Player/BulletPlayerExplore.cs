/*
 * Gives an explosion its damage record and its size, counted from the scale that OnWake keeps.
 */
namespace Quorvel.Game.Combat;

/// <summary>An explosion that hurts whom it touches.</summary>
public sealed class BulletPlayerExplore : Behaviour
{
    private BulletPlayerValue _value = null!;
    private CircleShape? _area;
    private Vector2 _size;

    protected override void OnWake()
    {
        _value = Object.Need<BulletPlayerValue>();
        (_area, _size) = (Get<CircleShape>(), Object.LocalScale);
    }

    /// <summary>A radius of 0 keeps the template's.</summary>
    public void SetData(BulletDataBase record, long power, float radius = 0)
    {
        _value.bulletDataBase.CopyFrom(record);
        // Set after the copy, which would overwrite it.
        _value.bulletDataBase.powerTotal = power;
        // Starting from the kept scale stops bonuses from piling up on reuse: 0.5 gives 1.5 times.
        Object.LocalScale = _size * (1 + record.Special.BlastBonus);
        if (radius > 0 && _area != null) _area.Radius = radius;
    }
}
