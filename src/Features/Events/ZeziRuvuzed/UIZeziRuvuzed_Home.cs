using System.Collections;
using OrrinLibs;

namespace Quorvel.Game.Events;

/// <summary>Zezi Ruvuzed's home tab: three cards to turn over, one or up to ten at a time, and the doors to pass, missions and odds.</summary>
public sealed class UIZeziRuvuzed_Home : SeasonView<WrapperZeziRuvuzed>
{
    private const int MostAtOnce = 10, RarestWithShow = 3;
    private const float SecondsOfRest = 5, SecondsToFlip = 0.8f, SecondsOfFlip = 1.5333f, SecondsOfSpecialFlip = 2.4f, SecondsToGlow = 0.2f, SecondsToLook = 2;

    /// <summary>After so many cards without it a group is certain; the rarest comes first.</summary>
    public int[] timeMax = [];

    public UICheckBox checkBox = null!;
    public Label lTier = null!, lCheckBox = null!;
    public Rig[] animations = [];
    public UIItemAdapter[] itemAdapters = [];
    [SoundName] public string flipCard = "";

    private Routine? _idle;

    /// <summary>From the most common group to the rarest: what is in it, its weight in the draw, and the percentage that players are told.</summary>
    public static (RewardInfo[] Rewards, float Ratio, float Percent)[] Groups { get; } =
    [
        .. ZeziRuvuzedGroupSheetSource.GetDictionary().Values.OrderBy(group => group.ID).Select(group =>
            (ZeziRuvuzedSpinnerSheetSource.GetDictionary().Values.Where(row => row.group == group.ID)
                .Select(row => new RewardInfo(row.gift, row.amount, row.data)).ToArray(), (float)group.value, group.fake_value)),
    ];

    /// <summary>With <paramref name="check"/> as many as the player has, up to ten; ten also for who has none.</summary>
    public static int GetCount(WrapperZeziRuvuzed season, bool check) =>
        !check ? 1 : season.client.card is > 0 and < MostAtOnce and var held ? held : MostAtOnce;

    protected override void OnEnable()
    {
        base.OnEnable();
        _idle = Run(ResetAnimation());
    }

    public override void OnEvent(WrapperZeziRuvuzed season) => OnUpdate(season);

    public void OnUpdate(WrapperZeziRuvuzed season) =>
        (lTier.Text, lCheckBox.Text) = (GameContext.FormatNumber(season.Tier), $"{ScriptLocalization.open} x{GetCount(season, true)}");

    public void OnOpenCard0() => OnOpenCard(0);

    public void OnOpenCard1() => OnOpenCard(1);

    public void OnOpenCard2() => OnOpenCard(2);

