namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public partial class BossRubikAction
{
    /// <summary>Its figure is the same in and out of the set piece.</summary>
    public void ChangeAnimToNormal() { }
}

public sealed partial class BossRubikBulletTimeBomb
{
    public void Pool_EffectDie() => Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
}

/// <summary>A beam of slowed time that fades in and stretches. It hurts nobody.</summary>
public sealed class BossRubikBulletTimeSlowElement : StretchedBeam
{
    public TweenAlpha tweenAlpha = null!;

    public void ActiveElement() => tweenAlpha.Restart();

    public void ScaleElement() => Stretch(maxSizeY);

    // A picture without a height would be drawn at its natural size.
    public void UnscaleElement() => Stretch(0.001f);
}
