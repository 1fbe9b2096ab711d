namespace Quorvel.Game.Combat;

/// <summary>While a skill runs, the sky darkens behind the fight and light bursts from the ship.</summary>
public sealed class SkillVeil : Behaviour
{
    public PlayerInit Side = null!;
    public Sprite Veil = null!;
    public SceneObject? Burst;
    public float Darkness = 0.6f;

    protected override void OnStart()
    {
        Veil.Tint = Veil.Tint.WithAlpha(0);
        Side.Skills.SkillStarted += _ => InitFxTimeSphereScreen();
        Side.Skills.SkillEnded += () => FadeTo(0, 0.5f);
    }

    private void InitFxTimeSphereScreen()
    {
        if (Burst != null && Side.aircraft is { } ship) _ = BattlePools.EffectPool.Spawn(Burst, parent: ship.Object);
        FadeTo(Darkness, 0.15f);
    }

    private void FadeTo(float alpha, float seconds)
    {
        Tweens.KillAll(Veil);
        _ = Veil.FadeTo(alpha, seconds).Real();
    }
}
