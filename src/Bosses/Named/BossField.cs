namespace Quorvel.Game.Bosses;

/// <summary>Holds what a boss has put out into the battle.</summary>
[MadeByCode]
public sealed class BossField : Behaviour
{
    public BossAction Boss { get; set; } = null!;

    /// <summary>A field for one life of the boss.</summary>
    public static BossField Open(BossAction boss)
    {
        var field = new SceneObject($"field of {boss.Object.Name}").Add<BossField>();
        field.Boss = boss;
        boss.Own(field.Object);
        return field;
    }

    /// <summary>A hidden copy that stays where it is put, and hurts as the boss's row says.</summary>
    public SceneObject Make(SceneObject template, Vector2 place)
    {
        var shelf = Object.Child("shelf") ?? new SceneObject("shelf", Object) { Active = false };
        var copy = template.Copy(shelf, place);
        copy.Active = false;
        copy.SetParent(Object);
        if (copy.Get<BaseEnemy>() == null) Boss.Get<EnemyDamageController>()?.Adopt(copy);
        return copy;
    }

    /// <summary>The boss that carries a thing or has put it out; else the one with that tag; else the level's.</summary>
    public static BossAction? OwnerOf(SceneObject thing, string tag = BattleTags.Boss) =>
        thing.GetInParent<BossAction>() ?? thing.GetInParent<BossField>()?.Boss ?? Scenes.FindTag(tag)?.Get<BossAction>()
        ?? BossOfLevel();

    private static BossAction? BossOfLevel()
    {
        if (LevelManager.Instance is not { } level) return null;
        foreach (var enemy in level.AliveEnemy)
            if (enemy is BossAction boss) return boss;
        return null;
    }
}

/// <summary>The edges of the battle, and places in it.</summary>
public static class BossArena
{
    public static float Left => MainScene.Instance?.posAnchorLeft?.Position.X ?? -View.Width / 2;

    public static float Right => MainScene.Instance?.posAnchorRight?.Position.X ?? View.Width / 2;

    public static float Top => MainScene.Instance?.posAnchorTop?.Position.Y ?? View.Height / 2;

    public static float Bottom => MainScene.Instance?.posAnchorBottom?.Position.Y ?? -View.Height / 2;

    /// <summary>Any pixel between these shares of the screen, counted from its lower left corner.</summary>
    public static Vector2 AnyPoint(float fromX, float toX, float fromY, float toY)
    {
        var screen = View.ScreenSize;
        var pixel = new Vector2(Rng.Play.Range((int)(screen.X * fromX), (int)(screen.X * toX)),
            Rng.Play.Range((int)(screen.Y * fromY), (int)(screen.Y * toY)));
        return (pixel / screen - new Vector2(0.5f)) * new Vector2(View.Width, View.Height);
    }

    /// <summary>The same within the middle five sevenths of its width.</summary>
    public static Vector2 AnyInnerPoint(float fromY, float toY) => AnyPoint(1 / 7f, 6 / 7f, fromY, toY);
}
