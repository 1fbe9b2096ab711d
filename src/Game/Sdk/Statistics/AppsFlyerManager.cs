using MorvaneGame.Tools;

namespace Quorvel.Game.Sdk;

/// <summary>Starts the service that tells where players come from. Without it the game goes on.</summary>
public sealed class AppsFlyerManager : PersistentSingleton<AppsFlyerManager>
{
    public string devKey = "";
    public string androidAppID = AppConfig.PackageName;
    public string iosAppID = "IDFromItunesConnect";

    protected override void OnStart() => Outside.Try(() =>
    {
        var service = Outside.Services.Attribution;
        service.Init(devKey, androidAppID, conversion => Log.Info("Conversion data: " + conversion));
        service.Start();
        service.StartAdRevenue();
    });
}
