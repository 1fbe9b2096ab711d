namespace Tarnwell.QuickAccess;

/// <summary>The kit's own ship, found by its tag; everything is none while there is no such ship.</summary>
public static class Player
{
    public static SceneObject? Object => field = field.OrNull() ?? Scenes.FindTag(BattleTags.PlayerSide);

    public static APlayerAttack? Attack => field = field.OrNull() ?? GetPlayerComponent<APlayerAttack>();

    public static APlayerMove? Move => field = field.OrNull() ?? GetPlayerComponent<APlayerMove>();

    public static APlayerState? State => field = field.OrNull() ?? GetPlayerComponent<APlayerState>();

    public static APlayerHealth? Health => field = field.OrNull() ?? GetPlayerComponent<APlayerHealth>();

    public static T? GetPlayerComponent<T>() where T : class => Object?.GetInChildren<T>();
}
