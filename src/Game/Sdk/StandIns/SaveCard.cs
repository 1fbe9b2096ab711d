namespace Quorvel.Game.Sdk;

/// <summary>One of several saves, with a button that goes on with it, and perhaps one that deletes it.</summary>
public sealed class SaveCard : Behaviour
{
    public Label About = null!, Level = null!, Gold = null!, Gems = null!;
    public SceneObject GoOn = null!, Bin = null!, Sure = null!;

    private Action? _chosen, _deleted;

    public void Show(SaveGlance save, string about, Action chosen, Action? deleted = null)
    {
        (About.Text, Level.Text, _chosen, _deleted) = (about, $"{ScriptLocalization.level} {save.Level}", chosen, deleted);
        (Gold.Number, Gems.Number, Bin.Active) = (save.Gold, save.Gems, deleted != null);
    }

    public void Choose() => _chosen?.Invoke();

    /// <summary>Nothing brings it back, so the first tap only offers it.</summary>
    public void OfferDeletion() => (GoOn.Active, Sure.Active) = (Sure.Active, GoOn.Active);

    public void Delete() => _deleted?.Invoke();
}
