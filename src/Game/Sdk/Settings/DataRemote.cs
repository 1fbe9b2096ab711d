/*
 * Publishes ten numbers as static properties, taken from the remote settings or else from this
 * object's fields. OnStart reads once, then keeps the service and listens to Updated, and each
 * update runs Read over all ten again. Until OnStart has run the properties are zero.
 */
using MorvaneGame.Tools;

namespace Quorvel.Game.Sdk;

/// <summary>A service with numbers by name that may change after a release.</summary>
public interface IRemoteSettings
{
    event Action? Updated;

    int GetInt(string key, int otherwise);

    float GetFloat(string key, float otherwise);
}

/// <summary>Ten numbers that remote settings may turn. Until they do, the start object's own hold.</summary>
public sealed class DataRemote : PersistentSingleton<DataRemote>
{
    /// <summary>
    /// Fallbacks for the properties they are paired with in Read; their names differ from the
    /// remote keys.
    /// </summary>
    public int packnorm, packsaleoff, packbonous, packsale699, packsale1199, packsale2499;
    public int starLoadWave = 200;
    public float modenormal = 1, modehard = 1.5f, modecrazy = 2;

    private IRemoteSettings? _settings;

    public static float SpawnRateFactor { get; set; }
    public static float EnemySpeedFactor { get; set; }
    public static float EnemyStrengthFactor { get; set; }
    public static float PackRemote699 { get; set; }
    public static float PackRemote1199 { get; set; }
    public static float PackRemote2499 { get; set; }
    public static float PackRemoteStarsLoadWave { get; set; }
    public static float PackRemoteModeNormal { get; set; }
    public static float PackRemoteModeHard { get; set; }
    public static float PackRemoteModeCrazy { get; set; }

    protected override void OnStart()
    {
        // _settings is still null here, so this read gives the object's own numbers; the service's
        // arrive with Updated.
        Read();
        _settings = Outside.Services.RemoteSettings;
        _settings.Updated += Read;
    }

    /// <summary>
    /// Null if the object goes before OnStart, as a duplicate may; then there is nothing to detach.
    /// </summary>
    protected override void OnDestroy() => _settings?.Updated -= Read;

    private void Read()
    {
        // The property's name is the remote key, so renaming a property also changes which setting
        // it reads.
        SpawnRateFactor = Whole(nameof(SpawnRateFactor), packnorm);
        EnemySpeedFactor = Whole(nameof(EnemySpeedFactor), packsaleoff);
        EnemyStrengthFactor = Whole(nameof(EnemyStrengthFactor), packbonous);
        PackRemote699 = Whole(nameof(PackRemote699), packsale699);
        PackRemote1199 = Whole(nameof(PackRemote1199), packsale1199);
        PackRemote2499 = Whole(nameof(PackRemote2499), packsale2499);
        PackRemoteStarsLoadWave = Whole(nameof(PackRemoteStarsLoadWave), starLoadWave);
        PackRemoteModeNormal = Real(nameof(PackRemoteModeNormal), modenormal);
        PackRemoteModeHard = Real(nameof(PackRemoteModeHard), modehard);
        PackRemoteModeCrazy = Real(nameof(PackRemoteModeCrazy), modecrazy);
    }

    /// <summary>
    /// The own number serves twice: as the service's fallback for the key, and as the result
    /// without a service.
    /// </summary>
    private int Whole(string key, int own) => _settings?.GetInt(key, own) ?? own;

    private float Real(string key, float own) => _settings?.GetFloat(key, own) ?? own;
}
