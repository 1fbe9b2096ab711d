using System.Collections;
using Simple;

namespace Quorvel.Game.Modes;

/// <summary>Before a room: its floor, its kind, its tokens and the Guardian's health.</summary>
public sealed class PopupLevelPrepareClimbTower : BasePopup<PopupLevelPrepareClimbTower>
{
    public Label lFloor = null!, lHp = null!, lToken = null!, lKind = null!;
    public ProgressBar sHp = null!;
    public Picture sType = null!;

    private NodeInfo _node = new();

    public bool isClickPlay { get; private set; }

    protected override void OnEnable()
    {
        var share = (float)(WrapperClimbTower.Running?.client.hp ?? 0) / WrapperClimbTower.MaxHp;
        (isClickPlay, sHp.Value, lHp.Text) = (false, share, PercentText.Of((int)MathF.Round(share * 100)));
        (lFloor.Text, lToken.Number) = ($"{ScriptLocalization.floor} {WrapperClimbTower.Running?.GetLevel()}",
            WrapperClimbTower.NumTokenRewardAfterOverRoom[_node.type]);
        lKind.Text = LocalizationManager.GetTranslation($"tower_room_{_node.type}");
        if (sType.Object.Active = UINodeControl.BadgeOf(_node.type) != null) sType.Sprite = $"item-information-{UINodeControl.BadgeOf(_node.type)}";
    }

    public PopupLevelPrepareClimbTower InitNode(NodeInfo node)
    {
        Flight.Choose(Flight.Current with { Room = (ClimbTowerRoomType)node.type });
        _node = node;
        return this;
    }

    public void OnClickPlay()
    {
        if (isClickPlay || !Presses.MayAct() || WrapperClimbTower.Running is not { IsClimbing: true } tower || EventScreens.TellsEnd(tower)) return;
        _ = QuibCacheGame.RemoveNode(_node.index, _node.floor);
        isClickPlay = true;
        var flight = Flight.In(TypeEvent.ClimbTower) with { RoomPlayed = (ClimbTowerRoomType)_node.type };
        ModeScreens.Launch(TowerRooms.Name + tower.GetLevel(), flight, ReloadPopupEnum.LevelEventClimb);
    }

    public override void OnClickBtnBack()
    {
        if (!isClickPlay) base.OnClickBtnBack();
    }
}

/// <summary>A won room in the victory's popup; showing it finishes the room.</summary>
public sealed class PanelClimbTowerComplete : Behaviour, IVictoryPanel
{
    private const float SecondsToRewards = 0.8f;

    public Label lReward = null!, lFloor = null!;

    /// <summary>The words for who has climbed all floors.</summary>
    public SceneObject top = null!;

    /// <summary>Tells what tokens are for.</summary>
    public ItemInfo info = null!;

    public void Show()
    {
        if (WrapperClimbTower.Running is not { } tower) return;
        var tokens = WrapperClimbTower.NumTokenRewardAfterOverRoom[QuibCacheGame.typeRoomPlay];
        (lReward.Text, lFloor.Text) = ($"+ {tokens}", $"{ScriptLocalization.floor} {tower.GetLevel()}");
        top.Active = tower.GetLevel() == ClimbTowerLeaderBoard.Floors;
        info.Create(new RewardInfo(ItemTypeEnum.ItemToken, tokens));
        var granted = tower.CompleteRoom();
        _ = Tweens.Later(SecondsToRewards, () =>
        {
            if (MainScene.Instance is { IsLeaving: false }) ModeScreens.ShowGranted(granted);
        }, Clock.Real);
    }
}

/// <summary>What a room sells for tokens after its fight. Whichever way it is left, the victory follows.</summary>
public abstract class TowerRoomPopup<T> : BasePopupScale<T> where T : TowerRoomPopup<T>
{
    public Label lCurrent = null!;

    protected static WrapperClimbTower? wrapper => WrapperClimbTower.Running;

    protected override void OnEnable()
    {
        Messenger.Subscribe<WrapperClimbTower>(ShowTokens);
        ShowTokens(wrapper);
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<WrapperClimbTower>(ShowTokens);
        base.OnDisable();
    }

    public override void OnClickBtnBack()
    {
        if (MainScene.Instance is not { Result: not null } session) base.OnClickBtnBack();
        else if (!PopupStageManager.isWaiting) session.ShowWinPopup()?.ChangeUiClimb();
    }

    /// <summary>Pays, hands over and leaves in one write; or says why not.</summary>
    protected void Buy(int price, Why_SourceSink why, Action<WrapperClimbTower> handOver)
    {
        if (!Presses.MayAct() || !PopupStageManager.isTop(typeof(T))) return;
        if (wrapper is not { } tower) Notifier.Tell(ScriptLocalization.msg_data_error, clickSuccess: false);
        else if (tower.client.token < price) Notifier.Tell(ScriptLocalization.notifi_not_enough_resources, clickSuccess: false);
        else Prefs.Together(() =>
        {
            tower.AddToken(-price, why);
            handOver(tower);
            Leave();
        });
    }

    protected virtual void Leave() => OnClickBtnBack();

    private void ShowTokens(WrapperClimbTower? tower) => lCurrent.Number = tower?.client.token ?? 0;
}

/// <summary>Heals a quarter of the Guardian's health.</summary>
public sealed class PopupClimbFountain : TowerRoomPopup<PopupClimbFountain>
{
    public const float Share = 0.25f;

