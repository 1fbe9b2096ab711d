namespace Quorvel.Game.Ui;

/// <summary>
/// A part of the light in which precious things come: the sky before, the rays and the burst at the moment itself. All motions are its template's own and begin
/// anew when it comes into play.
/// </summary>
public sealed class RevealLight : Behaviour
{
    /// <summary>They take the light's colour and keep their own opacity.</summary>
    public SceneObject[] Lit = [];

    /// <summary>What not every reward is worth, and the rarity from which on each of them joins.</summary>
    public SceneObject[] Extras = [];

    public int[] ExtrasFrom = [];

    /// <summary>Takes the colour of what comes, and as much of itself as that is worth. Its pictures are read now, not when they are first drawn.</summary>
    public void Take(Worth worth)
    {
        foreach (var thing in Lit)
        {
            if (thing.Get<ITinted>() is { } tinted) tinted.Tint = worth.Light.WithAlpha(tinted.Tint.A);
            if (thing.Get<Picture>() is { } picture) _ = Sprites.Find(picture.Sprite);
        }
        for (var i = 0; i < Extras.Length; i++) Extras[i].Active = worth.Rarity >= ExtrasFrom[i];
    }

    /// <summary>From its beginning, also while it still shines.</summary>
    public void Shine(Worth worth)
    {
        Object.Active = false;
        Take(worth);
        Object.Active = true;
    }
}
