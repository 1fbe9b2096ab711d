using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Shows a reward of the server that arrives in a level. It is granted at once, unless it is a duel's, which the server confirms first.</summary>
public sealed partial class PopupClaim : BasePopup<PopupClaim>, IConfirm
{
    /// <summary>The server's answer to a claim for a season of duels, alone and in teams.</summary>
    public static readonly News<SCMessage> DuelsAnswered = new(nameof(EventName.PVP.SessionRewardedClaim));
    public static readonly News<SCMessage> TeamsAnswered = new(nameof(EventName.PVP.CoopPvPSeasonRewardedClaim));

    private const float SecondsToLeave = 1.5f;
    private const int InRow = 5;

    public SceneObject Slot = null!, Slots = null!;
    public SceneObject background = null!, title = null!;
    public SceneObject btnClaim = null!, btnClaimed = null!;

    /// <summary>The light of the best thing.</summary>
    public RevealLight Sky = null!, Rays = null!, Flash = null!;

    private readonly List<ClaimSlot> _slots = [];
    private ServerReward? _reward, _asked;
    private Action? _onRewardEnded;
    private bool _clickConfirm;

    /// <summary>Called right after showing it. The caption is not shown.</summary>
    public void GetReward(IReadOnlyList<KeyValueItem>? rewards, Why_SourceSink why, Where_SourceSink where, bool fromPvp = false, bool fromCoop = false,
        string caption = "")
    {
        _reward?.Report();
        _reward = new ServerReward(rewards ?? [], why == Why_SourceSink.MainProcess ? Why_SourceSink.Pvp : why, where)
        {
            FromPvp = fromPvp, FromCoop = fromCoop
        };
        if (!fromPvp && !fromCoop) _reward.Grant(this);
        StopAll();
        ShowClaimed(false);
        Fill(_reward.Items);
        if (_reward.Items.Count == 0) Chain.Start().Play(IEOnClickBtnBack());
        _onRewardEnded?.Invoke();
    }

    public void GetRewardConfirm()
    {
        if (PopupStageManager.isWaiting || _clickConfirm) return;
        ShowClaimed(true);
        if (_reward is { IsGranted: false }) AskServer(_reward);
        else Run(Wait());
    }

    public void Confirm() => GetRewardConfirm();

    /// <summary>White for what is no power-up.</summary>
    public static Colour GetPowerupBgColor(ItemTypeEnum type) => Colour.Parse(type switch
    {
        ItemTypeEnum.ItemPowerAtkUp => "DA2222",
        ItemTypeEnum.ItemPowerSpeedUp => "F9A01A",
        ItemTypeEnum.ItemPowerGoldUp => "BC7228",
        ItemTypeEnum.ItemPowerShieldUp or ItemTypeEnum.ItemPowerExtraHeart or ItemTypeEnum.ItemPowerBossDefDown => "A11B28",
        ItemTypeEnum.ItemPowerHPUp => "5BBF38",
        ItemTypeEnum.ItemPowerCDRUp => "109C31",
        ItemTypeEnum.ItemPowerDefUp => "3275C2",
        ItemTypeEnum.ItemPowerMinionDefDown => "187339",
        ItemTypeEnum.ItemPowerMinibossDefDown => "B16533",
        _ => "FFFFFF",
    });

    public override IEnumerator OnShowPopup()
    {
        SoundManager.SoundGetReSource();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, 1));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _reward?.Report();
    }

    private static Vector2 PlaceOf(int slot, int count) => count < InRow
        ? new Vector2(150 * slot - 75 * (count - 1), 0)
        : new Vector2(-250 + 125 * (slot % InRow), count == InRow ? 0 : -100 * (slot / InRow) + (count <= 2 * InRow ? 80 : 140));

    private void Fill(IReadOnlyList<KeyValueItem> items)
    {
        while (_slots.Count < items.Count) _slots.Add(Slot.Copy(Slots).Need<ClaimSlot>());
        for (var i = 0; i < _slots.Count; i++)
        {
            _slots[i].Object.Active = i < items.Count;
            if (i < items.Count) _slots[i].Show(items[i], PlaceOf(i, items.Count));
        }
        background.Active = title.Active = items.Count == 0;
        var best = _slots.Where(slot => slot.Object.Active).Select(slot => slot.Worth).DefaultIfEmpty().Max().AtLeast(Worth.Rare);
        foreach (var light in (ReadOnlySpan<RevealLight>)[Sky, Rays, Flash]) light.Shine(best);
    }

    private void ShowClaimed(bool isClaimed) => (_clickConfirm, btnClaim.Active, btnClaimed.Active) = (isClaimed, !isClaimed, isClaimed);

    private IEnumerator Wait()
    {
        foreach (var slot in _slots.Where(slot => slot.Object.Active)) slot.FlyAway();
        yield return null;
        for (var seen = 0f; seen < SecondsToLeave && !Input.HasHadEnough; seen += Time.RealDelta) yield return null;
        _reward?.Report();
        yield return IEOnClickBtnBack();
    }

    private IEnumerator IEOnClickBtnBack()
    {
        ShowClaimed(true);
        while (PopupStageManager.isWaiting) yield return null;
        if (PopupStageManager.isTop(PopupUIStage)) OnClickBtnBack();
    }
}

/// <summary>One reward of a <see cref="PopupClaim"/>. A tap tells what it is, until it flies away.</summary>
public sealed class ClaimSlot : Behaviour
{
    public Picture Icon = null!, Background = null!, Coloured = null!;
    public Label Amount = null!;
    public TweenPart[] Departure = [];
    public RewardGlow Glow = null!;

    private object? _reward;

    public Worth Worth { get; private set; }

    public void Show(KeyValueItem item, Vector2 place)
    {
        var (type, amount) = ((ItemTypeEnum)item.key, item.AsGiven().rewardAmount);
        _reward = ServerReward.UnitOf(item)?.Type ?? (object)item;
        var isPowerUp = type is >= ItemTypeEnum.ItemPowerAtkUp and <= ItemTypeEnum.ItemPowerBossDefDown;
        Object.LocalPosition = place;
        Worth = ServerReward.UnitOf(item) is { } unit ? Worth.Of(unit) : Worth.Of(item.AsGiven());
        Glow.Show(Worth);
        foreach (var tween in Departure) tween.ResetToBeginning();
        (Background.Object.Active, Coloured.Object.Active, Coloured.Tint) = (!isPowerUp, isPowerUp, PopupClaim.GetPowerupBgColor(type));
        Icon.Sprite = ServerReward.UnitOf(item)?.Picture ?? QuorvelMail.GetSpriteName(item.key, item.value);
        Amount.Object.Active = !HangarUnit.IsKind(type) && type != ItemTypeEnum.InfinityPack && QuorvelMail.ItemProperty(item.key).ShowsQuantity;
        Amount.Text = isPowerUp && amount < 2 ? "" : GameContext.FormatNumber(amount);
    }

    public void OnClick() => UIItemReward.ShowInfo(_reward);

    public void FlyAway()
    {
        _reward = null;
        foreach (var tween in Departure) tween.Restart();
    }
}
