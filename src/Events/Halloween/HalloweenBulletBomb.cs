namespace Quorvel.Game.Events;

/// <summary>A bomb that swells and goes off by itself. It hurts nobody.</summary>
public sealed class HalloweenBulletBomb : Behaviour
{
    private const float SecondsOfFire = 2;

    public float timeMin = 1.5f, timeMax = 2;
    public SceneObject Shell = null!;
    public Particles Fire = null!;
    public TweenScale Swelling = null!;

    protected override void OnEnable()
    {
        Fire.Object.Active = false;
        (Shell.Active, Swelling.Enabled) = (true, true);
        Swelling.Restart();
        Delay(Rng.Play.Range(timeMin, timeMax), Explode);
    }

    protected override void OnDisable() => Fire.Object.Active = false;

    private void Explode()
    {
        (Shell.Active, Swelling.Enabled, Fire.Object.Active) = (false, false, true);
        Fire.Play();
        Delay(SecondsOfFire, () => Object.Active = false);
    }
}
