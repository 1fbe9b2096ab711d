/*
 * Shows a row's title and picture, and on a tap runs the action last given to Set, provided the
 * navigateResource switch is on.
 */
namespace Quorvel.Game.Flow;

/// <summary>A row that leads somewhere.</summary>
public sealed class ElementDirector : Behaviour
{
    public Label lTitle = null!;
    public Picture Sign = null!;

    private Action? _action;

    public ElementDirector Set(Action action)
    {
        _action = action;
        return this;
    }

    /// <summary>
    /// A key without a translation is shown as it stands.
    /// </summary>
    public void Set(string key, string picture) =>
        (lTitle.Text, Sign.Sprite) = (LocalizationManager.Has(key) ? LocalizationManager.GetTranslation(key) : key, picture);

    public void OnClick()
    {
        if (HomeWays.IsOn(HomeWays.Switches.navigateResource)) _action?.Invoke();
    }
}
