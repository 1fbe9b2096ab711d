using MorvaneGame.Tools;

namespace Quorvel.Game.Net;

/// <summary>Writes the player's code and the version into a corner, for whoever asks support.</summary>
public sealed class GetIDVersion : PersistentSingleton<GetIDVersion>
{
    public Label label = null!;

    /// <summary>The code has changed; without such a label nothing happens.</summary>
    public static void Refresh() => Scenes.Find<GetIDVersion>()?.SetLabel();

    public void SetLabel() => label.PlainText = $"ID : {CachePvp.Code} v.{AppConfig.Version}";

    protected override void OnStart() => SetLabel();
}

/// <summary>Has a label for the device's id and leaves it as it was placed: whoever read the id could take the account.</summary>
public sealed class GetDeviceId : Behaviour
{
    public Label? label;
}
