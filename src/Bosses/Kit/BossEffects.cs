namespace Quorvel.Game.Bosses;

/// <summary>Effects that a boss carries with it, switched off until they are needed.</summary>
public static class BossEffects
{
    public static void ShowAndPlay(this Particles? effect)
    {
        if (effect == null) return;
        effect.Object.Active = true;
        effect.Play();
    }

    public static void StopAndHide(this Particles? effect)
    {
        if (effect == null) return;
        effect.Stop();
        effect.Object.Active = false;
    }
}
