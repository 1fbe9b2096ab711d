using MorvaneGame.Tools;

namespace Quorvel.Game.Data;

/// <summary>Says where content is loaded from. All of it comes with the game, so every address stays what it is.</summary>
public sealed class ConfigAddressable : PersistentSingleton<ConfigAddressable>
{
    /// <summary>Where builds for phones find the content of this version.</summary>
    public string urlAddressDefault_Android { get; private set; } = "";

    public string urlAddressDefault_Ios { get; private set; } = "";

    public static string MyCustomTransform(string location) => location;

    protected override void OnStart()
    {
        (urlAddressDefault_Android, urlAddressDefault_Ios) = ($"{ContentFolder.Source}/Android/v_{AppConfig.Version}",
            $"{ContentFolder.Source}/iOS/v_{AppConfig.Version}");
        Assets.Redirect = MyCustomTransform;
    }
}
