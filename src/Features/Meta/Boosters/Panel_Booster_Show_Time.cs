using Simple;

namespace Quorvel.Game.Meta;

/// <summary>The boosters that double what levels bring, each with the time it still runs.</summary>
public sealed class Panel_Booster_Show_Time : Behaviour
{
    private const float SecondsToHide = 1.1f;

    public ItemShowTimeBooster[] boosters = [];
    public SceneObject obj = null!;

    protected override void OnEnable()
    {
        Messenger.Subscribe<ItemShowTimeBooster>(OnEnded);
        // Rewards start them while home is on the screen.
        Repeat(1, ShowRunning, clock: Clock.Real);
        obj.Active = false;
        foreach (var row in boosters) row.Object.Active = false;
        ShowRunning();
    }

    protected override void OnDisable() => Messenger.UnSubscribe<ItemShowTimeBooster>(OnEnded);

    private void ShowRunning()
    {
        // One that ended while the window was minimised still stands here.
        foreach (var row in boosters.Where(row => row.time > 0 || row.Object.Active))
        {
            obj.Active = true;
            row.Show();
        }
    }

    private void OnEnded(ItemShowTimeBooster ended) => Delay(SecondsToHide, () => obj.Active = boosters.Any(row => row.time > 0), Clock.Real);
}

/// <summary>One of them; it grows in, and shrinks away when its time is up.</summary>
public sealed class ItemShowTimeBooster : Behaviour
{
    public BoosterType boosterType;
    public UICountTime uiCount = null!;
    public AdvanceScale tween = null!;

    /// <summary>The seconds that are left; below 0 when it has ended or never ran.</summary>
    public long time => End - TimeServer.totalSeconds;

    private long End => boosterType switch
    {
        BoosterType.X2Gold => PelloCacheGame.GetX2GoldTimeEnd(),
        BoosterType.X2Gem => PelloCacheGame.GetX2GemTimeEnd(),
        BoosterType.X2Card => PelloCacheGame.GetX2CardTimeEnd(),
        BoosterType.X2Energy => PelloCacheGame.GetX2EnergyTimeEnd(),
        BoosterType.UnlimitedGold => PelloCacheGame.GetUnlimitedGoldEnd(),
        _ => 0,
    };

    public void Show()
    {
        Object.Active = true;
        uiCount.Count(time, () =>
        {
            Messenger.Send(this);
            tween.HideScale();
        });
    }
}
