using Simple;

namespace Quorvel.Game.Events;

/// <summary>The week's track: every fifth reward is a special one.</summary>
public sealed class UIEWeeklyMission : GeneratorBehaviour<int, UIItemWeekly>, IFilter<int, UIItemWeekly>, ICastReward
{
    public Grid grid = null!;
    public SceneObject Cell = null!;
    public int Count = 15;

    private WeeklyEvent? _weeklyEvent;
    private int[] stages = [];

    protected override void OnWake() => (items, data) = (grid.Cells<UIItemWeekly>(Cell, Count), [.. Enumerable.Range(0, Count)]);

    protected override void OnEnable()
    {
        Listen(nameof(EventName.EWeekly.OnUpdateReward), OnUpdateRewardHome);
        Listen(nameof(EventName.EWeekly.OnUpdateMedal), OnUpdateRewardHome);
        OnUpdateRewardHome(null);
    }

    public void OnUpdateRewardHome(Message? message)
    {
        _weeklyEvent = Center.Instance.Get<WeeklyEvent>();
        stages = [.. _weeklyEvent?.client.listReceived ?? []];
        Generate();
    }

    public void Fill(int index, UIItemWeekly item)
    {
        if (!(item.Object.Active = index < _weeklyEvent?.server.listReward.Count)) return;
        var (reward, state) = Present(_weeklyEvent!.server.listReward[index], stages[index], item);
        if (index is 4 or 9 or 14) item.Set(UIItemWeekly.BG_ORANGE, UIItemWeekly.BG_ORANGE_ACTIVE, UIItemWeekly.LINE_ORANGE, UIItemWeekly.COLOR_ORANGE);
        else item.Set(UIItemWeekly.BG_GREEN, UIItemWeekly.BG_GREEN_ACTIVE, UIItemWeekly.LINE_GREEN, UIItemWeekly.COLOR_GREEN);
        var isReady = _weeklyEvent.CanClaim(index);
        (item.sBgA.Object.Active, item.sBg.Object.Active, item.tick.Active) = (isReady, !isReady, stages[index] != 0);
        item.lPoint.Text = GameContext.FormatNumber(_weeklyEvent.server.listMedalRequired[index]);
        item.Set(isReady ? () => Claim(reward, index, state) : () => Show(reward));
    }

    public void Claim(IReward reward, int index, int state)
    {
        // What is left at the end comes by mail.
        if (!Presses.MayAct() || _weeklyEvent?.CanClaim(index) != true || EventScreens.TellsEnd(_weeklyEvent)) return;
        Prefs.Together(() =>
        {
            _weeklyEvent.Claim(index, send: true, state);
            this.ClaimOneReward(reward is RewardInfo item ? HBP_UI_Generator.GetReward(item) : reward, Why_SourceSink.WeeklyEvent,
                Where_SourceSink.WeeklyMission, $"Claim weekly reward {index}");
        });
        Messages.Send(nameof(EventName.EWeekly.OnUpdateReward));
    }

    public static void Show(IReward reward)
    {
        if (Presses.MayAct()) UIItemReward.ShowInfo(reward);
    }

    /// <summary>Whoever owns the ship, drone or wing from elsewhere is offered its cards.</summary>
    private static (IReward Reward, int State) Present(RewardInfo listed, int stage, UIItemWeekly item)
    {
        var unit = WeeklyEvent.UnitOf(listed);
        if (unit is { } whole && (!whole.IsOwned || stage == WeeklyEvent.ClaimedAsUnit))
        {
            item.card.Active = false;
            item.Handle(whole);
            return (whole.AsReward(listed.ra), WeeklyEvent.ClaimedAsUnit);
        }
        var reward = unit == null ? listed : new RewardInfo(listed.dt, listed.ra);
        item.card.Active = unit != null || HangarUnit.OfCard(reward) != null;
        item.Handle(reward);
        return (reward, WeeklyEvent.Claimed);
    }
}

/// <summary>One reward of the week's track.</summary>
public sealed class UIItemWeekly : Behaviour
{
    public const string BG_GREEN = "UI5_DailyLogin_Frame1a", BG_GREEN_ACTIVE = "UI5_DailyLogin_Frame1b", LINE_GREEN = "UI5_DailyLogin_Frame_Light_Bolder_1",
        COLOR_GREEN = "08172d";
    public const string BG_ORANGE = "UI5_DailyLogin_Frame2a", BG_ORANGE_ACTIVE = "UI5_DailyLogin_Frame2b", LINE_ORANGE = "UI5_DailyLogin_Frame_Light_Bolder_2",
        COLOR_ORANGE = "230d37";

    private const int WidthOfItem = 80, WidthOfShip = 120, WidthOfDrone = 100, WidthOfWing = 90;

    public Picture sBg = null!, sBgA = null!, sLine = null!, sReward = null!, sBgColor = null!;
    public Label lPoint = null!, lReward = null!;
    public SceneObject tick = null!, card = null!;
    public Button thisBtn = null!;

    public void Set(string background, string active, string line, string colour) =>
        (sBg.Sprite, sBgA.Sprite, sLine.Sprite, sBgColor.Tint) = (background, active, line, Colour.Parse(colour));

    public void Set(Action? onClick) => thisBtn.Clicked.Replace(onClick == null ? [] : [onClick]);

    public void Handle(RewardInfo reward) => Draw(PictureOf(reward), WidthOfItem, reward.ra);

    public void Handle(HangarUnit unit) =>
        Draw(unit.Picture, unit.Kind switch { ItemTypeEnum.Aircraft => WidthOfShip, ItemTypeEnum.Drone => WidthOfDrone, _ => WidthOfWing }, 1);

    // The slot has a sign for cards, so they show whose they are, without a card's frame.
    private static string PictureOf(RewardInfo reward) =>
        HangarUnit.OfCard(reward) != null && ((ItemTypeEnum)reward).GetSpriteNameNoBackGround() is { Length: > 0 } bare ? bare : DLItem7.PictureOf(reward);

    private void Draw(string picture, int width, int amount) =>
        (sReward.Sprite, sReward.Size, lReward.Text) = (picture, new(width), "x" + GameContext.FormatNumber(amount));
}
