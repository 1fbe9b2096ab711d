namespace Quorvel.Game.Social;

/// <summary>A player's portrait.</summary>
public sealed class UIAvatar : Behaviour
{
    public Picture avatar = null!;

    public void Show(string? key) => avatar.Sprite = SpriteOf(key);

    /// <summary>A key ends in the portrait's number; what this game does not know shows the first one.</summary>
    public static string SpriteOf(string? key)
    {
        var name = "avatar" + key?[Math.Max(0, key.LastIndexOf('_'))..];
        return Sprites.Has(name) ? name : "avatar_0";
    }
}

/// <summary>The frame around a portrait.</summary>
public sealed class UIFrame : Behaviour
{
    public Picture sprite = null!;

    public void Show(int id) => sprite.Sprite = Sprites.Has($"avatar_frame_{id}") ? $"avatar_frame_{id}" : "avatar_frame_0";
}
