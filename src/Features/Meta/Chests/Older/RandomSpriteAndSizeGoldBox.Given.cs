namespace Quorvel.Game.Meta;

/// <summary>A piece of treasure that looks a little different each time.</summary>
public sealed class RandomSpriteAndSizeGoldBox : Behaviour
{
    private const float Smallest = 1.8f, Largest = 2.3f;

    [PictureName] public string[] randomSprite = [];
    public Sprite? sprite;

    protected override void OnEnable()
    {
        if (randomSprite.Length > 0) sprite?.Name = randomSprite[Rng.Looks.Range(0, randomSprite.Length)];
        Object.LocalScale = new Vector2(Rng.Looks.Range(Smallest, Largest));
    }
}
