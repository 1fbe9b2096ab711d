namespace Quorvel.Game.Ui;

/// <summary>Lights up behind a reward as it appears. Behind what is rare it stays.</summary>
public sealed class RewardGlow : Behaviour
{
    private const float Lasting = 0.9f;

    public TweenAlpha Fade = null!;

    /// <summary>Behind the very best.</summary>
    public SceneObject Rays = null!;

    public void Show(Worth worth, float wait = 0)
    {
        Object.Need<Picture>().Tint = worth.Light;
        Rays.Need<Picture>().Tint = worth.Light;
        Rays.Active = worth.Rarity >= Worth.Legendary;
        (Fade.To, Fade.StartDelay) = (worth.Rarity >= Worth.Epic ? Lasting : 0, wait);
        if (InPlay) Fade.Restart();
    }
}