    /// <summary>Everything is the player's before the card moves.</summary>
    public void OnOpenCard(int index)
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper)) return;
        if (wrapper.client.card < 1)
        {
            EventScreens.Refuse(ScriptLocalization.notifi_not_enough_resources);
            return;
        }

        var (count, got, extras) = (GetCount(wrapper, checkBox.Enable), new List<IReward>(), new List<RewardInfo>());
        (IReward? shown, var best) = (null, -1);
        Prefs.Together(() =>
        {
            for (var card = 0; card < count; card++)
            {
                var things = Claim(GetReward(wrapper, out var group));
                if (things.Count > 0 && Worth(things[0], group) > Worth(shown, best)) (shown, best) = (things[0], group);
                got.AddRange(things);
                extras.AddRange([new(ItemTypeEnum.Gem, Rng.Play.Range(1, 3)), new(ItemTypeEnum.MedalZeziRuvuzed, Rng.Play.Range(15, 36))]);
                got.AddRange(extras[^2..]);
            }

            // A list, for only that tells the server what the player has now.
            _ = new BaseCollector().Claim(extras, GetType(), Where_SourceSink.ZeziRuvuzedOpenCard, Why_SourceSink.EventZeziRuvuzedOpenCard);
            wrapper.SubtractCard(count, "open_card");
            wrapper.AddAchievement("use_zezi_ruvuzed_card", count, send: true);
        });
        TurnOver(index, shown, best, got);
    }

    /// <summary>Shows the best of what was drawn under a card; one of the three rarest groups gets a finer turn.</summary>
    public void TurnOver(int index, IReward? shown, int group, List<IReward> got) =>
        Run(Turn(index, shown, isSpecial: group >= Groups.Length - RarestWithShow, got));

    public RewardInfo GetReward(WrapperZeziRuvuzed season, out int groupIndex)
    {
        var (counters, due) = (season.client.specialsTime!,
            Enumerable.Range(0, timeMax.Length).FirstOrDefault(rare => season.client.specialsTime![rare] >= timeMax[rare], -1));
        if (due >= 0) groupIndex = Groups.Length - 1 - due;
        else _ = Groups.GetRandomByWeight(Groups.Select(group => group.Ratio), out groupIndex);

        var reward = Groups[groupIndex].Rewards.GetRandom()!;
        season.SetMessage($"[get reward {reward} in group {groupIndex + 1}]");
        if (Groups.Length - 1 - groupIndex is var rank && rank < timeMax.Length) counters[rank] = 0;
        for (var rare = 0; rare < counters.Length; rare++) counters[rare]++;
        return reward;
    }

    public void OnClickMission() => Open(typeof(Popup_EventZeziRuvuzed_MissionAchievement));

    public void OnClickPass() => Open(typeof(Popup_EventZeziRuvuzed_BattlePass));

    public void OnClickInfo()
    {
        if (Presses.MayAct())
            PopupRegistry.Current?.GetPopup<Popup_EventZeziRuvuzed_Info>()?.SetData([.. Groups.Select(group => group.Rewards)],
                [.. Groups.Select(group => group.Percent)]).ShowPopup();
    }

    /// <summary>A new ship is the finest, then a drone, then a wing, then whatever is rarest.</summary>
    private static int Worth(IReward? thing, int group) => thing switch
    {
        HangarUnit { Kind: ItemTypeEnum.Aircraft } => 1003,
        HangarUnit { Kind: ItemTypeEnum.Drone } => 1002,
        HangarUnit { Kind: ItemTypeEnum.Wing } => 1001,
        _ => group,
    };

    private IReadOnlyList<IReward> Claim(RewardInfo reward) =>
        new BaseCollector().Claim(reward, GetType(), Where_SourceSink.ZeziRuvuzedOpenCard, Why_SourceSink.EventZeziRuvuzedOpenCard);

    /// <summary>Each new ship, drone and wing has a page of its own, before the rest.</summary>
    private static void ShowReward(List<IReward> got) => PopupRegistry.Current?.GetPopup<PopupRewardItem>()?
        .SetWhyWhere(Why_SourceSink.EventZeziRuvuzedOpenCard, Where_SourceSink.ZeziRuvuzedOpenCard).SetRewards(got).SetUnitsApart().AutoClaim(false)
            .ShowPopup();

    private IEnumerator ResetAnimation()
    {
        // A step later the rigs are awake too.
        yield return null;
        foreach (var slot in itemAdapters) slot.DisposeAndDeActive();
        foreach (var card in animations)
        {
            card.Play("idle_1", loops: true);
            card.Play("fx", loops: true, track: 1);
        }

        yield return Wait.RealSeconds(SecondsOfRest);
        foreach (var card in animations) card.Play("react", loops: true);
    }

    private IEnumerator Turn(int index, IReward? shown, bool isSpecial, List<IReward> got)
    {
        var (card, slot) = (animations[index], itemAdapters[index]);
        using (PopupStageManager.Lock())
        {
            Stop(_idle);
            card.Clear(1);
            card.Play(isSpecial ? "stand_up_special" : "stand_up");
            yield return Wait.RealSeconds(SecondsToFlip);
            if (isSpecial) Sound.Play(flipCard);
            card.Play(isSpecial ? "flip_special" : "flip_normal");
            yield return Wait.RealSeconds(isSpecial ? SecondsOfSpecialFlip : SecondsOfFlip);
            card.Play(isSpecial ? "idle_special" : "idle_2", loops: true);
            if (isSpecial) yield return Wait.RealSeconds(SecondsToGlow);
            slot.CustomActionState = UIItemAdapter.ActionState.Use_Custom_Action;
            slot.Create(RewardDesk.Display(shown)).Active = true;
            yield return Wait.RealSeconds(SecondsToLook);
        }

        _idle = Run(ResetAnimation());
        ShowReward(got);
    }
}

/// <summary>What each group holds, and how likely it is.</summary>
public sealed class Popup_EventZeziRuvuzed_Info : BasePopup<Popup_EventZeziRuvuzed_Info>
{
    public ScrollView scrollView = null!;
    public Grid grid = null!;
    public SceneObject RowTemplate = null!;

    private bool _isFilled;

    public Popup_EventZeziRuvuzed_Info SetData(RewardInfo[][] groups, float[] percentages)
    {
        if (_isFilled) return this;
        _isFilled = true;
        foreach (var (row, group) in grid.Cells<UIElementZeziRuvuzedInfo>(RowTemplate, groups.Length).Zip(Enumerable.Range(0, groups.Length).Reverse()))
            row.Show(groups[group], percentages[group]);
        grid.Arrange();
        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        grid.Arrange();
        scrollView.ResetPosition();
        return base.OnShowPopup();
    }
}

/// <summary>One group of cards.</summary>
public sealed class UIElementZeziRuvuzedInfo : Behaviour
{
    public Label label = null!;
    public Grid grid = null!;

    public void Show(RewardInfo[] rewards, float percentage)
    {
        label.Text = PercentText.Of($"{percentage:N2}");
        grid.Cells<UIItemAdapter>(Templates.Get("ItemSlot"), rewards.Length).Show(rewards);
        grid.Arrange();
    }
}
