namespace Quorvel.Game.Combat;

/// <summary>What a scripted enemy begins with. A negative score or health keeps the template's.</summary>
[SettingsGroup]
public sealed class EFirstProperty
{
    public int score = -1;
    public int HP = -1;
    public float speed = 3;
    public Ease easeType = Ease.Linear;
    public bool moveToPath;
    public int startPoint;
}

/// <summary>What the calls of a scripted enemy work with.</summary>
[SettingsGroup]
public sealed class ExtrasAction
{
    public float delayShooting;
    public float delayResume;
    public SceneObject? itemObj;
}
