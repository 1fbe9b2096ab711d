using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>What drops only while the week's event or an offer runs.</summary>
public sealed partial class ResourceDropInGameController
{
    private const int LevelWithoutVideoBox = 7;
    private const float ChanceOfVideoBox = 0.6f;
    private const float NearEdge = 0.8f;

    public string itemEventWeekly = "ItemEventWeekly";

    /// <summary>The first one drops.</summary>
    public List<ItemRateDrop> itemBoxAds = [new() { item = "ItemBoxAds" }];

    public float timeIntervalDropItemWeekly = 1;

    /// <summary>Medals that may wait for the next kill.</summary>
    public int countCacheEventWeeklyMax = 3;

    private int _countCacheEventWeekly, _totalCountEventWeekly;
    private bool _isSetDropBoxAds;

    /// <summary>For modes without an end of their own: the box may come half way, or at two thirds, to so many waves.</summary>
    public void PlanVideoBox(MainScene session, int waves)
    {
        _waveMax = waves;
        session.NextWave += index =>
        {
            if (index >= 2 && IsCheckWave(index)) ArmVideoBox();
        };
    }

    public static int GetEventWeeklyMaxMode(IWeeklyMedals week) => MainScene.Instance?.Rules.MostMedals(week) ?? 0;

    /// <summary>Medals fall due by the clock, so that quick kills bring no more of them.</summary>
    public IEnumerator StartCountTimeDropItemWeekly(IWeeklyMedals week)
    {
        var most = GetEventWeeklyMaxMode(week);
        while (_totalCountEventWeekly < most && BattleLoot.Current[ItemTypeEnum.WeeklyMedal] < most)
        {
            if (_countCacheEventWeekly < countCacheEventWeeklyMax)
                (_countCacheEventWeekly, _totalCountEventWeekly) = (_countCacheEventWeekly + 1, _totalCountEventWeekly + 1);
            yield return Wait.Seconds(timeIntervalDropItemWeekly);
        }
    }

    public void OnDropItemEventWeekly(Vector2 place)
    {
        for (; _countCacheEventWeekly > 0; _countCacheEventWeekly--) _ = Drop(itemEventWeekly, Beside(place));
    }

    public void DropBoxAdsInGame(Vector2 place)
    {
        KillDrops.AdsBox = null;
        if (itemBoxAds.Count == 0) return;
        _ = Drop(itemBoxAds[0].item, place);
        LogServerManager.LogResource(FlowType_SourceSink.Source, Why_SourceSink.DropInGame, Where_SourceSink.InGame, Currency_SourceSink.BoxAdsDrop, 1, "", 0,
            1);
    }

    private void ArmVideoBox()
    {
        if (_isSetDropBoxAds) return;
        _isSetDropBoxAds = true;
        if (RemoteConfigManager.Config.testBoxAds != 0 && EndGameVideo.IsOffered && Rng.Play.Chance(ChanceOfVideoBox)) KillDrops.AdsBox = DropBoxAdsInGame;
    }

    /// <summary>A little to one side, but never towards an edge that is near.</summary>
    private static Vector2 Beside(Vector2 place)
    {
        var isNearEdge = MathF.Abs(place.X) >= View.Width / 2 - NearEdge;
        return place + new Vector2(isNearEdge ? -MathF.Sign(place.X) * Rng.Play.Range(0.3f, 0.6f) : Rng.Play.Range(-0.6f, 0.6f), 0);
    }

    /// <summary>A box that may drop.</summary>
    [SettingsGroup]
    public sealed class ItemRateDrop
    {
        public string item = "";
        public int amount = 1;
        public float rate = 1;
    }
}
