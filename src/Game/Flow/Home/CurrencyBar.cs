namespace Quorvel.Game.Flow;

/// <summary>The home screen's purse: all that gives or takes gold, gems and energy at home goes through here.</summary>
public sealed partial class CurrencyBar : Behaviour
{
    private static CurrencyBar? _instance;

    public SceneObject root = null!;

    /// <summary>None outside the home scene.</summary>
    public static CurrencyBar? Instance => _instance.OrNull();

    /// <summary>The totals were changed elsewhere: the labels count to them.</summary>
    public void ResetUI()
    {
        Messages.Send(MessageID.ON_CHANGE_RESOURCE_GEM, 0, this);
        Messages.Send(MessageID.ON_CHANGE_RESOURCE_GOLD, 0, this);
        Messages.Send(MessageID.ON_CHANGE_RESOURCE_ENERGY, 0, this);
    }

    public void SetActiveRoot(bool state) => root.Active = state;

    protected override void OnWake()
    {
        if (Instance != null) Object.Destroy();
        else _instance = this;
    }

    protected override void OnEnable() => Listen(MessageID.ON_OPEN_DOOR_COMPLETE, _ => SetActiveRoot(true));

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }

    private static void ChangeGem(int number, int sign, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS)
    {
        if (number > 0) Purse.Gems.Add(sign * number, why, where, detail, isSendCS);
    }

    private static void ChangeEnergy(int number, int sign, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS)
    {
        if (number > 0) Purse.Energy.Add(sign * number, why, where, detail, isSendCS);
    }
}
