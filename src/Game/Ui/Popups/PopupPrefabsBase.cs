/*
 * Indexes popup objects by their concrete class, and PopupPrefabs fills its own dictionary through
 * the same Register.
 */
namespace Quorvel.Game.Ui;

/// <summary>A fixed list of popups that stand in a scene already.</summary>
public class PopupPrefabsBase : Behaviour
{
    private readonly Dictionary<Type, IPopup> _popups = [];

    public IReadOnlyDictionary<Type, IPopup> popups => _popups;

    public void PushToPopups(IEnumerable<SceneObject?> objects) => Register(objects, _popups);

    internal static void Register(IEnumerable<SceneObject?> objects, Dictionary<Type, IPopup> popups)
    {
        foreach (var thing in objects)
        {
            // Entries without a popup are skipped silently; TryAdd keeps the first of a class, so
            // only a duplicate gets as far as the log.
            if (thing.OrNull()?.Get<IPopup>() is not { } popup || popups.TryAdd(popup.GetType(), popup)) continue;
            var first = popups[popup.GetType()].GetGameObject();
            Log.Error($"[OOP!] Already contain popup same type {popup.GetType().Name} is {thing!.Name} and {first.Name}");
        }
    }
}
