namespace Quorvel.Game.Sdk;

/// <summary>One of several saves, with a button that goes on with it.</summary>
public sealed class SaveCard : Behaviour
{
    public Label About = null!, Level = null!, Gold = null!, Gems = null!;

    private Action? _chosen;

    public void Show(SaveGlance save, string about, Action chosen)
    {
        (About.Text, Level.Text, _chosen) = (about, $"{ScriptLocalization.level} {save.Level}", chosen);
        (Gold.Number, Gems.Number) = (save.Gold, save.Gems);
    }

    public void Choose() => _chosen?.Invoke();
}
