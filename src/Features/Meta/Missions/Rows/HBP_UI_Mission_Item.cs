namespace Quorvel.Game.Meta;

/// <summary>What a mission's row shows.</summary>
public sealed class HBP_UI_Mission_Data
{
    /// <summary>The countdown of a locked row.</summary>
    public string tag = "";
    public List<RewardInfo> reward = [];
    public string key = "";
    public int progress, value, type;

    /// <summary>Below 1 there is no badge.</summary>
    public int level;
    public long remain;
    public bool isClaimed;

    /// <summary>The claim.</summary>
    public Action? NextState;
}

/// <summary>A mission as a row: under way, finished, claimed or locked. A press on a finished one claims it.</summary>
public sealed class HBP_UI_Mission_Item : Behaviour
{
    private const int ClaimedWeight = -10, LockedWeight = 5, OpenWeight = 20;

    public Label[] lCount = [];
    public Picture[] sIcon = [];
    public InfoItem[] info = [];
    public SceneObject[] gReward = [];
    public Button sBg = null!;
    public Picture sLevel = null!, sFill = null!, sContent = null!;
    public SceneObject content = null!, gComplete = null!, gClaim = null!;
    public Label lUnlock = null!, lName = null!, lProgress = null!;
    public int fillLenght = 201;

    /// <summary>From the title's left edge to the row's right one, and what a gift and the sign to claim take of it.</summary>
    public int Room = 480, RoomOfGift = 76, RoomOfClaim = 120;

    private readonly ScheduleWatch _opening = new();
    private Action? _action;
    private bool _locked, _claimed;
    private float _ratio;
    private long _remain;

    public bool IsUnderWay => !_claimed && !_locked && _ratio < 1;

    public static string GetText(string key, int value) => MissionLooks.TextOf(key, value);

    public static string GetIcon(string key) => MissionLooks.IconOf(key);

    /// <summary>Open rows first, the furthest leading; then locked ones by their opening; claimed ones last.</summary>
    public static int Compare(HBP_UI_Mission_Item a, HBP_UI_Mission_Item b) => (a.GetValue(), b.GetValue()) switch
    {
        (OpenWeight, OpenWeight) => b._ratio.CompareTo(a._ratio),
        (LockedWeight, LockedWeight) => a._remain.CompareTo(b._remain),
        var (first, second) => second.CompareTo(first),
    };

    protected override void OnDisable() => _opening.Drop();

    public int GetValue() => _claimed ? ClaimedWeight : _locked ? LockedWeight : OpenWeight;

    public void Refresh()
    {
        _opening.Drop();
        SetAction(null);
        (_locked, _claimed, _ratio) = (false, false, 0);
    }

    public void Normal() => Look("UI5_Target_BG_1");

    public void Enable() => Look("UI5_Target_BG_2");

    public void Complete()
    {
        _claimed = true;
        Look("UI5_Target_BG_3");
        foreach (var cell in gReward) cell.Active = false;
    }

    public void Lock()
    {
        _locked = true;
        Look("UI5_Target_BG_3");
    }

    public void Set(long remain, string tag)
    {
        OnCountDown(_remain = remain);
        _opening.Follow(tag, OnCountDown);
    }

    public void Set(string key, int value, int level)
    {
        lName.Text = GetText(key, value).Replace("%{number}", GameContext.FormatNumber(value));
        if (sContent.Object.Active = GetIcon(key).Length > 0) sContent.Sprite = GetIcon(key);
        if (!(sLevel.Object.Active = level > 0)) return;

        sLevel.Sprite = $"UI5_Achievemnt_Count_{level}";
        sLevel.TakeNaturalSize();
    }

    public void Set(List<RewardInfo> rewards)
    {
        for (var i = 0; i < gReward.Length; i++)
        {
            info[i].type = i < rewards.Count ? rewards[i] : ItemTypeEnum.None;
            if (gReward[i].Active = info[i].type != ItemTypeEnum.None)
                (sIcon[i].Sprite, lCount[i].Text, info[i].data) = (RewardShelf.PictureOf(rewards[i]), GameContext.FormatNumber(rewards[i].rewardAmount),
                    rewards[i].data);
        }
        FitTitle();
    }

    public void SetRatio(float ratio, string text)
    {
        (_ratio, lProgress.Text) = (ratio, text);
        sFill.SetWidth((int)(fillLenght * ratio));
    }

    public void SetAction(Action? action)
    {
        gClaim.Active = sBg.TakesTaps = (_action = action) != null;
        FitTitle();
    }

    public void OnClick()
    {
        if (Presses.MayAct()) _action?.Invoke();
    }

    public void OnCountDown(long seconds)
    {
        if (seconds >= 0) lUnlock.Text = ScriptLocalization.open_in.WithTime(seconds);
    }

    // Most rows have one gift, and beside it room for a title in one line.
    private void FitTitle()
    {
        var free = Room - gReward.Count(gift => gift.Active) * RoomOfGift - (gClaim.Active ? RoomOfClaim : 0);
        lName.Size = lName.Size with { X = Math.Max(fillLenght, free) };
    }

    private void Look(string background) => (sBg.Sprite, lUnlock.Object.Active, content.Active, gComplete.Active) = (background, _locked, !_locked, _claimed);
}

/// <summary>Writes a mission into a row.</summary>
public class HBP_UI_Mission_Filter : Behaviour, IFilter<HBP_UI_Mission_Data, HBP_UI_Mission_Item>
{
    /// <summary>How a mission counts: a sum, a sum toward its target, the best value.</summary>
    public const int type_0 = 0, type_1 = 1, type_2 = 2;

    public virtual void Fill(HBP_UI_Mission_Data data, HBP_UI_Mission_Item item)
    {
        item.Refresh();
        item.Get<UIMissionSwap>()?.rootObject.Active = false;
        if (data.remain > 0)
        {
            item.Lock();
            item.Set(data.remain, data.tag);
            return;
        }

        item.Set(data.key, data.value, data.level);
        if (data.isClaimed)
        {
            item.Complete();
            item.SetRatio(1, ScriptLocalization.completed);
            return;
        }

        var target = data.type == type_1 ? 1 : data.value;
        var isDone = data.progress >= target;
        if (isDone) item.Enable();
        else item.Normal();

        item.Set(data.reward);
        item.SetRatio(isDone ? 1 : (float)data.progress / target, AmountText.OutOf(data.progress, target));
        item.SetAction(isDone ? data.NextState : null);
    }
}

/// <summary>What lies over a row while the player chooses a mission to swap.</summary>
public sealed class UIMissionSwap : Behaviour
{
    public Button btnChange = null!;
    public SceneObject rootObject = null!;

    public Action? OnClick
    {
        get;
        set
        {
            field = value;
            btnChange.Clicked.Replace([() => field?.Invoke()]);
        }
    }
}