    private const float SecondsToFill = 0.2f;

    public Label lPrice = null!, lDes = null!;
    public ProgressBar health = null!;

    private static int Price => WrapperClimbTower.NumTokenToFountain[0];

    private static float HealthLeft => (float)(wrapper?.client.hp ?? 0) / WrapperClimbTower.MaxHp;

    protected override void OnEnable()
    {
        base.OnEnable();
        (lPrice.Number, health.Value) = (Price, HealthLeft);
        lDes.Text = ScriptLocalization.info_heal_HP.Replace("%{item}", ScriptLocalization.count_tower_tokens.WithNumber(Price))
            .Replace("%{percent}", PercentText.OfShare(Share));
    }

    public void OnClickHeal()
    {
        if (HealthLeft >= 1) Notifier.Tell(ScriptLocalization.tower_not_hurt, clickSuccess: false);
        else Buy(Price, Why_SourceSink.EventClimbFountain, tower =>
        {
            tower.AddHP(Share);
            _ = health.RunTo(HealthLeft, SecondsToFill);
        });
    }
}

/// <summary>Three offers, which a video shuffles and deals anew.</summary>
public abstract class TowerOffersPopup<T> : TowerRoomPopup<T>, IShowAds, ITriggerBuff where T : TowerOffersPopup<T>
{
    private const float Apart = 240, SecondsOfMove = 0.2f, SecondsGathered = 0.4f, GatheredScale = 0.9f;

    public SceneObject btnRoll = null!;

    protected abstract IReadOnlyList<TowerOption> Options { get; }

    public void OnClickRoll()
    {
        if (!PopupStageManager.isWaiting) this.ShowAds(() => this.OrNull()?.Run(Reroll()), nameof(LocationClickVideo.ClimbTower));
    }

    protected abstract void ShowItems();

    protected abstract void OnRolled();

    private IEnumerator Reroll()
    {
        using var held = PopupStageManager.Lock();
        OnRolled();
        foreach (var option in Options)
        {
            option.ClearItemDisplay();
            Move(option, 0, GatheredScale);
        }

        yield return Wait.RealSeconds(SecondsGathered);
        ShowItems();
        foreach (var (index, option) in Options.Index()) Move(option, (1 - index) * Apart, 1);
    }

    private static void Move(TowerOption option, float height, float scale)
    {
        _ = option.Object.MoveLocalTo(new Vector2(0, height), SecondsOfMove).Real();
        _ = option.Object.ScaleTo(scale, SecondsOfMove).Real();
    }
}

/// <summary>One of such offers: what it holds and what it costs.</summary>
public abstract class TowerOption : Behaviour, ICastReward
{
    public Label lPrice = null!, lTitle = null!;
    public UIItemAdapter[] itemAdapters = [];

    private Action? action;

    public int priceToken { get; private set; }

    public void OnClick() => action?.Invoke();

    public void ClearItemDisplay()
    {
        lPrice.Enabled = lTitle.Enabled = false;
        Array.ForEach(itemAdapters, slot => slot.DisposeAndDeActive());
    }

    protected void Show(IEnumerable<IReward> things, int price, Action buy)
    {
        ClearItemDisplay();
        lPrice.Enabled = true;
        lTitle.Enabled = true;
        lPrice.Number = price;
        priceToken = price;
        action = buy;
        foreach (var (slot, thing) in itemAdapters.Zip(things))
        {
            slot.Object.Active = true;
            slot.Create(thing);
        }
    }
}

/// <summary>Sells rewards: now, or more of them when this world or the whole tower is won.</summary>
public sealed class PopupClimbRoomReward : TowerOffersPopup<PopupClimbRoomReward>
{
    public ItemRewardRoomOption[] _options = [];

    protected override IReadOnlyList<TowerOption> Options => _options;

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowItems();
    }

    public void OnBuy(int index)
    {
        var option = _options[index];
        Buy(option.priceToken, Why_SourceSink.EventClimbRoomReward, tower => tower.StoreRewardRoom(option.ListReward, index - 1));
    }

    protected override void ShowItems()
    {
        btnRoll.Active = true;
        if (wrapper is { } tower) foreach (var (index, option) in _options.Index()) option.ShowItem(index, tower, () => OnBuy(index));
    }

    protected override void OnRolled() => LevelCounters.Tell(1, "watch_number_ads_in_a_tower");
}

/// <summary>Four rewards for one price.</summary>
public sealed class ItemRewardRoomOption : TowerOption
{
    public int shopTypeIndex { get; private set; }

    public List<RewardInfo> ListReward { get; private set; } = [];

    /// <summary>A random card becomes a certain one.</summary>
    public static RewardInfo Scaled(RewardInfo reward, float factor) =>
        RewardDesk.Draw(reward) is RewardInfo drawn
            ? new(drawn.rewardString, (int)(drawn.rewardAmount * factor), drawn.data) : reward;

    public void ShowItem(int index, WrapperClimbTower wrapper, Action action)
    {
        var factor = wrapper.GetCoEffTotalRoomReward(shopTypeIndex = index);
        ListReward = WrapperClimbTower.GetRandomRewardRoomType().ConvertAll(place => Scaled(WrapperClimbTower.RewardItemRoomBase[place], factor));
        Show(ListReward, wrapper.GetPriceRoomReward(index), action);
    }
}
