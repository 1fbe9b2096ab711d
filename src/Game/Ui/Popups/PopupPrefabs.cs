namespace Quorvel.Game.Ui;

/// <summary>A scene's popup templates, each read at its first use; also the place where its popups hang.</summary>
public partial class PopupPrefabs : Behaviour
{
    private readonly Dictionary<string, SceneObject?> _dictionaryPopupOutGame = [];
    private readonly Dictionary<Type, IPopup> _popups = [];

    public IReadOnlyDictionary<Type, IPopup> popups => _popups;

    /// <summary>The template with the class's name; none, and a line in the log, when there is none.</summary>
    public SceneObject? GetPopupByType(Type type) => GetPopupByName(type.Name);

    public SceneObject? GetPopupByName(string name)
    {
        if (!_dictionaryPopupOutGame.TryGetValue(name, out var template))
            _dictionaryPopupOutGame[name] = template = LoadAddressableManger.Instance.LoadAssetByName(name);
        return template;
    }

    /// <summary>The next who asks has the template read again.</summary>
    public void Forget(Type type) => _dictionaryPopupOutGame.Remove(type.Name);
}
