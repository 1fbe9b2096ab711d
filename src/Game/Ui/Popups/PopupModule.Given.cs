namespace Quorvel.Game.Ui;

/// <summary>Popups that belong together, as a template lists them for whoever edits them. The game reads none of it.</summary>
[SettingsGroup]
public sealed class PopupModule
{
    public List<SceneObject> list = [];
}
