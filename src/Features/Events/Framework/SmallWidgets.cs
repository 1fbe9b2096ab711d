using Simple;

namespace Quorvel.Game.Events;

/// <summary>A slot of an event's lucky wheel.</summary>
public sealed class ItemSpin : Behaviour
{
    public InfoItem info = null!;
    public Picture sIcon = null!;
    public Label lValue = null!;

    public static string SpriteOf(ItemTypeEnum type, int amount) => type switch
    {
        ItemTypeEnum.Gold => amount > 1199 ? "gold (2)" : "gold (1)",
        ItemTypeEnum.Gem => "gem",
        ItemTypeEnum.AircraftGeneralCard => "card",
        ItemTypeEnum.WingGeneralCard => "reward_wing_general",
        ItemTypeEnum.Energy => amount >= 200 ? "energy (2)" : "energy (1)",
        ItemTypeEnum.BoxCard1 => "item-box-card",
        ItemTypeEnum.ItemEnvelop => amount < 20 ? "envelop (1)" : amount < 30 ? "envelop (2)" : "envelop (3)",
        ItemTypeEnum.SpecialItemLNY2023 => "item-lucky",
        _ => "",
    };

    public void Set(ItemTypeEnum type, int amount)
    {
        info.type = type;
        if (sIcon.Object.Active = SpriteOf(type, amount).Length > 0) sIcon.Sprite = SpriteOf(type, amount);
        else Log.Info($"[item spin][{type} is not exist]");
    }

    public void Set(string text) => lValue.Text = text;
}

/// <summary>Where the player stands on the board of one daily race.</summary>
public sealed record DailyRaceStanding(int Slot, int Rank, bool HasPrize);

/// <summary>The daily races as their red dots see them. They stand in the context, and announce themselves and each new standing.</summary>
public interface IDailyRaces
{
    int StatePlayer(int slot);

    long TimeRemainRegister(int slot);

    bool IsClaimed(int slot);

    DailyRaceStanding? LastStanding(int slot);
}

/// <summary>The red dot of one daily race: it can be joined, or its prize waits.</summary>
public sealed class DailyNotify : Behaviour
{
    private const int NotRegistered = 0, Finished = 3, LastRankWithPrize = 3;

    public SceneObject gNotice = null!;
    public int type_event;

    private IDailyRaces? center;

    protected override void OnEnable()
    {
        CheckRegistration(Center.Instance.All<IDailyRaces>().FirstOrDefault());
        if (center?.LastStanding(type_event) is { } standing) CheckClaim(standing);
        Messenger.Subscribe<IDailyRaces>(CheckRegistration);
        Messenger.Subscribe<DailyRaceStanding>(CheckClaim);
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<IDailyRaces>(CheckRegistration);
        Messenger.UnSubscribe<DailyRaceStanding>(CheckClaim);
    }

    private void CheckRegistration(IDailyRaces? races) =>
        gNotice.Active = (center = races)?.StatePlayer(type_event) == NotRegistered && races!.TimeRemainRegister(type_event) > 0;

    private void CheckClaim(DailyRaceStanding standing)
    {
        if (standing.Slot == type_event)
            gNotice.Active = center?.StatePlayer(type_event) == Finished && !center.IsClaimed(type_event)
                && standing is { Rank: >= 1 and <= LastRankWithPrize, HasPrize: true };
    }
}

/// <summary>A day of a login calendar: holds any record, and shows it if it is an <see cref="IPresentation{T}"/> of the record's class.</summary>
public abstract class DLItem<T> : Behaviour where T : DLItem<T>
{
    private static readonly Type baseGeneric = typeof(IPresentation<>);

    private Action? _before, _after;

    protected object? obj { get; private set; }

    protected virtual object present => this;

    public virtual T Set(object data, int index)
    {
        var contract = baseGeneric.MakeGenericType((obj = data).GetType());
        if (contract.IsInstanceOfType(present)) contract.GetMethod(nameof(IPresentation<>.Display))!.Invoke(present, [data, index]);
        else Log.Info($"[{present.GetType()}][No Implement interface {contract}]");
        return (T)this;
    }

    /// <summary>The record, if it is of exactly this class.</summary>
    public new virtual X? Get<X>() => obj?.GetType() == typeof(X) ? (X)obj : default;

    public T On(Action? before, Action? after)
    {
        (_before, _after) = (before, after);
        return (T)this;
    }

    public virtual void ClickSelf()
    {
        _before?.Invoke();
        OnClickSelf();
        _after?.Invoke();
    }

    public abstract void Refresh();

    public abstract void Enable();

    public abstract void Disable();

    protected abstract void OnClickSelf();
}
