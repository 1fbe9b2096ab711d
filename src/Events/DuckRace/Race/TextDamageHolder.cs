namespace DuckRace;

public enum TextDamageType { Clock = 0, Heart = 1, Star = 2, Score = 3 }

/// <summary>A number with its sign, rising where the duck won or lost something; also while the race stands still.</summary>
public sealed class TextDamageHolder : Behaviour
{
    private const float Height = 2, Seconds = 2;

    public Label text = null!;
    public Picture icon = null!;

    /// <summary>By <see cref="TextDamageType"/>.</summary>
    [PictureName] public string[] Icons = [];

    /// <summary>The part that rises.</summary>
    public SceneObject tween = null!;

    public static void ShowTextDamage(TextDamageType type, int number, Vector2 position) =>
        ConstDuckRace.GeneralPool.Spawn(MainSceneDuckRace.Race.textDamagePrefab, position, 0, ConstDuckRace.GeneralPoolTransform).Need<TextDamageHolder>()
            .SetUp(type, number);

    public void SetUp(TextDamageType type, int number)
    {
        (text.Text, icon.Sprite) = (KeptText.Of(number > 0 ? "+" : "", number), Icons[(int)type]);
        text.FadeTo(0, Seconds).Ease(Ease.InQuad).Real();
        icon.FadeTo(0, Seconds).Ease(Ease.InQuad).Real();
        tween.MoveLocalTo(new(0, Height), Seconds).Real().WhenDone(Release);
    }

    public void Release()
    {
        (tween.LocalPosition, text.Alpha, icon.Alpha) = (Vector2.Zero, 1, 1);
        ConstDuckRace.GeneralPool.Despawn(Object);
    }
}
