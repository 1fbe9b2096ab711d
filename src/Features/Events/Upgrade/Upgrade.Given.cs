namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed class PerkData
{
    public int id, level;
    public float percent;
    public string key = "";
}

public sealed partial class ElementUpgradeReward
{
    public (int IndexPack, int IndexElement) GetData() => (indexPack, indexElement);
}

/// <summary>A button's glow that a message switches.</summary>
public sealed class MessGlowButtonUpgrade : Behaviour
{
    public SceneObject glowInButton = null!;

    /// <summary>The message that it follows; its data says yes or no.</summary>
    public string Follows = "";

    protected override void OnEnable()
    {
        if (Follows.Length > 0) Listen(new News<bool>(Follows), OnGlow);
    }

    protected override void OnDisable() => glowInButton.Active = false;

    public void OnGlow(Message<bool> message) => glowInButton.Active = message.Data;
}
