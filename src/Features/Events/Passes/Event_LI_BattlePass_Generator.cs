using Simple;
using static Quorvel.Game.Events.ILBattlePass_2021;

namespace Quorvel.Game.Events;

/// <summary>One tier of an event's table. A column without a name is not there.</summary>
public sealed class BattlePassData
{
    public string basic_name = "", basic_data = "", adv_name_1 = "", adv_data_1 = "", adv_name_2 = "", adv_data_2 = "", adv_name_3 = "", adv_data_3 = "";
    public int basic_count, adv_count_1, adv_count_2, adv_count_3;

    /// <summary>The free one, then the three of the advance track.</summary>
    public RewardInfo?[] Columns => [Of(basic_name, basic_count, basic_data), Of(adv_name_1, adv_count_1, adv_data_1), Of(adv_name_2, adv_count_2, adv_data_2),
        Of(adv_name_3, adv_count_3, adv_data_3)];

    /// <summary>For tables that name a reward by its number; 0 is none.</summary>
    public static string NameOf(int item) => item == 0 ? "" : $"{(ItemTypeEnum)item}";

    private static RewardInfo? Of(string name, int count, string data) => name.Length > 0 ? new(name, count, data) : null;
}

/// <summary>The tiers of an event's pass.</summary>
public abstract class Event_LI_BattlePass_Generator<T> : SimpleBehaviour, ICastReward where T : class
{
    public ScrollView scrollView = null!;
    public Grid table = null!;
    public SceneObject RowTemplate = null!;
    public int _maxTier;
    public Why_SourceSink whySS;
    public Where_SourceSink whereSS = Where_SourceSink.EventBattlePass;

    private readonly List<ILBattlePass_2022> items = [];

    protected override void OnEnable()
    {
        Messenger.Subscribe<T>(OnEventCallBack);
        if (Center.Instance.Get<T>() is { } wrapperT) OnEventCallBack(wrapperT);
        table.Arrange();
        scrollView.ResetPosition();
    }

    protected override void OnDisable() => Messenger.UnSubscribe<T>(OnEventCallBack);

    public static void OnInitializeTier(UIItemAdapter slot, IReward? reward)
    {
        if (!(slot.Object.Active = reward != null)) return;

        slot.CustomActionState = UIItemAdapter.ActionState.Use_Custom_Action_If_Custom_Action_Is_Null_Use_Root_Action;
        slot.Create(reward);
    }

    public virtual void OnEventCallBack(T wrapper)
    {
        while (items.Count < _maxTier) items.Add(MakeRow(items.Count + 1));
        for (var i = 0; i < _maxTier; i++) Fill(wrapper, i);
        scrollView.KeepInside();
    }

    public void Claim(string name, int amount, string data, Why_SourceSink why) => this.ClaimOneReward(new RewardInfo(name, amount, data), why, whereSS);

    /// <summary>For each column: marks the tier of that index as claimed.</summary>
    protected abstract Action<int>[] GetActionClaim(T wrapper);

    /// <summary>For each column a 1 at every claimed tier; whether the advance track is owned; how many tiers are reached.</summary>
    protected abstract (int[][] Claimed, bool HasAdvance, int Reached) GetData(T wrapper);

    protected abstract BattlePassData GetSource(int tier);

    private ILBattlePass_2022 MakeRow(int tier)
    {
        var row = table.Object.AddChildKeepState(RowTemplate).Need<ILBattlePass_2022>();
        foreach (var (slot, reward) in row.advance.Prepend(row.basic).Zip(GetSource(tier).Columns)) OnInitializeTier(slot, this.CastToDisplay(reward));
        Centre(row.advance);
        return row;
    }

    /// <summary>One or two rewards stand in the middle of their lane.</summary>
    private static void Centre(UIItemAdapter[] lane)
    {
        var cells = lane.Select(slot => slot.Object.Parent!).ToArray();
        var empty = lane.Count(slot => !slot.Object.Active);
        if (empty == 0 || empty == cells.Length) return;

        var shift = (cells[1].LocalPosition - cells[0].LocalPosition) * empty / 2;
        foreach (var cell in cells) cell.LocalPosition += shift;
    }

    private State StateOf(T wrapper, int column, int index) => GetData(wrapper) switch
    {
        { HasAdvance: false } when column > 0 => State.gray,
        var data when index >= data.Reached => State.up_coming,
        var data => data.Claimed[column].ElementAtOrDefault(index) == 1 ? State.received : State.can_receive,
    };

    private void Fill(T wrapper, int index)
    {
        var (row, rewards) = (items[index], GetSource(index + 1).Columns);
        var advance = Enumerable.Range(1, row.advance.Length).Where(column => rewards[column] != null)
            .Select(column => (Column: column, State: StateOf(wrapper, column, index))).ToList();
        var (free, waits) = (StateOf(wrapper, 0, index), advance.Exists(cell => cell.State == State.can_receive));
        row.SetBasic(free, ClaimOf(0, free));
        foreach (var (column, state) in advance) row.SetAdvance(column - 1, state, ClaimOf(column, state));
        row.SetAdvance(waits ? State.can_receive : advance.FirstOrDefault().State);
        row.SetLabel($"{index + 1}", waits ? State.can_receive : free);

        Action? ClaimOf(int column, State state) => state == State.can_receive ? () => Claim(wrapper, column, index, rewards[column]!) : null;
    }

    private void Claim(T wrapper, int column, int index, RewardInfo reward)
    {
        if (!Presses.MayAct() || StateOf(wrapper, column, index) != State.can_receive) return;

        Prefs.Together(() =>
        {
            GetActionClaim(wrapper)[column](index);
            Claim(reward.rs, reward.ra, reward.dt, whySS);
        });
        Fill(wrapper, index);
    }
}

/// <summary>The frame around an older event's pass.</summary>
public sealed class PopupEventBattlePass : BasePopup<PopupEventBattlePass>
{
    public override void OnForceClosePopup()
    {
        fadeEffect.ResetFadeIn();
        base.OnForceClosePopup();
    }
}

/// <summary>The frame around the offer of its advance track.</summary>
public sealed class PopupEventBattlePassBuyAdvance : BasePopup<PopupEventBattlePassBuyAdvance>;

/// <summary>How an event's box is squeezed and thrown; the screen that opens it plays the movement.</summary>
public sealed class HBP_UI_BoxAnim : Behaviour
{
    public Vector2 v1 = new(1.1f, 0.9f), v2 = new(0.9f, 1.1f), v3 = Vector2.One;
    public float t1 = 0.3f, t2 = 0.1f, t3 = 0.1f, t4 = 0.25f, range = 320;
    public SceneObject? box, reward;
}
